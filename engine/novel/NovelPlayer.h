// Plays a visual novel: it loads the chapters of its book and their files, and carries out their commands on its stage,
// its page and its sounds.
#pragma once
#include "engine/novel/Message.h"
#include "engine/novel/NovelPage.h"
#include "engine/novel/NovelSounds.h"
#include "engine/novel/NovelStage.h"
#include "engine/novel/Parameters.h"

namespace engine::novel {

class NovelPlayer : public Component {
  public:
    // Every player begins with these.
    struct Config {
        float bgmVolume = 1, seVolume = 1, voiceVolume = 1, ambienceVolume = 1;
        bool isAutoPage = false;
        int language = 0;      // the column of the book's texts
        bool isAging = false;  // nobody reads: it runs through by itself, as a test
    };
    Config config;
    Book book;
    Parameters parameters;
    Ref<NovelStage> stage;
    Ref<NovelSounds> sounds;

    // ---- loading ----
    bool IsChapterLoaded(const std::string& address) const { return book.Has(address); }
    // From the web, or a path of the built-in content. False, and a report, when it is missing or cannot be read.
    Task<bool> LoadChapter(std::string address);
    // The pictures and sounds of all chapters. False when one is missing: the novel plays without it.
    Task<bool> DownloadAll();
    bool IsLoading() const { return isBootLoading || loads > 0; }
    // From the scene's beginning until its starter has done.
    bool isBootLoading = false;

    // ---- playing ----
    // With an empty stage, and in silence.
    void StartGame(const std::string& label);
    void JumpTo(const std::string& label);
    void SetAutoPage(bool on) { config.isAutoPage = on; }
    // Leaves out the rest, whatever it waits for.
    void Skip();
    Signal<> onEndScenario;

    // ---- saved games: the last label, the default parameters and what is heard ----
    std::string Save();
    // Goes on from there. False, with nothing changed, when it is no saved game of this book.
    bool Restore(std::string_view saved);
    // Takes the parameters alone.
    bool RestoreParameters(std::string_view saved);
    // What was saved when the app last quit; empty when nothing was.
    std::string ReadAutoSave() const;
    // The system parameters that were saved with it.
    void ReadSystemSave();
    bool isAutoSaveOnQuit = false;

    void OnCreate() override;
    DESCRIBED

  private:
    struct Load;
    Task<> Run(std::size_t from);
    Task<> Do(Command command);
    Task<> Pause(double seconds);
    Task<> Say(Command command);
    Task<> Send(Command command);
    void Sound(const Command& command);
    void ApplyVolumes(SoundSystem& system) const;
    Task<> Finish();
    std::vector<FileInfo> NeededFiles() const;
    void SaveOnQuit();
    std::string SavePath(const char* kind) const;

    Ref<NovelPage> page;
    std::string saveName = "novel";

    std::vector<AssetPtr> files;
    std::optional<Task<>> running, step;
    std::string lastLabel;
    int loads = 0;
};

}  // namespace engine::novel
