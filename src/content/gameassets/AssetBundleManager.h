// The asset framework's bundles: turns a path into an entry of the registry, from the built-in content or from a
// bundle, and keeps a bundle open for as long as entries or other bundles need it.
#pragma once
#include <set>

#include "content/gameassets/AssetMappingAB.h"
#include "content/gameassets/BundleCache.h"
#include "content/gameassets/GameAsset.h"

namespace GameEngine::Res {

struct GameAssetBundle {
    BundleCache::BundlePtr ABData;       // none while it is being fetched
    int useCount = 0;                    // entries that came from it
    std::set<std::string> abReferences;  // open bundles that depend on it

    // By the asset's path, of which the bundle knows the last part.
    std::optional<AssetObject> LoadAsset(const std::string& assetPath, EAssetType type) const;
    std::vector<AssetObject> LoadAllAssets(EAssetType type) const;
};

class AssetBundleManager {
  public:
    static constexpr const char* assetmappingabPath = "manifest/assetmappingab.ab";

    // Bundles lie in that folder, or are fetched from that address. `isLoadLocal`: the built-in content comes first.
    void InitManifest(std::string manifestName, std::string ABSavePath, std::string abUrl, bool isLoadLocal);
    // Without any bundles.
    void InitManifest();

    // None when there is no such asset. Before an InitManifest all but built-in ones throw std::logic_error.
    GameAssetPtr LoadAsset(std::string assetPath, EAssetType type, bool isForceLocal = false);
    // The same in a later frame, with bundles from the cache or the address. One that is loaded comes within the call.
    Task<GameAssetPtr> LoadAssetAsync(std::string assetPath, EAssetType type, bool isForceLocal = false);
    // Opens the bundle that holds the scene, with those that it needs, and gives the scene's document.
    Task<Document> LoadSceneAbAsync(std::string scenePath);
    bool isLoading() const { return loads.use_count() > 1; }

    // Empty for what the store does not know.
    std::string GetAssetBundleNameByAssetPath(const std::string& assetPath);
    std::string GetABHashByABName(const std::string& assetBundleName);
    std::string GetABHashByAssetPath(const std::string& assetPath);
    // Whether its file is in the folder.
    bool ExistsAssetBundleByABName(const std::string& assetBundleName) const;
    bool ExistsAssetBundleByAssetPath(const std::string& assetPath);
    // Null when it is not open.
    const GameAssetBundle* Find(const std::string& assetBundleName) const;

    // One that was opened elsewhere.
    void AddAssetBundle(BundleCache::BundlePtr ab, const std::string& path);
    // Releases one use of the asset's bundle.
    void UnloadAsset(const std::string& assetPath);
    void UnloadAllAB();

    Scope scope;

  private:
    using BundlePtr = std::shared_ptr<GameAssetBundle>;
    void CheckInit(const std::string& message);
    void InitABManifest();
    const AssetBundleManifest::Bundle* Listed(const std::string& name) const;
    std::vector<std::string> InOrderOfLoading(const std::string& name) const;
    void NoteReferences();
    void NoteLoad(const std::string& name) const;
    BundleCache::BundlePtr OpenFile(const std::string& name) const;
    BundlePtr LoadFromFile(const std::string& name);
    Task<BundlePtr> LoadFromFileAsync(std::string name);
    Task<BundlePtr> LoadWithDependenciesAsync(std::string name);
    GameAssetPtr TakeLocal(const std::string& path, EAssetType type, bool isForceLocal);
    GameAssetPtr Take(const BundlePtr& bundle, const std::string& path, EAssetType type);

    std::map<std::string, BundlePtr> gameABDic;
    std::shared_ptr<AssetBundleManifest> ABManifest;
    std::shared_ptr<AssetMappingAB> mapping;
    std::string mManifestName, mABSavePath, abUrl;
    bool isInit = false, isLoadLocal = false;
    const std::shared_ptr<void> loads = std::make_shared<int>();  // held by each load that runs
};

}  // namespace GameEngine::Res
