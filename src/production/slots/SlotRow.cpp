/*
 * Keeps a row of slot widgets in step with the player's state and sells the next slot. Build()
 * reads the line, makes the number of widgets fit and hands each its state or production. A
 * purchase asks first, then sends the request, plays its effect and builds the row again.
 */
#include "production/slots/SlotRow.h"

#include "content/Res.h"
#include "engine/scene/Copy.h"
#include "master/Localized.h"
#include "production/ProductionActions.h"
#include "ui/panels/InputGuard.h"
#include "ui/widgets/ExtendsSlotEffect.h"

namespace ZQ {

DESCRIBE_LAYOUT(SlotRow, Nuvo::UI::UIComponent, FIELDS(slotTemplate, places), ACTIONS())

void SlotRow::Build(SlotLine shown) {
    using enum ProductionSlotState;
    // Kept for Rebuild() and for a purchase, which both work on the line shown last.
    line = shown;
    const Productions productions = line.List();
    // A layout with places set to 3 shows three slots even if more can be bought; more productions
    // than that still widen the row.
    const auto states =
        SlotLine::States(line.Unlocked(), places > 0 ? places : line.Maximum(), int(productions.size()));
    const auto price = line.Price();
    // Widgets that still fit are reused; only the surplus is destroyed from the end.
    for (; slots.size() > states.size(); slots.pop_back()) slots.back()->node->Destroy();
    while (slots.size() < states.size()) AddSlot();

    // Must come before the loop, in which SetProductionInfo() enters the icons again.
    SlotWidget::InitResIconList();
    for (std::size_t i = 0; i < states.size(); ++i) {
        slots[i]->SetCategory(line.category);
        slots[i]->SetBuyAmount(price.value_or(0));
        // SetState() refuses Current, so a production has to be handed over itself; the widget
        // then finds out whether it is finished.
        if (states[i] == Current)
            slots[i]->SetProductionInfo(productions[i]);
        else
            slots[i]->SetState(states[i] == Purchasable && !price ? Locked : states[i]);
    }
}

void SlotRow::AddSlot() {
    const Ref<SlotWidget> slot = slots.emplace_back(engine::Instantiate(slotTemplate, *node));
    slot->node->name = engine::Format("Slot{0}", slots.size());
    slot->node->SetActive(true);
    slot->SetTapHandler([this](SlotWidget& tapped) {
        if (onTapped) onTapped(tapped);
    });
    slot->CountDownFinishCallback = [this, slot] {
        const auto screen = node->GetInParents<Nuvo::UI::BaseViewPanel>();
        if (screen && screen->IsHide()) slot->HideFinishEffect();  // it would glitter through what lies over it
        if (onCountdownEnd) onCountdownEnd();
    };
}

// ---- buying the next one ----

void SlotRow::popupBuySlot(Purchase purchase) {
    const auto price = line.Price();
    if (!price) return;
    SpendQuestion::Ask({Localized("ManufacturePanelExpandText"), *price, Localized("ManufacturePanelExpand"),
                        Localized("ManufacturePanelExpandCancel")},
                       [row = Ref<SlotRow>(this), purchase](SpendQuestion) { return row->Buy(purchase); });
}

Task<> SlotRow::Buy(Purchase purchase) {
    // Read before the purchase: with 3 unlocked, the new slot is at index 3. Afterwards the count
    // may already include it.
    const auto bought = std::size_t(line.Unlocked());
    co_await SpendQuestion::Close();
    InputGuard guard;
    if (!co_await ProductionActions::Instance().ExpandSlot(line)) {
        if (purchase.onError) purchase.onError();
        co_return;
    }
    if (purchase.onBought) purchase.onBought();
    // With a fixed number of places the bought slot may not be among those shown.
    if (purchase.isEffectExec && bought < slots.size()) {
        const auto effect = Nuvo::Res::Instantiate<ExtendsSlotEffect>(slots[bought]->node);
        co_await effect->PlayTask();
        effect->node->Destroy();
    }
    // Only now does the slot change its state, so the effect plays over the slot as it was before.
    Rebuild();
}

}  // namespace ZQ
