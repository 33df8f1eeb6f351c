// The places that the player moves between. A scene is a document below resources/Scenes/, found by its file's name, or
// is built by code; without either it opens as an empty place. Its nodes hang below one node of its name, and go with
// it.
#pragma once
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Signal.h"
#include "engine/scene/Node.h"

namespace engine {

enum class SceneMode { Single, Additive };

class Scenes {
  public:
    // Code that fills the scene's node, in place of a document.
    void Register(std::string name, std::function<void(Node& scene)> build);

    // Ends when the scene stands, never inside the call; several loads run one after another. Single: all scenes that
    // are there go first, and have said so before the first thing of the new one is created.
    Task<Ref<Node>> Load(std::string name, SceneMode mode = SceneMode::Single);
    // Ends when it is gone; at once when it isn't loaded.
    Task<> Unload(std::string name);
    // Whether it would open as more than an empty place.
    bool Exists(const std::string& name) const;
    bool IsLoaded(std::string_view name) const { return bool(Find(name)); }
    Ref<Node> Find(std::string_view name) const;

    // The scene that was loaded last in place of others. Empty before the first one.
    const std::string& ActiveName() const { return activeName; }
    // Where things without another place belong. The world's root before the first scene.
    Node& Active() const;
    // From now on the node outlives all scenes.
    void Keep(Node& node);

    Signal<const std::string&> activeChanged;
    Signal<const std::string&> loaded;    // single or additive
    Signal<const std::string&> unloaded;  // when its last node is gone
    // What an empty place shows.
    std::function<void(Node& scene)> fillEmpty;

    Scope scope;

  private:
    struct Turn;
    Task<> Begin();
    Ref<Node> Open(const std::string& name);
    std::string DocumentOf(const std::string& name) const;

    std::map<std::string, std::function<void(Node&)>, std::less<>> builders;
    std::vector<Ref<Node>> open;
    Ref<Node> active;
    std::string activeName;
    int nextTurn = 0, turn = 0;  // loads and unloads take turns
};

}  // namespace engine
