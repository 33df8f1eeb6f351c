/*
 * Makes scenario sounds come from the MSoundCue table. OnCreate connects a finder that answers
 * requests for sound files with a CueAssetFile, and OnCreateSoundSystem installs the system that
 * uses these settings.
 */
#include "story/sound/CueForRevane.h"

#include <filesystem>

#include "master/MasterDataManage.h"
#include "master/SystemRows.h"
#include "story/sound/CueSoundManagerSystem.h"

namespace ZQ::Story {

using namespace engine::novel;

DESCRIBE_LAYOUT(CueForRevane, Component,
                FIELDS(enableFadeOnData, ignoreConfigMasterVolume, ignoreDuckVolume, debugLog, soundManager),
                ACTIONS(OnCreateSoundSystem))

CueAssetFile::CueAssetFile(FileInfo file)
    : AssetFile(std::move(file)), SoundName(std::filesystem::path(info.path).stem()) {
    // The key is the file name without folder and extension: "bgm/town.ogg" looks for "town". The
    // first matching row wins.
    for (auto& row : MasterDataManage::GetList<MSoundCue>()) {
        if (row->sound_name != SoundName) continue;
        CueSheet = row->cue_sheet_path;
        CueName = row->cue_name;
        break;
    }
}

void CueAssetFile::LoadAsync(Action onComplete, Action) {
    // Set before the callback, which runs inside this call and may already ask whether the file is
    // loaded.
    isLoaded = true;
    onComplete();
}

void CueForRevane::OnCreate() { engine::The<Assets>().finders.Connect(*this, FindAsset); }

void CueForRevane::FindAsset(const FileInfo& fileInfo, AssetPtr& asset) {
    // For other types the asset is left as it came.
    if (fileInfo.type == FileInfo::Type::Sound) asset = std::make_shared<CueAssetFile>(fileInfo);
}

void CueForRevane::OnCreateSoundSystem() { soundManager->Install(std::make_unique<CueSoundManagerSystem>(this)); }

}  // namespace ZQ::Story
