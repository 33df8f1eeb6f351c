/*
 * Builds the tweens that bring a panel in and take it out. Each step moves one property of its
 * target, opacity, position or scale, from wherever it stands to the shown or hidden pose, and the
 * controller strings the steps into one sequence. Init has to set the hidden pose before the first
 * way in, or there is nothing to move from. Running sequences are tracked by tokens in a list that
 * the controllers share, which is how IsPlayingAnimation can answer for any panel.
 */
#include "ui/panels/PanelAnimation.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Graphic.h"

namespace Nuvo::UI {

using engine::Tween;
using engine::Vec2;

DESCRIBE_ENUM(ESequence, Append, Join)
DESCRIBE_ENUM(EPositionType, Local, Anchor)
DESCRIBE_LAYOUT(BasePanelAnimation, UIComponent,
                FIELDS(target, inDelay, outDelay, inDuration, outDuration, inEase, outEase, InComplete, OutComplete),
                ACTIONS())
DESCRIBE_LAYOUT(FadeAnimation, BasePanelAnimation, FIELDS(startAlpha, endAlpha), ACTIONS())
DESCRIBE_LAYOUT(MoveAnimation, BasePanelAnimation, FIELDS(positionType, inPosition, outPosition), ACTIONS())
DESCRIBE_LAYOUT(ScaleAnimation, BasePanelAnimation, FIELDS(startScale, endScale), ACTIONS())
DESCRIBE(AnimParams, sequence, panelAnimation)
DESCRIBE_LAYOUT(PanelAnimationController, UIComponent, FIELDS(ParameterList), ACTIONS())

Tween BasePanelAnimation::InTween() {
    return Step(true, inDuration).SetEase(inEase).OnComplete([this] { InComplete.Invoke(); });
}

Tween BasePanelAnimation::OutTween() {
    return Step(false, outDuration).SetEase(outEase).OnComplete([this] { OutComplete.Invoke(); });
}

// ---- fade: the group's opacity where there is one, else the picture's ----

static float Alpha(Node& target) {
    // Reading and writing choose in the same order, group before picture, so a fade starts from
    // the value that it goes on to change. With neither, a fade shows nothing.
    if (auto group = target.Get<engine::CanvasGroup>()) return group->alpha;
    auto graphic = target.Get<engine::Graphic>();
    return graphic ? graphic->color.a : 1;
}

static void SetAlpha(Node& target, float alpha) {
    if (auto group = target.Get<engine::CanvasGroup>())
        group->alpha = alpha;
    else if (auto graphic = target.Get<engine::Graphic>())
        graphic->color.a = alpha;
}

void FadeAnimation::Init() { SetAlpha(Target(), endAlpha); }

// `startAlpha` is the shown value and `endAlpha` the hidden one, in both directions; the scale
// step uses its pair likewise.
Tween FadeAnimation::Step(bool in, float duration) {
    const float to = in ? startAlpha : endAlpha;
    // Opacity is not negative, so -1 can mean "not read yet". Reading it at the first tick lets a
    // fade that breaks into another go on from there: out from 0.4, say, and not from 1.
    auto from = std::make_shared<float>(-1);  // taken when the step begins
    return Tween::Of(*this, duration,
                     [this, from, to](float t) {
                         if (*from < 0) *from = Alpha(Target());
                         SetAlpha(Target(), engine::Mix(*from, to, t));
                     })
        .SetDelay(in ? inDelay : outDelay);
}

// ---- move ----

Vec2 MoveAnimation::Position() {
    // Without a rect an anchored move falls back to the local position; SetPosition makes the same
    // choice.
    if (positionType == EPositionType::Anchor && Target().GetRect()) return Target().GetRect()->AnchoredPosition();
    const auto p = Target().LocalPosition();
    return {p.x, p.y};
}

void MoveAnimation::SetPosition(Vec2 p) {
    if (positionType == EPositionType::Anchor && Target().GetRect())
        Target().GetRect()->SetAnchoredPosition(p);
    else
        Target().SetLocalPosition({p.x, p.y, 0});
}

void MoveAnimation::Init() { SetPosition(outPosition); }

Tween MoveAnimation::Step(bool in, float duration) {
    const Vec2 to = in ? inPosition : outPosition;
    // Any position may be a real one, so an empty optional marks the start that is not read yet.
    auto from = std::make_shared<std::optional<Vec2>>();
    return Tween::Of(*this, duration, [this, from, to](float t) {
        if (!*from) *from = Position();
        SetPosition(engine::Mix(**from, to, t));
    });
}

// ---- scale ----

void ScaleAnimation::Init() { Target().SetLocalScale({endScale, endScale, endScale}); }

Tween ScaleAnimation::Step(bool in, float duration) {
    const float to = in ? startScale : endScale;
    auto from = std::make_shared<std::optional<engine::Vec3>>();
    return Tween::Of(*this, duration, [this, from, to](float t) {
        if (!*from) *from = Target().LocalScale();
        Target().SetLocalScale(engine::Mix(**from, engine::Vec3{to, to, to}, t));
    });
}

// ---- the whole panel ----

namespace {
// Holds weak pointers only: each controller owns its token, and one that is destroyed drops out by
// itself.
struct Playing {
    std::vector<std::weak_ptr<int>> all;
};
}  // namespace

bool PanelAnimationController::IsPlayingAnimation() {
    auto& all = engine::The<Playing>().all;
    std::erase_if(all, [](auto& one) { return one.expired(); });
    return !all.empty();
}

void PanelAnimationController::Init() {
    for (auto& step : ParameterList)
        if (step.panelAnimation) step.panelAnimation->Init();
}

Tween PanelAnimationController::Begin() {
    // The first step has nothing to join. OutTween relies on this too: its walk from the back ends
    // on an Append, which takes up the joined steps still waiting. The list must not be empty
    // here.
    ParameterList.front().sequence = ESequence::Append;
    return Tween::Sequence(*this);
}

// A new token replaces the old one, so a controller counts once at most. If the earlier tween is
// killed after that, its token no longer matches and the new one stays.
void PanelAnimationController::Watch(Tween& tween, std::function<void()> completeCallback) {
    playing = std::make_shared<int>();
    engine::The<Playing>().all.push_back(playing);
    tween.OnKill([this, mine = std::weak_ptr<int>(playing)] {
        if (mine.lock() == playing) playing.reset();
    });
    if (completeCallback) tween.OnComplete(std::move(completeCallback));
}

Tween PanelAnimationController::InTween(std::function<void()> completeCallback) {
    // With no steps the callback is not called either.
    if (ParameterList.empty()) return {};
    Tween all = Begin();
    for (auto& step : ParameterList) {
        if (!step.panelAnimation) continue;
        if (step.sequence == ESequence::Join)
            all.Join(step.panelAnimation->InTween());
        else
            all.Append(step.panelAnimation->InTween());
    }
    Watch(all, std::move(completeCallback));
    return all;
}

// Walks the list backwards but keeps each group together. From A, B joined, C, D joined comes C
// with D, then A with B. A joined step is met before the one that leads its group, so it waits in
// `joined` until the leader has been appended.
Tween PanelAnimationController::OutTween() {
    if (ParameterList.empty()) return {};
    Tween all = Begin();
    std::vector<Ref<BasePanelAnimation>> joined;
    for (auto step = ParameterList.rbegin(); step != ParameterList.rend(); ++step) {
        if (step->sequence == ESequence::Join) {
            joined.push_back(step->panelAnimation);
            continue;
        }
        if (step->panelAnimation) all.Append(step->panelAnimation->OutTween());
        for (auto& other : joined)
            if (other) all.Join(other->OutTween());
        joined.clear();
    }
    Watch(all, nullptr);
    return all;
}

}  // namespace Nuvo::UI
