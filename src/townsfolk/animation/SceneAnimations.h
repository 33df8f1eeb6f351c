// The two kinds of chooser. In the room characters also sit and sleep, and some motions need a costume or a piece of
// furniture; in the town they only stroll and meet.
#pragma once
#include "townsfolk/animation/JHUnitAnimation.h"

namespace ZQ {

class JHRoomUnitAnimation : public JHUnitAnimation {
  public:
    bool isRoom() const override { return true; }
    void SitDown() override { Play(GetMAnimationByELogicAction(ELogicAction::SitDown, true)); }
    void UnSitDown() override { Reset(); }
    void ForceSleep() override { ForcePlay(ELogicAction::Sleep, false); }
    void ForceUnSleep() override { ForcePlayStandIdle(); }
    bool IsPlayingVoice() const override;
    MCharacterMoveConfig MoveConfig() const override;

  protected:
    Candidates GetAnimations() const override;
    const std::vector<int>& GetCharaEulerAngleRange() const override;
};

class JHTownUnitAnimation : public JHUnitAnimation {
  public:
    MCharacterMoveConfig MoveConfig() const override;

  protected:
    Candidates GetAnimations() const override;
    const std::vector<int>& GetCharaEulerAngleRange() const override;
};

}  // namespace ZQ
