/*
 * Runs the header bar with the coin and diamond amounts, the shop buttons and the way back.
 * OnAwake subscribes to the amounts and to changes of the current panel, and parks the bar at its
 * hidden position. Appearing and disappearing both go through Slide, which shares one tween, while
 * ShowLeads keeps the buttons in step with the screen shown. Living headers are also listed
 * together, so that MakeWay can fade other parts of the screen against them.
 */
#include "ui/header/NormalHeader.h"

#include "protocol/UserService.h"
#include "ui/hub/Hub.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Header {

DESCRIBE(NormalHeader::TweenInfo, positionY, easing, duration)
DESCRIBE_LAYOUT(NormalHeader, Nuvo::UI::NavigationPanel,
                FIELDS(coinTxt, diaTxt, coinBtn, diaBtn, coinBtnImg, diaBtnImg, back, shopIconDisable, bar, open, hide),
                ACTIONS(OnReturn, OnCoinBtn, OnDiaBtn, OnShopBtn))

bool NormalHeader::IsPanelActive() {
    const auto header = PanelController::Get<NormalHeader>();
    // Without a header the answer is false.
    return header && header->node->IsActiveSelf();
}

void NormalHeader::SetPanelActive(bool active) {
    if (const auto header = PanelController::Get<NormalHeader>()) header->node->SetActive(active);
}

namespace {
struct Headers {
    std::vector<Ref<NormalHeader>> all;
};
}  // namespace

// The part fades as a header slides in: with a bar 120 high, a y of 30 gives an alpha of 0.25. The
// header furthest in decides, and at 0 or below the part is switched off; with no active header it
// is fully shown.
void NormalHeader::MakeWay(engine::CanvasGroup& part) {
    part.alpha = 1;
    for (auto& header : engine::The<Headers>().all)
        if (header && header->node->IsActive())
            part.alpha = std::min(part.alpha, header->bar->AnchoredPosition().y / header->bar->Size().y);
    part.node->SetActive(part.alpha > 0);
}

void NormalHeader::OnAwake() {
    auto& headers = engine::The<Headers>().all;
    // Headers that are gone are dropped here, so the list does not grow with each new one.
    std::erase_if(headers, [](auto& header) { return !header; });
    headers.push_back(this);
    auto follow = [this](const Observable<int>& amount, Ref<engine::Label> label) {
        amount.Observe(*this, [label](int now) { label->text = engine::Format("{0:N0}", now); });
    };
    follow(UserService::Instance().ObservableCoinAmount(), coinTxt);
    follow(UserService::Instance().ObservableTotalCurrencyAmount(), diaTxt);
    PanelController::CurrentPanel().Connect(*this, [this](auto) { ShowLeads(); });
    bar->SetAnchoredPosition({0, hide.positionY});
}

engine::Tween& NormalHeader::Slide(const TweenInfo& to) {
    // The running slide must go first, or two tweens would move the bar. The new one starts at the
    // bar's present height, so turning round midway makes no jump.
    activeTween.Kill();
    node->SetActive(true);
    activeTween = engine::Tween::Of<NormalHeader, float>(*this, to.duration, bar->AnchoredPosition().y, to.positionY,
                                                         [this](float y) {
                                                             bar->SetAnchoredPosition({0, y});
                                                         });
    return activeTween.SetEase(to.easing);
}

// The screen that it comes with is shown a little later.
void NormalHeader::AnimateAppear() {
    Slide(open).OnUpdate([this] { ShowLeads(); });
}

void NormalHeader::AnimateDisappear() {
    // The node stays active until the bar is out, or the slide would not be seen.
    Slide(hide).OnComplete([this] { node->SetActive(false); });
}

void NormalHeader::OnNavUpdate(Nuvo::UI::EHeaderType type) {
    // ForceNormal finishes a running slide at once; other types change nothing here.
    if (type == Nuvo::UI::EHeaderType::ForceNormal) activeTween.Complete();
}

// Nothing leads to the shop from within the shop.
void NormalHeader::ShowLeads() {
    if (IsHide()) return;  // it leaves as it is
    const bool leads = !engine::The<HubHooks>().isShopShown();
    shopIconDisable->SetInteractable(leads);
    for (auto& button : {coinBtn, diaBtn}) button->SetInteractable(leads);
    for (auto& mark : {coinBtnImg, diaBtnImg}) mark->SetActive(leads);
    // The way back shows only when there is more than one transition panel, so that one is left to
    // return to.
    back->SetActive(PanelController::TransitionPanelCount() > 1);
}

void NormalHeader::OnReturn() { PanelController::Back(); }
void NormalHeader::OnCoinBtn() { engine::The<HubHooks>().Open(EMainMenuButton::Coin); }
void NormalHeader::OnDiaBtn() { engine::The<HubHooks>().Open(EMainMenuButton::Diamond); }
void NormalHeader::OnShopBtn() { engine::The<HubHooks>().Open(EMainMenuButton::Shop); }

}  // namespace ZQ::Header
