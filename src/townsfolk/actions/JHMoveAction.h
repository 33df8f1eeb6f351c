// Takes a character to its move target: it turns to its path, goes along one axis and then straight on. It gives up
// when its time is over or it gets no further.
#pragma once
#include <limits>
#include <optional>

#include "townsfolk/actions/JHCheckMeet.h"
#include "townsfolk/actions/JHUnitAction.h"
#include "townsfolk/actions/MoveRotate.h"
#include "townsfolk/actions/Progress.h"

namespace ZQ {

class JHMoveAction : public JHUnitAction {
  public:
    ELogicAction eLogicAction{};  // Walk or Run
    engine::Vec3 GetVelocity() const { return Agent().Velocity(); }
    const Ref<UnitCore>& Unit() const { return mUnitCore; }

    void Cancel() override;
    void OnDestroy() override;

  protected:
    void OnAwake() override;
    void OnEnter() override;
    void OnFrame(float seconds) override;
    void OnExit() override;
    // Seconds.
    virtual float GetRandomMoveTime() { return std::numeric_limits<float>::max(); }
    // When the first turn is done.
    virtual void PlayMoveAnim();
    void SetKind(ELogicAction walkOrRun);
    void FreeAgent();

    static constexpr float rotateDuration = 1, noMoveTime = 0.1f;
    std::optional<MoveRotate> moveRotate;
    engine::Vec3 mTargetPos;  // of the present leg

  private:
    void GoTo(engine::Vec3 point);
    void Advance(float seconds);
    void Wait(bool isHeldUp);
    void Halt();

    std::optional<JHCheckMeet> jHCheckMeet;  // only in the town
    Progress progress;
    double stopTime = 0;
    bool isGOFlg = false, isWaiting = false, isHalted = false;
};

}  // namespace ZQ
