// One set of costumes in the list of the sewing table; shaded while none of its patterns can be sewn.
#pragma once
#include "master/RecipeRows.h"
#include "production/icons/IconPlace.h"
#include "ui/lists/CellGrid.h"

namespace ZQ {

struct CostumeProductionSetData final : Nuvo::UI::ITableViewCellData {
    using Handler = std::function<void(const CostumeProductionSetData&)>;
    CostumeProductionSetData(int mCostumeCategoryId, Handler handler);
    // The player has all that one of its patterns takes.
    bool IsAvailable() const;

    int MCostumeCategoryId;
    Row<MCostumeRecipeCategory> mCostumeRecipeCategory;
    std::vector<Row<MCostumeRecipe>> mCostumeRecipeList;
    Handler pTapHandler;
};

class CostumeProductionSetIcon final : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int index, const Nuvo::UI::CellData& data) override;
    void OnTap();
    DESCRIBED

  private:
    Ref<engine::Label> textMesh;
    Ref<engine::Image> featureCostumeImage, iconsImage;
    Ref<UIMaskDisable> mask;
    Ref<IconPlace> recipeIconParent;
    std::shared_ptr<CostumeProductionSetData> setData;
};

}  // namespace ZQ
