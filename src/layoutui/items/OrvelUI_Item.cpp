/*
 * Equips a pooled item with behaviours, runs their animations, and strips it so that it can be
 * lent again. Init makes the behaviours from encoded words, StartStream runs them level by level
 * down ChildItems, and Cleanup gives the children back and removes what the item gathered. Sorting
 * boosts also travel down ChildItems, while the template agent and the depth are found by going up
 * the nodes. The remaining methods move the item by offsets along its own axes, the world's, or
 * the path of a target on the screen.
 */
#include "layoutui/items/OrvelUI_Item.h"

#include "engine/world/Camera.h"
#include "frame/log/GDebug.h"
#include "layoutui/LayoutEngine.h"
#include "layoutui/behaviours/OrvelUI_Behaviour.h"
#include "layoutui/behaviours/OrvelUI_BitstampFactory.h"
#include "layoutui/items/ItemText.h"

namespace OrvelUI {

void OrvelUI_Item::Init(std::span<const Uint> meta) {
    std::vector<std::unique_ptr<Bitstamp>> records;
    try {
        records = Bitstamp::CreateFromMeta(meta, OrvelUI_BitstampFactory());
    } catch (const BitstampError& e) {
        GDebug::Error.LogFormat("{0}has no behaviours: {1}", ToString(), e.what());
    }
    for (auto& record : records) {
        const auto& type = static_cast<const OrvelUI_Bitstamp&>(*record).ComponentClass();
        auto& behaviour = static_cast<OrvelUI_Behaviour&>(*node->Add(type));
        Behaviours.emplace_back(behaviour);
        // The owner and the stamp are set before Init runs, so a behaviour's Init can rely on
        // both.
        behaviour.UIElement = this;
        behaviour.ApplyStamp(*record);
        behaviour.Init();
    }
}

Task<> OrvelUI_Item::StartStream() {
    std::vector<Task<>> own, below;
    // The loops run over copies, so a behaviour may change the lists while it starts. ChildItems
    // is copied only after the item's own streams have ended, so children added by them are
    // started too.
    for (auto& behaviour : std::vector(Behaviours)) own.push_back(behaviour->StartStream());
    co_await engine::All(std::move(own));
    for (auto& child : std::vector(ChildItems)) below.push_back(child->StartStream());
    co_await engine::All(std::move(below));
}

void OrvelUI_Item::Cleanup() {
    for (auto& child : std::exchange(ChildItems, {})) {
        if (!child) continue;
        if (!child->IsConsigned) GDebug::Error.Log("Child items must be consigned.");
        LayoutEngine::Current().Deconsign(*child);
    }
    EndSubscriptions();
    for (auto& behaviour : std::exchange(Behaviours, {})) {
        // The subscriptions of a behaviour end before its own Cleanup, and it is destroyed last.
        behaviour->scope.End();
        behaviour->Cleanup();
        behaviour->Destroy();
    }
    for (auto& component : std::exchange(RemoveOnCleanup, {}))
        if (component) component->Destroy();
    sortingOrderBoosts.clear();
    templateAgent = templateData = nullptr;
    logicalParent = nullptr;
    IsConsigned = false;
}

// ---- sorting ----

void OrvelUI_Item::Resort(int sortOrderBoost) {
    GDebug::Trace.LogFormat("OrvelUI_Item.Resort({0})", sortOrderBoost);
    // Boosts replace each other and do not add up: an order of 3 with boosts 20 and then 30 gives
    // 33, and 23 after one RevertResort.
    sortingOrderBoosts.push_back(sortOrderBoost);
    for (auto& child : ChildItems) child->Resort(sortOrderBoost);
}

void OrvelUI_Item::RevertResort() {
    // A child that joined after the Resort has no boost to take off.
    if (!sortingOrderBoosts.empty()) sortingOrderBoosts.pop_back();
    for (auto& child : ChildItems) child->RevertResort();
}

// ---- relatives ----

Ref<OrvelUI_Item> OrvelUI_Item::ParentItem() const {
    return node->Parent() ? node->Parent()->Get<OrvelUI_Item>() : nullptr;
}

Ref<ITemplateAgent> OrvelUI_Item::TemplateAgent() const {
    // An agent that was named wins over one made by AddTemplateAgent, and both win over the
    // parent's answer. The search through the nodes above happens only where the parent node
    // carries no item.
    if (templateAgent) return templateAgent;
    if (templateData) return templateData;
    if (auto parent = ParentItem()) return parent->TemplateAgent();
    return node->GetInParents<ITemplateAgent>();
}

Ref<ItemText> OrvelUI_Item::Text() const { return node->GetInChildren<ItemText>(engine::Inactive::Include); }

// ---- its place ----

Vec2 OrvelUI_Item::ScreenPosition() const {
    return LayoutEngine::Current().FromScreen(engine::Canvas::Where(*node).origin);
}

// No scale counts here: what grows from nothing stays in its layer.
float OrvelUI_Item::Depth() const {
    float depth = 0;
    for (const Node* n = node; n; n = n->Parent()) depth += n->LocalPosition().z;
    return depth;
}

void OrvelUI_Item::Translate(Vec3 by) { node->SetLocalPosition(node->LocalPosition() + node->LocalRotation() * by); }

void OrvelUI_Item::MoveInWorld(Vec3 by) {
    const Node& parent = *node->Parent();
    // Across, the step is converted to the parent's axes and scale, but the depth is added as it
    // is, which agrees with Depth(). Below a parent scaled by 2, a step of (10, 0, 5) becomes (5,
    // 0, 5). The node must have a parent.
    const Vec3 across = parent.ToLocal(parent.Position() + by);
    node->SetLocalPosition(node->LocalPosition() + Vec3{across.x, across.y, by.z});
}

static Vec2 SeenAt(const Node& target) {
    return LayoutEngine::Current().FromScreen(engine::Camera::Main()->ToScreen(target.Position()));
}

void OrvelUI_Item::PlaceOver(const Node& target) {
    node->SetLocalPosition(node->LocalPosition() + PxToWorldOffset(SeenAt(target) - CameraSize() * 0.5f));
}

void OrvelUI_Item::PinTo(Ref<Node> target) {
    // Only the change since the last frame is applied, so other moves of the item are kept: a
    // target seen at 100 and then at 104 moves it by 4 pixels. Target and main camera must exist
    // at the call; if either is missing later, the item just stays.
    engine::The<engine::Loop>().lateUpdate.Connect(Disposables(), [this, target, before = SeenAt(*target)]() mutable {
        if (!target || !engine::Camera::Main()) return;
        const Vec2 now = SeenAt(*target);
        if (now != before) MoveInWorld(PxToWorldOffset(now - std::exchange(before, now)));
    });
}

}  // namespace OrvelUI
