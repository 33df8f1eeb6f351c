/*
 * Keeps the tree of nodes with their components and carries switching, moving and destroying
 * through it. A node with a parent is active when its own switch is on and its parent is active;
 * Activate takes a change down the tree, a node's components before its children. Destroy marks an
 * object as dying, hands it to the World and takes it out of its owner's list. World positions and
 * rotations aren't stored but worked out through the parents when asked for.
 */
#include "engine/scene/Node.h"

#include <algorithm>

#include "engine/scene/Rect.h"
#include "engine/scene/World.h"

namespace engine {

// ---- object ----

static int nextId = 0;

Object::Object() : id(++nextId) {}

Object::~Object() {
    scope.End();
    life->alive = false;
    life->Drop();
}

Object* FirstComponent(Object* object, bool (*fits)(Object*)) {
    if (auto* node = dynamic_cast<Node*>(object))
        for (auto& c : node->Components())
            if (fits(c.get())) return c.get();
    return nullptr;
}

// ---- component ----

const Description& Component::Describe() {
    static const Description description{.name = "Component",
                                         .fromComponent = [](Component* c) -> void* { return c; },
                                         .component = &classOf<Component>};
    return description;
}

void Component::SetEnabled(bool on) {
    enabled = on;
    Run(on && node && node->active);
}

void Component::Create() {
    // Marked before the callback, so OnCreate can't run twice, even if it leads back here.
    if (std::exchange(created, true)) return;
    Guarded("OnCreate", scope.state, [&] { OnCreate(); });
}

void Component::Run(bool on) {
    // A dying component can still be switched off, but no longer on.
    if (on == running || (on && dying)) return;
    // Set before the callbacks: if OnEnable calls SetEnabled(false), Run sees a real change and
    // calls OnDisable.
    running = on;
    node->ShapeChanged();
    auto& world = The<World>();
    if (on) {
        world.Enter(*this);
        Guarded("OnEnable", scope.state, [&] { OnEnable(); });
    } else {
        world.Leave(*this);
        Guarded("OnDisable", scope.state, [&] { OnDisable(); });
    }
}

void Component::Destroy() {
    if (std::exchange(dying, true)) return;
    auto& all = node->components;
    auto mine = std::find_if(all.begin(), all.end(), [this](auto& c) { return c.get() == this; });
    if (mine == all.end()) return;
    if (node->rect == this) node->rect = nullptr;
    // Ownership moves to the World first, since erasing the filled pointer would delete the
    // component inside its own method.
    The<World>().Bury(std::move(*mine));
    all.erase(mine);
    node->ShapeChanged();
}

// ---- the tree ----

Node& Node::AddChild(std::string childName) { return AddChild(std::make_unique<Node>(std::move(childName))); }

Node& Node::AddChild(std::unique_ptr<Node> child) {
    Node& added = *child;
    added.parent = this;
    // Layer 0 means none was given, so the parent's is taken; nodes further down keep theirs.
    added.layer = added.layer ? added.layer : layer;
    children.push_back(std::move(child));
    ShapeChanged();
    added.Activate(active);
    return added;
}

void Node::SetParent(Node& to, bool keepWorld) {
    // Going below itself would close the tree into a ring without a root.
    if (parent == &to || &to == this || to.IsBelow(*this)) return;
    // Read before the move, because both are worked out through the old parent.
    const Vec3 place = Position();
    const Quat turn = Rotation();
    auto& from = parent->children;
    auto mine = std::find_if(from.begin(), from.end(), [this](auto& c) { return c.get() == this; });
    if (mine == from.end()) return;  // it is being destroyed
    auto self = std::move(*mine);
    from.erase(mine);
    parent->ShapeChanged();
    parent = &to;
    to.children.push_back(std::move(self));
    to.ShapeChanged();
    if (keepWorld) {
        SetPosition(place);
        SetRotation(turn);
    }
    Activate(to.active);
}

// Gives the length of the list when the parent no longer holds the node, which SetSibling takes as
// a sign to stop.
int Node::Sibling() const {
    if (!parent) return 0;
    auto& all = parent->children;
    return int(std::find_if(all.begin(), all.end(), [this](auto& c) { return c.get() == this; }) - all.begin());
}

void Node::SetSibling(int index) {
    if (!parent) return;
    auto& all = parent->children;
    const auto from = std::size_t(Sibling());
    if (from >= all.size()) return;
    const auto to = std::size_t(std::clamp(index, 0, int(all.size()) - 1));
    auto first = all.begin();
    // With A B C D, moving B from 1 to 3 gives A C D B, and moving D from 3 to 1 gives A D B C;
    // the others keep their order.
    if (from < to)
        std::rotate(first + long(from), first + long(from) + 1, first + long(to) + 1);
    else
        std::rotate(first + long(to), first + long(from), first + long(from) + 1);
    parent->ShapeChanged();
}

void Node::SetAsLast() {
    if (parent) SetSibling(int(parent->children.size()) - 1);
}

void Node::Destroy() {
    if (!parent || dying) return;
    // Reaches everything below too, so none of those components can be switched on again before it
    // is deleted.
    MarkDying();
    auto& all = parent->children;
    auto mine = std::find_if(all.begin(), all.end(), [this](auto& c) { return c.get() == this; });
    if (mine == all.end()) return;
    The<World>().Bury(std::move(*mine));
    all.erase(mine);
    parent->ShapeChanged();
}

void Node::MarkDying() {
    dying = true;
    for (auto& c : components) c->dying = true;
    for (auto& child : children) child->MarkDying();
}

void Node::DestroyAfter(double seconds) {
    After(*this, seconds, [this] { Destroy(); });
}

void Node::DestroyChildren() {
    while (!children.empty()) children.back()->Destroy();
}

Ref<Node> Node::Find(std::string_view path) const {
    const auto slash = path.find('/');
    const auto first = path.substr(0, slash);
    // Goes on after a dead end: for "a/b" with two children named a, the second is tried if the
    // first has no b.
    for (auto& child : children)
        if (child->name == first) {
            if (slash == path.npos) return child.get();
            if (auto found = child->Find(path.substr(slash + 1))) return found;
        }
    return nullptr;
}

Ref<Node> Node::FindDeep(std::string_view wanted) const {
    // Goes level by level, so a child wins over a grandchild; this node itself isn't tested.
    std::vector<const Node*> level{this};
    while (!level.empty()) {
        std::vector<const Node*> next;
        for (auto* n : level)
            for (auto& child : n->children) {
                if (child->name == wanted) return child.get();
                next.push_back(child.get());
            }
        level = std::move(next);
    }
    return nullptr;
}

void Node::ShapeChanged() {
    for (auto* n = this; n; n = n->parent) ++n->shape;
}

bool Node::IsBelow(const Node& other) const {
    for (auto* n = parent; n; n = n->parent)
        if (n == &other) return true;
    return false;
}

void Node::SetActive(bool on) {
    if (std::exchange(activeSelf, on) == on) return;
    // Without a parent only the switch is kept, and AddChild applies it later.
    if (parent) Activate(parent->active);
}

// `on`: whether the parent is active. Callbacks may change the tree, so every step looks again.
void Node::Activate(bool on) {
    on = on && activeSelf;
    if (active == on) return;
    active = on;
    Ref<Node> self(this);
    // Copied as references, since a callback may add or remove components while the loop runs.
    std::vector<Ref<Component>> mine;
    for (auto& c : components) mine.emplace_back(c.get());
    for (auto& c : mine) {
        // If a callback switched the node the other way, the inner call has done the rest already.
        if (!self || active != on) return;
        if (!c || c->dying) continue;
        if (on) c->Create();
        if (c && active == on) c->Run(on && c->enabled);  // it may have hidden its own node
    }
    // Listed after the components ran, so children they added are included; Activate returns at
    // once for those already right.
    std::vector<Ref<Node>> below;
    for (auto& child : children) below.emplace_back(child.get());
    for (auto& child : below) {
        if (!self || active != on) return;
        if (child && child->parent == this) child->Activate(on);
    }
}

// ---- components ----

Ref<Component> Node::Add(const ComponentClass& type, const std::function<void(Component&)>& fill) {
    if (!type.create) return nullptr;
    auto made = type.create();
    Component* c = made.get();
    Adopt(std::move(made), type, fill);
    return c;
}

void Node::Adopt(std::unique_ptr<Component> component, const ComponentClass& type,
                 const std::function<void(Component&)>& fill) {
    Ref<Component> c = component.get();
    c->node = this;
    c->type = &type;
    if (auto* r = dynamic_cast<Rect*>(component.get())) rect = r;
    components.push_back(std::move(component));
    if (fill) {
        fill(*c);
        Guarded("OnFilled", c->scope.state, [&] { c->OnFilled(); });
    }
    if (!active) return;
    c->Create();
    if (c && active) c->Run(c->enabled);
}

// ---- its place ----

Vec3 Node::LocalPosition() const {
    if (!rect) return position;
    const Vec2 p = rect->LocalPosition();
    return {p.x, p.y, position.z};
}

void Node::SetLocalPosition(Vec3 p) {
    position = p;
    if (rect) rect->SetLocalPosition({p.x, p.y});
}

Vec3 Node::ToWorld(Vec3 local) const {
    // From the inside out, each level scales, turns, then moves: at scale 2 and position 10,
    // unrotated, 3 becomes 16.
    for (auto* n = this; n; n = n->parent) local = n->LocalPosition() + n->rotation * (n->scale * local);
    return local;
}

Vec3 Node::ToLocal(Vec3 world) const {
    const Vec3 p = rotation.Inverse() * ((parent ? parent->ToLocal(world) : world) - LocalPosition());
    // Undoes that as (16 - 10) / 2 = 3; an axis scaled to 0 gives 0 instead of a division by zero.
    auto over = [](float a, float b) { return b != 0 ? a / b : 0; };
    return {over(p.x, scale.x), over(p.y, scale.y), over(p.z, scale.z)};
}

Vec3 Node::Position() const { return ToWorld({}); }

void Node::SetPosition(Vec3 p) { SetLocalPosition(parent ? parent->ToLocal(p) : p); }

Quat Node::Rotation() const { return parent ? parent->Rotation() * rotation : rotation; }

void Node::SetRotation(Quat r) { SetLocalRotation(parent ? parent->Rotation().Inverse() * r : r); }

}  // namespace engine
