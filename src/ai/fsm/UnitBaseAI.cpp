/*
 * Fills a unit's machine from the configuration with the given id, then enters StandBy.
 */
#include "ai/fsm/UnitBaseAI.h"

#include "ai/fsm/FiniteStateMachineLoader.h"

namespace Graywick::AI::FSM {

DESCRIBE_LAYOUT(UnitBaseAI, Component, FIELDS(targetFSMId), ACTIONS())

void BaseUnitAIFSMInitService::InitFiniteStateMachine(FiniteStateMachine& finiteStateMachine, int targetAIId) {
    // Must come first: SetDefaultState looks the state up and finds none in an empty machine.
    FiniteStateMachineLoader::InitFSM(finiteStateMachine, targetAIId);
    finiteStateMachine.SetDefaultState(FiniteStateConstant::StandBy);
}

void UnitBaseAI::InitFinalStatusMachine(int id) {
    BaseUnitAIFSMInitService().InitFiniteStateMachine(Machine(), id);
    Machine().EnterState(State::StandBy);
}

}  // namespace Graywick::AI::FSM
