/*
 * Moves the mascot in, lets it show a weighted random hint in a bubble, and moves it out again.
 * InPumoInfo and OutPumoInfo both go through Begin, which cancels the running task before it
 * starts Visit or Leave, so one task at a time moves the figure. Visit ends by setting
 * isBubbleAnime; from then on OnLateUpdate counts the time and calls OutPumoInfo. Leave ends in
 * Init, which puts everything back to the start.
 */
#include "ui/hub/PumoInfoAnimation.h"

#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/scene/Rect.h"
#include "frame/log/GDebug.h"
#include "master/DrawByWeight.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "master/MissionRows.h"
#include "ui/Hooks.h"
#include "ui/panels/PanelController.h"

namespace ZQ {

using engine::Seconds;

DESCRIBE_LAYOUT(PumoInfoAnimation, Nuvo::UI::UIComponent,
                FIELDS(TIME_FADE_ANIMATION, TIME_SCALE_ANIMATION, TIME_MOVE_ANIMATION, ANIMATION_CONTROLL_VALUEV,
                       DELAY_VIEW_BUBBLE_TEXT, BUBBLE_TEXT_CONTROLL_VALUEV, m_PumoRt, m_pumoBubbleImg,
                       afterAnimePumoPos, m_PumoBubbleCanvasGroup, m_PumoText),
                ACTIONS(InPumoInfo, OutPumoInfo))

static float Chance(float most) { return engine::The<engine::Random>().Range(0.0f, most); }

void PumoInfoAnimation::OnCreate() {
    // Taken before Init, which moves the figure to this place; Leave later walks back to its x.
    initPos = m_PumoRt->GetRect()->AnchoredPosition();
    Init();
}

void PumoInfoAnimation::HideBubble() {
    m_pumoBubbleImg->SetActive(false);
    m_PumoBubbleCanvasGroup->alpha = 0;
    m_pumoBubbleImg->SetLocalScale({1, 1, 1});
}

void PumoInfoAnimation::resetBubbleTimer() {
    isBubbleAnime = false;
    m_BubbleTimer = 0;
}

void PumoInfoAnimation::OnLateUpdate() {
    if (!isBubbleAnime || PanelController::TransitionPanelCount() > 1) return;  // it waits to be read
    m_BubbleTimer += float(engine::The<engine::Clock>().Delta());
    // OutPumoInfo clears isBubbleAnime by way of Begin, so the count ends here and doesn't call it
    // again.
    if (m_BubbleTimer >= mBubbleViewingTimer) OutPumoInfo();
}

void PumoInfoAnimation::Init() {
    if (isInPumoAnime) return;
    resetBubbleTimer();
    m_PumoRt->SetActive(false);
    m_PumoRt->GetRect()->SetAnchoredPosition(initPos);
    HideBubble();
}

void PumoInfoAnimation::Begin(Task<> (PumoInfoAnimation::*task)()) {
    // With neither flag set, a task that still runs is a visit that has arrived and is busy with
    // its bubble.
    if (running && !running->Done())
        GDebug::Log(isInPumoAnime    ? " Kill InPumoInfo "
                    : isOutPumoAnime ? "Kill OutPumoInfo "
                                     : "Kill m_PumoBubbleTw ");
    // A cancelled task leaves its flags as they were; Visit and Leave each set both of them anew
    // at their start.
    if (running) running->Cancel();
    resetBubbleTimer();
    HideBubble();
    engine::The<UiHooks>().playSound("se_cha_pumo_move");
    running = (this->*task)();
}

void PumoInfoAnimation::InPumoInfo() {
    if (!isInPumoAnime) Begin(&PumoInfoAnimation::Visit);
}

void PumoInfoAnimation::OutPumoInfo() {
    if (!isOutPumoAnime) Begin(&PumoInfoAnimation::Leave);
}

engine::Tween PumoInfoAnimation::Move(float x, float seconds) {
    auto* rect = m_PumoRt->GetRect();
    // It starts from where the figure stands now, so a walk that was broken off turns round
    // without a jump.
    const auto from = rect->AnchoredPosition();
    return engine::Tween::Of(*this, seconds, [rect = m_PumoRt, from, x](float t) {
        rect->GetRect()->SetAnchoredPosition({engine::Mix(from.x, x, t), from.y});
    });
}

void PumoInfoAnimation::Turn(bool away) { m_PumoRt->SetLocalScale({away ? -1.0f : 1.0f, 1, 1}); }

Task<> PumoInfoAnimation::Visit() {
    isInPumoAnime = true;
    isOutPumoAnime = false;
    m_PumoRt->SetActive(true);
    Turn(false);
    co_await Move(afterAnimePumoPos->GetRect()->AnchoredPosition().x,
                  TIME_MOVE_ANIMATION + Chance(ANIMATION_CONTROLL_VALUEV));
    GDebug::Log("InPumoInfo OnComplete ");
    // Cleared on arrival and not at the end of the visit: from here on InPumoInfo may start a new
    // visit, and Init may hide the figure.
    isInPumoAnime = false;
    // Without a hint this stays 0, and the next late update that counts sends the mascot away.
    mBubbleViewingTimer = 0;
    if (ChooseHint()) {
        HideBubble();  // the fade of a visit that was broken off has gone on
        m_pumoBubbleImg->SetActive(true);
        // Not awaited, so the fade runs beside the two scale steps. By default it takes 1 second,
        // and the steps with their pauses 1.2.
        engine::Tween::Of(*this, TIME_FADE_ANIMATION, [group = m_PumoBubbleCanvasGroup](float t) { group->alpha = t; });
        for (auto [from, to] : {std::pair{1.0f, 1.2f}, std::pair{1.2f, 1.0f}}) {
            co_await engine::Tween::Of(*this, TIME_SCALE_ANIMATION, [=, bubble = m_pumoBubbleImg](float t) {
                const float s = engine::Mix(from, to, t);
                bubble->SetLocalScale({s, s, 1});
            });
            co_await Seconds{0.1};
        }
        // By default the bubble stays for 3 to 5 seconds, counted from the end of the scale steps.
        mBubbleViewingTimer = DELAY_VIEW_BUBBLE_TEXT + Chance(BUBBLE_TEXT_CONTROLL_VALUEV);
    }
    isBubbleAnime = true;
}

Task<> PumoInfoAnimation::Leave() {
    isInPumoAnime = false;
    isOutPumoAnime = true;
    Turn(true);
    co_await Move(initPos.x, TIME_MOVE_ANIMATION);
    GDebug::Log("OutPumoInfo OnComplete ");
    // Cleared before Init, so that a later OutPumoInfo is not held back by a walk that is over.
    isOutPumoAnime = false;
    Init();
}

bool PumoInfoAnimation::ChooseHint() {
    // Rows without a positive weight are left out before the draw. The text is set here, before
    // Visit shows the bubble.
    const auto hint = DrawByWeight(MasterDataManage::GetList<MTaskNotification>(
        [](const MTaskNotification& row) { return row.type == ETaskNotificationType::PumoAnime && row.weight > 0; }));
    if (hint) return m_PumoText->text = Localized(hint->text), true;
    GDebug::Error.Log("Error! Not Find ETaskNotificationType.Type PumoAnime");
    return false;
}

}  // namespace ZQ
