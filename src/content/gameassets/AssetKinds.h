// The kinds of assets that the asset framework loads, and how the bytes of a file become one.
//
// The framework counts who uses an asset and frees it when asked to. It is meant for content with a store of its own;
// the game's screens load through Nuvo::Res, with which it shares the form of bundles and nothing else.
#pragma once
#include "engine/media/SoundSheet.h"
#include "engine/media/Sprite.h"
#include "engine/scene/Node.h"

namespace GameEngine::Res {

// In the order in which a sweep frees them.
enum class EAssetType {
    Sprite,
    AudioClip,
    Prefab,
    Texture,
    ScriptableObject,
    VideoClip,
    AnimationClip,
    AnimatorController,
};

using AudioClip = std::shared_ptr<const engine::SoundSheet>;  // all of it is one sound
using Document = std::shared_ptr<const std::string>;          // data, an animation, a controller
struct VideoClip {
    std::string file;  // movies are played from files
};
using AssetObject = std::variant<engine::SpritePtr, engine::PicturePtr, AudioClip, Ref<Node>, Document, VideoClip>;

// None, and a line in the log, when the bytes are not of that kind.
std::optional<AssetObject> DecodeAsset(EAssetType type, const std::string& path, std::string bytes);
// From the built-in content; none when it is not there.
std::optional<AssetObject> LoadLocalAsset(EAssetType type, const std::string& path);

}  // namespace GameEngine::Res

namespace GameEngine::AssetPathSuffixFactory {

// Sounds, movies and data have no extension of their own: their paths must bring one.
std::string AddSuffix(std::string assetPath, Res::EAssetType type);

}  // namespace GameEngine::AssetPathSuffixFactory
