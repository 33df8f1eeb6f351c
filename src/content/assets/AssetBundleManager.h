// The store of downloaded content: opens its bundles, and keeps it in step with the server's.
//
// Every folder of assets is one bundle: "Images/Common/item.png" is the file "item.png" in "images/common.ab". An open
// bundle is closed once nobody holds it and 180 frames have passed since it was last used.
#pragma once
#include <functional>
#include <map>
#include <mutex>
#include <optional>
#include <string>
#include <vector>

#include "content/assets/AssetBundle.h"
#include "content/assets/AssetBundleManifestConfig.h"
#include "engine/core/Loop.h"

namespace Nuvo {

struct AssetBundleDownloadProgress {
    std::string AssetBundleName;                // not filled in
    std::uint64_t Size = 0, TotalSize = 0;      // in bytes
    std::uint64_t Length = 0, TotalLength = 0;  // which file it is, from 1, of how many
};

class AssetBundleManager {
  public:
    static constexpr int CacheFrame = 180;

    AssetBundleManager();
    static AssetBundleManager& Instance() { return engine::The<AssetBundleManager>(); }

    // The version of the installed content; empty when there is none, or not all of it yet.
    static std::string AssetBundleHash();
    static void ReLoadConfig() { Instance().ReadConfig(); }
    // Deletes everything that was downloaded.
    static void CacheClearAssetBundle();

    // ---- what is installed ----
    static std::string ToAssetBundleName(const std::string& assetsPath);
    // The asset's bytes; none when no installed bundle has it.
    static std::optional<std::string> Load(const std::string& assetsPath);
    // Holds a bundle open, with those that it needs, until Unload. False when it is not installed.
    static bool LoadAssetBundle(const std::string& assetBundleName);
    static void Unload(const std::string& assetBundleName);
    std::vector<std::string> AllLoadDependencies(const std::string& assetBundleName);

    // ---- what the server offers; `uri` is the address of its store for this platform ----
    static std::string RemoteAssetBundlePlatformPath();
    static Task<ManifestPtr> GetServerManifest(std::string uri);
    // Those of the server's files that are missing here, or are others.
    std::vector<AssetBundleContentDetail> GetDownloadAssetBundleList(const ManifestPtr& server);
    // How many bytes are to be fetched; none when the server's list cannot be had.
    static Task<std::optional<std::int64_t>> GetDownloadSizeFromServerManifest(std::string uri);
    // Fetches them one by one, and gives whether all are installed. Each is recorded as soon as it has arrived whole,
    // so the next call goes on where this one was interrupted.
    static Task<bool> DownloadAssetBundle(std::string uri,
                                          std::function<void(const AssetBundleDownloadProgress&)> progress);

    // The last download found no room.
    bool isFull = false;
    // Another version of the content is in force.
    Signal<> changed;
    Scope scope;

  private:
    struct AssetBundleHeap {
        std::shared_ptr<AssetBundle> Target;
        int RefCounter = 0;
        std::int64_t LastGetingFrame = 0;
        std::vector<std::string> dependencies;
    };
    AssetBundleHeap* OpenBundle(const std::string& name);
    std::shared_ptr<AssetBundle> OpenFileOf(const std::string& name) const;
    void CloseUnused();
    void ReadConfig();
    void ReadDependencies();

    void Install(ManifestPtr manifest);
    struct Arrival {
        AssetBundleContentDetail entry;
        std::string bytes;
    };
    // Writes the list, after the files that are new in it.
    Task<bool> Record(ManifestPtr manifest, std::vector<Arrival> arrivals = {});
    Task<bool> Store(std::vector<Arrival> arrivals);
    Task<bool> Complete(ManifestPtr server);

    ManifestPtr manifest;  // none before the first download
    std::map<std::string, AssetBundleHeap> open;
    std::optional<std::map<std::string, std::vector<std::string>>> dependencies;
    // Held while a file of the store is written: a download that was cut off may still be at it when the next begins, or
    // when the store is deleted.
    struct Writing : std::mutex {
        int deletions = 0;
    };
    const std::shared_ptr<Writing> writing = std::make_shared<Writing>();
};

}  // namespace Nuvo
