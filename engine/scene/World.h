// All nodes of the running app, and the calls that they get in each frame.
#pragma once
#include <memory>
#include <vector>

#include "engine/core/Loop.h"
#include "engine/scene/Node.h"

namespace engine {

class World {
  public:
    World();
    ~World();

    // Everything hangs below it.
    Node& Root() { return *root; }
    // Destroys what is marked: first every end hook and every scope, with all objects still whole, then the memory.
    void EndFrame();

    // Any active component of that type; the first in the order of the tree.
    template <class T>
    Ref<T> Find() {
        return root->GetInChildren<T>();
    }
    // The first active node of that name or with that tag, in the order of the tree.
    Ref<Node> FindNamed(std::string_view name) const;
    Ref<Node> FindTagged(std::string_view tag) const;

  private:
    void End();
    friend class Component;
    friend class Node;
    void Bury(std::unique_ptr<Object> object) { grave.push_back(std::move(object)); }
    void Enter(Component& c);
    void Leave(Component& c);
    void RunStarts();
    void Call(Component::Phase phase, const char* origin, void (Component::*method)());

    Scope scope;
    std::vector<std::unique_ptr<Object>> grave;
    std::vector<Component*> calls[Component::Phases];  // a gap where one has left
    std::vector<Ref<Component>> starting;
    std::unique_ptr<Node> root;
};

}  // namespace engine
