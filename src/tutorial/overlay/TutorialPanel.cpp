/*
 * Shows the player where to tap. The panel hands a new target to its elements, or hides them when
 * the step points at nothing or the active scene changes. The arrow picks a side of the target and
 * then checks late in each frame whether it may be seen, while the mask lays four blockers around
 * the hole and fades in the darkening. Three flags belong to the run rather than to an object, so
 * other code can set them without holding the arrow or the mask.
 */
#include "tutorial/overlay/TutorialPanel.h"

#include "engine/core/Clock.h"
#include "engine/scene/Scenes.h"
#include "frame/Run.h"
#include "protocol/tutorial/TutorialManager.h"
#include "tutorial/overlay/Screens.h"
#include "ui/notices/AutoDialog.h"
#include "ui/panels/PanelAnimation.h"

namespace ZQ::Tutorial {

using engine::Vec2;

DESCRIBE_LAYOUT(TutorialUIBase, Component, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(TutorialArrow, TutorialUIBase, FIELDS(shakeTarget), ACTIONS())
DESCRIBE_LAYOUT(TutorialMask, TutorialUIBase, FIELDS(maskRectTransform, collisionsParent, collisions), ACTIONS())
DESCRIBE_LAYOUT(TutorialPanel, Component, FIELDS(tutorialUIList), ACTIONS())

namespace {

// The title finds them all off again.
struct Flags {
    Observable<bool> isVisible, hasApiError, isIgnore;
};

constexpr float BobHeight = -30;
constexpr double BobSeconds = 0.5, DarkeningSeconds = 0.2;

}  // namespace

Observable<bool>& TutorialArrow::IsVisible() { return OfRun<Flags>().isVisible; }
Observable<bool>& TutorialArrow::HasApiError() { return OfRun<Flags>().hasApiError; }
Observable<bool>& TutorialMask::IsIgnore() { return OfRun<Flags>().isIgnore; }

// ---- the panel ----

void TutorialPanel::OnCreate() {
    engine::The<engine::Scenes>().activeChanged.Connect(*this, [this](auto&) { HideUI(); });
}

void TutorialPanel::CallOnTutorialTargetChanged(const TutorialTargetData& data) {
    // Data for a step alone has no target to point at or to leave a hole for, so the elements are
    // not told of it.
    if (data.IsStepOnly()) return HideUI();
    for (auto& element : tutorialUIList) element->OnTutorialTargetChanged(data);
}

void TutorialPanel::HideUI() {
    for (auto& element : tutorialUIList) element->Inactivate();
}

bool TutorialPanel::IsArrowShown() const {
    const auto arrow = node->GetInChildren<TutorialArrow>();
    return arrow && arrow->ShakeTarget()->IsActive();
}

// ---- the arrow ----

void TutorialArrow::OnCreate() {
    engine::Tween::Of(*this, BobSeconds,
                      [this](float t) {
                          // The bobbing moves the picture inside the arrow's node, and SetState
                          // moves the node itself, so neither disturbs the other. The picture goes
                          // from 0 to -30 in half a second and back in the next.
                          shakeTarget->GetRect()->SetAnchoredPosition({0, BobHeight * t});
                      })
        .SetEase(engine::Ease::InOutQuad)
        .SetLoops(-1, engine::LoopKind::ThereAndBack);
}

void TutorialArrow::OnTutorialTargetChanged(const TutorialTargetData& data) {
    sender = data.Sender;
    node->SetActive(data.IsShowArrow());
    if (data.IsShowArrow()) SetState(data.arrowState, data.OffsetPos);
    // Called at once, so the picture does not keep the visibility of the former target until the
    // next late update.
    OnLateUpdate();
}

void TutorialArrow::OnLateUpdate() {
    // A hint counts whatever the current step is; another sender counts while its own step is the
    // current one.
    const bool isCurrent =
        sender && (sender->IsHint() || TutorialManager::Instance().IsSameStep(sender->sendData.step));
    shakeTarget->SetActive(isCurrent && IsVisible().Value() && !HasApiError().Value() &&
                           !Nuvo::UI::PanelAnimationController::IsPlayingAnimation() && !AutoDialog::IsDisplayDialog());
}

// It sits outside the edge that it points at; outside the opposite one where the screen leaves no room for it.
void TutorialArrow::SetState(EState state, float offset) {
    // Indexed by the state's value: below, right, above, left. Two further on is the opposite
    // side, and a quarter turn for each index fits the rotation.
    static constexpr Vec2 sides[] = {{0, -1}, {1, 0}, {0, 1}, {-1, 0}};
    const Node& copy = *node->Parent()->Parent();
    // For a target of 200 by 100 and an offset of 10 the edge is (90, 40), so state 1 puts the
    // arrow at (90, 0), turned by 90 degrees. If the tail, reckoned with the picture's size, falls
    // outside the parent, side 3 gives (-90, 0) and 270 degrees.
    const Vec2 edge = copy.GetRect()->Size() * 0.5f - Vec2{offset, offset};
    const Vec2 tail = copy.GetRect()->LocalPosition() + sides[int(state)] * (edge + shakeTarget->GetRect()->Size());
    const int side = copy.Parent()->GetRect()->Local().Contains(tail) ? int(state) : (int(state) + 2) % 4;
    node->GetRect()->SetLocalPosition(sides[side] * edge);
    node->SetLocalRotation(engine::Quat::Euler({0, 0, 90.0f * float(side)}));
}

// ---- the mask ----

void TutorialMask::OnCreate() {
    IsIgnore().changed.Connect(*this, [this](bool isIgnore) {
        // Clearing the flag does not bring the blockers back by itself; the next change of target
        // does.
        if (isIgnore) collisionsParent->SetActive(false);
    });
}

void TutorialMask::OnUpdate() {
    const bool isOpen = Screens::IsIn(ESceneName::REVANE) || Screens::IsIn(ESceneName::DOWNLOADING) ||
                        TutorialManager::Instance().IsSameStep(ETutorialStep::TS41_UserProfile_Edit);
    // The blockers stay in place here and merely stop catching touches, so they work again as soon
    // as the condition ends.
    for (auto& blocker : collisions) blocker->raycastTarget = !isOpen;
    const double more = engine::The<engine::Clock>().UnscaledDelta() / DarkeningSeconds;
    auto& alpha = maskRectTransform->alpha;
    // A frame of 0.02 seconds adds 0.1, so full darkness takes 0.2 seconds. While the node is off
    // the alpha goes back to 0, and the next darkening starts from clear.
    alpha = maskRectTransform->node->IsActive() ? std::min(1.0f, alpha + float(more)) : 0;
}

void TutorialMask::Inactivate() {
    collisionsParent->SetActive(false);
    maskRectTransform->node->SetActive(false);
}

void TutorialMask::OnTutorialTargetChanged(const TutorialTargetData& data) {
    collisionsParent->SetActive(!IsIgnore().Value());
    maskRectTransform->node->SetActive(data.isShowBlackBackground);
    const Node& copy = *node->GetInParents<TutorialPanel>()->node->Parent();
    SetCollisionForUgui(copy.Parent()->GetRect()->Size(), copy.GetRect()->LocalPosition(), copy.GetRect()->Size());
}

// Places count from the middle of the screen.
void TutorialMask::SetCollisionForUgui(Vec2 screen, Vec2 target, Vec2 size) {
    // The panel lies on the target, so its children would count from there. Moving the parent back
    // by the target's position puts their origin in the middle of the screen.
    collisionsParent->GetRect()->SetLocalPosition(Vec2{} - target);
    // Screen 1000 by 600, target at (100, 50), size 200 by 100: low is (0, 0) and high (200, 100).
    // The top blocker becomes 1000 by 200 around (0, 200), the right one 300 by 100 around (350,
    // 50). Top and bottom span the full width and the sides just the height of the hole, so they
    // do not overlap.
    const Vec2 edge = screen * 0.5f, low = target - size * 0.5f, high = target + size * 0.5f;
    const std::pair<Vec2, Vec2> corners[] = {{{-edge.x, high.y}, edge},
                                             {{high.x, low.y}, {edge.x, high.y}},
                                             {Vec2{} - edge, {edge.x, low.y}},
                                             {{-edge.x, low.y}, {low.x, high.y}}};
    for (std::size_t i = 0; auto& [from, to] : corners) {
        // The order of the corners must match the order of the layout's list, and at() throws if
        // that holds fewer than four.
        auto& blocker = *collisions.at(i++)->node->GetRect();
        blocker.SetSize(to - from);
        blocker.SetLocalPosition((from + to) * 0.5f);
    }
}

void TutorialMask::ShowCollisions() {
    // Red is the top, blue the right, green the bottom and yellow the left.
    const engine::Color tints[] = {{1, 0, 0, 0.23f}, {0, 0, 1, 0.23f}, {0, 1, 0, 0.23f}, {1, 1, 0, 0.23f}};
    for (std::size_t i = 0; auto& tint : tints) collisions.at(i++)->color = tint;
}

void TutorialMask::HideCollisions() {
    for (auto& blocker : collisions) blocker->color = {0, 0, 0, 0};
}

}  // namespace ZQ::Tutorial
