/*
 * Switches a walker between walking and resting by a timer, and leaves the walking itself to
 * RandomWalk. Falling goes before everything else, and being carried or sent to a point halts the
 * timer. The agent is off from the moment of lifting until the landing.
 */
#include "townsfolk/street/SimpleAvator.h"

#include "engine/navigation/NavMesh.h"

namespace ZQ {

using namespace engine;

DESCRIBE_LAYOUT(SimpleAvator, Component, FIELDS(idleTimeOut, walkingTimeOut), ACTIONS())

void SimpleAvator::OnStart() {
    randomWalk = node->Get<RandomWalk>();
    if (randomWalk) randomWalk->init();
}

void SimpleAvator::Become(actState next) {
    state = next;
    // The time starts again, so each state gets its full timeout.
    elapse = 0;
    if (randomWalk) next == actState::walking ? randomWalk->startWalking() : randomWalk->stopWalking();
}

void SimpleAvator::OnUpdate() {
    const float seconds = float(The<Clock>().Delta());
    // The optional tells whether it falls, so a speed of 0 just after the release counts too.
    if (fallingSpeed) return Fall(seconds);
    if (onDirect || isDraged) return;
    elapse += seconds;
    if (state == actState::walking && elapse > walkingTimeOut) Become(actState::idle);
    if (state == actState::idle && elapse > idleTimeOut) Become(actState::walking);
}

void SimpleAvator::startDrag() {
    isDraged = true;
    // Caught in mid-air, it stops falling; the next release starts again from speed 0.
    fallingSpeed.reset();
    if (randomWalk) randomWalk->stopWalking();
    // An active agent would hold it to the mesh while it is carried.
    if (const auto agent = node->Get<NavMeshAgent>()) agent->SetEnabled(false);
}

void SimpleAvator::endDrag() {
    // A second call during the fall must not set the speed back.
    if (isDraged && !fallingSpeed) fallingSpeed = 0;
}

// By itself, as the agent would put it on the ground at once. Where there is none below, the nearest tells how deep.
void SimpleAvator::Fall(float seconds) {
    constexpr float Gravity = 9.81f;
    Vec3 place = node->Position();
    // The distance under steady acceleration: from rest, 0.1 seconds give 0.049 down and a speed
    // of 0.981.
    place.y -= (*fallingSpeed + Gravity * seconds / 2) * seconds;
    *fallingSpeed += Gravity * seconds;
    const auto ground = The<NavMesh>().Nearest(place);
    // Above the ground it falls on. Otherwise it is set to the ground's height at its own x and z,
    // or, with no ground at all, stays where the last step left it.
    if (ground && place.y > ground->y) return node->SetPosition(place);
    if (ground) node->SetPosition({place.x, ground->y, place.z});
    fallingSpeed.reset();
    isDraged = false;
    if (const auto agent = node->Get<NavMeshAgent>()) agent->SetEnabled(true);
    Become(actState::walking);
}

void SimpleAvator::pointDirct(Vec3 point, std::function<void()> callback) {
    onDirect = true;
    // One that already walks keeps going and just gets a new goal.
    if (state == actState::idle) Become(actState::walking);
    if (!randomWalk) return;
    // The Ref guards against this component being gone when the walk arrives. The state is set
    // directly, as RandomWalk has stopped by then.
    randomWalk->pointDirct(point, [self = Ref(this), callback] {
        if (self) self->state = actState::idle;
        if (callback) callback();
    });
}

void SimpleAvator::clearVelocity() {
    if (const auto agent = node->Get<NavMeshAgent>()) agent->ClearVelocity();
}

void SimpleAvator::pointDirectEnd() {
    onDirect = false;
    if (randomWalk) randomWalk->pointDirctEnd();
    Become(actState::walking);
}

}  // namespace ZQ
