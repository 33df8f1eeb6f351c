/*
 * Each late update projects a point above the building onto the screen and moves the label there;
 * until SetTownBuilding has supplied a building and found a text, it does nothing.
 */
#include "town/buildings/UITownBuilding.h"

#include "engine/world/Collider.h"
#include "town/buildings/TownBuilding.h"

namespace ZQ::Town {

DESCRIBE_LAYOUT(UITownBuilding, Component, FIELDS(), ACTIONS())

void UITownBuilding::SetTownBuilding(Ref<TownBuilding> building) {
    mTownBuilding = building;
    text = node->GetInChildren<engine::Label>(engine::Inactive::Include);
    if (text) text->text = building->townBuildingName;
}

// Only its text is switched off with the building: the label itself must see it come back.
void UITownBuilding::OnLateUpdate() {
    const auto camera = engine::Camera::Main();
    if (!mTownBuilding || !camera || !text) return;
    const Node& building = *mTownBuilding->node;
    const auto box = building.Get<engine::BoxCollider>();
    // A box 3 high at scale 2 puts the name 6.2 above the building's origin; without a box it is
    // 0.2.
    const float high = 0.2f + (box ? building.LocalScale().y * box->size.y : 0);
    const engine::Vec2 screen = camera->PixelSize(), middle{std::floor(screen.x / 2), std::floor(screen.y / 2)};
    node->GetRect()->SetAnchoredPosition(camera->ToScreen(building.Position() + engine::Vec3{0, high, 0}) - middle);
    text->SetEnabled(building.IsActive());
}

}  // namespace ZQ::Town
