// The root of the overlay, just below the loading screen. It takes the target of each step, keeps the panel over it,
// shows its messages, and tells the sender when the player has done what was asked.
#pragma once
#include <optional>

#include "tutorial/overlay/TutorialTargetSender.h"

namespace ZQ::Tutorial {

class TutorialMessageController;
class TutorialMessageWindow;
class TutorialPanel;

class TutorialTargetReceiver final : public Component {
  public:
    // A target of an earlier step never replaces a later one.
    void Receive(const TutorialTargetData& data);
    // Takes the target away, with its sender, and leaves the step as it is.
    void Withdraw();
    void HideUI();

    // None between two targets.
    Ref<TutorialTargetSender> CurrentTargetSender() const;
    Ref<Node> TargetObject() const;
    Ref<TutorialPanel> Panel() const { return panel; }
    // The arrow or a message is to be seen.
    bool IsHintShown() const;

    void OnLateUpdate() override;
    DESCRIBED

  private:
    void ShowMessages();
    void ArmEnd();
    void Disarm();
    void Follow();

    Ref<Node> panelParent;  // lies on the target, and is as large
    Ref<TutorialPanel> panel;
    Ref<TutorialMessageWindow> messageWindow;
    Ref<TutorialMessageController> messages;

    std::optional<TutorialTargetData> targetData;
    Ref<TutorialStepCallbackOnce> stepCallback;
};

}  // namespace ZQ::Tutorial
