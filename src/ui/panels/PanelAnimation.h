// How a panel comes and goes: steps that a template puts together, one after another or side by side.
#pragma once
#include "engine/core/Tween.h"
#include "engine/scene/Event.h"
#include "ui/widgets/UIComponent.h"

namespace Nuvo::UI {

enum class ESequence { Append = 0, Join = 1 };  // after the steps before it, or together with the last one
DESCRIBED_ENUM(ESequence)

// One step. Its pose when the panel is gone is set by Init.
class BasePanelAnimation : public UIComponent {
  public:
    Ref<Node> target;  // its own node unless the template says otherwise
    float inDelay = 0, outDelay = 0, inDuration = 0.3f, outDuration = 0.3f;
    engine::Ease inEase = engine::Ease::OutQuad, outEase = engine::Ease::OutQuad;
    engine::Event<> InComplete, OutComplete;

    virtual void Init() {}
    engine::Tween InTween();
    engine::Tween OutTween();
    DESCRIBED

  protected:
    // The change to the shown or to the hidden pose.
    virtual engine::Tween Step(bool in, float duration) { return {}; }
    Node& Target() { return target ? *target : *node; }
};

class FadeAnimation : public BasePanelAnimation {
  public:
    float startAlpha = 1, endAlpha = 0;
    void Init() override;
    DESCRIBED

  protected:
    engine::Tween Step(bool in, float duration) override;
};

enum class EPositionType { Local = 0, Anchor = 1 };
DESCRIBED_ENUM(EPositionType)

class MoveAnimation : public BasePanelAnimation {
  public:
    EPositionType positionType = EPositionType::Local;
    engine::Vec2 inPosition, outPosition;
    void Init() override;
    DESCRIBED

  protected:
    engine::Tween Step(bool in, float duration) override;

  private:
    engine::Vec2 Position();
    void SetPosition(engine::Vec2 p);
};

class ScaleAnimation : public BasePanelAnimation {
  public:
    float startScale = 1, endScale = 1;
    void Init() override;
    DESCRIBED

  protected:
    engine::Tween Step(bool in, float duration) override;
};

struct AnimParams {
    ESequence sequence = ESequence::Append;
    Ref<BasePanelAnimation> panelAnimation;
    DESCRIBED
};

class PanelAnimationController : public UIComponent {
  public:
    std::vector<AnimParams> ParameterList;

    void Init();
    // None when there are no steps.
    engine::Tween InTween(std::function<void()> completeCallback = nullptr);
    // The groups of the way in, the last one first.
    engine::Tween OutTween();
    // Whether any panel is on its way in or out.
    static bool IsPlayingAnimation();
    DESCRIBED

  private:
    engine::Tween Begin();
    void Watch(engine::Tween& tween, std::function<void()> completeCallback);
    std::shared_ptr<int> playing;
};

}  // namespace Nuvo::UI
