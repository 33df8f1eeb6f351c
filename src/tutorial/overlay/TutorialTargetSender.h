// Marks its node as the target of one step: when that step has come it hands its data to the overlay, and when the
// player has done what the overlay asks, it ends the step.
#pragma once
#include "engine/scene/Node.h"
#include "protocol/tutorial/ETutorialStep.h"

namespace ZQ::Tutorial {

// Where the arrow points to. The last two show none.
enum class EArrowState { DirTop, DirLeft, DirBottom, DirRight, Town, Hide };
DESCRIBED_ENUM(EArrowState)

class TutorialTargetSender;

struct TutorialTargetData {
    ETutorialStep step = ETutorialStep::TS_End;
    EArrowState arrowState = EArrowState::DirTop;
    float OffsetPos = 0;  // of the arrow, from the target's edge towards its middle
    float MessageDelayTime = 0, TapDelayTime = 0;
    bool isShowBlackBackground = false;
    std::vector<std::string> messageKeys;
    // Both are set by whoever sends it.
    Ref<Node> Target;
    Ref<TutorialTargetSender> Sender;

    bool IsMessageOnly() const { return arrowState == EArrowState::Hide && !isShowBlackBackground; }
    bool IsStepOnly() const { return IsMessageOnly() && messageKeys.empty(); }
    bool IsShowArrow() const { return arrowState <= EArrowState::DirRight; }
    DESCRIBED
};

// Base of senders, and of the finders that put a sender on something. It goes when the lessons are over.
class TutorialStepMarker : public Component {
  public:
    TutorialTargetData sendData;
    void OnEnable() override;
    DESCRIBED

  protected:
    virtual void OnLessonsRunning() {}
    // By the local step alone: the server's may be one that a recovery has left behind.
    bool IsCurrent() const;
};

class TutorialTargetSender : public TutorialStepMarker {
  public:
    // Without `force` only when it can send.
    void Send(TutorialTargetData data, bool force);
    virtual bool CanSend() const;
    static bool IsTargetScene(ETutorialStep step);
    // How long the screen gets to come to rest, at steps that follow something long. In seconds.
    static float DelayOf(ETutorialStep step);
    // Ends the step.
    virtual void DestroyMe();
    // What it points at belongs to no step of its own.
    virtual bool IsHint() const { return false; }

    void OnUpdate() override;
    bool IsSended = false;
    DESCRIBED

  protected:
    // Goes to `skipStep` in place of the next step when `isSkip` is set.
    void EndStep(bool isSkip, ETutorialStep skipStep);

  private:
    Task<> Deliver();
    float sendDelaySeconds = 0;
    bool isSending = false;
};

// Calls once, when its node has taken a tap. One that a button has turned down does not count.
class TutorialStepCallbackOnce final : public Component {
  public:
    std::function<void()> callback;
    void OnCreate() override;
    DESCRIBED

  private:
    void OnClick();
};

}  // namespace ZQ::Tutorial
