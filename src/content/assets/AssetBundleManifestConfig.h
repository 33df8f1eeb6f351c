// The list of all bundles, as the server offers them and as they are installed: both have the same form.
#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>

#include "engine/core/Describe.h"

namespace Nuvo {

struct AssetBundleContentDetail {
    std::string Name;     // the path of its file below the store; enciphered when there is a NameKey
    std::string NameKey;  // what the name is deciphered with
    std::string AppVersion;
    std::string Hash;       // the digest of the file
    std::string LocalHash;  // of the file that is installed
    std::int64_t Size = 0;
    std::int64_t Index = 0, GroupId = 0;
    int language = 0;
    DESCRIBED
};

struct AssetBundleContent {
    std::string Hash;  // of the whole: empty until everything was installed once
    List<AssetBundleContentDetail> ContentDetails;
    DESCRIBED
};

class AssetBundleManifestConfig {
  public:
    AssetBundleManifestConfig() = default;
    // None, and a line in the log, when the text is no manifest, lists a file twice, or names one that would lie
    // outside the store or in place of the store's own files.
    static std::shared_ptr<const AssetBundleManifestConfig> Create(std::string_view bytes);
    std::string Write() const;

    const std::string& Hash() const { return content.Hash; }
    const List<AssetBundleContentDetail>& ContentList() const { return content.ContentDetails; }
    // Null when it isn't listed.
    const AssetBundleContentDetail* Find(const std::string& name) const;
    // The file that holds the bundle of a plain name.
    const std::string& ToAssetBundleFilePath(const std::string& bundleName) const;

    // The same with a file that has just been installed, and with everything installed.
    std::shared_ptr<const AssetBundleManifestConfig> With(AssetBundleContentDetail installed) const;
    std::shared_ptr<const AssetBundleManifestConfig> With(const std::string& hash) const;

  private:
    explicit AssetBundleManifestConfig(AssetBundleContent content);
    AssetBundleContent content;
    std::unordered_map<std::string, std::size_t> places;
    std::unordered_map<std::string, std::string> cipherNames;  // stored names by plain ones
};
using ManifestPtr = std::shared_ptr<const AssetBundleManifestConfig>;

}  // namespace Nuvo
