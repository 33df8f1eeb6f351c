// A walk and a run to some spot. Neither ends with the character's back to the player: it turns round first.
#pragma once
#include "townsfolk/actions/JHMoveAction.h"

namespace ZQ {

class JHStrollAction : public JHMoveAction {
  public:
    // A run for Run, a walk for Walk, nothing for anything else.
    static void Begin(Node& unit, ELogicAction kind);
    void Cancel() override;

  protected:
    void OnAwake() override;
    void OnExit() override;
    virtual ELogicAction Kind() const = 0;

  private:
    void AfterTurningRound(std::function<void()> end);
};

class JHWalkAction : public JHStrollAction {
  protected:
    ELogicAction Kind() const override { return ELogicAction::Walk; }
    float GetRandomMoveTime() override;
};

class JHRunAction : public JHStrollAction {
  protected:
    ELogicAction Kind() const override { return ELogicAction::Run; }
    float GetRandomMoveTime() override;
    void OnAwake() override;

  private:
    // A run that gets less far than that in that time is given up.
    static constexpr float DistanceRate = 0.5f, seconds = 2;
    Task<> CheckProgress();
};

}  // namespace ZQ
