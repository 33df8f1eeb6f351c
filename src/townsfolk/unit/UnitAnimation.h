// The older way to a character's animator. Motions are the business of JHUnitAnimation now: those that are asked for
// here change nothing. It still knows the animator, and the states that count their loops.
#pragma once
#include <map>

#include "engine/world/Animator.h"

namespace Graywick::AI {

// Tells when its state has been played a given number of times.
class StateBehaviour : public engine::StateBehaviour {
  public:
    std::string stateName = "standby";
    int maxCount = -1;  // until the state is left
    std::function<void()> onComplete;

    void OnStateMachineEnter(engine::Animator& animator) override { OnStateEnter(animator); }
    void OnStateEnter(engine::Animator& animator) override;
    void OnStateUpdate(engine::Animator& animator) override;
    void OnStateExit(engine::Animator&) override { maxCount = -1; }
    DESCRIBED
};

class UnitAnimation : public Component {
  public:
    Ref<engine::Animator> UnitAnimator();
    struct StateInfo {
        std::string name;
        double normalizedTime = 0, length = 0;
    };
    // Empty without an animator.
    StateInfo GetCurentStateInfo();
    // The first of a name stays.
    void AddStateBehaviour(Ref<StateBehaviour> stateBehaviour);
    void OnStateComplete(const std::string& stateName);
    // Ends when a behaviour of that name is known, and has been told how many loops to count.
    Task<> WaitForEnterBehaviour(std::string motionCondition, int loopCount);

    // ---- without effect ----
    void Play(const std::string& motionCondition, int loopCount);
    void Request(std::string_view motion) {}
    void ResetParameters() {}
    DESCRIBED

  private:
    Ref<engine::Animator> mAnimator;
    std::map<std::string, Ref<StateBehaviour>> mStateBehaviourDic;
};

}  // namespace Graywick::AI
