#include "ui/header/NormalHeader.h"

#include "protocol/UserService.h"
#include "ui/hub/Hub.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Header {

DESCRIBE(NormalHeader::TweenInfo, positionY, easing, duration)
DESCRIBE_LAYOUT(NormalHeader, Nuvo::UI::NavigationPanel,
                FIELDS(coinTxt, diaTxt, coinBtn, diaBtn, coinBtnImg, diaBtnImg, back, shopIconDisable, timer, bar, open,
                       hide),
                ACTIONS(OnReturn, OnCoinBtn, OnDiaBtn, OnShopBtn))

bool NormalHeader::IsPanelActive() {
    const auto header = PanelController::Get<NormalHeader>();
    return header && header->node->IsActiveSelf();
}

void NormalHeader::SetPanelActive(bool active) {
    if (const auto header = PanelController::Get<NormalHeader>()) header->node->SetActive(active);
}

namespace {
struct Headers {
    int shown = 0;
};
}  // namespace

bool NormalHeader::IsAnyShown() { return engine::The<Headers>().shown > 0; }

void NormalHeader::Count(bool isSeen) {
    if (std::exchange(isCounted, isSeen) != isSeen) engine::The<Headers>().shown += isSeen ? 1 : -1;
}

// It is switched on before the answer has come that its screen waits for.
void NormalHeader::OnEnable() { Count(!isAway); }
void NormalHeader::OnDisable() { Count(false); }

void NormalHeader::OnShow() {
    isAway = false;
    Count(true);
    AnimateAppear();
}

void NormalHeader::OnAwake() {
    auto follow = [this](const Observable<int>& amount, Ref<engine::Label> label) {
        amount.Observe(*this, [label](int now) { label->text = engine::Format("{0:N0}", now); });
    };
    follow(UserService::Instance().ObservableCoinAmount(), coinTxt);
    follow(UserService::Instance().ObservableTotalCurrencyAmount(), diaTxt);
    PanelController::CurrentPanel().Connect(*this, [this](auto) { ShowLeads(); });
    bar->SetAnchoredPosition({0, hide.positionY});
}

engine::Tween& NormalHeader::Slide(const TweenInfo& to) {
    activeTween.Kill();
    node->SetActive(true);
    activeTween = engine::Tween::Of<NormalHeader, float>(*this, to.duration, bar->AnchoredPosition().y, to.positionY,
                                                         [this](float y) {
                                                             bar->SetAnchoredPosition({0, y});
                                                         });
    return activeTween.SetEase(to.easing);
}

void NormalHeader::AnimateAppear() {
    UpdateTime();
    Slide(open);
}

void NormalHeader::AnimateDisappear() {
    Slide(hide).OnComplete([this] {
        isAway = true;
        node->SetActive(false);
    });
}

void NormalHeader::OnNavUpdate(Nuvo::UI::EHeaderType type) {
    UpdateTime();
    ShowLeads();
    if (type == Nuvo::UI::EHeaderType::ForceNormal) activeTween.Complete();
}

// Nothing leads to the shop from within the shop.
void NormalHeader::ShowLeads() {
    const bool leads = !engine::The<HubHooks>().isShopShown();
    shopIconDisable->SetInteractable(leads);
    for (auto& button : {coinBtn, diaBtn}) button->SetInteractable(leads);
    for (auto& mark : {coinBtnImg, diaBtnImg}) mark->SetActive(leads);
    back->SetActive(PanelController::TransitionPanelCount() > 1);
}

void NormalHeader::OnReturn() { PanelController::Back(); }
void NormalHeader::OnCoinBtn() { engine::The<HubHooks>().Open(EMainMenuButton::Coin); }
void NormalHeader::OnDiaBtn() { engine::The<HubHooks>().Open(EMainMenuButton::Diamond); }
void NormalHeader::OnShopBtn() { engine::The<HubHooks>().Open(EMainMenuButton::Shop); }

}  // namespace ZQ::Header
