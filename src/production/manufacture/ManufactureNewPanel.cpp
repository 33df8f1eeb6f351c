/*
 * Joins the bubbles and the drag controller to the manufacture screen. A drag from the list
 * becomes one order for as many slots as it passed; a sweep or a tap on the bubbles becomes one
 * collection, cut down to what the box can hold. Both end in updateProductionSlots, which sets the
 * slots, the list and the bubbles again from the current state.
 */
#include "production/manufacture/ManufactureNewPanel.h"

#include "frame/log/GDebug.h"
#include "production/BoxRoom.h"
#include "protocol/GameModel.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"

namespace ZQ {

using Collection = ProductionService::Collection;

DESCRIBE_LAYOUT(ManufactureNewPanel, ManufactureScreen, FIELDS(bubbleManager, dragController, playSlotEffectDelay),
                ACTIONS())

static Productions ProductionsOf(const ManufactureDragController::Slots& slots) {
    Productions productions;
    // Looks at each slot's state now, so one that is no longer finished drops out of a list
    // gathered earlier.
    for (auto& slot : slots)
        if (slot && slot->State() == ProductionSlotState::Finished) productions.push_back(slot->ProductionInfo());
    return productions;
}

// ---- what it shows ----

void ManufactureNewPanel::OnInit() {
    ManufactureScreen::OnInit();
    // A countdown that ends changes only which slots are finished, so the bubbles alone are set
    // again.
    slots->onCountdownEnd = [this] { setBubbles(); };
    // The slots are gathered at the tap, so productions that finished since the bubbles were set
    // are collected too. These have yet to sparkle, unlike the swept ones below.
    bubbleManager->OnAcceptAllBubble = [this] { Go(CollectAll(FinishedSlots(), false)); };
    dragController->OnDragEndGetFinishedSlots = [this](Slots swept) { Go(CollectAll(swept, true)); };
}

void ManufactureNewPanel::updateProductionSlots() {
    ManufactureScreen::updateProductionSlots();
    for (auto& slot : slots->Slots())
        slot->node->Get<NewProductionSlot>()->onCollecting = [this](int id) {
            bubbleManager->OnAcceptBubbleInvoke(id);
        };
    orderListWindow->Setup({category,
                            [this](ManufactureOptionIcon& icon) {
                                // Keeps a tap from ordering while a drag or a sweep is still under
                                // way.
                                if (dragController->State() == DragControllerState::None)
                                    onTappedOptionIcon(icon.MMaterial());
                            },
                            [this](ManufactureOptionIcon& icon) { Go(onDraggedOptionIcon(icon)); }});
    setBubbles();
}

ManufactureNewPanel::Slots ManufactureNewPanel::FinishedSlots() const {
    Slots finished;
    for (auto& slot : slots->Slots())
        if (slot->State() == ProductionSlotState::Finished) finished.push_back(slot->node->Get<NewProductionSlot>());
    return finished;
}

void ManufactureNewPanel::setBubbles() { bubbleManager->SetBubbles(ProductionsOf(FinishedSlots())); }

void ManufactureNewPanel::APIErrorDialog() {
    DialogController::Simple::Show(
        Localized("NetworkStatusErrorDescription", API::ZQGameModel::GetInstance()->ApiInfo->ErrorCode));
}

// ---- ordering with a drag ----

Task<> ManufactureNewPanel::onDraggedOptionIcon(Ref<ManufactureOptionIcon> icon) {
    if (dragController->State() != DragControllerState::None || PanelController::IsGuard()) co_return;
    const auto material = icon->MMaterial();
    icon->MaterialIcon()->SetInteractable(false);
    const int count = co_await dragController->DragMaterial(material, icon->MaterialIcon()->GetSprite());
    // A drag that passed no slot sends nothing and doesn't count as refused. Three slots passed
    // make a single order with a count of 3.
    const bool isRefused = count > 0 && !co_await ProductionActions::Instance().Start({Line(), material->id}, count);
    // Runs after a refusal and an empty drag as well, since the previews left on the slots must
    // give way to their real state.
    updateProductionSlots();
    if (!isRefused) co_return;
    GDebug::Error.Log("api error,sending error of ProductionMaterialApiLogic");
    APIErrorDialog();
}

// ---- collecting ----

Task<Collection> ManufactureNewPanel::Collect(Productions productions) {
    const Collection result = co_await ProductionService::Instance().CollectMaterials(productions, true);
    // Done whatever the result, so that the slots don't keep showing what may already be
    // collected.
    updateProductionSlots();
    ProductionService::Instance().RefreshBubble(category);
    co_return result;
}

Task<> ManufactureNewPanel::claimProduction(Ref<SlotWidget> slot) {
    // Held across the waits, so what is collected is what the slot had when it was tapped.
    const Production production = slot->ProductionInfo();
    // Turned away before the guard and the effect, so a slot that can't be collected never
    // sparkles.
    if (!FitsIntoBox(*production)) co_return;
    InputGuard guard;
    slot->HideFinishEffect();
    co_await slot->node->Get<NewProductionSlot>()->PlaySelectingEffect();
    if (co_await Collect({production}) == Collection::BoxFull) MaxItemBox({this});
}

// Takes the materials in the order of their first slots, and each one's productions together.
// Finished A, B, A is tried as A, A, B, and the result has that order too.
Productions ManufactureNewPanel::Receivable(const Productions& finished) {
    std::vector<int> materials;  // in the order of their first slots
    for (auto& production : finished)
        if (std::ranges::count(materials, production->MMaterialId) == 0) materials.push_back(production->MMaterialId);

    BoxRoom room;
    Productions fitting;
    for (const int id : materials) {
        for (auto& production : finished) {
            if (production->MMaterialId != id) continue;
            // The first that doesn't fit ends its material, even if a later, smaller one would
            // fit; the next material is still tried.
            if (!room.Fits(*production)) break;
            // Counted in at once, so that the next check sees the room already taken by those
            // chosen before.
            room.Add(*production);
            fitting.push_back(production);
        }
    }
    return fitting;
}

Task<> ManufactureNewPanel::CollectAll(Slots finished, bool isSwept) {
    // Both lists are fixed before the first wait, so the comparison at the end is of the same
    // moment.
    const Productions ready = ProductionsOf(finished), fitting = Receivable(ready);
    if (ready.empty()) co_return;
    InputGuard guard;
    if (!fitting.empty()) {
        // Only slots that will really be collected may sparkle, so those without room are taken
        // out first.
        std::erase_if(finished, [&](auto& slot) { return std::ranges::count(fitting, slot->ProductionInfo()) == 0; });
        if (!isSwept) co_await playSlotsEffect(finished);
        if (const Collection result = co_await Collect(fitting); result != Collection::Done) {
            // Gone ends without a word; any other failure gets the error dialog. Neither goes on
            // to the message about a full box.
            if (result == Collection::Gone) co_return;
            GDebug::Error.Log("GetMaterialApiLogic error");
            co_return APIErrorDialog();
        }
    }
    // With 5 ready and 3 fitting, the three are collected first and then the full box is told.
    // With none fitting, this is all that happens.
    if (fitting.size() < ready.size()) MaxItemBox();
}

Task<> ManufactureNewPanel::playSlotsEffect(Slots collected) {
    std::vector<Task<>> effects;
    for (auto& slot : collected) {
        // The first slot waits a fixed 0.1 seconds and each later one the set delay: at 0.15, the
        // effects are called at 0.1, 0.25 and 0.4.
        co_await engine::Seconds{effects.empty() ? 0.1 : playSlotEffectDelay};
        effects.push_back(slot->PlaySelectingEffect());
    }
    // Collecting waits for the last effect, since it sets the slots again.
    co_await engine::All(effects);
}

}  // namespace ZQ
