// The list of a project's atlases, pictures and layouts. A file's path has three forms: below the folder of its type,
// with that folder ("Atlas/ui.json"), and from the root of the project.
#pragma once
#include <span>
#include <string>
#include <vector>

#include "engine/core/Describe.h"

namespace OrvelUI {

enum class EResType { None = 0, Atlas = 1, Texture = 2, Json = 3 };
DESCRIBED_ENUM(EResType)

struct ResProjectInfo {
    // The platform's folder of packaged files. It counts from its "Assets/" on, or whole where it has none.
    struct StreamingAssets {
        std::string path = "resources/Packaged";
    };

    EResType resType = EResType::None;
    bool isEmbedded = false, IsPrefix = false, isAwaitLoad = true, isAwaike = false;
    std::string m_Prefix, FilePath;

    std::string Prefix() const { return IsPrefix ? m_Prefix : ""; }
    void Prefix(std::string prefix) { m_Prefix = std::move(prefix); }

    std::string FilePathWithoutExtension() const;
    std::string FileStreamingPath() const { return FilePath.empty() ? "" : GetStreamingAssetPath(FilePath); }
    std::string FileAssetPath() const { return FilePath.empty() ? "" : GetAssetPath(FilePath); }
    void FileAssetPath(const std::string& assetPath) { FilePath = FilePathFromAssetPath(assetPath); }

    std::string GetStreamingAssetPath(const std::string& assetPath) const;
    std::string GetAssetPath(const std::string& assetPath) const;
    static std::string FilePathFromAssetPath(std::string assetPath);
    static std::string RootFolderName(EResType e);
    DESCRIBED
};

struct ResProjectSetting {
    bool isLocal = true;
    std::vector<ResProjectInfo> m_ResInfoList;

    std::vector<ResProjectInfo>& ResInfoList() { return m_ResInfoList; }
    DESCRIBED
};

namespace ResProjectSettingExtension {
inline std::vector<ResProjectInfo> Get(const ResProjectSetting& self) { return self.m_ResInfoList; }
std::vector<ResProjectInfo> Get(std::span<const ResProjectSetting> self);
}  // namespace ResProjectSettingExtension

}  // namespace OrvelUI
