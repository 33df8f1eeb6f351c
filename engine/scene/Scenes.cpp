/*
 * Opens and closes scenes as nodes below the world's root, one load or unload at a time. Load and
 * Unload draw a number in Begin, wait for it frame by frame, and hold a Turn whose end lets the
 * next one in. Open makes the node from registered code, else from a copied document, else empty,
 * and adds it switched off; Load then switches it on and emits the signals.
 */
#include "engine/scene/Scenes.h"

#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"

namespace engine {

void Scenes::Register(std::string name, std::function<void(Node&)> build) {
    builders.insert_or_assign(std::move(name), std::move(build));
}

bool Scenes::Exists(const std::string& name) const { return builders.contains(name) || !DocumentOf(name).empty(); }

Ref<Node> Scenes::Find(std::string_view name) const {
    for (auto& scene : open)
        if (scene && !scene->IsDying() && scene->name == name) return scene;
    return nullptr;
}

Node& Scenes::Active() const { return active ? *active : The<World>().Root(); }

void Scenes::Keep(Node& node) { node.SetParent(The<World>().Root()); }

Task<> Scenes::Begin() {
    // The first caller draws 0 and matches `turn` at once, the second draws 1 and waits until the
    // first Turn is destroyed. Even the first waits one frame.
    const int mine = nextTurn++;
    do co_await Frames{1};
    while (mine != turn);
}

struct Scenes::Turn {
    explicit Turn(Scenes& s) : scenes(s) {}
    Turn(const Turn&) = delete;
    // In a destructor, so the turn passes on however the coroutine's body ends.
    ~Turn() { ++scenes.turn; }
    Scenes& scenes;
};

Task<Ref<Node>> Scenes::Load(std::string name, SceneMode mode) {
    co_await Begin();
    Turn mine(*this);
    if (mode == SceneMode::Single) {
        std::vector<std::string> gone;
        // The names are copied because the nodes are gone by the time `unloaded` is emitted.
        for (auto& scene : std::exchange(open, {}))
            if (scene) gone.push_back(scene->name), scene->Destroy();
        co_await Frames{1};  // they go at the end of this one
        for (auto& old : gone) unloaded.Emit(old);
        activeName = name;
    }
    Ref<Node> scene = Open(name);
    if (mode == SceneMode::Single || !active) active = scene;
    scene->SetActive(true);
    if (mode == SceneMode::Single) activeChanged.Emit(name);
    loaded.Emit(name);
    co_return scene;
}

Task<> Scenes::Unload(std::string name) {
    co_await Begin();
    Turn mine(*this);
    if (auto scene = Find(name)) {
        scene->Destroy();
        co_await Frames{1};
        unloaded.Emit(name);
    }
}

// Still switched off, so that everything is there before the first thing is created.
Ref<Node> Scenes::Open(const std::string& name) {
    auto own = builders.find(name);
    const auto document = own == builders.end() ? DocumentOf(name) : std::string();
    const auto original = document.empty() ? nullptr : The<Templates>().Get(document);
    auto made = original ? Copy(*original) : std::make_unique<Node>();
    made->name = name;
    // Must come before AddChild, which would otherwise activate the nodes under an active root and
    // run callbacks on a half-built scene.
    made->SetActive(false);
    Node& scene = The<World>().Root().AddChild(std::move(made));
    std::erase_if(open, [](auto& s) { return !s; });
    open.push_back(&scene);
    if (own != builders.end()) {
        Guarded("scene", scene.scope.state, [&] { own->second(scene); });
    } else if (!original) {
        Report(Severity::Info, "the scene " + name + " is an empty place");
        if (fillEmpty) Guarded("scene", scene.scope.state, [&] { fillEmpty(scene); });
    }
    return &scene;
}

// The scene's documents lie in several folders, and are known by their names alone.
std::string Scenes::DocumentOf(const std::string& name) const {
    // "Town/Market" becomes "Market.json"; without a slash, npos + 1 is 0 and the whole name
    // stays. The slash in the test below keeps "BlackMarket.json" from matching.
    const std::string file = name.substr(name.rfind('/') + 1) + ".json";
    for (auto& path : ListFiles(The<Folders>().resources + "/Scenes", true))
        if (path == file || path.ends_with("/" + file)) return "Scenes/" + path.substr(0, path.size() - 5);
    return {};
}

}  // namespace engine
