/*
 * Lets joints trail behind their pose like damped springs. In each late update the manager chooses
 * the forces and calls Swing on its bones in the order of the list; Swing finds where the next
 * joint would rest, hands the movement of that place to Step, and turns the node by the lag that
 * comes out, pushed clear of the colliders. A bone reads the world rotation of its parent, so one
 * that hangs on another must swing after it. Hang restores the angles of rest and ends the motion.
 */
#include "engine/world/SpringBone.h"

#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/world/Geometry.h"

namespace engine {

DESCRIBE_LAYOUT(SpringCollider, Component,
                FIELDS(radius, isFlat, isCylinder, pivotShift, cylinderVector, cylinderLength), ACTIONS())
DESCRIBE_LAYOUT(SpringBone, Component,
                FIELDS(child, boneAxis, springForce, radius, stiffnessForce, dragForce, threshold, hasOwnForces, debug,
                       farthest, colliders, rest, isSwinging),
                ACTIONS())
DESCRIBE_LAYOUT(SpringManager, Component, FIELDS(springBones, stiffnessForce, dragForce), ACTIONS())

// In lengths of the bone.
static constexpr float Fastest = 0.15f;   // what moves faster in a 60th of a second pulls no harder
static constexpr float PutElsewhere = 4;  // who moves so far in a frame did not walk there
// How much of its pace a place keeps in a 60th of a second: whoever starts within a single frame pulls softly, too.
static constexpr float Softness = 0.6f;

Vec3 SpringCollider::PushOut(Vec3 tip, Vec3 joint, float ballRadius) const {
    const float scale = WorldScale(*node).x, least = radius * scale + ballRadius;
    const float half = std::abs(cylinderLength) * scale / 2, length = (tip - joint).Length();
    // A ball has no axis, so `along` is 0 and the middle stays at the pivot.
    const Vec3 pivot = node->ToWorld(pivotShift), axis = isCylinder ? node->Rotation() * cylinderVector.Unit() : Vec3{};
    for (int turns = 0; turns < 8; ++turns) {  // after each, another part of a cylinder may be the nearest
        const float along = Dot(tip - pivot, axis);
        const Vec3 middle = pivot + axis * std::clamp(along, -half, half), way = middle - joint, ahead = way.Unit();
        if ((tip - middle).Length() >= least || (isFlat && std::abs(along) > half) || ahead == Vec3{}) break;
        const float distance = way.Length();
        // Where the sphere that the tip can reach meets the one to keep out of, measured along the
        // way to the middle. With length 1, distance 1 and least 0.5 it is 0.875; going 0.484
        // aside then leaves the tip exactly 0.5 from the middle.
        const float reach = (length * length + distance * distance - least * least) / (2 * distance);
        // Spheres that do not meet would otherwise give the root below a negative number.
        const float forwards = std::clamp(reach, -length, length);
        Vec3 aside = (tip - joint - ahead * Dot(tip - joint, ahead)).Unit();
        // A tip right on the line to the middle has no side of its own, so it gets one at a right
        // angle to that line.
        if (aside == Vec3{}) aside = Quat::Between({0, 0, 1}, ahead) * Vec3{1, 0, 0};
        tip = joint + ahead * forwards + aside * std::sqrt(length * length - forwards * forwards);
    }
    return tip;
}

void SpringBone::OnCreate() {
    // A copy of a swinging bone brings its rest along, while its node is still bent.
    if (!isSwinging) rest = node->LocalRotation().Euler();
}

void SpringBone::Hang() {
    if (!std::exchange(isSwinging, false)) return;
    node->SetLocalRotation(Quat::Euler(rest));
    pace = lag = speed = {};
}

// After its place of rest has moved by so much.
void SpringBone::Step(Vec3 move, float time, float stiffness, float drag) {
    Vec3 towards = move * (1 / time);
    if (towards.Length() > Fastest) towards = towards.Unit() * Fastest;
    // No step is longer than a 60th of a second: a time of 2.5 becomes three steps of 0.83. The
    // powers below make the losses add up alike at any frame rate.
    const float steps = std::ceil(time), step = time / steps;
    const float kept = std::pow(std::max(0.f, 1 - drag), step), keptPace = std::pow(Softness, step);
    for (int i = 0; i < int(steps); ++i) {
        pace = Mix(towards, pace, keptPace);
        speed += (springForce - lag * stiffness) * step;
        // Drag pulls towards the pace of the place of rest, not towards a standstill, so in even
        // travel the lag settles at springForce / stiffness.
        speed = Mix(pace, speed, kept);
        lag += (speed - pace) * step;
    }
}

void SpringBone::Swing(float stiffness, float drag) {
    const Vec3 joint = node->Position();
    const float length = child ? (child->Position() - joint).Length() : 0;
    if (length <= 0) return;
    const Quat above = node->Parent()->Rotation(), still = above * Quat::Euler(rest);
    const Vec3 resting = still * (boneAxis == Vec3{} ? child->LocalPosition() : boneAxis).Unit();
    const Vec3 before = std::exchange(place, joint + resting * length), move = (place - before) * (1 / length);
    const float time = float(The<Clock>().Delta()) * 60;
    // At the first swing `place` is out of date, so `move` means nothing yet.
    if (!std::exchange(isSwinging, true) || move.Length() > PutElsewhere)
        pace = lag = speed = {};
    else if (time > 0)
        Step(move, time, stiffness, drag);

    const float swing = lag.Length();
    Vec3 bent = resting;
    // The bend grows from zero at the threshold, without a jump, and nears `farthest` without
    // reaching it: a lag of 0.35 shows as about 0.245 with the default values.
    if (swing > threshold) bent += lag * ((1 - threshold / swing) / std::hypot(1.f, swing / farthest));
    // Each collider starts from the result of the one before, so the last has the final say.
    for (const auto& collider : colliders)
        if (collider)
            bent = collider->PushOut(joint + bent.Unit() * length, joint, radius * WorldScale(*node).x) - joint;
    // The bend is in world space; the inverse takes it back into the parent's.
    node->SetLocalRotation(above.Inverse() * Quat::Between(resting, bent) * still);
}

void SpringManager::OnStart() {
    if (springBones.empty()) springBones = node->GetAllInChildren<SpringBone>(Inactive::Include);
}

void SpringManager::OnLateUpdate() {
    for (const auto& bone : springBones) {
        if (!bone || !bone->IsActive()) continue;
        const bool isCommon = !bone->hasOwnForces;
        // Each force is chosen by itself: a manager with stiffness 0 and drag 0.2 replaces only
        // the drag.
        bone->Swing(isCommon && stiffnessForce > 0 ? stiffnessForce : bone->stiffnessForce,
                    isCommon && dragForce > 0 ? dragForce : bone->dragForce);
    }
}

void SpringManager::OnDisable() {
    // Nothing swings the bones from here on, so they would stay bent.
    for (const auto& bone : springBones)
        if (bone) bone->Hang();
}

}  // namespace engine
