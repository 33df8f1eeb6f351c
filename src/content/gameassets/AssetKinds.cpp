/*
 * Turns the bytes of a file into an asset of the wanted kind, and finds those bytes in the
 * built-in content. LoadLocalAsset reads through ReadBuiltIn and passes the result to DecodeAsset,
 * which bundles use as well. Decode reports bad bytes by throwing, and DecodeAsset turns that into
 * a log line and an empty result. AddSuffix gives paths the extension under which assets are
 * looked up.
 */
#include "content/gameassets/AssetKinds.h"

#include "engine/core/Files.h"
#include "engine/scene/Templates.h"
#include "frame/files/Digest.h"
#include "frame/files/FileFormats.h"
#include "frame/files/FileManage.h"
#include "frame/files/PathUtility.h"
#include "frame/log/Debuger.h"

namespace GameEngine::Res {

using engine::FileState;
using engine::The;

static AssetObject Decode(EAssetType type, const std::string& path, std::string bytes) {
    switch (type) {
        case EAssetType::Sprite:
        case EAssetType::Texture: {
            const auto picture = engine::Picture::Decode(bytes);
            if (!picture) throw std::runtime_error("it is no picture");
            // Both kinds are decoded from the same picture; a sprite is made from it in one more
            // step.
            return type == EAssetType::Sprite ? AssetObject(engine::MakeSprite(picture)) : AssetObject(picture);
        }
        case EAssetType::AudioClip:
            return engine::SoundSheet::Decode("", bytes);
        case EAssetType::Prefab: {  // under a name that none of the game's own templates has
            const auto original = The<engine::Templates>().Read("GameAssets/" + path, bytes);
            if (!original) throw std::runtime_error("it is no template");
            return original;
        }
        case EAssetType::VideoClip: {
            // Named after the path, so loading the same movie again writes to the same file.
            const std::string file = The<engine::Folders>().cache + "/VideoClips/" + Nuvo::ByteUtility::Hash(path);
            if (!IO::FileManage::WriteAllBytes(file, bytes)) throw std::runtime_error("it cannot be unpacked");
            return VideoClip{file};
        }
        default:
            // Data, animations and controllers stay as raw bytes; whoever uses them has to parse
            // them.
            return std::make_shared<const std::string>(std::move(bytes));
    }
}

std::optional<AssetObject> DecodeAsset(EAssetType type, const std::string& path, std::string bytes) {
    try {
        return Decode(type, path, std::move(bytes));
    } catch (const std::runtime_error& e) {
        // Catches runtime errors alone; other exceptions go on to the caller.
        Debuger::LogErrorFormat("{0}: {1}", path, e.what());
        return std::nullopt;
    }
}

// Built-in templates are documents or recipes, and animations are documents.
static engine::FileContent ReadBuiltIn(EAssetType type, const std::string& path) {
    auto file = engine::ReadResource(path);
    if (file.state == FileState::There || type == EAssetType::Sprite || type == EAssetType::Texture ||
        type == EAssetType::AudioClip || type == EAssetType::VideoClip)
        return file;
    // For ui/Shop.prefab, that file is tried first, then ui/Shop.json, and last the recipe for
    // ui/Shop.
    const std::string key = Nuvo::IO::PathUtility::GetFilePathWithoutExtension(path);
    file = engine::ReadResource(key + ".json");
    const auto& derive = The<engine::Templates>().derive;
    // A recipe is asked for when the document is missing; any other state of the file is returned
    // as it is.
    return file.state == FileState::Missing && type == EAssetType::Prefab && derive ? derive(key) : file;
}

std::optional<AssetObject> LoadLocalAsset(EAssetType type, const std::string& path) {
    // A path that leads out of the content is not read at all.
    auto file = IO::FileManage::StaysInside(path) ? ReadBuiltIn(type, path) : engine::FileContent{};
    if (file.state == FileState::There) return DecodeAsset(type, path, std::move(file.text));
    Debuger::Log("Local resource is not found：" + path);
    return std::nullopt;
}

}  // namespace GameEngine::Res

std::string GameEngine::AssetPathSuffixFactory::AddSuffix(std::string assetPath, Res::EAssetType type) {
    using enum Res::EAssetType;
    const std::string_view suffix = type == Prefab                      ? ".prefab"
                                    : type == AnimationClip             ? ".anim"
                                    : type == AnimatorController        ? ".controller"
                                    : type == Sprite || type == Texture ? ".png"
                                                                        : "";
    // As a prefab, hero becomes hero.prefab, and a second call leaves it so. A sprite's a.jpg
    // becomes a.jpg.png. Every string ends with the empty suffix, so the other kinds pass
    // unchanged.
    if (!assetPath.ends_with(suffix)) assetPath += suffix;
    return assetPath;
}
