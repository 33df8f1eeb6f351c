/*
 * Draws a slot by its state and gives it two passing looks, the preview of a drag and the effect
 * of collecting. ShowState sets the lasting look from state and production. The preview changes
 * the state without a production, and the effect changes only the look, so both last until the
 * slot is set again.
 */
#include "production/manufacture/NewProductionSlot.h"

#include "production/effects/CompleteEffect.h"
#include "ui/Hooks.h"

namespace ZQ {

DESCRIBE_LAYOUT(NewProductionSlot, SlotWidget,
                FIELDS(upperIconImage, lowerIconImage, upperSprites, lowerSprites, previewIconPosition, openGround),
                ACTIONS())

void NewProductionSlot::SetCategory(EProductionCategory category) {
    // Category 1 takes the first sprite of each list. The checked at() throws for a category that
    // has none.
    const auto index = std::size_t(int(category) - 1);
    upperIconImage->SetSprite(upperSprites.at(index));
    lowerIconImage->SetSprite(lowerSprites.at(index));
}

void NewProductionSlot::ShowState() {
    constexpr engine::Color CantNotUseSlotColor{0.59f, 0.59f, 0.59f, 1};
    upperIconImage->color = lowerIconImage->color =
        state == ProductionSlotState::Locked || state == ProductionSlotState::Purchasable ? CantNotUseSlotColor
                                                                                          : engine::Color();
    // The facility's own pictures fill the slot only while it holds no production.
    ShowCategory(!productionInfo);
    // Clears what a drag may have left behind.
    previewIconPosition->Hide();
    openGround->SetActive(state == ProductionSlotState::Open);
    // Relies on the order of the enum: only states after Open take a tap.
    BtnComponent->SetInteractable(state > ProductionSlotState::Open);
}

void NewProductionSlot::ShowCategory(bool on) {
    upperIconImage->node->SetActive(on);
    lowerIconImage->node->SetActive(on);
}

void NewProductionSlot::CreatePreviewSlotIcon(int materialId) {
    // Current with no production is the mark of a preview, and the screen ignores a tap on it.
    state = ProductionSlotState::Current;
    previewIconPosition->Show(EResourceType::Material, materialId, {.isFrame = false});
    IconPosition->Hide();
    ShowCategory(false);
}

Task<> NewProductionSlot::PlaySelectingEffect() {
    if (state != ProductionSlotState::Finished) co_return;
    // Held across the wait, to be compared with the slot's production afterwards.
    const Production collected = productionInfo;
    engine::The<UiHooks>().playSound("se_actionResult_acquisition_item");
    if (onCollecting) onCollecting(collected->ID);
    co_await CompleteEffect::Play(CompleteEffectType::MANUFACTURE, IconNode(), collected->Count);
    // The slot was given another production during the effect, so its new look must not be
    // cleared.
    if (productionInfo != collected) co_return;
    IconPosition->Hide();
    Finished->SetActive(false);
    ShowCategory(true);
}

}  // namespace ZQ
