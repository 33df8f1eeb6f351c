// One recipe in the lists of the kitchen and the carpenter's bench; shaded while something for it is missing.
#pragma once
#include "master/RecipeRows.h"
#include "production/icons/IconPlace.h"
#include "ui/lists/CellGrid.h"

namespace ZQ {

struct RecipeCellData final : Nuvo::UI::ITableViewCellData {
    using Action = std::function<void(Row<ZQ::MGoodsRecipe>)>;

    // The recipes for such goods that are open to the player now: first those that can be made, then as the table
    // orders them.
    static std::vector<std::shared_ptr<RecipeCellData>> List(const std::function<bool(const MGoods&)>& fits,
                                                             const Action& onSelected);

    Row<ZQ::MGoodsRecipe> MGoodsRecipe;
    bool canProduce = false;
    Action pButtonCallback;
};

class RecipeCell final : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int index, const Nuvo::UI::CellData& cellData) override;
    void OnViewRecipeButton();
    DESCRIBED

  private:
    Ref<engine::Label> recipeName, durationText, expText;
    Ref<IconPlace> iconPosition;
    Ref<Node> uiBlackMask;
    std::string expPattern = "+{0}EXP";
    std::shared_ptr<RecipeCellData> data;
};

}  // namespace ZQ
