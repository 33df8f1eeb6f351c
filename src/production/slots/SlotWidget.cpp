/*
 * Holds the state of one slot and shows what goes with it. SetState() is for slots without a
 * production, SetProductionInfo() for those with one; both stop the old countdown and then go
 * through Enter(), which sets the shared parts and calls ShowState() for the subclass. A countdown
 * enters Finished by itself. Icons of productions are also put on a common list, through which
 * their finish effects are switched together.
 */
#include "production/slots/SlotWidget.h"

#include "frame/log/GDebug.h"

namespace ZQ {

DESCRIBE_LAYOUT(SlotWidget, Nuvo::UI::UIComponent,
                FIELDS(isIconFramed, IconPosition, BuyButton, BuyButtonAmount, Countdown, CountdownText, Finished,
                       BtnComponent, SeSounds, SoundSe),
                ACTIONS(OnTap))

namespace {
struct ShownIcons {
    std::vector<Ref<ResIcon>> list;
};
}  // namespace

SlotWidget& SlotWidget::SetState(ProductionSlotState newState) {
    if (newState == ProductionSlotState::Current || newState == ProductionSlotState::Finished) {
        GDebug::Error.LogFormat("Cannot set state {0} directly. Use SetProductionInfo instead.",
                                engine::NameOf(newState));
        return *this;
    }
    GDebug::Important.LogFormat("ProductionSlot.SetState( {0} )", engine::NameOf(newState));
    // Comes before the production is dropped, or the old countdown would later mark the slot
    // finished over its new content.
    StopCountdown();
    productionInfo = nullptr;
    Enter(newState);
    return *this;
}

SlotWidget& SlotWidget::SetProductionInfo(Production info) {
    GDebug::Important.LogFormat("ProductionSlot.SetProductionInfo(): {0}", info->ID);
    StopCountdown();
    productionInfo = std::move(info);
    Enter(productionInfo->IsFinished() ? ProductionSlotState::Finished : ProductionSlotState::Current);
    auto& icons = OfRun<ShownIcons>().list;
    // A reused widget may bring the same icon again; it is listed once.
    if (std::ranges::count(icons, IconPosition->Icon()) == 0) icons.push_back(IconPosition->Icon());
    // Follows Enter(), which has settled the state: a production that is already finished starts
    // no countdown.
    if (state == ProductionSlotState::Current) countdownWatcher = CountDown();
    return *this;
}

void SlotWidget::Enter(ProductionSlotState newState) {
    state = newState;
    const bool isFinished = state == ProductionSlotState::Finished;
    BuyButton->SetActive(state == ProductionSlotState::Purchasable);
    Countdown->SetActive(state == ProductionSlotState::Current);
    Finished->SetActive(isFinished);
    BtnComponent->SetInteractable(state != ProductionSlotState::Locked);
    // False and true pick the first and second sound, so two names are needed.
    if (SoundSe && SeSounds.size() >= 2) SoundSe->SetSoundName(SeSounds[isFinished]);
    if (productionInfo) {
        const ZQResource product = ProductOf(*productionInfo);
        IconPosition->Show(product.type, product.id, {.isFrame = isIconFramed, .isFinish = isFinished});
    } else {
        IconPosition->Hide();
    }
    ShowState();
}

Task<> SlotWidget::CountDown() {
    // Kept in a member so that StopCountdown() can cancel the clock itself, not just the coroutine
    // waiting for it.
    ticking = productionInfo->RemainingTimeDisplay([this](const std::string& left) { CountdownText->text = left; });
    co_await Task<>(*ticking);
    Enter(ProductionSlotState::Finished);
    // A copy is called, as the callback may rebuild the row or replace the member.
    if (const auto call = CountDownFinishCallback) call();
}

void SlotWidget::StopCountdown() {
    // The member is emptied first: if the callback below leads back here, it finds no watcher and
    // returns.
    auto watcher = std::exchange(countdownWatcher, {});
    // When the time has run out, CountDown() may still be inside its callback, and that may
    // rebuild this slot. The test keeps it from being cancelled and the callback from being called
    // a second time.
    if (!watcher || ticking->Done()) return;
    watcher->Cancel();
    ticking->Cancel();
    if (const auto call = CountDownFinishCallback) call();
}

SlotWidget& SlotWidget::SetTapHandler(std::function<void(SlotWidget&)> handler) {
    tapHandler = std::move(handler);
    return *this;
}

// May be set in every state, since the amount matters only while Enter() shows the buy button.
SlotWidget& SlotWidget::SetBuyAmount(int amount) {
    BuyButtonAmount->text = engine::Format("<sprite name=diamond>{0}", amount);
    return *this;
}

void SlotWidget::OnTap() {
    GDebug::Log("ProductionSlot.OnTap()");
    if (const auto call = tapHandler) call(*this);
}

// ---- the glitter ----

void SlotWidget::ShowFinishEffect() {
    // Without an icon there is nothing to light up, hence the test.
    if (auto& icon = IconPosition->Icon()) icon->ShowFinishEffect();
}

void SlotWidget::HideFinishEffect() {
    if (auto& icon = IconPosition->Icon()) icon->HideFinishEffect();
}

void SlotWidget::InitResIconList() { OfRun<ShownIcons>().list.clear(); }

void SlotWidget::ShowFinishEffectAllResIcon() {
    // The list takes icons unchecked, so an entry can be null.
    for (auto& icon : OfRun<ShownIcons>().list)
        if (icon) icon->ShowFinishEffect();
}

void SlotWidget::HideFinishEffectAllResIcon() {
    for (auto& icon : OfRun<ShownIcons>().list)
        if (icon) icon->HideFinishEffect();
}

}  // namespace ZQ
