/*
 * Runs a facility screen on which materials are ordered by a tap or by a drop onto a target.
 * OnShow lets the base read the category first, then sets the title, decides on the event tab and
 * fills the list. ListData serves both that list and the panel behind OnOpenButton, so a tap in
 * either takes the base's way through the material's detail. A finished slot ends in
 * claimProduction, which collects, plays the effect and builds the slots anew.
 */
#include "production/manufacture/ManufacturePanel.h"

#include "cards/events/EventUtility.h"
#include "frame/log/GDebug.h"
#include "master/MasterDataManage.h"
#include "production/effects/CompleteEffect.h"
#include "production/manufacture/ManufactureItemListPanel.h"
#include "ui/Hooks.h"
#include "ui/panels/PanelController.h"

namespace ZQ {

DESCRIBE_LAYOUT(ManufacturePanel, ManufactureScreen, FIELDS(upperWindowTitle, onEventTab, dragHandler),
                ACTIONS(OnOpenButton))

void ManufacturePanel::OnInit() {
    ManufactureScreen::OnInit();
    // A drop orders at once, without the detail panel that a tap on a material opens.
    dragHandler->OnDraggedMaterialToTarget.Connect(
        *this, [this](const Row<MMaterial>& material) { Go(tryStartManufacture(material->id)); });
}

void ManufacturePanel::OnShow() {
    GDebug::Log("show ManufacturePanel");
    ManufactureScreen::OnShow();
    static constexpr const char* titles[] = {"PanelTitleCooking", "PanelTitleCraft", "PanelTitleSewing"};
    // Category 1 takes the first title. A category of 0 becomes -1, which as std::size_t is huge,
    // so the test fails and the title stays as it was.
    if (const auto index = std::size_t(int(category) - 1); index < std::size(titles))
        upperWindowTitle->text = Localized("ManufactureTitle", Localized(titles[index]));

    const std::vector<int> open = EventUtility::GetOpenEventGroupIds();
    // One material of an open event group is enough to show the tab. With no open groups the count
    // is 0 for each material, and the tab is hidden.
    onEventTab->SetActive(bool(MasterDataManage::Get<MMaterial>(
        [&](const MMaterial& material) { return std::ranges::count(open, material.m_event_group_id) > 0; })));
    // Must follow the base's OnShow, which sets the category that ListData copies.
    orderListWindow->Setup(ListData());
}

void ManufacturePanel::OnHide() {
    GDebug::Log("hide ManufacturePanel");
    ManufactureScreen::OnHide();
}

OrderItemListData ManufacturePanel::ListData() {
    // Only the tap callback is given. The one for drags stays empty, and the cells skip an empty
    // handler.
    return {category, [self = Ref<ManufacturePanel>(this)](ManufactureOptionIcon& icon) {
                if (self) self->onTappedOptionIcon(icon.MMaterial());
            }};
}

void ManufacturePanel::OnOpenButton() {
    PanelController::Show<ManufactureItemListPanel>([data = ListData()](Ref<ManufactureItemListPanel> list) {
        if (list) list->Setup(data);
    });
}

// When the list is not open, its old place in the return list closes nothing.
SpendQuestion::Screens ManufacturePanel::Between() { return {PanelController::Get<ManufactureItemListPanel>()}; }

Task<> ManufacturePanel::claimProduction(Ref<SlotWidget> slot) {
    using enum ProductionService::Collection;
    // Kept apart from the slot, since the effect and the dialog still need it after the
    // collecting.
    const Production production = slot->ProductionInfo();
    if (!FitsIntoBox(*production)) co_return;
    GDebug::Trace.Log("ManufacturePanel.claimProduction()");
    // Held until the coroutine ends, so it also covers the wait for the server and the effect.
    InputGuard guard;
    slot->HideFinishEffect();
    const auto result = co_await ProductionService::Instance().CollectMaterials({production}, true);
    if (result == BoxFull) MaxItemBox({this});
    if (result == Done) {
        engine::The<UiHooks>().playSound("se_actionResult_acquisition_item");
        co_await CompleteEffect::Play(CompleteEffectType::MANUFACTURE, slot->IconNode(), production->Count);
        OpenGetMaterialDialog(production);
    }
    // Runs after each result, not only after Done, so the row is built again even when nothing was
    // collected.
    updateProductionSlots();
}

}  // namespace ZQ
