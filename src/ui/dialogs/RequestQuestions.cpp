#include "ui/dialogs/RequestQuestions.h"

#include "protocol/Hooks.h"
#include "protocol/requests/APIManager.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"

namespace ZQ {

using Nuvo::UI::PanelController;

static void Ask(ErrorQuestion question) {
    std::vector<ParentBtn> buttons;
    for (auto& [sprite, text, press] : question.buttons) buttons.emplace_back(sprite, text, press);
    std::shared_ptr<DlgBaseData> dialog;
    if (question.title.find_first_not_of(" \t\r\n") == std::string::npos)
        dialog = std::make_shared<SimpleDlgData>(question.msg, buttons);
    else
        dialog = std::make_shared<DefaultDlgViewData>(question.title, question.msg, buttons);
    dialog->onPressed = question.onPressed;
    dialog->isUrgent = true;  // what holds the other screens up may be waiting for this very request
    PanelController::HideShortLoading();
    PanelController::Show(dialog);
}

void ConnectRequests() {
    engine::The<ProtocolHooks>().AskAboutError = Ask;
    UiSlots().isSendApi = [] {
        auto& queue = GameEngine::API::APIManager::Instance();
        return !queue.IsNoApiPerform() && !queue.isError;
    };
}

}  // namespace ZQ
