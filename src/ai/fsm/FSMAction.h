// What a character does while it is in a state. It steers its machine through that machine's conditions only.
#pragma once
#include <map>
#include <variant>

#include "ai/fsm/FiniteConstants.h"
#include "engine/scene/Node.h"

namespace Graywick::AI::FSM {

class FiniteStateMachine;

class FSMAction {
  public:
    using Condition = FiniteConditionConstant;
    using Parameter =
        std::variant<std::string*, int*, std::vector<engine::Vec3>*, std::vector<int>*, std::vector<std::string>*>;
    using ParameterList = std::map<std::string_view, Parameter>;

    virtual ~FSMAction() = default;

    // Both are set before OnAwake. For an action of a sub-state the machine is the sub-machine.
    Ref<engine::Node> GO;
    FiniteStateMachine* finiteStateMachine = nullptr;
    bool IsEnable = true;
    bool IsExcute = false;  // between entering and leaving; its state keeps it

    // What a configuration may set before OnAwake, by name.
    virtual ParameterList Parameters() { return {}; }

    virtual void OnAwake() {}  // when it is added to its state
    virtual void OnEnter() {}
    virtual void OnUpdate() {}
    virtual void OnExit() {}

  protected:
    // One that the machine does not declare is left alone.
    void SetCondition(Condition condition, bool value);
};

}  // namespace Graywick::AI::FSM
