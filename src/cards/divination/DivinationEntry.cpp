/*
 * Decides what the player gets on asking for a fortune: the tips, the dialog of the fortune
 * already received, or the divination scene. Enter asks the server for a new fortune when one is
 * allowed, sends for its gifts, then switches the scene.
 */
#include "cards/divination/DivinationEntry.h"

#include "cards/divination/CardService.h"
#include "cards/divination/DivinationRewardDialog.h"
#include "frame/log/GDebug.h"
#include "protocol/requests/Requests.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogController.h"
#include "ui/hub/Hub.h"
#include "ui/scenes/SceneSwitcher.h"

namespace ZQ {

void DivinationEntry::ShowDivination(bool isTips) {
    if (isTips && engine::The<UiHooks>().showTips(TipsId, false, [] { ShowDivination(false); })) return;
    // CanDivine is true without any record, so after its refusal a latest one exists.
    if (!CardService::CanDivine() && CardService::MostRecentDivineInfo()->IsReceive)
        return DialogController::Simple::Show(std::make_shared<DivinationRewardDialogData>(false));
    if (!Instance().isEntering) Go(Instance().Enter());
}

void DivinationEntry::ReceiveIfDue() {
    const auto latest = CardService::MostRecentDivineInfo();
    if (latest && !latest->IsReceive) API::ZQApiLogic::Get<API::ReceiveDivineLogic>()->Send(latest->ID);
}

Task<> DivinationEntry::Enter() {
    // The hub's purse stands still, or it would give the fortune away.
    struct OnTheWay {
        explicit OnTheWay(bool& flag) : isEntering(flag) {
            isEntering = true, engine::The<HubHooks>().isPurseFollowed = false;
        }
        // Runs on every way out, the failed request included, so the next press is not locked out.
        ~OnTheWay() { isEntering = false, engine::The<HubHooks>().isPurseFollowed = true; }
        bool& isEntering;
    } onTheWay(isEntering);

    if (CardService::CanDivine()) {
        InputGuard guard;
        if (co_await API::Send<API::DivineLogic>() != API::EResponseStatus::OK) co_return;
    } else {
        GDebug::Warning.Log("PlayerDivineInfoは未受取の状態。通常の挙動ではこの状態は起きないはずです。");
    }
    // Comes after the request, so that the latest record is the new one.
    ReceiveIfDue();
    SceneSwitch(ESceneName::DIVINATION).Play();
    co_await engine::Until([] { return !Nuvo::SceneManagement::SceneSwitcher::Instance().IsSwitching(); });
}

}  // namespace ZQ
