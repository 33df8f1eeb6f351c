// The two documents that describe a store of bundles: which bundle holds which asset, and what each bundle is.
#pragma once
#include "frame/json/Dictionary.h"

namespace GameEngine::Res {

// The file "AssetMappingAB" of the bundle "manifest/assetmappingab.ab".
struct AssetMappingAB {
    std::vector<std::string> abPaths;
    std::string data;  // JSON: for each asset's path a place in that list
    DESCRIBED

    // Empty when the asset is not mapped.
    std::string GetABPath(const std::string& assetPath);
    // For whoever builds a store. The first mapping of a path holds; Save writes them into `data`.
    void Add(const std::string& assetPath, const std::string& abPath);
    void Save();

  private:
    std::map<std::string, int>& Mappings();
    std::optional<std::map<std::string, int>> mappings;
};

// The file "AssetBundleManifest" of the manifest's bundle.
struct AssetBundleManifest {
    struct Bundle {
        std::string hash;                       // names the version
        std::vector<std::string> dependencies;  // the direct ones
        DESCRIBED
    };
    std::map<std::string, Bundle> bundles;
    DESCRIBED
};

}  // namespace GameEngine::Res
