// The town's mascot looks in with a hint, and leaves again.
#pragma once
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Label.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ {

class PumoInfoAnimation : public Nuvo::UI::UIComponent {
  public:
    float TIME_FADE_ANIMATION = 1, TIME_SCALE_ANIMATION = 0.5f, TIME_MOVE_ANIMATION = 1,
          ANIMATION_CONTROLL_VALUEV = 0.2f, DELAY_VIEW_BUBBLE_TEXT = 3, BUBBLE_TEXT_CONTROLL_VALUEV = 2;  // seconds

    void OnCreate() override;
    void Init();        // hidden, unless it is just coming
    void InPumoInfo();  // comes, speaks and leaves
    void OutPumoInfo();
    bool IsThere() const { return m_PumoRt->IsActiveSelf(); }
    void resetBubbleTimer();  // it stays until it is told to leave
    void OnLateUpdate() override;
    DESCRIBED

  private:
    Task<> Visit();
    Task<> Leave();
    engine::Tween Move(float x, float seconds);
    void Turn(bool away);
    bool ChooseHint();
    void HideBubble();
    void Begin(Task<> (PumoInfoAnimation::*task)());

    Ref<Node> m_PumoRt, m_pumoBubbleImg, afterAnimePumoPos;
    Ref<engine::CanvasGroup> m_PumoBubbleCanvasGroup;
    Ref<engine::Label> m_PumoText;
    engine::Vec2 initPos;
    bool isInPumoAnime = false, isOutPumoAnime = false, isBubbleAnime = false;
    float m_BubbleTimer = 0, mBubbleViewingTimer = 0;  // how long it has shown the bubble, and how long it will
    std::optional<Task<>> running;
};

}  // namespace ZQ
