// The base of the state-machine actions that drive a character, with two timers that count fixed steps. The actions
// themselves are known only by their names, from the configurations.
#pragma once
#include "ai/fsm/FSMActionTypes.h"
#include "townsfolk/unit/UnitCore.h"

namespace Graywick::AI::FSM {

using FSMEventAction = std::function<void()>;

class UnitAction : public FSMAction {
  public:
    int loopInterval = 10, oneTimeExcuteInterval = 100;

    ParameterList Parameters() override {
        return {{"loopInterval", &loopInterval}, {"oneTimeExcuteInterval", &oneTimeExcuteInterval}};
    }
    void OnAwake() override { mUnitCore = GO->Get<UnitCore>(); }
    void OnEnter() override;
    void OnUpdate() override;

  protected:
    static std::int64_t CurrentFrame();
    static double GameTime();
    static double RealTime();
    static float FrameTime();

    void Motion(std::string_view motion) const;
    void ResetMotions() const;
    // In its balloon, if it has one.
    void Say(const std::string& text) const;
    // Made when the character has none.
    engine::NavMeshAgent& Agent() const;
    // Level, whatever the height of the point is.
    static void Face(engine::Node& character, engine::Vec3 point);

    Ref<UnitCore> mUnitCore;
    FSMEventAction mLoopEventAction;     // each time that more than loopInterval steps have passed
    FSMEventAction mOneTimeEventAction;  // in every update after this step:
    std::int64_t mOneTimeExcuteTimeLong = 0;

  private:
    std::int64_t mNextExcuteTimeLong = 0;
};

void RegisterUnitActions();
// Its parts, a file each.
void AddMoveActions(FSMActionTypes& types);
void AddRoamActions(FSMActionTypes& types);
void AddCompanyActions(FSMActionTypes& types);
void AddPoseActions(FSMActionTypes& types);

}  // namespace Graywick::AI::FSM
