/*
 * Shows the gauge that fits a deck's status, with its title and time. Show works everything out
 * from the deck and the clock and starts no countdown, so it must be called again for the time to
 * move on.
 */
#include "cards/decks/DeckTimer.h"

#include "frame/time/GameTime.h"
#include "master/Localized.h"
#include "protocol/SystemInfo.h"
#include "protocol/tutorial/TutorialManager.h"

namespace ZQ::Deck {

DESCRIBE_LAYOUT(DeckTimer, Component, FIELDS(idleGauge, effectGauge, coolDownGauge, titleTxt, timeTxt, effectImg),
                ACTIONS())

static std::int64_t EffectSeconds() {
    // The duration is multiplied by 60, so 30 becomes 1800 seconds; without parameters it is 0.
    const auto parameter = API::ZQSystemParameter::Parameter();
    return parameter ? parameter->DeckEffectDuration * 60 : 0;
}

static std::int64_t SecondsUntil(std::int64_t end) {
    // An end that has passed gives 0, not a negative time.
    return std::max<std::int64_t>(0, end - GameEngine::GameTime::Timestamp());
}

void DeckTimer::Show(const PlayerDeckInfo& deck) {
    const EDeckStatus status = deck.Status();
    idleGauge->node->SetActive(status == EDeckStatus::None);
    effectGauge->node->SetActive(status == EDeckStatus::Effect);
    coolDownGauge->node->SetActive(status == EDeckStatus::CoolDown);
    effectImg->SetActive(status == EDeckStatus::Effect);
    titleTxt->node->SetActive(status != EDeckStatus::Effect);

    if (status == EDeckStatus::CoolDown) {
        // The rest runs from EffectEndAt to CoolDownAt. With 1000 and 1600, at 1450, 150 of 600
        // seconds are left and the gauge stands at 450, so it fills up.
        const std::int64_t whole = deck.CoolDownAt - deck.EffectEndAt, left = SecondsUntil(deck.CoolDownAt);
        titleTxt->text = Localized("DeckPanelCoolTime");
        ShowTime(*coolDownGauge, whole - left, whole, left, "DeckPanelCoolTimeSpanFormat");
    } else if (status == EDeckStatus::Effect) {
        const bool isLesson = Tutorial::TutorialManager::IsInDeckEffectTutorialStep();
        // The lesson shows the full duration, which does not run down.
        const std::int64_t left = isLesson ? EffectSeconds() : SecondsUntil(deck.EffectEndAt);
        ShowTime(*effectGauge, left, EffectSeconds(), left, "DeckPanelEffectTimeSpanFormat");
    } else {
        titleTxt->text = Localized("DeckPanelCanEffect");
        // A full gauge, beside the time that an effect would last.
        ShowTime(*idleGauge, 1, 1, EffectSeconds(), "DeckPanelEffectTimeSpanFormat");
    }
}

void DeckTimer::ShowTime(Gauge& gauge, std::int64_t value, std::int64_t maximum, std::int64_t seconds,
                         const char* formatKey) {
    gauge.Set(double(value), double(maximum));
    // The localized text becomes the format inside the placeholder, so it must suit a TimeSpan.
    timeTxt->text = engine::Format("{0:" + Localized(formatKey) + "}", engine::TimeSpan{double(seconds)});
}

}  // namespace ZQ::Deck
