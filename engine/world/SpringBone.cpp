#include "engine/world/SpringBone.h"

#include "engine/core/App.h"
#include "engine/core/Clock.h"

namespace engine {

DESCRIBE_LAYOUT(SpringCollider, Component,
                FIELDS(radius, isFlat, isCylinder, pivotShift, cylinderVector, cylinderLength), ACTIONS())
DESCRIBE_LAYOUT(SpringBone, Component,
                FIELDS(child, boneAxis, springForce, radius, stiffnessForce, dragForce, threshold, hasOwnForces, debug,
                       colliders, rest, isSwinging),
                ACTIONS())
DESCRIBE_LAYOUT(SpringManager, Component, FIELDS(springBones, stiffnessForce, dragForce), ACTIONS())

// In lengths of the bone.
static constexpr float Farthest = 0.35f;  // it swings no farther, and gets slower on the way there
static constexpr float Fastest = 0.15f;   // what moves faster in a 60th of a second pulls no harder
static constexpr float PutElsewhere = 2;  // who moves so far in a frame did not walk there

static float ScaleOf(const Node& node) { return (node.ToWorld({1, 0, 0}) - node.Position()).Length(); }

Vec3 SpringCollider::PushOut(Vec3 place, float ballRadius) const {
    const float scale = ScaleOf(*node);
    Vec3 middle = node->ToWorld(pivotShift);
    if (isCylinder) {
        const Vec3 axis = node->Rotation() * cylinderVector.Unit();
        const float half = cylinderLength * scale / 2, along = Dot(place - middle, axis);
        if (isFlat && std::abs(along) > half) return place;
        middle += axis * std::clamp(along, -half, half);
    }
    const Vec3 out = place - middle;
    const float least = radius * scale + ballRadius;
    return out.Length() < least ? middle + out.Unit() * least : place;
}

void SpringBone::OnCreate() {
    if (!isSwinging) rest = node->LocalRotation().Euler();
}

void SpringBone::OnEnable() {
    node->SetLocalRotation(Quat::Euler(rest));
    isSwinging = false, lag = speed = {};
}

// Moves on beside a place that moves at that pace.
void SpringBone::Step(Vec3 pace, float time, float stiffness, float drag) {
    if (pace.Length() > Fastest) pace = pace.Unit() * Fastest;
    const float steps = std::ceil(time), step = time / steps, kept = std::pow(std::max(0.f, 1 - drag), step);
    for (int i = 0; i < int(steps); ++i) {
        speed += (springForce - lag * stiffness) * step;
        speed = pace + (speed - pace) * kept;
        lag += (speed - pace) * step;
    }
    if (lag.Length() + (speed - pace).Length() < threshold) lag = {}, speed = pace;
}

void SpringBone::Swing(float stiffness, float drag) {
    const Vec3 joint = node->Position();
    const float length = child ? (child->Position() - joint).Length() : 0;
    if (length <= 0) return;
    const Quat above = node->Parent()->Rotation(), still = above * Quat::Euler(rest);
    const Vec3 resting = still * (boneAxis == Vec3{} ? child->LocalPosition() : boneAxis).Unit();
    const Vec3 before = std::exchange(place, joint + resting * length), move = (place - before) * (1 / length);
    const float time = float(The<Clock>().Delta()) * 60;
    if (std::exchange(isSwinging, true) && time > 0 && move.Length() < PutElsewhere)
        Step(move * (1 / time), time, stiffness, drag);

    Vec3 tip = joint + (resting + lag * (1 / std::hypot(1.f, lag.Length() / Farthest))) * length;
    for (const auto& collider : colliders)
        if (collider) tip = collider->PushOut(tip, radius * ScaleOf(*node));
    node->SetLocalRotation(above.Inverse() * Quat::Between(resting, tip - joint) * still);
}

void SpringManager::OnStart() {
    if (springBones.empty()) springBones = node->GetAllInChildren<SpringBone>(Inactive::Include);
}

void SpringManager::OnLateUpdate() {
    for (const auto& bone : springBones) {
        if (!bone || !bone->IsActive()) continue;
        const bool isCommon = !bone->hasOwnForces;
        bone->Swing(isCommon && stiffnessForce > 0 ? stiffnessForce : bone->stiffnessForce,
                    isCommon && dragForce > 0 ? dragForce : bone->dragForce);
    }
}

}  // namespace engine
