/*
 * Prepares a character for the town's path grid and builds its three-state machine. On creation
 * the unit gets its configured speed and then a move agent, which carries the node and requests
 * the run motions as it starts and stops. InitFactors has to run before InitStatus, whose
 * transitions look the conditions up, and the actions must be registered by name before either
 * state list is built.
 */
#include "townsfolk/fsm/TownUnitAI.h"

#include "ai/fsm/FSMActionTypes.h"
#include "ai/pathfinding/PathFindingMananger.h"
#include "ai/pathfinding/fixed/FixedPointMoveAgent.h"
#include "engine/world/Geometry.h"
#include "townsfolk/config/InGameConfig.h"
#include "townsfolk/unit/UnitAnimation.h"
#include "townsfolk/unit/UnitCore.h"

namespace Graywick::AI {

using namespace PathFinding::FixedPoint;

DESCRIBE_LAYOUT(TownUnitAI, UnitBaseAI, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(TownUnit, Component, FIELDS(), ACTIONS())

void TownUnitAI::OnCreate() {
    UnitBaseAI::OnCreate();
    // The speed is set first because InitMoveAgent hands it to the new agent.
    if (const auto unit = node->Get<UnitCore>()) unit->SetSpeed(ZQ::Config::InGameConfig::Single().charaSpeed);
    InitMoveAgent();
}

void TownUnitAI::InitMoveAgent() {
    const auto unit = node->Get<UnitCore>();
    if (!unit) return;
    // The fixed-point transform is shared by the unit and its agent, and starts from where the
    // node stands and looks at this moment.
    unit->fixedPointTransform = std::make_shared<FixedPointTransform>(
        FixedPointTransform{ToFixedPointVector3(node->Position()), ToFixedPointVector3(node->Rotation().Euler()),
                            ToFixedPointVector3(engine::Forward(*node))});
    auto& manager = PathFinding::PathFindingMananger::Single();
    // The earlier agent is taken out first, so that calling this again leaves the unit with one
    // agent and not two.
    manager.RemoveMoveAgent(unit->moveAgent);
    unit->moveAgent = manager.CreateMoveAgent(unit->fixedPointTransform, unit->Speed());
    // Both callbacks use unitAnimation without a test, so it must exist by the time the agent
    // moves.
    unit->moveAgent->onMove = [unit] { unit->unitAnimation->Request("Run"); };
    unit->moveAgent->onStop = [unit] { unit->unitAnimation->Request("UnRun"); };
    unit->moveAgent->Carry(node);
}

void TownUnitAIFSMInitService::InitFactors(FSM::FiniteStateMachine& machine) {
    machine.AddCondition(FSM::FiniteConditionConstant::Walk);
    machine.AddCondition(FSM::FiniteConditionConstant::Run);
}

void TownUnitAIFSMInitService::InitStatus(FSM::FiniteStateMachine& machine) {
    using FSM::FSMTransition;
    using State = FSM::FiniteStateConstant;
    using enum FSM::FiniteConditionConstant;
    const auto action = [](const char* name) { return engine::The<FSM::FSMActionTypes>().Create(name); };
    // The end of Run alone does not tell where to go, so each of the two exits also tests Walk.
    // With Run false, Walk true leads to Walk and Walk false to StandBy, and never do both exits
    // hold together.
    const auto afterRun = [&](bool isWalking) {
        FSMTransition transition(machine, Run, false, isWalking ? State::Walk : State::StandBy);
        transition.AddCondition(machine.GetCondition(Walk), isWalking);
        return transition;
    };
    FSMTransition setOff(machine, Run, true, State::Run);
    // Only the change from standing to running gets this duration; the one from Walk to Run below
    // keeps the default.
    setOff.transitionDuration = 0.5;
    machine.AddState(State::StandBy, {action("StandByAction"), action("LoopMoveTargetAtTownAction")},
                     {setOff, {machine, Walk, true, State::Walk}});
    machine.AddState(State::Walk, {action("WalkAction")},
                     {{machine, Run, true, State::Run}, {machine, Walk, false, State::StandBy}});
    machine.AddState(State::Run, {action("RunAction")}, {afterRun(true), afterRun(false)});
}

}  // namespace Graywick::AI
