// What the states of a character's animator do beside showing a clip: they lead back to the idle, and the idle asks for
// the next act.
#pragma once
#include "engine/world/Animator.h"
#include "townsfolk/unit/UnitCore.h"

namespace ZQ {

// With `isAutoNextState` it resets the parameters halfway through each loop, so that its motion is played once.
class NormalState : public engine::StateBehaviour {
  public:
    bool isAutoNextState = false;
    static const std::string& GetClipName(const engine::Animator& animator) { return animator.ClipName(); }

    void OnStateEnter(engine::Animator& animator) override;
    void OnStateUpdate(engine::Animator& animator) override;
    DESCRIBED

  protected:
    // True once whenever the state has reached or passed the armed point; the next one ahead is then armed.
    bool HasPassed(const engine::Animator& animator);
    Ref<JHUnitAnimation> Chooser() const;

    Ref<UnitCore> mUnitCore;
    double armedAt = 0.5;  // in loops
};

// Draws the way in which the character stands, and asks for an act after each loop.
class StandIdleState : public NormalState {
  public:
    void OnStateEnter(engine::Animator& animator) override;
    void OnStateUpdate(engine::Animator& animator) override;
    DESCRIBED
};

// Holds its state by the parameter of the same name, until the character gets up.
class SitIdleState : public NormalState {
  public:
    void OnStateEnter(engine::Animator& animator) override;
    DESCRIBED
};

}  // namespace ZQ
