// The state-machine brain of a character that walks on the town's path grid. The town's own people live by their
// choosers instead.
#pragma once
#include "ai/fsm/UnitBaseAI.h"

namespace Graywick::AI {

class TownUnitAI : public FSM::UnitBaseAI {
  public:
    // Gives the unit a move agent where it stands, which carries it from now on.
    void InitMoveAgent();

    void OnCreate() override;
    DESCRIBED
};

// Only a mark.
class TownUnit : public Component {
    DESCRIBED
};

class TownUnitAIFSMInitService : public FSM::BaseUnitAIFSMInitService {
  public:
    // A small machine without a configuration: it stands, walks and runs. First its conditions, then its states.
    static void InitFactors(FSM::FiniteStateMachine& finiteStateMachine);
    static void InitStatus(FSM::FiniteStateMachine& finiteStateMachine);
};

}  // namespace Graywick::AI
