/*
 * Lists costume sets by category and opens the start dialog for the set that is tapped. The tabs
 * store the chosen category and call ShowSets, which reads the sets from master data, wraps each
 * in cell data with a tap handler and passes them to the table. A tap goes from the cell to
 * showStartRecipeDialog, which leaves the set's id in the dialog's shared data controller.
 */
#include "production/costume/CostumeProductionPanel.h"

#include "engine/scene/Copy.h"
#include "master/MasterDataManage.h"
#include "production/costume/CostumeProductionSetIcon.h"
#include "production/costume/CostumeProductionStartDialog.h"
#include "ui/panels/PanelController.h"

namespace ZQ {

DESCRIBE_LAYOUT(CostumeProductionPanel, WorkshopPanel,
                FIELDS(categoryTabsSegment, tabTemplate, costumeSetsTableView, emptyText), ACTIONS())

void CostumeProductionPanel::CreateTabs() {
    const std::vector<int> categories = ProductionService::CostumeProductionCategories();
    std::vector<Ref<SegmentBtn>> buttons;
    for (const int id : categories) {
        const auto button = buttons.emplace_back(engine::Instantiate(tabTemplate, *categoryTabsSegment->node));
        button->node->name = engine::Format("Tab{0}", id);
        button->node->SetActive(true);
        button->SetText(Localized(engine::Format("CostumeRecipeCategory{0}", id)));
    }
    categoryTabsSegment->SetButtons(buttons);
    // The ids are copied into the callback, and their order is that of the buttons, so the index
    // fits both.
    categoryTabsSegment->OnEvent = [this, categories](int index) {
        selectedCategory = categories.at(std::size_t(index));
        ShowSets(true);
    };
}

void CostumeProductionPanel::ShowSets(bool isResetScrollBar) {
    auto sets = MasterDataManage::GetList<MCostumeRecipeCategory>(
        [this](const MCostumeRecipeCategory& set) { return set.category == selectedCategory; });
    // Being stable, the sort leaves sets with an equal sub_group in the order in which GetList
    // gave them.
    std::ranges::stable_sort(sets, {}, [](auto& set) { return set->sub_group; });
    std::vector<std::shared_ptr<CostumeProductionSetData>> cells;
    for (auto& set : sets) {
        auto cell = std::make_shared<CostumeProductionSetData>(
            set->id, [this](const CostumeProductionSetData& data) { showStartRecipeDialog(data.MCostumeCategoryId); });
        // A set without recipes gets no cell, so emptyText can appear even where the category has
        // sets.
        if (!cell->mCostumeRecipeList.empty()) cells.push_back(std::move(cell));
    }
    emptyText->SetActive(cells.empty());
    costumeSetsTableView->SetData(cells, isResetScrollBar);
}

void CostumeProductionPanel::showStartRecipeDialog(int mCostumeCategoryId) {
    // The id has to be stored before Show, because the dialog takes its set from there in OnShow.
    CostumeProductionStartDialogDC::Instance().mCostumeCategoryId = mCostumeCategoryId;
    PanelController::Show<CostumeProductionStartDialog>(
        [self = Ref<CostumeProductionPanel>(this)](Ref<StartDialog> dialog) {
            // The panel may be gone by the time the dialog is handed over, hence the test of self.
            if (self) self->Serve(dialog);
        });
}

}  // namespace ZQ
