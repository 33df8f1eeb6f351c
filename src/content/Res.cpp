/*
 * Loads pictures, sprites, texts and templates by path, from the asset bundles when there are any
 * and otherwise from the local resources. Install must run before the engine looks for sprites,
 * templates or recipes, since it puts the readers in place that lead back here. Typed reads go
 * through ReadAsset, which reports a miss; templates and recipes go straight to ReadBytes, which
 * does not. Instantiate asks the engine for a copy, and the engine may call back into ReadTemplate
 * for the document.
 */
#include "content/Res.h"

#include "content/assets/AssetBundleManager.h"
#include "content/assets/Masterbase.h"
#include "engine/core/Files.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "engine/world/Recipes.h"
#include "frame/files/PathUtility.h"
#include "frame/log/GDebug.h"
#include "protocol/Hooks.h"

namespace Nuvo {

using engine::FileState;
using engine::The;

static constexpr int readsInFrame = 16;

using Endings = std::initializer_list<const char*>;
static engine::FileContent ReadBytes(const std::string& path, bool isLocal, Endings endings);

void Res::Install() {
    // Called for its constructor, which connects the signals that empty the caches.
    The<Res>();
    The<engine::Sprites>().find = [](const std::string& path) { return Load<engine::Sprite>(path); };
    The<engine::Templates>().read = [](const std::string& path) { return Current().ReadTemplate(path); };
    The<engine::Recipes>().read = [](const std::string& path) { return ReadBytes(path, false, {}); };
    auto& tables = The<Lumeria::IMaster::MasterbaseSource>();
    tables.IsInstalled = [] { return !IsForceLocal(); };
    tables.Load = &Masterbase::Load;
    The<ProtocolHooks>().AssetBundleHash = &AssetBundleManager::AssetBundleHash;
}

Res::Res() {
    The<engine::Scenes>().loaded.Connect(scope, [this](auto&) { CacheRes.clear(); });
    // Templates and recipes read from the old bundles would otherwise still be used after a
    // change.
    AssetBundleManager::Instance().changed.Connect(scope, [] {
        The<engine::Templates>().Forget();
        The<engine::Recipes>().Forget();
    });
}

// An empty bundle hash means that no bundles are in use, so every read is local.
bool Res::IsForceLocal() { return AssetBundleManager::AssetBundleHash().empty(); }

bool Res::TakeTurn() {
    const auto now = The<engine::Clock>().Frame();
    // The exchange stores the current frame and compares the former one in a single step, so the
    // first call in a new frame resets the count. Calls 1 to 16 get true, and the 17th gets false
    // until the next frame.
    if (std::exchange(turnFrame, now) != now) turns = 0;
    return turns++ < readsInFrame;
}

// ---- where things lie ----

// Paths name an asset with its extension, with another one, or with none.
static engine::FileContent ReadBytes(const std::string& path, bool isLocal, Endings endings) {
    if (path.empty()) GDebug::Warning.Log("Load Path is String.Empty.");
    // The added slashes make ".." count only as a whole part: "a/../b" and "../b" are refused,
    // "a..b/c" is not.
    if (path.empty() || ("/" + path + "/").find("/../") != std::string::npos) return {};
    GDebug::Important.LogFormat(isLocal || Res::IsForceLocal() ? "Load Path is {0}" : "LoadAsync - {0}", path);
    std::vector<std::string> names{path};
    // The exact name comes first, then each ending in the order given. For "a/b.webp" with ".png"
    // the names are "a/b.webp", "a/b.png" and "a/b.webp.png"; for "a/b" the last would be a
    // duplicate and is left out.
    const std::string stem = IO::PathUtility::GetFilePathWithoutExtension(path);
    for (const char* ending : endings) {
        names.push_back(stem + ending);
        if (stem != path) names.push_back(path + ending);
    }
    // Every name is tried in the bundles before any local file, so a bundled "b.jpg" wins over a
    // local "b.png".
    if (!isLocal && !Res::IsForceLocal())
        for (auto& name : names)
            if (auto bytes = AssetBundleManager::Load(name)) return {FileState::There, std::move(*bytes)};
    for (auto& name : names)
        if (auto file = engine::ReadResource(name); file.state == FileState::There) return file;
    return {};
}

static engine::FileContent ReadAsset(const char* type, const std::string& path, bool isLocal, Endings endings) {
    auto file = ReadBytes(path, isLocal, endings);
    if (file.state != FileState::There && !path.empty())
        GDebug::Fatal.LogFormat(isLocal || Res::IsForceLocal()
                                    ? "ローカルのオブジェクトが読み込めませんでした Type : {0}, AssetPath : {1}"
                                    : "AssetBundleが読み込めませんでした Type : {0}, AssetPath : {1}",
                                type, path);
    return file;
}

void Res::Read(const std::string& path, bool isLocal, engine::PicturePtr& loaded) {
    auto file = ReadAsset("Picture", path, isLocal, {".png", ".jpg"});
    // On a miss the caller's value stays as it was.
    if (file.state != FileState::There) return;
    loaded = engine::Picture::DecodeLater(std::move(file.text), path);
    if (!loaded) GDebug::Fatal.Log("the picture is damaged: " + path);
}

void Res::Read(const std::string& path, bool isLocal, engine::SpritePtr& loaded) {
    engine::PicturePtr picture;
    Read(path, isLocal, picture);
    // Runs after a failed read too, with a null picture, so the old sprite is replaced either way.
    loaded = MakeSprite(std::move(picture));
}

void Res::Read(const std::string& path, bool isLocal, Text& loaded) {
    auto file = ReadAsset("TextAsset", path, isLocal, {".json", ".csv", ".txt"});
    if (file.state == FileState::There) loaded = std::make_shared<const TextAsset>(std::move(file.text));
}

// The path has no extension here. Not every class has a document, so a missing one is no error.
engine::FileContent Res::ReadTemplate(const std::string& path) {
    // The class is found by its prefab path, so the extension is put back for that question only;
    // the document itself is a .json.
    const auto* type = ZQ::TemplatePaths::ClassOf(path + ".prefab");
    const bool isLocal = localTemplates.contains(path) || (type && ZQ::TemplatePaths::IsLocal(*type));
    return ReadBytes(path + ".json", isLocal, {});
}

// ---- copies ----

Ref<Node> Res::Instantiate(const std::string& assetsPath, Ref<Node> parent, bool isLocal) {
    // Must come before the copy is made: ReadTemplate looks here, by the path without its
    // extension, to learn that the document is local.
    if (isLocal) Current().localTemplates.insert(IO::PathUtility::GetFilePathWithoutExtension(assetsPath));
    Node& place = parent ? *parent : The<engine::Scenes>().Active();
    auto copy = The<engine::Templates>().Instantiate(assetsPath, place, ZQ::TemplatePaths::ClassOf(assetsPath));
    if (!copy) {
        GDebug::Fatal.Log("Instantiate に必要なリソースが読み込めませんでした");
        GDebug::Fatal.LogFormat("AssetsPath : {0}", assetsPath);
    }
    return copy;
}

// The path is taken by value so that the coroutine keeps its own copy should it run after the
// caller's string is gone.
Task<Ref<Node>> Res::InstantiateTask(std::string assetsPath, Ref<Node> parent, bool isLocal) {
    co_return Instantiate(assetsPath, parent, isLocal);
}

// The type is dereferenced at once and must not be null; its path and whether it is local both
// come from TemplatePaths.
Task<Ref<Node>> Res::InstantiateTask(const engine::ComponentClass* type, Ref<Node> parent) {
    return InstantiateTask(ZQ::TemplatePaths::GetPath(*type), parent, ZQ::TemplatePaths::IsLocal(*type));
}

}  // namespace Nuvo
