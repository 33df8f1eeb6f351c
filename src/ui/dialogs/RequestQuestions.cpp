/*
 * Fills in the hooks between the request queue and the screens. The queue's side can ask about an
 * error and switch the loading panel; the screens' side can read the state of the queue. The hooks
 * do nothing until ConnectRequests has run.
 */
#include "ui/dialogs/RequestQuestions.h"

#include "frame/texts/StringUtility.h"
#include "protocol/Hooks.h"
#include "protocol/requests/APIManager.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogController.h"
#include "ui/loading/ApiLoading.h"
#include "ui/panels/PanelController.h"

namespace ZQ {

using Nuvo::UI::PanelController;

static void Ask(ErrorQuestion question) {
    std::vector<ParentBtn> buttons;
    for (auto& [sprite, text, press] : question.buttons) buttons.emplace_back(sprite, text, press);
    std::shared_ptr<DlgBaseData> dialog;
    if (Nuvo::StringUtility::IsBlank(question.title))
        dialog = std::make_shared<SimpleDlgData>(question.msg, buttons);
    else
        dialog = std::make_shared<DefaultDlgViewData>(question.title, question.msg, buttons);
    dialog->onPressed = question.onPressed;
    dialog->isUrgent = true;  // what holds the other screens up may be waiting for this very request
    PanelController::HideShortLoading();
    PanelController::Show(dialog);
}

void ConnectRequests() {
    auto& hooks = engine::The<ProtocolHooks>();
    hooks.AskAboutError = [](ErrorQuestion question) {
        // The question moves into the callback, as it may have to wait there until the title
        // stands.
        engine::The<UiHooks>().whenTitleStands([question = std::move(question)] { Ask(question); });
    };
    hooks.ShowApiLoading = [](bool on) {
        // Switching off is passed on only if the panel exists.
        if (on || PanelController::Get<Loading::ApiLoading>()) PanelController::Toggle<Loading::ApiLoading>(on);
    };
    engine::The<UiHooks>().requests = [] {
        auto& queue = GameEngine::API::APIManager::Instance();
        // The error is tested first, so a failed queue reports Failed whether or not requests are
        // left in it.
        if (queue.isError) return RequestState::Failed;
        return queue.IsNoApiPerform() ? RequestState::Idle : RequestState::Running;
    };
}

}  // namespace ZQ
