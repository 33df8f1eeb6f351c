/*
 * Converts resource paths between their three forms and joins the lists of several settings.
 * FilePath stores the shortest form; the longer ones are built on request from the type's folder
 * and the shared path of packaged files, so they follow a change of either.
 */
#include "layoutui/files/ResProjectSetting.h"

#include "engine/core/App.h"
#include "layoutui/files/FilePathUtility.h"

namespace OrvelUI {

DESCRIBE_ENUM(EResType, None, Atlas, Texture, Json)
DESCRIBE(ResProjectInfo, resType, isEmbedded, IsPrefix, m_Prefix, isAwaitLoad, isAwaike, FilePath)
DESCRIBE(ResProjectSetting, isLocal, m_ResInfoList)

static std::string StreamingFolder() {
    const auto& path = engine::The<ResProjectInfo::StreamingAssets>().path;
    // "/data/Assets/Streaming" gives "Assets/Streaming/", and "resources/Packaged", which has no
    // such part, gives "resources/Packaged/".
    const auto assets = path.find("Assets/");
    return path.substr(assets == path.npos ? 0 : assets) + '/';
}

std::string ResProjectInfo::RootFolderName(EResType e) {
    return e == EResType::Atlas ? "Atlas" : e == EResType::Texture ? "Image" : e == EResType::Json ? "Json" : "";
}

std::string ResProjectInfo::FilePathWithoutExtension() const { return FilePathUtility::ToWithoutExtension(FilePath); }

std::string ResProjectInfo::GetStreamingAssetPath(const std::string& assetPath) const {
    return RootFolderName(resType) + '/' + assetPath;
}

std::string ResProjectInfo::GetAssetPath(const std::string& assetPath) const {
    return StreamingFolder() + GetStreamingAssetPath(assetPath);
}

std::string ResProjectInfo::FilePathFromAssetPath(std::string assetPath) {
    const auto folder = StreamingFolder();
    // The search goes on at the place of the cut, since another copy of the folder may now begin
    // there.
    for (auto at = assetPath.find(folder); at != assetPath.npos; at = assetPath.find(folder, at))
        assetPath.erase(at, folder.size());
    // Drops the first folder whatever its name: "resources/Packaged/Atlas/ui.json" is
    // "Atlas/ui.json" by now and becomes "ui.json". A path without a slash stays whole.
    return assetPath.substr(assetPath.find('/') + 1);
}

// Copies the entries in the order of the settings and keeps duplicates.
std::vector<ResProjectInfo> ResProjectSettingExtension::Get(std::span<const ResProjectSetting> self) {
    std::vector<ResProjectInfo> all;
    for (auto& setting : self) all.insert(all.end(), setting.m_ResInfoList.begin(), setting.m_ResInfoList.end());
    return all;
}

}  // namespace OrvelUI
