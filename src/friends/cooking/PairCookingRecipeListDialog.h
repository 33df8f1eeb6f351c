// The dishes that the player's rank lets them cook together with somebody.
#pragma once
#include "master/RecipeRows.h"
#include "master/Row.h"
#include "production/icons/IconPlace.h"
#include "ui/lists/TableView.h"
#include "ui/panels/ParentPanel.h"

namespace ZQ::PairCooking {

// Declares the dialog, the data it is opened with, and the cells of its table. A cell knows only
// its record, whose closure is its way back to the dialog, while the dialog reaches its opener
// through the callback in its data.
class PairCookingRecipeListDialog final : public Nuvo::UI::ChildPanel {
  public:
    // It closes with either of the two.
    static void Open(std::function<void(int mPartyRecipeId)> onChosen, std::function<void()> onClose);
    void OnShow() override;
    DESCRIBED

  private:
    void Choose(int mPartyRecipeId);

    Ref<TableView> tableView;
    // Set by the first choice that counts, so that a second tap cannot run the callback again.
    bool isChosen = false;
};

struct PairCookingRecipeListDialogData final : Nuvo::UI::ChildData<PairCookingRecipeListDialog> {
    std::function<void(int)> ReturnCallback;
};

struct PairCookingRecipeListDialogCellData final : Nuvo::UI::ITableViewCellData {
    Row<MPartyRecipe> mPartyRecipe;
    bool isHaveRecipe = false;
    // Holds a bare pointer to the dialog, so it must not be run once the dialog is gone.
    std::function<void()> onGo;
};

class PairCookingRecipeListDialogCell final : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int index, const Nuvo::UI::CellData& data) override;
    DESCRIBED

  private:
    void OnPairCookingGoTask();

    Ref<engine::Label> nameText, timeText;
    Ref<IconPlace> iconParent;
    Ref<engine::Image> skillIcon;
    Ref<Node> mask;
    // Null until a record of the right type has come, and the tap handler relies on that.
    std::shared_ptr<PairCookingRecipeListDialogCellData> cellData;
};

}  // namespace ZQ::PairCooking
