/*
 * Works out where a scenario lies, loads the shared chapter and then the scenario's own into the
 * player, checks the labels and fetches the files. OnCreate sets the player's isBootLoading and
 * LoadEngine clears it whether or not loading succeeded. StartEngine belongs after a LoadEngine
 * that did not fail.
 */
#include "engine/novel/NovelStarter.h"

#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/novel/NovelFrame.h"
#include "engine/novel/NovelView.h"
#include "engine/scene/ComponentTypes.h"

namespace engine::novel {

DESCRIBE_ENUM(Storage, Local, Server)
DESCRIBE_LAYOUT(NovelStarter, Component, FIELDS(player, builtInFolder, commonChapter), ACTIONS())

// Empty when there is no place to look.
std::string NovelStarter::Address() const {
    constexpr const char* File = "/scenario.txt";
    // The name becomes a part of a path, so an empty one, or one with a dot or a slash such as
    // "../x", gives no address.
    const bool isName = !rootResourceDir.empty() && std::ranges::all_of(rootResourceDir, [](unsigned char c) {
        return std::isalnum(c) || c == '_' || c == '-';
    });
    if (!isName) return {};
    const std::string builtIn = builtInFolder + "/" + rootResourceDir + File;
    if (storage != Storage::Server || ReadResource(builtIn).state == FileState::There) return builtIn;
    return serverUrl + File;
}

Task<bool> NovelStarter::Load() {
    const std::string address = Address(), common = builtInFolder + "/" + commonChapter;
    if (address.empty()) {
        Report(Severity::Error, "\"" + rootResourceDir + "\" is no name of a scenario");
        co_return false;
    }
    // Comes first because it holds the cast and places that scenarios share. Chapters the player
    // already has are not added again.
    if (!commonChapter.empty() && !player->IsChapterLoaded(common) && !co_await player->LoadChapter(common))
        co_return false;
    if (!player->IsChapterLoaded(address) && !co_await player->LoadChapter(address)) co_return false;
    // Looks for startLabel first, and only when it is there for a label that the book lacks.
    if (const auto missing = player->book.Find(startLabel) ? player->book.MissingLabel() : startLabel) {
        Report(Severity::Error, address + " has no label " + *missing);
        co_return false;
    }
    // The result is left aside: missing files do not make the load fail.
    co_await player->DownloadAll();
    co_return true;
}

Task<> NovelStarter::LoadEngine(std::function<void()> onFailed) {
    const bool isLoaded = co_await Load();
    // Cleared before onFailed runs, so that the handler no longer finds the player booting.
    player->isBootLoading = false;
    if (!isLoaded && onFailed) onFailed();
}

void RegisterNovel() {
    The<ComponentTypes>().Add<NovelPlayer, NovelStage, NovelPage, NovelSounds, NovelStarter, NovelView, NovelFrame>();
}

}  // namespace engine::novel
