/*
 * Drives the components of the node tree from the signals of the loop: starts that are due, then
 * the calls of each phase, and at the frame's end the destruction of what lies in the grave. Enter
 * puts a component into the lists of the phases it wants and Leave takes it out, using the index
 * that the component keeps for each. Hooks may add, remove or destroy while a list is being
 * walked, and the loops here are built around that.
 */
#include "engine/scene/World.h"

#include <algorithm>

namespace engine {

World::World() : root(std::make_unique<Node>("World")) {
    root->active = true;
    auto& loop = The<Loop>();
    loop.fixedStep.Connect(scope, [this] {
        RunStarts();
        Call(Component::Fixed, "OnFixedUpdate", &Component::OnFixedUpdate);
    });
    loop.update.Connect(scope, [this] {
        RunStarts();
        Call(Component::Update, "OnUpdate", &Component::OnUpdate);
    });
    loop.lateUpdate.Connect(scope, [this] { Call(Component::Late, "OnLateUpdate", &Component::OnLateUpdate); });
    loop.end.Connect(scope, [this] { EndFrame(); });
    App::Current().AtEnd([this] { End(); });  // nodes may ask for any service to their end
}

World::~World() { End(); }

// Runs at the app's end and again from the destructor, where normally nothing is left to do.
void World::End() {
    root->DestroyChildren();
    EndFrame();
}

template <class Fits>
static Node* FirstActive(Node& node, const Fits& fits) {
    // An inactive node hides its whole branch. A parent is tested before its children.
    if (!node.IsActive()) return nullptr;
    if (fits(node)) return &node;
    for (auto& child : node.Children())
        if (Node* found = FirstActive(*child, fits)) return found;
    return nullptr;
}

Ref<Node> World::FindNamed(std::string_view name) const {
    return FirstActive(*root, [name](Node& n) { return n.name == name; });
}

Ref<Node> World::FindTagged(std::string_view tag) const {
    return FirstActive(*root, [tag](Node& n) { return n.tag == tag; });
}

void World::Enter(Component& c) {
    // One that is switched off and on before its start stands here twice; RunStarts lets only the
    // first count.
    if (!c.started) starting.push_back(&c);
    const bool wants[] = {c.type->fixedUpdate, c.type->update, c.type->lateUpdate};
    for (int phase = 0; phase < Component::Phases; ++phase)
        if (wants[phase]) {
            c.place[phase] = int(calls[phase].size());
            calls[phase].push_back(&c);
        }
}

void World::Leave(Component& c) {
    for (int phase = 0; phase < Component::Phases; ++phase)
        if (int& place = c.place[phase]; place >= 0) {
            // Leaves a gap, since erasing would shift the entries under a running Call and make
            // the places of the others wrong.
            calls[phase][std::size_t(place)] = nullptr;
            place = -1;
        }
}

void World::RunStarts() {
    while (!starting.empty()) {
        // Takes the batch out first, because OnStart may bring in components that add to the list;
        // the outer loop then starts those too. One that isn't running drops out unstarted, and
        // Enter queues it again.
        auto now = std::move(starting);
        starting.clear();
        for (auto& c : now)
            if (c && c->running && !std::exchange(c->started, true))
                Guarded("OnStart", c->scope.state, [&] { c->OnStart(); });
    }
}

void World::Call(Component::Phase phase, const char* origin, void (Component::*method)()) {
    auto& list = calls[phase];
    const std::size_t count = list.size();  // who enters meanwhile is called from the next frame on
    for (std::size_t i = 0; i < count; ++i)
        if (Component* c = list[i]; c && !c->dying) Guarded(origin, c->scope.state, [&] { (c->*method)(); });
    // Closes the gaps after the calls: [a, gap, b] becomes [a, b], and b's place goes from 2 to 1.
    // Writing never overtakes reading.
    std::size_t kept = 0;
    for (Component* c : list)
        if (c) {
            c->place[phase] = int(kept);
            list[kept++] = c;
        }
    list.resize(kept);
}

// Children come before the node's own components and the node itself comes last, so end hooks run
// from the leaves up.
static void Gather(Object* object, std::vector<Object*>& all) {
    if (auto* node = dynamic_cast<Node*>(object)) {
        for (auto& child : node->Children()) Gather(child.get(), all);
        for (auto& c : node->Components()) all.push_back(c.get());
    }
    all.push_back(object);
}

void World::EndFrame() {
    // Holds every batch until the return, so a hook in a later batch can still reach objects of an
    // earlier one.
    std::vector<std::unique_ptr<Object>> dead;
    while (!grave.empty()) {  // an end hook may destroy more
        auto batch = std::move(grave);
        grave.clear();
        std::vector<Object*> all;
        for (auto& object : batch) Gather(object.get(), all);
        for (auto* object : all)
            if (auto* c = dynamic_cast<Component*>(object)) {
                c->Run(false);
                if (c->created) Guarded("OnDestroy", c->scope.state, [&] { c->OnDestroy(); });
            }
        // Separate loops, so that no scope ends before the batch's last OnDestroy, and nothing
        // counts as dead before the last scope has ended.
        for (auto* object : all) object->scope.End();
        for (auto* object : all) object->life->alive = false;
        std::move(batch.begin(), batch.end(), std::back_inserter(dead));
    }
}

}  // namespace engine
