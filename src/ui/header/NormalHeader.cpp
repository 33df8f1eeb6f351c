#include "ui/header/NormalHeader.h"

#include "protocol/UserService.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Header {

DESCRIBE_LAYOUT(NormalHeader, Nuvo::UI::NavigationPanel, FIELDS(coins, diamonds, back), ACTIONS(OnReturn))

void NormalHeader::OnInit() {
    auto follow = [this](const Observable<int>& amount, Ref<engine::Label> label) {
        amount.Observe(*this, [label](int now) { label->text = engine::Format("{0:N0}", now); });
    };
    follow(UserService::Instance().ObservableCoinAmount(), coins);
    follow(UserService::Instance().ObservableTotalCurrencyAmount(), diamonds);
}

void NormalHeader::OnNavUpdate(Nuvo::UI::EHeaderType) { back->SetActive(PanelController::TransitionPanelCount() > 1); }

void NormalHeader::OnReturn() { PanelController::Back(); }

}  // namespace ZQ::Header
