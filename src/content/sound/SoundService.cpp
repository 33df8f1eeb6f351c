/*
 * Tells the engine where sound and movie files lie, and builds the nodes that sounds play on.
 * InitSettings hands SoundPath and MoviePath over as hooks. A sound is found through its table
 * row, which gives the folder and the sheet, a movie by its file name alone.
 */
#include "content/sound/SoundService.h"

#include <filesystem>

#include "content/assets/AssetBundleConfig.h"
#include "content/assets/AssetBundleManager.h"
#include "content/sound/SoundCueManager.h"
#include "engine/core/Files.h"
#include "engine/media/Movie.h"
#include "engine/scene/World.h"
#include "frame/log/GDebug.h"
#include "master/IMasterDataManager.h"
#include "master/SystemRows.h"

using engine::The;
using Lumeria::IMaster::IMasterDataManager;
using std::filesystem::path;

static std::string In(const std::string& folder) { return folder + "/" + SoundConstant::FolderName; }

std::string SoundConstant::LocalResourceDirectoryPath() { return In(The<engine::Folders>().data); }
std::string SoundConstant::PackagedResourceDirectoryPath() { return In(The<engine::Folders>().made); }
std::string SoundConstant::AssetBundleDownloadDirectoryPath() { return In(Nuvo::AssetBundleConfig::PATH::Save()); }

namespace ZQ::Sound {

void SoundService::InitSettings() {
    The<engine::Sounds>().pathOf = &SoundPath;
    The<engine::MovieFiles>().pathOf = &MoviePath;
    auto& container = The<engine::World>().Root().AddChild(SoundCueManager::ContainerName);
    // SoundCueManager looks these children up by the same four names, so the two lists must agree.
    for (auto* name : {"Bgm", "Se", "Voice", "Jingle"}) container.AddChild(name).Add<engine::SoundSource>();
}

std::string SoundService::SoundPath(const std::string& soundPath) {
    const auto row = IMasterDataManager::Get<MSoundCue>(path(soundPath).stem().string());
    if (!row) return {};
    const std::string file =
        "/Sound/" + engine::NameOf(row->sound_type) + "/" + row->cue_sheet_path + path(soundPath).extension().string();
    std::string found = SoundConstant::AssetBundleDownloadDirectoryPath() + file;
    // Built-in sounds, and every sound while the bundle hash is empty, come from the local copy if
    // it exists and otherwise from the package, where the file is not checked for.
    if (row->is_local || Nuvo::AssetBundleManager::AssetBundleHash().empty()) {
        found = SoundConstant::LocalResourceDirectoryPath() + file;
        if (!engine::FileExists(found)) found = SoundConstant::PackagedResourceDirectoryPath() + file;
    }
    GDebug::Editor.Log(found);
    return found;
}

std::string SoundService::MoviePath(const std::string& moviePath) {
    // Folders in the given path are dropped: a/b/op.mp4 becomes op.mp4.
    return SoundConstant::AssetBundleDownloadDirectoryPath() + "/Movie/" + path(moviePath).filename().string();
}

}  // namespace ZQ::Sound
