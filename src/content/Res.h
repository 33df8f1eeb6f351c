// The one entry to everything that is loaded by path: from the built-in content, or from what was downloaded.
//
//     image->SetPicture(co_await Nuvo::Res::LoadTask<engine::Sprite>(ImagePathFactory::GoodsIcon(id)));
//     Ref<ResIcon> icon = Nuvo::Res::Instantiate<ResIcon>(parent);
//
// What was loaded is kept until the next scene, so asking again costs a look-up. Without downloaded content everything
// is built in; with it, the bundles come first, and what they don't have is still built in.
#pragma once
#include <set>
#include <string>
#include <unordered_map>
#include <variant>

#include "content/TemplatePaths.h"
#include "engine/core/Files.h"
#include "engine/media/Sprite.h"
#include "engine/scene/Node.h"

namespace Nuvo {

// A document, a table, a sound: the bytes as they are.
struct TextAsset {
    std::string bytes;
};

template <class T>
struct AssetPointer {
    using Type = std::shared_ptr<const T>;
};
template <>
struct AssetPointer<engine::Picture> {
    using Type = engine::PicturePtr;
};

class Res {
  public:
    // Lets widgets, layouts and master data load through it.
    static void Install();
    Res();

    // No downloaded content is installed.
    static bool IsForceLocal();

    // A sprite, a picture or a text; none, and a line in the log, when there is none. A picture comes with its size and
    // gets its pixels some frames later; it shows nothing until then. `isLocal`: only from the built-in content.
    template <class T>
    static auto Load(const std::string& assetPath, bool isLocal = false) -> typename AssetPointer<T>::Type {
        auto& res = Current();
        if (auto cached = res.Cached<T>(assetPath)) return cached;
        typename AssetPointer<T>::Type loaded;
        res.Read(assetPath, isLocal, loaded);
        if (loaded) res.CacheRes[assetPath] = loaded;
        return loaded;
    }
    // The same when it is its turn, and with all its pixels: a page full of pictures opens without a halt. One that is
    // there already comes within the call.
    template <class T>
    static auto LoadTask(std::string assetPath, bool isLocal = false) -> Task<typename AssetPointer<T>::Type> {
        auto& res = Current();
        while (!res.Cached<T>(assetPath)) {
            co_await engine::Frames{1};
            if (res.Cached<T>(assetPath) || res.TakeTurn()) break;
        }
        auto loaded = Load<T>(assetPath, isLocal);
        co_await engine::Until([=] { return !IsComing(loaded); });
        co_return IsWhole(loaded) ? loaded : nullptr;
    }

    // ---- copies of templates, by path or by the class that is registered for one ----

    // Below the parent, or in the scene without one; none, and a line in the log, when it cannot be had.
    static Ref<Node> Instantiate(const std::string& assetsPath, Ref<Node> parent = {}, bool isLocal = false);
    template <class T>
    static Ref<T> Instantiate(Ref<Node> parent = {}) {
        auto copy = Instantiate(ZQ::TemplatePaths::GetPath<T>(), parent);
        return copy ? copy->template Get<T>() : nullptr;
    }
    static Task<Ref<Node>> InstantiateTask(std::string assetsPath, Ref<Node> parent, bool isLocal = false);
    // The registration says whether it is local.
    static Task<Ref<Node>> InstantiateTask(const engine::ComponentClass* type, Ref<Node> parent);
    template <class T>
    static Task<Ref<T>> InstantiateTask(Ref<Node> parent) {
        const auto copy = co_await InstantiateTask(&engine::classOf<T>, parent);
        co_return copy ? copy->template Get<T>() : nullptr;
    }

    // ---- the cache ----
    static void UnloadCache() { Current().CacheRes.clear(); }
    static void UnloadCache(const std::string& assetPath) { Current().CacheRes.erase(assetPath); }

    Scope scope;

  private:
    using Text = std::shared_ptr<const TextAsset>;
    static Res& Current() { return engine::The<Res>(); }

    template <class T>
    typename AssetPointer<T>::Type Cached(const std::string& path) const {
        const auto found = CacheRes.find(path);
        if (found == CacheRes.end()) return nullptr;
        auto* asset = std::get_if<typename AssetPointer<T>::Type>(&found->second);
        return asset ? *asset : nullptr;
    }
    void Read(const std::string& path, bool isLocal, engine::SpritePtr& loaded);
    void Read(const std::string& path, bool isLocal, engine::PicturePtr& loaded);
    void Read(const std::string& path, bool isLocal, Text& loaded);
    // Few files are read in one frame.
    bool TakeTurn();

    static bool IsComing(const engine::PicturePtr& picture) { return picture && picture->IsComing(); }
    static bool IsComing(const engine::SpritePtr& sprite) { return sprite && IsComing(sprite->picture); }
    static bool IsComing(const Text&) { return false; }
    static bool IsWhole(const engine::PicturePtr& picture) { return picture && picture->IsReady(); }
    static bool IsWhole(const engine::SpritePtr& sprite) { return sprite && IsWhole(sprite->picture); }
    static bool IsWhole(const Text& text) { return bool(text); }

    engine::FileContent ReadTemplate(const std::string& path);

    std::unordered_map<std::string, std::variant<engine::SpritePtr, engine::PicturePtr, Text>> CacheRes;
    std::set<std::string> localTemplates;
    std::int64_t turnFrame = -1;
    int turns = 0;
};

}  // namespace Nuvo
