/*
 * Shows or hides the badge as the seconds from TownDecks change; it keeps no time of its own.
 */
#include "ui/hub/DeckEffectTimer.h"

#include "master/Localized.h"
#include "ui/hub/TownDecks.h"

namespace ZQ {

DESCRIBE_LAYOUT(DeckEffectTimer, Component, FIELDS(deckBuff, deckBuffTimerTxt), ACTIONS())

void DeckEffectTimer::OnCreate() {
    TownDecks::Instance().SecondsLeft().Observe(*this, [this](std::int64_t left) { Show(left); });
}

void DeckEffectTimer::Show(std::int64_t secondsLeft) {
    deckBuff->SetActive(secondsLeft > 0);
    // The localized text is itself the format of the time span, so it goes inside the placeholder:
    // a text X gives "{0:X}".
    const std::string pattern = "{0:" + Localized("DeckPanelEffectTimeSpanFormat") + "}";
    deckBuffTimerTxt->text = engine::Format(pattern, engine::TimeSpan{double(secondsLeft)});
}

}  // namespace ZQ
