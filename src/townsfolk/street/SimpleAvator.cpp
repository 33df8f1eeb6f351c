#include "townsfolk/street/SimpleAvator.h"

namespace ZQ {

using namespace engine;

DESCRIBE_LAYOUT(SimpleAvator, Component, FIELDS(idleTimeOut, walkingTimeOut), ACTIONS())

void SimpleAvator::OnStart() {
    randomWalk = node->Get<RandomWalk>();
    if (randomWalk) randomWalk->init();
}

void SimpleAvator::Become(actState next) {
    state = next;
    elapse = 0;
    if (randomWalk) next == actState::walking ? randomWalk->startWalking() : randomWalk->stopWalking();
}

void SimpleAvator::OnUpdate() {
    if (onDirect || isDraged) return;
    elapse += float(The<Clock>().Delta());
    if (state == actState::walking && elapse > walkingTimeOut) Become(actState::idle);
    if (state == actState::idle && elapse > idleTimeOut) Become(actState::walking);
}

void SimpleAvator::startDrag() {
    isDraged = true;
    if (randomWalk) randomWalk->stopWalking();
    if (const auto agent = node->Get<NavMeshAgent>()) agent->SetEnabled(false);
}

void SimpleAvator::endDrag() {
    if (!std::exchange(isDraged, false)) return;
    if (const auto agent = node->Get<NavMeshAgent>()) agent->SetEnabled(true);
    Become(actState::walking);
}

void SimpleAvator::pointDirct(Vec3 point, std::function<void()> callback) {
    onDirect = true;
    if (state == actState::idle) Become(actState::walking);
    if (!randomWalk) return;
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
