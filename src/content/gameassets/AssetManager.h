// The registry of all that the asset framework has loaded: one entry for each kind and path. An entry stays until a
// sweep finds that no node uses it.
#pragma once
#include "content/gameassets/GameAsset.h"

namespace GameEngine::Res {

class AssetManager {
  public:
    static AssetManager& GetInstance() { return engine::The<AssetManager>(); }

    GameAssetPtr Get(const std::string& path, EAssetType type) const;
    // The entry that is there (`isContains`), or else a new one. A sprite and a texture of one path share their pixels.
    GameAssetPtr Add(AssetObject object, EAssetType type, const std::string& path, bool isLocal, bool& isContains);
    void Remove(const GameAsset& asset) { entries.erase({asset.type, asset.path}); }

    // The sweep. Each entry that goes releases one use of its bundle.
    void UnloadUnusedAssets();
    // The bundles have been unloaded: what came from them is not handed out again. Whoever has it keeps it.
    void ForgetBundled();

    bool IsUseTextureBySprite(const engine::Sprite& sprite) const;
    bool IsUseSpriteByTexture(const engine::PicturePtr& texture) const;

  private:
    bool IsUsed(GameAsset& asset) const;
    bool IsShown(const engine::PicturePtr& picture, EAssetType as) const;

    std::map<std::pair<EAssetType, std::string>, GameAssetPtr> entries;
};

}  // namespace GameEngine::Res
