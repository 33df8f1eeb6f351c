#include "ui/hub/DeckEffectTimer.h"

#include "frame/time/GameTime.h"
#include "master/Localized.h"
#include "protocol/GameModel.h"
#include "protocol/tutorial/TutorialManager.h"
#include "ui/hub/Hub.h"

namespace ZQ {

using GameEngine::GameTime;

DESCRIBE_LAYOUT(DeckEffectTimer, Component, FIELDS(deckBuff, deckBuffTimerTxt), ACTIONS())

static std::int64_t WholeEffectSeconds() {
    const auto parameter = API::ZQSystemParameter::Parameter();
    return parameter ? std::int64_t(parameter->DeckEffectDuration) * 60 : 0;
}

void DeckEffectTimer::OnUpdate() {
    if (GameTime::Timestamp() != shownAt) UpdateTime();
}

void DeckEffectTimer::UpdateTime() {
    shownAt = GameTime::Timestamp();
    // The lesson about decks shows a full effect that does not run down.
    const bool isLesson = Tutorial::TutorialManager::IsInDeckEffectTutorialStep();
    const std::int64_t left = isLesson ? WholeEffectSeconds() : engine::The<HubHooks>().deckEffectEndAt() - shownAt;
    deckBuff->SetActive(left > 0);
    if (left <= 0) return;
    const std::string pattern = "{0:" + Localized("DeckPanelEffectTimeSpanFormat") + "}";
    deckBuffTimerTxt->text = engine::Format(pattern, engine::TimeSpan{double(left)});
}

}  // namespace ZQ
