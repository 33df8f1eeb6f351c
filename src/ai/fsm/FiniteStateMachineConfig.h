// State machines as the documents below configs/fsms/ describe them. States and conditions go by the names or the
// numbers of FiniteConstants.h, actions by the names in FSMActionTypes; a vector is [x, y, z].
#pragma once
#include "engine/core/Math.h"

namespace Graywick::AI::FSM {

#define FSM_PARAM(Name, Value) \
    struct Name {              \
        std::string paramName; \
        Value paramValue{};    \
        DESCRIBED              \
    };
FSM_PARAM(StringParam, std::string)
FSM_PARAM(IntParam, int)
FSM_PARAM(VectorArrayParam, std::vector<engine::Vec3>)
FSM_PARAM(IntArrayParam, std::vector<int>)
FSM_PARAM(StringArrayParam, std::vector<std::string>)
#undef FSM_PARAM

struct ActionWithParams {
    std::string action;
    std::vector<StringParam> stringParams;
    std::vector<IntParam> intParams;
    std::vector<VectorArrayParam> vectorArrayParams;
    std::vector<IntArrayParam> intArrayParams;
    std::vector<StringArrayParam> stringArrayParams;
    DESCRIBED
};

struct StateConfig {
    int subFSMId = 0;  // none where no machine has that id
    std::string stateId;
    std::vector<std::string> actions;
    std::vector<ActionWithParams> actionWithParams;  // they come after the plain ones
    std::vector<StringParam> stringParams;           // of no effect
    engine::Vec3 position;
    DESCRIBED
};

struct ConditionIdValue {
    std::string conditionId;
    int conditionValue = 0;  // anything but 0 asks for true
    DESCRIBED
};

struct TransitionConfig {
    std::vector<ConditionIdValue> conditionIdValues;
    std::string fromStateId;  // empty: any state
    std::string toStateId;
    DESCRIBED
};

struct FiniteStateMachineConfig {
    int id = 0;  // unique over all documents
    std::string name;
    std::vector<std::string> conditions;
    std::vector<StateConfig> states;
    std::vector<TransitionConfig> transitions;
    DESCRIBED
};

struct FiniteStateMachineConfigs {
    std::vector<FiniteStateMachineConfig> finiteStateMachineArray;
    DESCRIBED
};

}  // namespace Graywick::AI::FSM
