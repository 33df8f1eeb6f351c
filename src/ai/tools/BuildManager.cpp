/*
 * Builds a path grid and a view of the same dimensions, and finds what lies under the finger by
 * casting a ray from the camera on one layer. Clicks on FurnitureGrid are only logged; a selection
 * is made by Select, which asks SecondTap instead.
 */
#include "ai/tools/BuildManager.h"

#include "ai/camera/CameraController.h"
#include "ai/grid/GridView.h"
#include "ai/input/EasyInput.h"
#include "ai/pathfinding/fixed/NodeEnableUtility.h"
#include "ai/scene/Layers.h"
#include "frame/log/GDebug.h"

namespace Graywick {

DESCRIBE_LAYOUT(BuildManager, Component, FIELDS(nodeWidth, diagonalPlus, xCount, zCount), ACTIONS(Select))

static std::optional<engine::RayHit> UnderFinger(int layer) {
    return CameraControl::CameraController::Instance()->RaycastByDefaultTouch(SceneLayer::Mask(layer));
}

void BuildManager::OnCreate() {
    SimpleSingleComponent::OnCreate();
    EasyInput::Instance()->AddListener(*this, TouchType::Click, 0, [](auto&) {
        if (UnderFinger(SceneLayer::FurnitureGrid)) GDebug::Log("Building Select.");
    });
    mFixedPointGrid.Init({.nodeWidth = nodeWidth, .diagonalPlus = diagonalPlus, .xCount = xCount, .zCount = zCount});
    // Needs the nodes that Init has just made, and sees only the colliders present now; whatever
    // is placed later counts only after another call.
    PathFinding::FixedPoint::NodeEnableUtility::CheckNodeBlocking(mFixedPointGrid);
    node->GetOrAdd<AI::GridView>()->InitGridView(xCount, zCount, float(nodeWidth), SceneLayer::Grid, GridId);
}

void BuildManager::Select() {
    if (const auto hit = UnderFinger(SceneLayer::SecondTap)) mSelectedBuilding = hit->node;
}

}  // namespace Graywick
