/*
 * Keeps loaded assets in a map keyed by kind and path, and decides which of them may go. Add hands
 * back an entry that is there or makes one, and the sweep asks IsUsed about each entry: first for
 * its own markers, then for those of a sprite or texture that shows the same picture. Removal
 * erases only the map's entry, so whoever still holds the shared pointer keeps the asset alive.
 */
#include "content/gameassets/AssetManager.h"

#include "content/gameassets/GameAssetManager.h"
#include "engine/core/Files.h"
#include "frame/log/Debuger.h"

namespace GameEngine::Res {

using engine::PicturePtr;
using engine::SpritePtr;

// A sprite gives the picture it wraps and a texture is its own picture. For an asset of another
// kind the result is empty.
static PicturePtr PictureOf(const GameAsset& asset) {
    const auto sprite = asset.As<SpritePtr>();
    return sprite ? sprite->picture : asset.As<PicturePtr>();
}

GameAssetPtr AssetManager::Get(const std::string& path, EAssetType type) const {
    const auto found = entries.find({type, path});
    return found == entries.end() ? nullptr : found->second;
}

GameAssetPtr AssetManager::Add(AssetObject object, EAssetType type, const std::string& path, bool isLocal,
                               bool& isContains) {
    const auto known = Get(path, type);
    isContains = bool(known);
    if (known) return known;
    // A path may be loaded as a sprite first and as a texture later, or the other way round. The
    // object passed in is then replaced by one built on the twin's picture, so that IsShown can
    // match the two by pointer. A twin with another isLocal shares nothing.
    if (type == EAssetType::Sprite || type == EAssetType::Texture) {
        const bool isSprite = type == EAssetType::Sprite;
        const auto twin = Get(path, isSprite ? EAssetType::Texture : EAssetType::Sprite);
        if (twin && twin->isLocal == isLocal)
            object = isSprite ? AssetObject(engine::MakeSprite(PictureOf(*twin))) : AssetObject(PictureOf(*twin));
    }
    return entries[{type, path}] = std::make_shared<GameAsset>(std::move(object), type, path, isLocal);
}

bool AssetManager::IsShown(const PicturePtr& picture, EAssetType as) const {
    return std::ranges::any_of(entries, [&](auto& entry) {
        return entry.second->type == as && PictureOf(*entry.second) == picture && entry.second->count() > 0;
    });
}

bool AssetManager::IsUseTextureBySprite(const engine::Sprite& sprite) const {
    return IsShown(sprite.picture, EAssetType::Texture);
}

bool AssetManager::IsUseSpriteByTexture(const PicturePtr& texture) const {
    return IsShown(texture, EAssetType::Sprite);
}

// An entry without markers still counts as used while its counterpart over the same picture has
// some: a RawImage that shows the texture of a path also keeps the sprite of that path.
bool AssetManager::IsUsed(GameAsset& asset) const {
    if (asset.count() > 0) return true;
    if (const auto sprite = asset.As<SpritePtr>()) return IsUseTextureBySprite(*sprite);
    return asset.type == EAssetType::Texture && IsUseSpriteByTexture(asset.As<PicturePtr>());
}

void AssetManager::UnloadUnusedAssets() {
    // Gathered first, because Remove erases from the map that this loop walks. The copied pointers
    // also keep each asset alive for the steps that follow its removal.
    std::vector<GameAssetPtr> unused;
    for (auto& [key, asset] : entries)
        if (!IsUsed(*asset)) unused.push_back(asset);
    for (auto& asset : unused) {
        Debuger::Log("Release path:" + asset->path);
        Remove(*asset);
        if (asset->type == EAssetType::VideoClip) engine::DeleteFile(asset->As<VideoClip>().file);
        // A built-in asset came from no bundle, so it has no use to release, and without a manager
        // there is no store to tell.
        if (!asset->isLocal && GameAssetManager::Find()) GameAssetManager::Bundles().UnloadAsset(asset->path);
    }
}

void AssetManager::ForgetBundled() {
    std::erase_if(entries, [](auto& entry) { return !entry.second->isLocal; });
}

}  // namespace GameEngine::Res
