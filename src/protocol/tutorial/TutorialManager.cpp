/*
 * Answers how far the player is from two numbers: the step in the player's record in ZQGameModel,
 * and the local step held by the single TutorialManager. IsOver and IsSame accept either, while
 * the deck question looks at the local one alone. InitStepWithServer moves the local step first
 * and then reports it in a task of its own; settings of single steps come from a table read once
 * in the constructor.
 */
#include "protocol/tutorial/TutorialManager.h"

#include "engine/core/App.h"
#include "engine/core/Files.h"
#include "frame/Run.h"
#include "frame/log/GDebug.h"
#include "protocol/GameModel.h"
#include "protocol/requests/APIManager.h"
#include "protocol/requests/Requests.h"

namespace ZQ::Tutorial {

static const API::ZQPlayerInfo* Player() {
    auto* model = API::ZQGameModel::GetInstance();
    return model && model->UpdateInfo ? model->UpdateInfo->Player.get() : nullptr;
}

TutorialManager& TutorialManager::Instance() { return engine::The<TutorialManager>(); }

TutorialManager::TutorialManager() {
    const auto table = engine::ReadResource("Tutorial/TutorialStepData.csv");
    try {
        tutorialStepData = TutorialStepData::Read(table.text);
    } catch (const std::exception& e) {
        // A table that cannot be read stays empty: IsUpdateServer and IsHideUI then answer false
        // for every step.
        GDebug::Exception.Log(e);
    }
    GDebug::Info.Log("TutorialManager is initialized.");
}

bool TutorialManager::CanGetTutorialStep() { return Player() != nullptr; }

int TutorialManager::TutorialStep() {
    const auto* player = Player();
    return player ? player->TutorialStep : 0;
}

// The queue refuses a report that follows another, and the server would keep the older step.
static Task<> Report(std::function<void()> onCompleted) {
    // Reads the step anew on each call, so the second try reports where the player is by then.
    const auto send = [] { return API::Send<API::UpdateTutorialStep>(TutorialManager::Instance().CurrentStep()); };
    auto status = co_await send();
    if (status == API::EResponseStatus::Refused) {
        co_await engine::Until([] { return GameEngine::API::APIManager::Instance().IsNoApiPerform(); });
        status = co_await send();
    }
    if (status == API::EResponseStatus::OK && onCompleted) onCompleted();
}

void TutorialManager::InitStepWithServer(int step, std::function<void()> onCompleted) {
    InitStep(step);
    // The report belongs to the run's scope, not to that of the caller, whose end would otherwise
    // cut it off.
    const engine::InScope in(Run::Current().scope);
    Go(Report(std::move(onCompleted)));
}

bool TutorialManager::IsOver(ETutorialStep defStep) {
    return TutorialStep() >= int(defStep) || Instance().IsOverStep(defStep);
}

bool TutorialManager::IsSame(ETutorialStep defStep) {
    // With 3 on the server and 5 here, both 3 and 5 are the same step.
    return TutorialStep() == int(defStep) || Instance().IsSameStep(defStep);
}

bool TutorialManager::IsInDeckEffectTutorialStep() {
    const int step = Instance().step;
    return step >= int(ETutorialStep::TS32_Deck_Exit) && step <= int(ETutorialStep::TS33_Story_End);
}

bool TutorialManager::IsStoryPlayStep(ETutorialStep step) {
    return step == ETutorialStep::TS11_Story_Start || step == ETutorialStep::TS26_Story_Start ||
           step == ETutorialStep::TS33_Story_Start;
}

bool TutorialManager::IsUpdateServer(int step) const {
    const auto* element = tutorialStepData.Find(step);
    return element && element->IsUpdateServer;
}

bool TutorialManager::IsHideUI(int step) const {
    const auto* element = tutorialStepData.Find(step);
    return element && element->IsHideUI;
}

void TutorialManager::SetStep(int newStep, bool force) {
    // From step 5, SetStep(3, false) changes nothing, while SetStep(3, true) goes back to 3.
    if (force || newStep > step) step = newStep;
}

}  // namespace ZQ::Tutorial
