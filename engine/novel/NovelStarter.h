// Finds one scenario, on the device or on a server, has the player load it, and starts it.
#pragma once
#include "engine/novel/NovelPlayer.h"

namespace engine::novel {

// A scenario that is built in is never asked of the server.
enum class Storage { Local = 0, Server = 2 };
DESCRIBED_ENUM(Storage)

class NovelStarter : public Component {
  public:
    Storage storage = Storage::Local;
    std::string serverUrl;        // of the scenario's own folder
    std::string rootResourceDir;  // its folder among the built-in ones
    std::string startLabel;

    // Ends when all is there, or after `onFailed` has run.
    Task<> LoadEngine(std::function<void()> onFailed);
    void StartEngine() { player->StartGame(startLabel); }

    void OnCreate() override { player->isBootLoading = true; }
    DESCRIBED

  private:
    Task<bool> Load();
    std::string Address() const;

    Ref<NovelPlayer> player;
    std::string builtInFolder;
    std::string commonChapter;  // in that folder: the cast and the places that all scenarios share
};

// Lets layouts name the components of this folder.
void RegisterNovel();

}  // namespace engine::novel
