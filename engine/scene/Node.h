// A thing in a scene. It has a place, owns its children and its components, and nobody else owns it.
#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace engine {

class Rect;

enum class Inactive { Skip, Include };

class Node : public Object {
  public:
    explicit Node(std::string name = {}) : name(std::move(name)) {}

    std::string name;
    std::string tag;
    int layer = 0;

    // ---- the tree ----
    Node* Parent() const { return parent; }
    Node& AddChild(std::string name);
    Node& AddChild(std::unique_ptr<Node> child);
    const std::vector<std::unique_ptr<Node>>& Children() const { return children; }
    // keepWorld: it stays where it is seen; otherwise it keeps its local place.
    void SetParent(Node& to, bool keepWorld = true);
    int Sibling() const;
    void SetSibling(int index);
    void SetAsLast();
    void DestroyChildren();
    void Destroy() override;
    void DestroyAfter(double seconds);
    // "a/b/c" below this node; its first child of that name; any depth, nearest first. Inactive ones are found too.
    Ref<Node> Find(std::string_view path) const;
    Ref<Node> FindDeep(std::string_view name) const;
    bool IsBelow(const Node& other) const;
    // Rises whenever something on or below this node was added, removed, switched on or off, or put in another order.
    int Shape() const { return shape; }

    bool IsActiveSelf() const { return activeSelf; }
    bool IsActive() const { return active; }
    void SetActive(bool on);

    // ---- components, by class, base class or interface ----
    template <class T>
    Ref<T> Add() {
        auto made = std::make_unique<T>();
        T* component = made.get();
        Adopt(std::move(made), classOf<T>);
        return component;
    }
    // `fill` runs before OnCreate, as a layout fills the fields. None when the class cannot be made.
    Ref<Component> Add(const ComponentClass& type, const std::function<void(Component&)>& fill = nullptr);
    template <class T>
    Ref<T> Get() const {
        for (auto& c : components)
            if (auto found = As<T>(c.get())) return found;
        return nullptr;
    }
    template <class T>
    Ref<T> GetOrAdd() {
        if (auto found = Get<T>()) return found;
        return Add<T>();
    }
    template <class T>
    std::vector<Ref<T>> GetAll() const {
        std::vector<Ref<T>> all;
        for (auto& c : components)
            if (auto found = As<T>(c.get())) all.push_back(found);
        return all;
    }
    // On this node or the nearest one above.
    template <class T>
    Ref<T> GetInParents() const {
        for (auto* n = this; n; n = n->parent)
            if (auto found = n->Get<T>()) return found;
        return nullptr;
    }
    // On this node or below, depth first.
    template <class T>
    std::vector<Ref<T>> GetAllInChildren(Inactive inactive = Inactive::Skip) const {
        std::vector<Ref<T>> all;
        Collect(all, inactive, false);
        return all;
    }
    template <class T>
    Ref<T> GetInChildren(Inactive inactive = Inactive::Skip) const {
        std::vector<Ref<T>> all;
        Collect(all, inactive, true);
        return all.empty() ? nullptr : all.front();
    }
    const std::vector<std::unique_ptr<Component>>& Components() const { return components; }

    // ---- its place; a rectangle's position follows from its anchors ----
    Vec3 LocalPosition() const;
    void SetLocalPosition(Vec3 p);
    Quat LocalRotation() const { return rotation; }
    void SetLocalRotation(Quat r) { rotation = r; }
    Vec3 LocalScale() const { return scale; }
    void SetLocalScale(Vec3 s) { scale = s; }
    Vec3 Position() const;
    void SetPosition(Vec3 p);
    Quat Rotation() const;
    void SetRotation(Quat r);
    Vec3 ToWorld(Vec3 local) const;
    Vec3 ToLocal(Vec3 world) const;

    // Its rectangle on the canvas, if it has one.
    Rect* GetRect() const { return rect; }

  private:
    friend class Component;
    friend class Copier;
    friend class Rect;
    friend class World;

    template <class T>
    static Ref<T> As(Component* c) {
        if (T* found = dynamic_cast<T*>(c)) {
            if constexpr (std::is_base_of_v<Object, T>)
                return found;
            else
                return Ref<T>(found, Ref<Component>(c));
        }
        return nullptr;
    }
    template <class T>
    void Collect(std::vector<Ref<T>>& all, Inactive inactive, bool one) const {
        if (inactive == Inactive::Skip && !active) return;
        for (auto& c : components)
            if (auto found = As<T>(c.get())) {
                all.push_back(found);
                if (one) return;
            }
        for (auto& child : children) {
            child->Collect(all, inactive, one);
            if (one && !all.empty()) return;
        }
    }
    void Adopt(std::unique_ptr<Component> component, const ComponentClass& type,
               const std::function<void(Component&)>& fill = nullptr);
    void Activate(bool on);
    void ShapeChanged();
    void MarkDying();

    Node* parent = nullptr;
    std::vector<std::unique_ptr<Node>> children;
    std::vector<std::unique_ptr<Component>> components;
    Vec3 position, scale{1, 1, 1};
    Quat rotation;
    Rect* rect = nullptr;
    int shape = 0;
    bool activeSelf = true, active = false;
};

}  // namespace engine
