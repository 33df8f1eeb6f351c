// Two who know each other meet in the town: each steps aside, turns to the other, waves, and goes on its way. When one
// of them is taken out of it, the other goes on at once.
#pragma once
#include "townsfolk/actions/JHUnitAction.h"
#include "townsfolk/actions/Progress.h"

namespace ZQ {

class JHMeetStep : public JHUnitAction {
  public:
    void Cancel() override;

  protected:
    void OnFrame(float seconds) final;
    virtual void Step(float seconds, const Graywick::AI::Meet& partners) = 0;
    // Ends its side of the meeting and takes up the move that was interrupted.
    void Resume();
};

class JHMeetMoveAction : public JHMeetStep {
  protected:
    void OnAwake() override;
    void OnEnter() override;
    void Step(float seconds, const Graywick::AI::Meet&) override;
    void OnExit() override;

  private:
    bool KnowsPartner() const;
    engine::Vec3 MeetingSpot() const;

    engine::Vec3 velocity;  // of the interrupted move
    Progress progress;
};

class JHMeetRotateAction : public JHMeetStep {
  protected:
    void Step(float seconds, const Graywick::AI::Meet&) override;
    void OnExit() override;

  private:
    static constexpr float meetRotateDuration = 0.5f;
    float t = 0;
};

class JHMeetAction : public JHMeetStep {
  protected:
    void OnEnter() override;
    void Step(float seconds, const Graywick::AI::Meet& partners) override;
    void OnExit() override;

  private:
    float t = 0, endT = 0;
    bool isPlayMeetAnim = false;
};

}  // namespace ZQ
