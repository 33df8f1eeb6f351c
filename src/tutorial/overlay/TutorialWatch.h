// Keeps the player on the lessons' road between two targets, and sees to it that the road never ends nowhere: where a
// request was refused or no target comes, it offers the restart, after which the recovery sets everything right.
#pragma once
#include "engine/scene/Node.h"

namespace ZQ::Tutorial {

class TutorialWatch final : public Component {
  public:
    // Seconds without anything to tap, on screens at rest. It is longer than any animation that a lesson waits for.
    static constexpr double Patience = 15;

    void OnCreate() override;
    void OnLateUpdate() override;
    DESCRIBED

  private:
    static bool IsPlayerFree();
    void ShowHub();
    void LookForDeadEnd(const Ref<Node>& target);
    void OfferRestart();

    Ref<Node> curtain;  // cannot be seen, and takes every touch
    Ref<Node> lastTarget, shownHub;
    bool isHubSeen = false;
    int screensAtTarget = 0;
    int givenUp = 0;
    double stalled = 0;
};

}  // namespace ZQ::Tutorial
