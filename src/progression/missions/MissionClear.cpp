/*
 * Plays a timed effect whose parts each run as a separate tween kept in one shared list. Play
 * opens the panel and waits; OnShowTask starts the entrance, holds for a fixed time, starts the
 * exit and waits for the one tween that AnimateOut returns. Fade and Scale build the tweens for
 * both halves, and the list is emptied at the start and at the end, so no tween of one showing
 * runs on into the next.
 */
#include "progression/missions/MissionClear.h"

#include "content/sound/SoundCueManager.h"
#include "engine/canvas/CanvasGroup.h"
#include "frame/log/GDebug.h"
#include "frame/nodes/TransformExtensions.h"
#include "ui/panels/PanelController.h"

using engine::Ease;
using engine::Tween;

DESCRIBE_LAYOUT(MissionClear, Nuvo::UI::EffectPanel,
                FIELDS(GradientImage, WingLeft, WingRight, ClearText, ClearTextBright), ACTIONS())

// Seconds.
static constexpr double TEXT_IN_SPEED = 1, GLOW_FADE_IN_SPEED = 1, GLOW_IN_DELAY = 0.75, GLOW_SCALE_IN_SPEED = 1.3;
static constexpr double WING_IN_SPEED = 1.4, WING_SCALE_IN_SPEED = 2.1, WING_IN_DELAY = 0.7, WING_FLAP_INTERVAL = 1;
static constexpr double STAY_TIME = 2, FADE_OUT_TEXT_SPEED = 1, FADE_OUT_WING_SPEED = 0.5;
static constexpr double FADE_OUT_GRADIENT_SPEED = 1, FADE_OUT_GRADIENT_DELAY = 0.2, FADE_BRIGHT_TEXT_SPEED = 0.4;
static constexpr double SCALE_OUT_BRIGHT_TEXT_SPEED = 0.5, SCALE_OUT_BRIGHT_TEXT_DELAY = 0.2;
static constexpr float WING_FLAP_AMOUNT = -30;  // degrees, of the right wing

Task<> MissionClear::Play() {
    if (const auto effect = co_await PanelController::ShowTask<MissionClear>()) effect->OnReturnBtn();
}

Task<> MissionClear::OnShowTask() {
    AnimateIn();
    SoundCueManager::Instance().Play("jingle_missionClear");
    // The two seconds count from the start of AnimateIn, not from its end. The wings spring for
    // 0.7 + 2.1 = 2.8 s, so they are still settling when the exit begins.
    co_await engine::Seconds{STAY_TIME};
    co_await AnimateOut();
    GDebug::Log("fadeOutGradient.OnComplete");
    for (auto& tween : std::exchange(tweens, {})) tween.Kill();
}

// Sets the first value at once, so a part with a delayed tween does not stand visible until its
// turn. The returned handle is for easing and delay; the kept one is for killing.
Tween MissionClear::Fade(Ref<Node> part, float from, float to, double seconds) {
    const auto group = part->GetOrAdd<engine::CanvasGroup>();
    group->alpha = from;
    return tweens.emplace_back(
        Tween::Of<MissionClear, float>(*this, seconds, from, to, [=](float a) { group->alpha = a; }));
}

Tween MissionClear::Scale(Ref<Node> part, float from, float to, double seconds) {
    const auto set = [part](float s) { part->SetLocalScale({s, s, 1}); };
    set(from);
    return tweens.emplace_back(Tween::Of<MissionClear, float>(*this, seconds, from, to, set));
}

void MissionClear::AnimateIn() {
    for (auto& tween : std::exchange(tweens, {})) tween.Kill();
    // AnimateOut leaves the bright lettering at scale 2, so a second showing has to start it from
    // scratch.
    ClearTextBright->GetOrAdd<engine::CanvasGroup>()->alpha = 0;
    ClearTextBright->SetLocalScale({1, 1, 1});
    Scale(ClearText, 0.2f, 1, TEXT_IN_SPEED).SetEase(Ease::OutElastic);
    Fade(ClearText, 0, 1, TEXT_IN_SPEED).SetDelay(0.1);
    Fade(GradientImage, 0, 1, GLOW_FADE_IN_SPEED).SetEase(Ease::OutExpo).SetDelay(GLOW_IN_DELAY);
    Scale(GradientImage, 0.85f, 1, GLOW_SCALE_IN_SPEED).SetEase(Ease::OutElastic).SetDelay(GLOW_IN_DELAY);
    for (const auto& wing : {WingLeft, WingRight}) {
        Fade(wing, 0, 1, WING_IN_SPEED).SetEase(Ease::OutExpo).SetDelay(WING_IN_DELAY);
        Scale(wing, 0, 1, WING_SCALE_IN_SPEED).SetEase(Ease::OutElastic).SetDelay(WING_IN_DELAY);
        // The wings mirror each other: the right one turns from -30 to 0 degrees, the left one
        // from 30 to 0.
        const float start = wing == WingRight ? WING_FLAP_AMOUNT : -WING_FLAP_AMOUNT;
        const auto turn = [wing](float z) { Nuvo::ExstensionForTransform::SetLocalEulerAngles(*wing, {.z = z}); };
        tweens.push_back(Tween::Of<MissionClear, float>(*this, WING_FLAP_INTERVAL, start, 0, turn)
                             .SetEase(Ease::OutExpo)
                             .SetDelay(WING_IN_DELAY));
    }
}

// Gives the step that ends last.
Tween MissionClear::AnimateOut() {
    // The ends are 1 s for the text, 2 x 0.4 = 0.8 s for the flash, 0.7 s for its growth, 0.5 s
    // for the wings and 0.2 + 1 = 1.2 s for the gradient. A change to these times may call for
    // another return value.
    Fade(ClearText, 1, 0, FADE_OUT_TEXT_SPEED).SetEase(Ease::OutExpo);
    Fade(ClearTextBright, 0, 1, FADE_BRIGHT_TEXT_SPEED).SetLoops(2, engine::LoopKind::ThereAndBack);
    Scale(ClearTextBright, 1, 2, SCALE_OUT_BRIGHT_TEXT_SPEED).SetDelay(SCALE_OUT_BRIGHT_TEXT_DELAY);
    for (const auto& wing : {WingLeft, WingRight}) Fade(wing, 1, 0, FADE_OUT_WING_SPEED);
    Scale(GradientImage, 1, 2, FADE_OUT_GRADIENT_SPEED).SetDelay(FADE_OUT_GRADIENT_DELAY);
    return Fade(GradientImage, 1, 0, FADE_OUT_GRADIENT_SPEED).SetDelay(FADE_OUT_GRADIENT_DELAY);
}
