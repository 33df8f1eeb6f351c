/*
 * Loads assets by path, delivers them into components, copies or scenes, and starts the memory
 * sweeps. The static calls go through the one instance to its AssetBundleManager, and GameAsset
 * then gives the object to its user and marks the node. Load and LoadAsync share latestLoads,
 * which holds the newest turn of each component, so that a late result cannot replace a newer one.
 */
#include "content/gameassets/GameAssetManager.h"

#include "content/Res.h"
#include "content/gameassets/AssetManager.h"
#include "content/gameassets/AudioSource.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/MovieImage.h"
#include "engine/device/Device.h"
#include "engine/scene/Copy.h"
#include "engine/scene/Templates.h"
#include "engine/world/SpriteRenderer.h"

namespace GameEngine::Res {

using namespace engine;

DESCRIBE_LAYOUT(GameAssetManager, Component, FIELDS(), ACTIONS())

// ---- into components ----

namespace {
struct Target {
    EAssetType takes;
    bool isBlank = false;  // a graphic without a picture
};
}  // namespace

// Picks the kind of asset to ask for, before any load starts. A null component fails all the casts
// and so reaches the throw, like one that takes no asset.
static Target Examine(Component* component) {
    if (auto* image = dynamic_cast<Image*>(component)) return {EAssetType::Sprite, !image->Shown()};
    if (auto* renderer = dynamic_cast<SpriteRenderer*>(component)) return {EAssetType::Sprite, !renderer->Shown()};
    if (dynamic_cast<MovieImage*>(component)) return {EAssetType::VideoClip};
    if (auto* rawImage = dynamic_cast<RawImage*>(component)) return {EAssetType::Texture, !rawImage->Shown()};
    if (dynamic_cast<AudioSource*>(component)) return {EAssetType::AudioClip};
    throw std::invalid_argument(component ? std::string(component->Type().name) + " takes no asset."
                                          : "Component is null.");
}

bool GameAssetManager::Load(const std::string& assetPath, const Ref<Component>& target, bool isForceLocal) {
    const EAssetType type = Examine(target.Get()).takes;
    const auto asset = Bundles().LoadAsset(assetPath, type, isForceLocal);
    if (!asset) return false;
    // A direct load outranks one that is still running: with its turn erased, LoadInto gives up
    // when it resumes. It then no longer enables a component that LoadAsync has hidden, so that is
    // done here. When no asset was found, the running load keeps its turn.
    if (GetInstance().latestLoads.erase(target->InstanceId())) target->SetEnabled(true);
    asset->SetObj(*target);
    return true;
}

Task<bool> GameAssetManager::LoadAsync(const std::string& assetPath, const Ref<Component>& target, bool isForceLocal) {
    const auto [type, isBlank] = Examine(target.Get());
    // LoadInto enables it again, even when the asset is not found. If a newer load has taken over
    // by then, that one does it.
    if (isBlank) target->SetEnabled(false);
    return GetInstance().LoadInto(assetPath, type, target, isForceLocal);
}

Task<bool> GameAssetManager::LoadInto(std::string assetPath, EAssetType type, Ref<Component> target,
                                      bool isForceLocal) {
    // The turns come from one rising counter. If a component is asked for A at turn 3 and for B at
    // turn 4, A finds 4 under its id and returns false, whichever of them arrives first. The id is
    // kept apart because the component may be gone after the wait.
    const int id = target->InstanceId(), turn = latestLoads[id] = ++loadCount;
    const auto load = assetBundleManager.LoadAssetAsync(assetPath, type, isForceLocal);
    GameAssetPtr asset;
    std::exception_ptr fault;
    try {
        asset = co_await load;
    } catch (const std::logic_error&) {
        // Held back so that the turn is cleared and the graphic shown before it is thrown again at
        // the end. A load that has been overtaken drops its fault together with its result.
        fault = std::current_exception();
    }
    const auto latest = latestLoads.find(id);
    if (latest == latestLoads.end() || latest->second != turn) co_return false;
    latestLoads.erase(latest);
    if (target && asset) asset->SetObj(*target);
    // Only these two kinds can have been hidden, since Examine calls nothing else blank.
    if (target && (type == EAssetType::Sprite || type == EAssetType::Texture)) target->SetEnabled(true);
    if (fault) std::rethrow_exception(fault);
    co_return (target && asset);
}

// ---- templates and scenes ----

Ref<Node> GameAssetManager::InstantiatePrefab(std::string assetPath, Node& parent, bool isForceLocal) {
    const auto asset = Bundles().LoadAsset(std::move(assetPath), EAssetType::Prefab, isForceLocal);
    return asset ? asset->InstantiatePrefab(parent) : nullptr;
}

Task<Ref<Node>> GameAssetManager::InstantiatePrefabAsync(std::string assetPath, Ref<Node> parent, bool isForceLocal) {
    const auto asset = co_await Bundles().LoadAssetAsync(assetPath, EAssetType::Prefab, isForceLocal);
    // The parent may go during the wait. Its reference is then empty and no copy is made.
    co_return (asset && parent ? asset->InstantiatePrefab(*parent) : nullptr);
}

Task<Ref<Node>> GameAssetManager::LoadSceneAsync(std::string sceneName, SceneMode mode) {
    const std::string path = "Scene/" + sceneName + ".json";
    // The builder captures name and document by value, because it runs after this block has ended.
    // Without a document nothing is registered here, and the scene is loaded by its name alone.
    if (const Document document = co_await Bundles().LoadSceneAbAsync(path))
        The<Scenes>().Register(sceneName, [sceneName, document](Node& scene) {
            if (const auto original = The<Templates>().Read("GameAssets/Scene/" + sceneName, *document))
                Instantiate(*original, scene);
        });
    co_return co_await The<Scenes>().Load(sceneName, mode);
}

// ---- memory ----

void GameAssetManager::OnCreate() {
    // Only going to the background sweeps. The change back arrives with false and does nothing.
    The<Device>().paused.changed.Connect(*this, [this](bool paused) {
        if (paused) OnLowMemory();
    });
}

void GameAssetManager::OnDestroy() {
    // The running loads end before the bundles they may be reading are unloaded.
    assetBundleManager.scope.End();
    assetBundleManager.UnloadAllAB();
}

// All else is freed as soon as nobody holds it.
static void UnloadUnusedAssets() { Nuvo::Res::UnloadCache(); }

void GameAssetManager::Later(double seconds, std::function<void()> call) {
    delayed.push_back(After(*this, seconds, std::move(call)));
}

void GameAssetManager::CancelDelayed() {
    for (auto& call : std::exchange(delayed, {})) call.Disconnect();
}

void GameAssetManager::OnLowMemory() {
    // A freshly loaded asset has no marker until it is given to a component, so a sweep in between
    // would take it for unused.
    if (assetBundleManager.isLoading()) return;
    UnloadUnusedAssets();
    AssetManager::GetInstance().UnloadUnusedAssets();
    CancelDelayed();
    // The cache is cleared a second time, for what was still held at the first pass and has been
    // let go since, such as the objects of the entries just swept.
    Later(1, UnloadUnusedAssets);
}

void GameAssetManager::LowMemory() {
    // A repeated call starts the wait anew instead of adding a second pair of sweeps. The registry
    // goes first and the cache a second later, so that the cache can free what the registry has
    // let go.
    CancelDelayed();
    Later(1, [this] {
        // Asked when the call fires, because a load may begin during that second.
        if (!assetBundleManager.isLoading()) AssetManager::GetInstance().UnloadUnusedAssets();
    });
    Later(2, UnloadUnusedAssets);
}

}  // namespace GameEngine::Res
