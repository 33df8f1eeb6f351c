// What the player sees around a target: the darkened screen, four blockers that leave a hole for it, and an arrow. The
// panel lies on the target and is as large.
#pragma once
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/core/Tween.h"
#include "tutorial/overlay/TutorialTargetSender.h"

namespace ZQ::Tutorial {

class TutorialUIBase : public Component {
  public:
    virtual void OnTutorialTargetChanged(const TutorialTargetData& data) {}
    virtual void Inactivate() {}
    DESCRIBED
};

class TutorialArrow final : public TutorialUIBase {
  public:
    using EState = EArrowState;
    // Off while a message is shown.
    static Observable<bool>& IsVisible();
    // On while the player is asked about a failed request.
    static Observable<bool>& HasApiError();

    Ref<Node> ShakeTarget() const { return shakeTarget; }
    void OnCreate() override;
    void OnLateUpdate() override;
    void OnTutorialTargetChanged(const TutorialTargetData& data) override;
    void Inactivate() override { node->SetActive(false); }
    DESCRIBED

  private:
    void SetState(EState state, float offset);

    Ref<Node> shakeTarget;  // the picture, which bobs
    Ref<TutorialTargetSender> sender;
};

class TutorialMask final : public TutorialUIBase {
  public:
    // Lifts the blockers.
    static Observable<bool>& IsIgnore();

    // Tints the blockers, to check their places.
    void ShowCollisions();
    void HideCollisions();

    void OnCreate() override;
    void OnUpdate() override;
    void OnTutorialTargetChanged(const TutorialTargetData& data) override;
    void Inactivate() override;
    DESCRIBED

  private:
    void SetCollisionForUgui(engine::Vec2 screen, engine::Vec2 target, engine::Vec2 size);

    Ref<engine::CanvasGroup> maskRectTransform;  // the darkening
    Ref<Node> collisionsParent;
    std::vector<Ref<engine::Image>> collisions;  // top, right, bottom, left
};

class TutorialPanel final : public Component {
  public:
    void CallOnTutorialTargetChanged(const TutorialTargetData& data);
    void HideUI();
    bool IsArrowShown() const;
    void OnCreate() override;
    DESCRIBED

  private:
    std::vector<Ref<TutorialUIBase>> tutorialUIList;
};

}  // namespace ZQ::Tutorial
