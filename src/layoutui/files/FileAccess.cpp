/*
 * Turns the names that layouts use into paths below the packaged folder and reads texts, pictures
 * and atlases there, or asks a hook where one is set. Loads of single pictures look first among
 * the preloaded ones, which are kept for the run; atlas loads do not. A failed picture load is
 * logged and gives null, so callers have to check. The tasks take their names by value, so that
 * each coroutine owns its copy while it is suspended.
 */
#include "layoutui/files/FileAccess.h"

#include "engine/core/Files.h"
#include "frame/Run.h"
#include "frame/log/GDebug.h"
#include "layoutui/Measures.h"
#include "layoutui/files/FilePathUtility.h"

namespace OrvelUI {

using engine::PicturePtr;
using namespace FilePathUtility;

namespace {

constexpr char AtlasBundle[] = "atlas/atlas01.ab";

// The keys have no extension, so "icon" and "icon.png" are the same entry.
struct Preloaded {
    std::map<std::string, PicturePtr> textures;
};

std::string Packaged(const char* folder, const std::string& name) {
    return FileAccess::PackagedFolder + (folder + name);
}

std::string TextOf(engine::FileContent file, const std::string& path) {
    if (file.state != engine::FileState::There)
        GDebug::Error.LogFormat("FileAccess.loadString error: {0} cannot be read", path);
    return std::move(file.text);
}

std::string loadString(const std::string& path) { return TextOf(engine::ReadResource(path), path); }

PicturePtr ReadPicture(const char* operation, const std::string& path) {
    const auto file = engine::ReadResource(path);
    // Decoding is tried only for a file that is there. A null from either branch is logged once,
    // under the operation's name.
    auto picture = file.state == engine::FileState::There ? engine::Picture::Decode(file.text) : nullptr;
    if (!picture) GDebug::Error.LogFormat("FileAccess.{0} error: {1} cannot be read", operation, path);
    return picture;
}

PicturePtr loadTexture(const std::string& path) { return ReadPicture("loadTexture", ToNotExtensionAddPNG(path)); }
PicturePtr loadEmbeddedTexture(const std::string& path) { return ReadPicture("loadEmbeddedTexture", path); }

// The pointer leads into the map and is good only until the entry is removed, so callers copy the
// picture at once.
const PicturePtr* FindPreloaded(const std::string& filename) {
    const auto& textures = OfRun<Preloaded>().textures;
    const auto found = textures.find(ToWithoutExtension(filename));
    if (found == textures.end()) return nullptr;
    GDebug::Trace.LogFormat("FileAccess used preloaded texture ( {0} )", found->first);
    return &found->second;
}

// A dot anywhere in the name counts as an extension: "BG/sky" becomes "BG/sky.png", while
// "BG/sky.jpg" stays.
std::string ImageName(const std::string& filename) {
    return filename.find('.') == filename.npos ? filename + ".png" : filename;
}

// The extension is replaced here but kept for the texture, so both "ui" and "ui.png" lead to
// "ui.json" and "ui.png".
std::string AtlasJsonPath(const std::string& name) { return Packaged(ATLAS_FOLDER, ToChangeExtension(name, ".json")); }
std::string AtlasTexturePath(const std::string& name) { return Packaged(ATLAS_FOLDER, ToNotExtensionAddPNG(name)); }

std::string NameInAtlasBundle(const std::string& filename) {
    GDebug::ToDo.Log("拡張子があるとエラーになる");
    return ToWithoutExtension(filename);
}

}  // namespace

Task<std::string> FileAccess::LoadJson(std::string filename) {
    co_return loadString(Packaged(JSON_FOLDER, ToChangeExtension(filename, ".json")));
}

Task<std::string> FileAccess::LoadAssetJson(std::string filename) {
    const auto path = ToChangeExtension(filename, ".json");
    co_return TextOf(engine::ReadFile(path), path);
}

std::string FileAccess::GetAssetBundleName(const std::string& filename) {
    // The order decides for a name that holds both folders: it goes to the background. A name with
    // neither falls to the last bundle.
    if (filename.find("BG/") != filename.npos) return "images/background.ab";
    return filename.find("tachie/") != filename.npos ? "images/tachie.ab" : "images/mock.ab";
}

Task<PicturePtr> FileAccess::LoadTexture(std::string filename) {
    if (auto* preloaded = FindPreloaded(filename)) co_return *preloaded;
    const auto name = ImageName(filename);
    // The hook gets the name without its first folder: "tachie/hero" asks "images/tachie.ab" for
    // "hero.png". Without a slash, find gives npos, which plus 1 is 0, so the whole name is
    // passed. Whatever the hook returns is final; the packaged folder is not tried after it.
    if (auto& hook = engine::The<Hooks>().onLoadTexture)
        co_return hook(GetAssetBundleName(name), name.substr(name.find('/') + 1));
    co_return loadTexture(Packaged(IMAGE_FOLDER, name));
}

Task<PicturePtr> FileAccess::LoadEmbeddedTexture(std::string filename) {
    if (auto* preloaded = FindPreloaded(filename)) co_return *preloaded;
    co_return loadEmbeddedTexture(Packaged(IMAGE_FOLDER, ImageName(filename)));
}

Task<TexturePackerAtlas> FileAccess::LoadAtlas(std::string filename) {
    // Each hook is checked by itself, so with only one set, the picture and the JSON come from
    // different places.
    auto& [onLoadTexture, onLoadTextAsset] = engine::The<Hooks>();
    const auto texture = onLoadTexture ? onLoadTexture(AtlasBundle, NameInAtlasBundle(filename))
                                       : loadTexture(AtlasTexturePath(filename));
    const auto json = onLoadTextAsset ? onLoadTextAsset(AtlasBundle, NameInAtlasBundle(filename))
                                      : loadString(AtlasJsonPath(filename));
    // The constructor checks the frames against the picture and throws where they do not fit,
    // which ends the task with that exception.
    co_return TexturePackerAtlas(json, texture);
}

Task<TexturePackerAtlas> FileAccess::LoadEmbeddedAtlas(std::string filename) {
    const auto json = loadString(AtlasJsonPath(filename));
    co_return TexturePackerAtlas(json, loadEmbeddedTexture(AtlasTexturePath(filename)));
}

Task<> FileAccess::PreloadTexture(std::string filename, bool isEmbeddedTexture) {
    GDebug::LogFormat("FileAccess.PreloadTexture( {0} )", filename);
    auto load = isEmbeddedTexture ? LoadEmbeddedTexture : LoadTexture;
    const auto texture = co_await load(filename);
    // A second preload of a name gets the kept picture back from the load, and then fails here
    // because the key is taken. The check comes after the wait, so of two overlapping preloads the
    // later to finish throws. A null picture skips the store and throws nothing.
    if (texture && !OfRun<Preloaded>().textures.emplace(ToWithoutExtension(filename), texture).second)
        throw std::invalid_argument("preloaded twice: " + filename);
}

// Frees the names for another preload. Pictures that were already handed out stay with their
// holders.
void FileAccess::Init() { OfRun<Preloaded>().textures.clear(); }

}  // namespace OrvelUI
