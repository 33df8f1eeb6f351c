/*
 * Lists the shared dishes open to the player's rank and hands the id of the chosen one to whoever
 * opened the dialog. Open puts the callback into the dialog's data, OnShow builds a record for
 * each listed recipe with a closure that leads back to Choose, and a tap in a cell runs that
 * closure. Choose asks for the dialog to close before it reports the id.
 */
#include "friends/cooking/PairCookingRecipeListDialog.h"

#include "content/ImagePathFactory.h"
#include "content/PlayerState.h"
#include "content/ResEnable.h"
#include "content/ResName.h"
#include "friends/cooking/PartyRecipes.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::PairCooking {

using RecipeCellData = PairCookingRecipeListDialogCellData;

DESCRIBE_LAYOUT(PairCookingRecipeListDialog, Nuvo::UI::ChildPanel, FIELDS(tableView), ACTIONS())
DESCRIBE_LAYOUT(PairCookingRecipeListDialogCell, Nuvo::UI::UIComponent,
                FIELDS(nameText, timeText, iconParent, skillIcon, mask), ACTIONS(OnPairCookingGoTask))

void PairCookingRecipeListDialog::Open(std::function<void(int)> onChosen, std::function<void()> onClose) {
    const auto data = std::make_shared<PairCookingRecipeListDialogData>();
    data->OverrideSize = {1430, 900};
    data->ReturnCallback = std::move(onChosen);
    DialogController::Show(Localized("PairCookingRecipeListTitle"), data,
                           {ParentBtn(EBtnSprite::CLOSE, std::move(onClose))}, {.fieldSize = {.IsIgnore = true}});
}

void PairCookingRecipeListDialog::OnShow() {
    std::vector<std::shared_ptr<RecipeCellData>> cells;
    for (auto& recipe : MasterDataManage::GetList<MPartyRecipe>()) {
        // The limit itself is enough: a recipe with unlock_at_rank 10 is left out at rank 9 and
        // listed at rank 10.
        if (recipe->unlock_at_rank > PlayerProfile().Rank) continue;
        auto& cell = *cells.emplace_back(std::make_shared<RecipeCellData>());
        cell.mPartyRecipe = recipe;
        cell.isHaveRecipe = ResEnable::IsRecipe(recipe->m_recipe_id, 1);
        // The id is copied, because the loop's reference to the row is gone by the time of a tap.
        cell.onGo = [this, id = recipe->id] { Choose(id); };
    }
    tableView->SetData(cells, true);
}

void PairCookingRecipeListDialog::Choose(int mPartyRecipeId) {
    const auto frame = node->GetInParents<Nuvo::UI::ParentPanel>();
    // The order matters: a tap on a hidden panel returns before the exchange and so does not use
    // up the one choice. After a choice has counted, the exchange gives true and further taps end
    // here.
    if (frame->IsHide() || std::exchange(isChosen, true)) return;
    PanelController::Return({.record = frame->Record()});
    Data<PairCookingRecipeListDialogData>().ReturnCallback(mPartyRecipeId);
}

void PairCookingRecipeListDialogCell::tableViewCell(int, const Nuvo::UI::CellData& data) {
    cellData = std::dynamic_pointer_cast<RecipeCellData>(data);
    // With a record of another type the pointer is now null, and OnPairCookingGoTask ignores taps
    // until a fitting one arrives.
    if (!cellData) return;
    const MPartyRecipe& recipe = *cellData->mPartyRecipe;
    nameText->text = ResName::Goods(recipe.goods_id);
    iconParent->Show(EResourceType::Goods, recipe.goods_id, {.isFrame = false});
    // TimeText takes seconds, so 90 minutes go in as 5400.
    timeText->text = TimeText(recipe.production_time_minutes * 60, "PairCookingRecipeListCookingTime");
    Nuvo::UI::Utility::ImageUtility::LoadAsync(skillIcon,
                                               ImagePathFactory::GetCardSkillIconPath(ECardSkill(recipe.m_skill_id)));
    mask->SetActive(!cellData->isHaveRecipe);
}

void PairCookingRecipeListDialogCell::OnPairCookingGoTask() {
    if (cellData && cellData->isHaveRecipe) cellData->onGo();
}

}  // namespace ZQ::PairCooking
