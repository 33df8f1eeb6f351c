/*
 * Places two canvas widgets by a character's position, worked out anew in each late update. A
 * world point goes through the main camera's viewport to canvas units counted from the middle, so
 * half the canvas size marks an edge. The balloon uses that point as it is, while the arrow is
 * held inside the edges and turned when the body is out of view. Neither moves until it has a unit
 * and there is a main camera.
 */
#include "townsfolk/unit/UnitWidgets.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/scene/Rect.h"
#include "engine/world/Camera.h"
#include "engine/world/Collider.h"
#include "townsfolk/unit/UnitAsset.h"
#include "townsfolk/unit/UnitCore.h"

namespace Graywick::AI {

using engine::Camera;
using engine::Inactive;
using engine::Vec2;
using engine::Vec3;

DESCRIBE_LAYOUT(UnitHeadUI, Component, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(UnitArrowUI, Component, FIELDS(), ACTIONS())

static Vec2 CanvasSize(const engine::Node& widget) {
    const auto canvas = engine::Canvas::Of(widget);
    return canvas ? canvas->node->GetRect()->Size() : engine::Screen::Design;
}

static float HeightOf(const UnitCore& unit) {
    const auto capsule = unit.node->Get<engine::CapsuleCollider>();
    return capsule ? capsule->height : 0;
}

// A point above the unit, on the canvas, from its middle.
static Vec2 Above(const UnitCore& unit, float height, Vec2 canvas) {
    // Taking away a half moves zero to the middle: 0.75 across a canvas 1000 wide gives 250.
    return (Camera::Main()->ToViewport(unit.node->Position() + Vec3{0, height, 0}) - Vec2{0.5f, 0.5f}) * canvas;
}

// Both widgets switch themselves off with their unit, and must go on following it to come back with it.
void UnitHeadUI::OnCreate() {
    engine::The<engine::Loop>().lateUpdate.Connect(*this, [this] {
        if (!mUnitCore || !Camera::Main()) return;
        node->GetRect()->SetAnchoredPosition(Above(*mUnitCore, HeightOf(*mUnitCore) / 2, CanvasSize(*node)));
        node->SetActive(mUnitCore->node->IsActive());
    });
}

void UnitHeadUI::ShowTextDialog(const std::string& text, float hideDelay) {
    const auto label = node->GetInChildren<engine::Label>(Inactive::Include);
    label->text = text;
    label->SetEnabled(true);
    // The earlier timer must go first. Otherwise a text due to hide after 5 seconds, replaced
    // after 4, would take the new one away after 1.
    hiding.Disconnect();
    hiding = engine::After(
        *label, hideDelay, [label] { label->SetEnabled(false); }, engine::TimeKind::Scaled);
}

void UnitArrowUI::OnCreate() {
    engine::The<engine::Loop>().lateUpdate.Connect(*this, [this] {
        if (mUnitCore && Camera::Main()) Follow();
    });
}

void UnitArrowUI::Follow() {
    static constexpr float angles[3][3] = {{-135, -180, -225}, {-90, 0, -270}, {-45, 0, -315}};  // by x, then by y
    constexpr Vec2 margin{20 / engine::Screen::Design.x, 25 / engine::Screen::Design.y};         // shares of the canvas
    const Vec2 canvas = CanvasSize(*node), half = canvas * 0.5f;
    Vec2 at = Above(*mUnitCore, 0.2f + mUnitCore->node->LocalScale().y * HeightOf(*mUnitCore), canvas);
    // Each is -1, 0 or 1. With half.x at 500, an at.x of 700 gives 1 and 300 gives 0.
    const int xDir = (at.x > half.x) - (at.x < -half.x), yDir = (at.y > half.y) - (at.y < -half.y);
    const bool isVisible = mUnitCore->unitAsset->IsVisible();
    // The image is switched, not the node, whose activity follows the unit. A body out of view
    // whose point still lies within the canvas gets no arrow.
    node->GetInChildren<engine::Image>(Inactive::Include)->SetEnabled(!isVisible && (xDir || yDir));
    if (!isVisible) {
        // Past the left edge but level, xDir -1 and yDir 0 pick angles[0][1], which is -180.
        node->SetLocalRotation(engine::Quat::Euler({0, 0, angles[xDir + 1][yDir + 1]}));
        const Vec2 most = half - margin * canvas;
        at = {std::clamp(at.x, -most.x, most.x), std::clamp(at.y, -most.y, most.y)};
    }
    node->GetRect()->SetAnchoredPosition(at);
    node->SetActive(mUnitCore->node->IsActive());
}

}  // namespace Graywick::AI
