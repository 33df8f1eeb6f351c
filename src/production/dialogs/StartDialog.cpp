/*
 * Draws an offer and carries it through to a started production. ShowOffer stores the offer, fills
 * duration and ingredients and sets haveSufficientResources, on which masks, warnings and buttons
 * depend. A press is checked against that state and the free slots, then leads to a plain start or
 * to the question about a quick one. Subclasses call ShowOffer from their own OnShow; the later
 * steps read the stored offer and need it to be there.
 */
#include "production/dialogs/StartDialog.h"

#include "engine/canvas/Aim.h"
#include "frame/log/GDebug.h"
#include "production/SkillUtility.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ {

DESCRIBE_LAYOUT(StartDialog, Nuvo::UI::DialogPanel,
                FIELDS(windowTitle, pool, duration, clock, materialsContainer, materialTemplate,
                       confirmButtonWarningText, quickButtonWarningText, confirmButtonMaskDisable,
                       quickButtonMaskDisable, textKeys),
                ACTIONS(OnConfirmButton, OnCancelButton))

// ---- what it shows ----

void StartDialog::ShowOffer(std::optional<Offer> shown) {
    engine::The<engine::Aim>().RequireRest();  // nothing starts by clicking on
    offer = std::move(shown);
    // Returns the cells of the previous offer, which would otherwise stand beside the new ones.
    pool->Clean<MaterialDisplay>();
    std::string missing;
    if (offer) {
        clock->Show(offer->order.line.category);
        // Called again on every deck change, so it reads the stored offer each time instead of a
        // fixed number.
        duration->ShowDuration(offer->minutes * 60, [this] { return CorrectedSeconds(); });
        missing = ShowIngredients();
    } else {
        // Also drops the correction of the previous offer, which would read an offer that is no
        // longer there.
        duration->ShowText("--:--:--");
    }
    // The offer is tested too, because `missing` is also empty when there is none.
    haveSufficientResources = offer && missing.empty();
    for (auto& warning : {confirmButtonWarningText, quickButtonWarningText}) {
        warning->text = Localized(missing);
        warning->node->SetActive(!haveSufficientResources);
    }
    for (auto& mask : {confirmButtonMaskDisable, quickButtonMaskDisable})
        mask->SetInteractable(haveSufficientResources);
}

int StartDialog::CorrectedSeconds() const {
    return SkillUtility::GetSkillAppliedValue(SkillUtility::CraftTimeSkill(offer->order.line.category),
                                              offer->minutes * 60, offer->eventGroupId, offer->cluster);
}

std::string StartDialog::ShowIngredients() {
    // Draws the cell as well as comparing the amounts, so it has to be called once for each
    // ingredient, in the order in which they are to appear.
    const auto isShort = [this](const ZQResource& needed) {
        const int held = needed.HaveAmount();
        pool->Get(materialTemplate, materialsContainer)->SetMaterial(needed, held);
        return held < needed.amount;
    };
    std::string missing = isShort(offer->recipeItem) ? "ProductionMissingTextRecipe" : "";
    // Goes on after the first shortage, since the remaining cells must still be drawn. A missing
    // material replaces a missing recipe as the reason.
    for (auto& material : offer->materials)
        if (isShort(material)) missing = "ProductionMissingTextMaterial";
    return missing;
}

// ---- the buttons ----

void StartDialog::OnConfirmButton(bool isQuick) {
    if (IsHide()) return;
    if (!offer) return GDebug::Error.Log("Can't start recipe, nothing is selected");
    if (!haveSufficientResources) return GDebug::Error.Log("Can't start recipe, not enough resources.");
    // Full slots do not mask the buttons: the press finds out, so that the player can be offered
    // more slots.
    if (!offer->order.line.HasFreeSlot()) return NoFreeSlot();
    isQuick ? AskQuickStart() : Go(Start());
}

void StartDialog::OnCancelButton() {
    if (OnCanceledRecipe) OnCanceledRecipe();
    OnReturnBtn();
}

Task<> StartDialog::Start() {
    // After a failed start the dialog stays open and can be tried again.
    if (!co_await ProductionActions::Instance().Start(offer->order)) co_return;
    haveSufficientResources = false;  // until it is shown again, a press starts nothing more
    // One or the other: whoever sets OnStartedRecipe has to close the dialog too.
    OnStartedRecipe ? OnStartedRecipe() : OnReturnBtn();
}

// Passes the corrected time as minutes: 90 seconds become 90.5 / 60, about 1.508. A correction
// below 0 counts as 0.
void StartDialog::AskQuickStart() {
    // Half a second more keeps the last one from being lost on the way to minutes and back.
    const double minutes = (std::max(CorrectedSeconds(), 0) + 0.5) / 60;
    ProductionActions::Instance().AskQuickProduce(
        {Localized("ProductionPanelQuickFinishText"),
         UseDiamondDialogItemInfo{offer->product.type, offer->product.id, minutes},
         Localized("ProductionPanelQuickFinish"), Localized("ProductionPanelQuickFinishCancel")},
        {.order = offer->order,
         .asker = this,
         .onCollected = [dialog = Ref<StartDialog>(this)](const ProductionYield& yield) {
             // If the dialog has gone by then, the yield is still shown in the common way. While
             // it lives, a subclass may show it differently.
             dialog ? dialog->OnQuickCollected(yield) : ProductionActions::ShowCollected(yield);
         }});
}

void StartDialog::NoFreeSlot() {
    // A line that cannot grow gets a plain notice; otherwise the second button runs
    // NoFreeSlotEvent, which the opener supplies.
    if (!offer->order.line.CanGrow()) return DialogController::Simple::Show(Localized(textKeys + "SlotMax"));
    DialogController::Simple::Show(
        Localized(textKeys + "Extension"),
        {ParentBtn(EBtnSprite::CLOSE),
         ParentBtn(EBtnSprite::PINK, Localized(textKeys + "ExtensionBtn"), NoFreeSlotEvent)});
}

}  // namespace ZQ
