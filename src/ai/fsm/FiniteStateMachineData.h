// State machines as they are kept while somebody draws them. The game never reads these.
#pragma once
#include <memory>

#include "engine/core/Math.h"

namespace Graywick::AI::FSM {

struct ConditionData {
    std::string condition;
    bool value = false, defaultValue = false;
    DESCRIBED
};

struct TransitionConditionData {
    std::string condtion;
    bool targetValue = false;
    DESCRIBED
};

// Names both of its ends, although it is kept in the list of one StateData.
struct TransitionData {
    std::vector<TransitionConditionData> keyValueDatas;
    std::string fromState, toState;
    DESCRIBED
};

struct StateData {
    std::string stateName;
    std::vector<std::string> actions;
    std::vector<TransitionData> transitions;
    DESCRIBED
};

struct FiniteStateMachineData {
    std::string name;
    std::vector<StateData> states;
    std::vector<ConditionData> conditions;
    DESCRIBED
};

// Needed early because the two layouts refer to each other: a machine lists its states, and a
// state may point to the machine within it.
struct FiniteStateMachineLayerout;

struct FSMStateLayerout {
    std::string state;
    engine::Vec2 position;
    // Null unless set. It is a pointer because the type is still incomplete here.
    std::shared_ptr<FiniteStateMachineLayerout> subFiniteStateMachineLayerout;
    DESCRIBED
};

struct FiniteStateMachineLayerout {
    std::vector<FSMStateLayerout> stateLayers;
    DESCRIBED
};

}  // namespace Graywick::AI::FSM
