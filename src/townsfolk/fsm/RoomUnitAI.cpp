/*
 * Turns requests to move, sit or pose into a target position and a set of conditions. For a move
 * the node is first put on the navigation mesh, then the target is written to the UnitCore that
 * the actions share, and only then is the condition raised. Sitting down for a while also hooks
 * the entry of the machine's chair state to start a timer.
 */
#include "townsfolk/fsm/RoomUnitAI.h"

#include "ai/camera/CameraController.h"
#include "ai/scene/Layers.h"
#include "engine/core/Random.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scene/Scenes.h"
#include "townsfolk/unit/UnitCore.h"

namespace Graywick::AI {

using engine::The;
using engine::Vec3;

DESCRIBE_LAYOUT(RoomUnitAI, UnitBaseAI, FIELDS(), ACTIONS())

void RoomUnitAI::OnCreate() {
    node->GetOrAdd<engine::NavMeshAgent>();
    mUnitCore = node->GetOrAdd<UnitCore>();
    mUnitCore->Init();
    UnitBaseAI::OnCreate();
}

void RoomUnitAI::OnDisable() {
    // A node that is merely switched off loses its conditions and so starts afresh later; one that
    // is being destroyed is left alone.
    if (!node->IsDying()) ResetConditions();
}

void RoomUnitAI::OnDestroy() {
    // The marker is a child of the scene and not of this node, so it would outlive the character.
    if (seatMarker) seatMarker->Destroy();
}

// ---- moving ----

void RoomUnitAI::StartMove() { The<engine::Random>().Range(0, 3) == 1 ? StartWalk() : StartRun(); }

void RoomUnitAI::StartTo(Condition gait) {
    ResetToNavMesh();
    const auto camera = CameraControl::CameraController::Instance();
    const auto floor = camera ? camera->RaycastByDefaultTouch(SceneLayer::Mask(SceneLayer::Ground)) : std::nullopt;
    // Without a camera or a hit on the ground the conditions stay as they were, though the node
    // has already been moved to the mesh.
    if (!floor) return;
    mUnitCore->moveTargetPos = floor->point;
    SetCondition(gait, true);
    SitUp();
}

void RoomUnitAI::HandleStartRun() {
    mUnitCore->SitUp();
    // Everything is cleared before the new run is tried, so if the touch misses the floor the
    // character is left with no condition set.
    ResetConditions();
    StartRun();
}

void RoomUnitAI::Walk(Vec3 pos) {
    ResetToNavMesh();
    mUnitCore->moveTargetPos = pos;
    SetCondition(Condition::Walk, true);
}

void RoomUnitAI::ResetToNavMesh() {
    mUnitCore->navMeshAgent->SetEnabled(true);
    if (const auto ground = The<engine::NavMesh>().Nearest(node->Position())) node->SetPosition(*ground);
}

// ---- poses ----

void RoomUnitAI::SitDown() {
    if (!seatMarker) seatMarker = The<engine::Scenes>().Active().AddChild("Seat");
    // The marker goes 0.3 behind the character and 0.5 up: standing at the origin and looking
    // along z, that is (0, 0.5, -0.3).
    seatMarker->SetPosition(node->Position() - engine::Forward(*node) * 0.3f + Vec3{0, 0.5f, 0});
    mUnitCore->seatTrans = seatMarker;
    SetCondition(Condition::SitDownToChair, true);
}

void RoomUnitAI::SetDownAndSitUp() {
    SetCondition(Condition::SitDownToChair, true);
    if (auto* sitting = Machine().GetState(State::SitDownToChair))
        sitting->onEnter = [self = Ref(this)](FSM::FSMState&) {
            if (!self) return;
            // The handler stays on the state and runs at each entry. Dropping the earlier timer
            // makes the last entry count: after entries at 0 and 5 seconds the character gets up
            // at 13, not at 8.
            self->gettingUp.Disconnect();
            self->gettingUp = engine::After(
                *self, 8, [self] { self->SitUp(); }, engine::TimeKind::Scaled);
        };
}

void RoomUnitAI::OnDoubleTouched() {
    if (GetCurrentState() == State::StandBy) KneelDown();
    if (GetCurrentState() == State::SitDownToGround) KneelUp();
}

void RoomUnitAI::SetFittingPose(bool isOn) {
    // Fitting02 belongs to the machine nested in the Fitting state, so it has to be set there;
    // without that state the call does nothing.
    if (auto* fitting = Machine().GetState(State::Fitting))
        fitting->SubFiniteStateMachine().SetCondition(Condition::Fitting02, isOn);
}

}  // namespace Graywick::AI
