// The patterns of a set, and the costumes that may come of one.
#pragma once
#include "master/GoodsRows.h"
#include "master/RecipeRows.h"
#include "production/icons/IconPlace.h"
#include "ui/widgets/PoolComponent.h"

namespace ZQ {

class CostumeProductionPatternIcon final : public Nuvo::UI::UIComponent {
  public:
    // With how many of it the player holds.
    void SetPattern(Row<MCostumeRecipe> pattern, std::function<void(CostumeProductionPatternIcon&)> tapHandler);
    void SetSelectIcon(bool isDisp) { selectMask->SetActive(isDisp); }

    Row<MCostumeRecipe> Pattern;
    int Amount = 0;
    DESCRIBED

  private:
    Ref<IconPlace> icon;
    Ref<Node> selectMask;
};

// A tap on one of them tells more about it.
class CostumeList final : public Nuvo::UI::PoolComponent {
  public:
    void Show(const Row<MCostumeRecipe>& pattern);
    void Show(const std::vector<Row<MGoods>>& goods);
    DESCRIBED

  private:
    Ref<IconPlace> costumeTemplate;
};

}  // namespace ZQ
