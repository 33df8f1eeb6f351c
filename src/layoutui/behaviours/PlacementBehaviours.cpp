/*
 * Applies scale, turn, depth and screen anchoring to an item from its stamp. The changes build on
 * the item's present state, so a second run would add to the first: a scale of 2 stamped with 0.5
 * becomes 1, then 0.5.
 */
#include "layoutui/behaviours/PlacementBehaviours.h"

#include "layoutui/items/OrvelUI_Dialog.h"
#include "layoutui/items/TouchBox.h"

namespace OrvelUI {

void OrvelUI_ScaleBehaviour::Init() {
    if (!stamp.colliderOnly) return node->SetLocalScale(node->LocalScale() * Vec3{stamp.x, stamp.y, stamp.z});
    const auto box = UIElement->GetOrAdd<TouchBox>();
    box->size = box->size * Vec2{stamp.x, stamp.y};
}

void OrvelUI_MagnifyBehaviour::Init() {
    node->SetLocalScale(node->LocalScale() * Vec3{float(stamp.x), float(stamp.y), float(stamp.z)});
}

void OrvelUI_RotateBehaviour::Init() {
    node->SetLocalRotation(node->LocalRotation() * engine::Quat::Euler({0, 0, float(stamp.degrees)}));
}

void OrvelUI_ZadjustBehaviour::Init() {
    if (stamp.onInit) Adjust();
}

// Takes the case that Init left out, so one start of the item adjusts it once.
Task<> OrvelUI_ZadjustBehaviour::StartStream() {
    if (!stamp.onInit) Adjust();
    co_return;
}

void OrvelUI_ZadjustBehaviour::Adjust() {
    UIElement->Translate(DepthOffset(float(stamp.amount)));
    UIElement->AddSortingOrder(stamp.sortOrder);
}

Task<> OrvelUI_DlgdecorationBehaviour::StartStream() {
    const auto dialog = node->GetInParents<OrvelUI_Dialog>();
    if (!dialog) throw std::runtime_error(UIElement->ToString() + "is a decoration outside any dialog");
    const CoordSpace box = dialog->Data->CoordSpace;
    node->SetParent(*node->Parent()->Parent(), false);
    // The anchor is reckoned in the room the box leaves: a camera 1000 wide and a box 600 wide
    // give 400. Subtracting the box's offset cancels its own shift.
    UIElement->Translate(
        PxToWorldOffset(AnchorPoint(UIElement->Data->Pos.Anchor, CameraSize() - box.size) - box.offset));
    co_return;
}

}  // namespace OrvelUI
