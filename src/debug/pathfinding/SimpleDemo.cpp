/*
 * Marks a tapped point on the ground and searches a fixed-point path to it, which is walked only
 * on demand. OnCreate builds the grid and the search agent that searching and walking share. A tap
 * stores its result in lastPath; OnWalk gives that path to a new move agent, which OnFixedUpdate
 * then drives.
 */
#include "debug/pathfinding/SimpleDemo.h"

#include "ai/camera/CameraController.h"
#include "ai/input/EasyInput.h"
#include "ai/pathfinding/fixed/FixedPointPathAgent.h"
#include "ai/pathfinding/fixed/NodeEnableUtility.h"
#include "ai/scene/Layers.h"
#include "engine/canvas/Input.h"
#include "engine/world/MeshBuilder.h"
#include "engine/world/MeshRenderer.h"

namespace Graywick::PathFinding::FixedPoint {

using CameraControl::CameraController;

DESCRIBE_LAYOUT(SimpleDemo, Component, FIELDS(target), ACTIONS(OnWalk))

static engine::Node& AddBall(engine::Node& parent, const char* name, engine::Vec3 radii, int color) {
    engine::MeshBuilder builder;
    builder.Paint(engine::Rgb(color)).Ball(radii);
    engine::Node& ball = parent.AddChild(name);
    ball.Add<engine::MeshRenderer>()->SetMesh(builder.Take());
    return ball;
}

void SimpleDemo::OnCreate() {
    const auto grid = std::make_shared<FixedPointGrid>();
    // 100 cells of half a unit make a field of 50 by 50 units. The blocking works on this grid, so
    // it has to follow Init.
    grid->Init({.nodeWidth = FixedPoint64::Half, .xCount = 100, .zCount = 100});
    NodeEnableUtility::BlockForSample(*grid);
    mPathAgent = std::make_shared<FixedPointPathAgent>(grid);
    CameraController::Instance()->MoveSpeed(8);
    CameraController::Instance()->Rotation().RotateSpeed = 40;
}

void SimpleDemo::OnUpdate() {
    const auto* touch = engine::The<engine::Input>().Find(0);
    if (!touch || touch->phase != engine::TouchPhase::Began || !target) return;
    if (EasyInput::CheckOverGameObject()) return;
    const auto hit = CameraController::Instance()->RaycastByDefaultTouch(SceneLayer::Mask(SceneLayer::Ground));
    if (!hit) return;
    AddBall(*node, "Sphere", {0.5f, 0.5f, 0.5f}, 0xF28CA0).SetPosition(hit->point);
    lastPath = mPathAgent->StartFind(ToFixedPointVector3(target->Position()), ToFixedPointVector3(hit->point));
}

void SimpleDemo::OnFixedUpdate() {
    // There is no move agent until the first walk.
    if (mMoveAgent) mMoveAgent->OnUpdate();
}

void SimpleDemo::DoMove(const FixedPointPath& searchComplete) {
    // Takes the place of the agent before, which gets no more updates from here on.
    mMoveAgent = CreateMoveAgent();
    for (const auto* step : searchComplete) GDebug::LogFormat("{0}=={1}", step->x, step->z);
    mMoveAgent->SetPath(searchComplete, nullptr);
}

std::shared_ptr<FixedPointMoveAgent> SimpleDemo::CreateMoveAgent() {
    // Later searches begin at this new unit, no longer at the node that was set before.
    target = node->AddChild("Unit");
    const auto agent = std::make_shared<FixedPointMoveAgent>(mPathAgent, std::make_shared<FixedPointTransform>());
    // The capsule is a ball stretched upwards, with radii 0.5, 1 and 0.5.
    agent->Carry(AddBall(*target, "Capsule", {0.5f, 1, 0.5f}, 0x8FCBE0));
    agent->SetSpeed(2);
    return agent;
}

}  // namespace Graywick::PathFinding::FixedPoint
