/*
 * Steers a navigation agent towards one current point, and turns a flat figure to the camera. init
 * must come first, as it fetches the agent; until a point is set, updates do nothing. On arrival a
 * wanderer draws its next point, while a walker that was sent stops and reports to its caller.
 */
#include "townsfolk/street/RandomWalk.h"

#include "engine/core/Random.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scene/World.h"
#include "engine/world/Animator.h"
#include "engine/world/Camera.h"
#include "frame/log/GDebug.h"

namespace ZQ {

using namespace engine;

DESCRIBE_LAYOUT(RandomWalk, Component, FIELDS(speed, startStandingStill), ACTIONS())
DESCRIBE_LAYOUT(LookCamera, Component, FIELDS(), ACTIONS())

void RandomWalk::init() {
    agent = node->GetOrAdd<NavMeshAgent>();
    if (!startStandingStill) switchPoint();
}

void RandomWalk::switchPoint() {
    const auto points = The<World>().FindNamed("points");
    // Without points, or without mesh near the drawn one, the old goal stays and no walk is
    // started.
    if (!points || points->Children().empty()) return;
    const auto& point = points->Children()[std::size_t(The<Random>().Range(0, int(points->Children().size())))];
    const auto ground = The<NavMesh>().Nearest(point->Position());
    if (!ground) return;
    current = ground;
    startWalking();
}

void RandomWalk::ShowWalking(bool isWalking) {
    const auto animator = node->GetInChildren<Animator>(Inactive::Include);
    if (!animator) return;
    animator->SetEnabled(true);
    animator->SetBool("walk", isWalking);
}

void RandomWalk::startWalking() {
    agent->isStopped = false;
    agent->speed = speed;
    ShowWalking(true);
}

void RandomWalk::stopWalking() {
    GDebug::Log("stopWalking");
    agent->ClearVelocity();
    agent->isStopped = true;
    ShowWalking(false);
}

void RandomWalk::pointDirct(Vec3 point, std::function<void()> callback) {
    onClosedInDirection = std::move(callback);
    // It takes the walker's present height, so on level ground the arrival test measures the flat
    // distance alone.
    current = {point.x, node->Position().y, point.z};
    pointDirect = true;
}

void RandomWalk::OnUpdate() {
    if (!agent || !agent->IsOnNavMesh() || !current) return;
    // Arrival means closer than 0.2, as the agent need not hit the point exactly.
    if ((node->Position() - *current).Length() < 0.2f) {
        if (!pointDirect) {
            switchPoint();
        } else {
            stopWalking();
            // Called through a copy, because the callback may send the walker on and so replace
            // onClosedInDirection while it runs.
            if (const auto arrived = onClosedInDirection) arrived();
        }
    }
    // Set after the arrival test, so a newly drawn point counts from this frame on.
    agent->SetDestination(*current);
}

void LookCamera::OnUpdate() {
    const auto camera = Camera::Main();
    if (!camera) return;
    // Standing still keeps the last side. With the camera looking along +z and a walk along +x,
    // the cross product's y is positive and the side is 1.
    if (const auto agent = node->Get<NavMeshAgent>(); agent && agent->Velocity() != Vec3())
        faceDirection = Cross(Forward(*camera->node), agent->Velocity() * Vec3{1, 0, 1}).y > 0 ? 1 : -1;
    LookAt(*node, camera->node->Position() * faceDirection);
}

}  // namespace ZQ
