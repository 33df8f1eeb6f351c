/*
 * Keeps a list of floating bubbles in step with the finished materials of one category, and runs
 * the camera move, spring and dialogs of a selection. New records enter through addBubble, which
 * gives each the lowest free position; a claim or a record that is no longer listed takes its
 * entry out again. When the positions run out, a flag remembers it, and the next entry to go makes
 * the building read the whole list again. Selection ends through the town controller once a dialog
 * closes or fails to open.
 */
#include "town/buildings/TownBuilding.h"

#include "ai/camera/CameraController.h"
#include "content/Res.h"
#include "engine/scene/Copy.h"
#include "frame/log/GDebug.h"
#include "production/manufacture/ManufactureNewPanel.h"
#include "production/manufacture/ManufacturePanel.h"
#include "town/FinishedMaterials.h"
#include "town/TownController.h"
#include "town/buildings/UITownBuilding.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Town {

using engine::Tween;
using engine::Vec3;
using Graywick::CameraControl::CameraController;

DESCRIBE_LAYOUT(TownBuilding, Component, FIELDS(), ACTIONS())

// As one who stands in the bubble and looks at the camera has them.
static constexpr Vec3 BubblePositions[] = {
    {-0.5f, 2, 2}, {0.5f, 1.7f, 2}, {0, 2.6f, 2}, {0.4f, 3.1f, 2}, {-0.4f, 3.6f, 2}};

void TownBuilding::OnStart() {
    // Read before a spring distorts it, since OnSpring multiplies its poses by this scale. It
    // stands above the early return because a building without a category can spring too.
    mDefaultScale = node->LocalScale();
    if (Category == EProductionCategory::None) return;
    auto& service = ProductionService::Instance();
    FollowFinishedMaterials(*this, Category, [this](const Production& info) { addBubble(info); });
    service.ClaimedProduction.Connect(*this, [this](const Production& info) { checkRemoveBubble(info); });
    service.RegistTownBuilding(Category, scope, [this] { RefreshBubble(); });
}

// ---- bubbles ----

// What was collected in another way takes its bubble along.
void TownBuilding::OnUpdate() {
    // A bubble's reference can be empty while its entry still stands, so it is checked before its
    // node is touched.
    const auto gone = std::erase_if(infoBubbles, [](const Floating& floating) {
        if (ProductionService::IsListed(floating.info)) return false;
        if (floating.bubble) floating.bubble->node->Destroy();
        return true;
    });
    if (gone) FillFreePositions();
}

void TownBuilding::addBubble(const Production& info) {
    if (!info) return;
    GDebug::Important.LogFormat("addBubble: {0}", info->ID);
    const auto isSame = [&](const Floating& floating) { return floating.info->ID == info->ID; };
    const auto camera = engine::Camera::Main();
    // A record whose ID already floats is turned away here, which lets FillFreePositions pass the
    // whole list without making doubles.
    if (!IsCollectable(info) || std::ranges::any_of(infoBubbles, isSame) || !Bubble || !camera) return;
    const int position = getBubblePositionId();
    if (position < 0) {
        GDebug::Important.Log("no available positions");
        // The record itself is not stored. The flag makes the next freed position fetch it from
        // the player's list.
        isShortOfPositions = true;
        return;
    }
    GDebug::Important.Log("adding");
    const auto made = engine::Instantiate(*Bubble, *node);
    const engine::Quat facing = camera->node->Rotation();
    made->SetRotation(facing);
    // The table is seen from the bubble towards the camera, so x and z change sign before the
    // camera's rotation is applied. The first entry {-0.5, 2, 2} becomes {0.5, 2, -2} in the
    // camera's axes: right, up and nearer to it.
    made->SetPosition(node->Position() + facing * (positionForIndex(position) * Vec3{-1, 1, -1}));
    const auto bubble = made->Get<MaterialBubble>();
    bubble->SetPlayerProductionInfo(info);
    infoBubbles.push_back({info, bubble, position});
}

int TownBuilding::getBubblePositionId() const {
    for (int index = 0; index < int(std::size(BubblePositions)); ++index)
        if (std::ranges::find(infoBubbles, index, &Floating::position) == infoBubbles.end()) return index;
    return -1;
}

// Later ones stand a little further out.
Vec3 TownBuilding::positionForIndex(int index) const {
    // The distance grows with the bubbles present, not with the index. A third bubble at index 2
    // finds two others and gets z = 2 + 0.4; a refilled index 0 beside four others gets 2.8.
    return BubblePositions[index] + Vec3{0, 0, 0.2f * float(infoBubbles.size())};
}

// Only a bubble that has burst makes a claim, so there is nothing left of it but its position.
void TownBuilding::checkRemoveBubble(const Production& info) {
    const auto found =
        std::ranges::find(infoBubbles, info->ID, [](const Floating& floating) { return floating.info->ID; });
    if (found == infoBubbles.end()) return;
    infoBubbles.erase(found);
    FillFreePositions();
}

void TownBuilding::FillFreePositions() {
    // The flag is cleared before the loop because addBubble may set it again, when more records
    // wait than positions came free.
    if (!std::exchange(isShortOfPositions, false)) return;
    for (auto& info : FinishedMaterials(Category)) addBubble(info);
}

void TownBuilding::RefreshBubble() {
    // The list is emptied before anything is added. Otherwise the old entries would hold their
    // positions, and their IDs would turn the same records away. With six collectable records,
    // five get bubbles and the sixth sets the flag again.
    for (auto& floating : std::exchange(infoBubbles, {}))
        if (floating.bubble) floating.bubble->node->Destroy();
    isShortOfPositions = false;
    for (auto& info : FinishedMaterials(Category)) addBubble(info);
}

// ---- being selected ----

void TownBuilding::SetSelected(bool isSelected, bool isSpring) {
    // Deselection does nothing here.
    if (!isSelected || !isSelectable) return;
    GDebug::ToDo.Log("カメラ移動をもっと賢く行う");
    auto& camera = *CameraController::Instance();
    // The callback holds a checked reference, as the building may be gone when the camera arrives.
    camera.DOMove(node->Position() - camera.GetCameraForwardPosition(), 0.15f, 0.45f, 0.5f,
                  [self = Ref<TownBuilding>(this), isSpring] {
                      if (self && isSpring) self->OnSpring();
                  });
    // A house's sign hooks in here through TownFacility and opens its own screen. A building with
    // category None then just gets unselected by the dialog step below.
    if (OnSelected) OnSelected();
    Go(openMaterialsDialog(Category));
}

// Starts from the present scale, so that a spring cut short does not jump, and aims at multiples
// of the default, so that repeated springs do not drift. A default of 2 goes to {2.2, 1.8, 2.2},
// then {1.8, 2.2, 1.8}, then back to 2, at 0.11 seconds a step.
void TownBuilding::OnSpring() {
    spring.Kill();
    spring = Tween::Sequence(*this);
    Vec3 from = node->LocalScale();
    for (Vec3 pose : {Vec3{1.1f, 0.9f, 1.1f}, {0.9f, 1.1f, 0.9f}, {1, 1, 1}}) {
        const Vec3 to = mDefaultScale * pose;
        spring.Append(
            Tween::Of(*this, 0.11, [this, from, to](float t) { node->SetLocalScale(engine::Mix(from, to, t)); }));
        from = to;
    }
}

Task<> TownBuilding::_Spring() {
    for (;;) {
        co_await engine::Seconds{1};
        OnSpring();
    }
}

Task<> TownBuilding::openMaterialsDialog(EProductionCategory category) {
    const auto unselect = [] {
        if (const auto town = TownController::Instance()) town->UnSelectBuilding(true);
    };
    if (category == EProductionCategory::None) co_return unselect();  // the screen that has been asked for covers all
    ManufacturePanelDC::Instance().Category = category;
    const auto plain = co_await PanelController::ShowTask<ManufacturePanel>();
    if (!plain) co_return unselect();  // or the camera would stay locked
    plain->OnCloseCallback = unselect;
    // Both panels get the same callback, so closing either releases the building. If this second
    // one does not open, the first still does it.
    if (const auto full = co_await PanelController::ShowTask<ManufactureNewPanel>()) full->OnCloseCallback = unselect;
}

// Returns null when the prefab cannot be made, so callers have to check. Needs a live
// TownController, whose canvas takes the label.
Ref<UITownBuilding> TownBuilding::InitUITownBuilding() {
    const auto made = Nuvo::Res::Instantiate("Town/UITownBuilding", nullptr, true);
    if (!made) return nullptr;
    const auto label = made->GetOrAdd<UITownBuilding>();
    label->SetTownBuilding(this);
    TownController::Instance()->AddToCanvas(*made);
    return label;
}

}  // namespace ZQ::Town
