// Sitting down: a character goes to the seat that it has booked, turns its back to it, gets onto it and stays a while.
#pragma once
#include "townsfolk/actions/JHMoveAction.h"

namespace ZQ {

// The way to a seat or a bed, at a walk or a run.
class JHErrandAction : public JHMoveAction {
  protected:
    void OnAwake() override;
    float GetRandomMoveTime() override;
};

class JHSitDownAction : public JHErrandAction {
  public:
    void Cancel() override;

  protected:
    void OnExit() override;
};

class JHSitDownRotateAction : public JHUnitAction {
  public:
    void Cancel() override;

  protected:
    void OnEnter() override;
    void OnFrame(float seconds) override;
    void OnExit() override;

  private:
    engine::Quat mStarQuaternion;
    float t = 0, mRotateDuration = 0;
};

class JHSitDownMoveBackAction : public JHUnitAction {
  public:
    void Cancel() override;

  protected:
    void OnEnter() override;
    void OnFrame(float seconds) override;
    void OnExit() override;

  private:
    void GetUp();
    engine::Vec3 mStartPos;
    float t = 0, sitDownTime = 0;
};

}  // namespace ZQ
