/*
 * Loads the chapter files up to the chosen one, rebuilds the player's layers and parameters from
 * the grown book, and starts at the chapter's label when the waiting view closes. The order
 * matters: parameters to be kept are written to a buffer before loading and read back after the
 * reset, and saved data goes on top of them.
 */
#include "story/scenario/SplitScenarioController.h"

#include "frame/log/GDebug.h"

using namespace engine::novel;

DESCRIBE_LAYOUT(SplitScenarioController, Component,
                FIELDS(title, loadWait, mainGame, chapterUrlList, startLabel, resetParam, readSystemSaveData,
                       readAutoSaveDataParamOnly, isAutoSaveOnQuit),
                ACTIONS(OnClickDownLoadChpater))

Task<> SplitScenarioController::LoadChaptersAsync(int chapterIndex) {
    constexpr Parameters::Part parts[] = {Parameters::Part::Default, Parameters::Part::System};
    // An index without a label throws here, before the player has been changed.
    const std::string label = startLabel.at(chapterIndex);
    NovelPlayer& player = Engine();
    // Quitting in the middle of this would save parameters that are half reset.
    if (std::exchange(player.isAutoSaveOnQuit, false))
        GDebug::Error.Log("Switch off the player's isAutoSaveOnQuit: the split scenario sets it.");

    ByteWriter kept;
    if (!resetParam)
        for (const auto part : parts) player.parameters.Write(kept, part);
    // Index 2 goes through files 0, 1 and 2 and skips those already loaded.
    for (int i = 0; i <= chapterIndex; ++i)
        if (!player.IsChapterLoaded(chapterUrlList.at(i))) co_await player.LoadChapter(chapterUrlList[i]);

    player.stage->RebuildLayers(player.book);
    player.parameters.Reset(player.book);
    if (ByteReader reader(kept.bytes); !resetParam)
        for (const auto part : parts) player.parameters.Read(reader, part);
    if (readAutoSaveDataParamOnly) player.RestoreParameters(player.ReadAutoSave());
    if (readSystemSaveData) player.ReadSystemSave();
    // The parameters are whole again from here on, so quitting may save them.
    player.isAutoSaveOnQuit = isAutoSaveOnQuit;

    // Not awaited: the download runs on while the waiting view is shown.
    Go(player.DownloadAll());
    title->Close();
    // A listener left from an earlier choice would start that chapter's label as well.
    loadWait->onClose.RemoveAllListeners();
    loadWait->onClose.AddListener(*this, [this, label] { StartAt(label); });
    loadWait->OpenForChapter(&player);
}

void SplitScenarioController::StartAt(const std::string& label) {
    mainGame->Open();
    // StartGame is for parameters that were reset and not refilled from the autosave; kept or
    // restored ones go on through JumpTo.
    if (!resetParam || readAutoSaveDataParamOnly)
        Engine().JumpTo(label);
    else
        Engine().StartGame(label);
}
