/*
 * Lists the fields of the configuration and drawing structs by name, so that engine code can go
 * through them. FiniteStateMachineLoader relies on this when it hands a whole
 * FiniteStateMachineConfigs to engine::ReadDocument.
 */
#include "ai/fsm/FiniteStateMachineConfig.h"

#include "ai/fsm/FiniteStateMachineData.h"

namespace Graywick::AI::FSM {

// The names must be those of the members in the headers, odd spellings such as condtion included;
// a member left out of the list is not described.
DESCRIBE(StringParam, paramName, paramValue)
DESCRIBE(IntParam, paramName, paramValue)
DESCRIBE(VectorArrayParam, paramName, paramValue)
DESCRIBE(IntArrayParam, paramName, paramValue)
DESCRIBE(StringArrayParam, paramName, paramValue)
DESCRIBE(ActionWithParams, action, stringParams, intParams, vectorArrayParams, intArrayParams, stringArrayParams)
DESCRIBE(StateConfig, subFSMId, stateId, actions, actionWithParams, stringParams, position)
DESCRIBE(ConditionIdValue, conditionId, conditionValue)
DESCRIBE(TransitionConfig, conditionIdValues, fromStateId, toStateId)
DESCRIBE(FiniteStateMachineConfig, id, name, conditions, states, transitions)
DESCRIBE(FiniteStateMachineConfigs, finiteStateMachineArray)

DESCRIBE(ConditionData, condition, value, defaultValue)
DESCRIBE(TransitionConditionData, condtion, targetValue)
DESCRIBE(TransitionData, keyValueDatas, fromState, toState)
DESCRIBE(StateData, stateName, actions, transitions)
DESCRIBE(FiniteStateMachineData, name, states, conditions)
DESCRIBE(FSMStateLayerout, state, position, subFiniteStateMachineLayerout)
DESCRIBE(FiniteStateMachineLayerout, stateLayers)

}  // namespace Graywick::AI::FSM
