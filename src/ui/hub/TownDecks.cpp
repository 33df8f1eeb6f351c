/*
 * Reads the decks' states and the time left once at the start and again in each update, and hands
 * both on as observables.
 */
#include "ui/hub/TownDecks.h"

#include "content/PlayerState.h"
#include "frame/time/GameTime.h"
#include "protocol/tutorial/TutorialManager.h"

namespace ZQ {

TownDecks::TownDecks() {
    Look();
    engine::The<engine::Loop>().update.Connect(scope, [this] { Look(); });
}

static std::int64_t WholeEffect() {
    const auto parameter = API::ZQSystemParameter::Parameter();
    return parameter ? std::int64_t(parameter->DeckEffectDuration) * 60 : 0;
}

void TownDecks::Look() {
    std::vector<EDeckStatus> now;
    // In the lesson this is the same full time in each pass: a DeckEffectDuration of 30 gives
    // 1800.
    std::int64_t left = Tutorial::TutorialManager::IsInDeckEffectTutorialStep() ? WholeEffect() : 0;
    for (auto& deck : PlayerState().PlayerTownDeck) {
        now.push_back(deck->Status());
        // The first deck in force with time left counts.
        if (!left && now.back() == EDeckStatus::Effect) left = deck->EffectEndAt - GameEngine::GameTime::Timestamp();
    }
    secondsLeft.Set(left);
    status.Set(std::move(now));
}

}  // namespace ZQ
