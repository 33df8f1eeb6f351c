// Builds state machines from their configurations. Whatever does not fit in one is logged and left out; the rest is
// used.
#pragma once
#include <map>
#include <optional>

#include "ai/fsm/FiniteConstants.h"
#include "ai/fsm/FiniteStateMachineConfig.h"

namespace Graywick::AI::FSM {

class FiniteStateMachine;

struct FiniteStateMachineLoader {
    using Table = std::map<int, FiniteStateMachineConfig>;

    static std::vector<FiniteStateMachineConfig> LoadFiniteStateMachineConfig(std::string_view configPath);
    // Reads all documents anew. Of two machines with one id the first counts.
    static const Table& LoadAIConfig();
    // Fills an empty machine, with states and actions of its own. The documents are read on first use.
    static void InitFSM(FiniteStateMachine& finiteStateMachine, int configId);

    // By name or number.
    static std::optional<FiniteConditionConstant> ParseFiniteConditionConstant(std::string_view condition);
    static std::optional<FiniteStateConstant> ParseFiniteStateConstant(std::string_view state);
};

}  // namespace Graywick::AI::FSM
