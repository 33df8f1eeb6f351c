// The entry to the asset framework: loads straight into components, copies templates, opens scenes, and frees what
// nobody uses when the game goes to the background. It goes with its scene, and takes its bundles and its running loads
// along.
#pragma once
#include "content/gameassets/AssetBundleManager.h"
#include "content/gameassets/GamePrefabPaths.h"
#include "frame/single/SingleComponent.h"

namespace GameEngine::Res {

class GameAssetManager : public SingleComponent<GameAssetManager> {
  public:
    // For setting up, for entries by their path, and for questions about the store.
    static AssetBundleManager& Bundles() { return GetInstance().assetBundleManager; }
    static void ClearAll() { Bundles().UnloadAllAB(); }

    // ---- into an Image, a SpriteRenderer, a RawImage, an AudioSource or a MovieImage, whichever it is ----
    // False when there is no such asset. Throws std::invalid_argument without a component that takes one.
    static bool Load(const std::string& assetPath, const Ref<Component>& target, bool isForceLocal = false);
    // A graphic that shows nothing yet is hidden meanwhile. False too when the component has gone, or has been asked to
    // load something else since.
    static Task<bool> LoadAsync(const std::string& assetPath, const Ref<Component>& target, bool isForceLocal = false);

    // ---- copies of templates; none when there is no such template, or it has no T ----
    static Ref<Node> InstantiatePrefab(std::string assetPath, Node& parent, bool isForceLocal = false);
    static Task<Ref<Node>> InstantiatePrefabAsync(std::string assetPath, Ref<Node> parent, bool isForceLocal = false);
    template <class T>
    static Ref<T> InstantiatePrefab(std::string assetPath, Node& parent, bool isForceLocal = false) {
        const auto copy = InstantiatePrefab(std::move(assetPath), parent, isForceLocal);
        return copy ? copy->Get<T>() : nullptr;
    }
    // From the path that is registered for the class.
    template <class T>
    static Ref<T> InstantiatePrefab(Node& parent) {
        const PrefabInfo& info = GamePrefabPaths::GetPath<T>();
        return InstantiatePrefab<T>(info.path, parent, info.isForceLocal);
    }
    template <class T>
    static Task<Ref<T>> InstantiatePrefabAsync(Ref<Node> parent) {
        const PrefabInfo info = GamePrefabPaths::GetPath<T>();
        const Ref<Node> copy = co_await InstantiatePrefabAsync(info.path, parent, info.isForceLocal);
        co_return copy ? copy->Get<T>() : nullptr;
    }

    // From the bundle that holds "Scene/<name>.json", or else a built-in one.
    static Task<Ref<Node>> LoadSceneAsync(std::string sceneName, engine::SceneMode mode);

    // ---- memory; nothing is swept while a load runs ----
    void OnLowMemory();
    void LowMemory();  // the same, spread over two seconds

    void OnCreate() override;
    void OnDestroy() override;
    DESCRIBED

  private:
    Task<bool> LoadInto(std::string assetPath, EAssetType type, Ref<Component> target, bool isForceLocal);
    void Later(double seconds, std::function<void()> call);
    void CancelDelayed();

    AssetBundleManager assetBundleManager;
    std::map<int, int> latestLoads;  // by the id of their component
    int loadCount = 0;
    std::vector<engine::Connection> delayed;
};

}  // namespace GameEngine::Res
