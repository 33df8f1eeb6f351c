// Lets the player narrow a list of cards by favour, series, rarity and skill, and counts the cards that are left.
#pragma once
#include "cards/filter/IllustCardFilterDataController.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/Toggle.h"
#include "ui/panels/ParentPanel.h"

namespace ZQ::IllustCard::Filter {

struct FilterToggleInfo {
    EFilterToggle type{};
    Ref<engine::Toggle> toggle;
    DESCRIBED
};

class IllustCardFilterDialog : public Nuvo::UI::ChildPanel {
  public:
    // The callback gets the cards that pass, when the dialog closes.
    static void Show(ECacheKey key, IllustCardFilterDataController::Callback callback, bool isShowFilterNumber);

    void OnShow() override;
    void OnHide() override;
    DESCRIBED

  private:
    void Bind(const FilterToggleInfo& info);
    void Refilter();
    void ShowCount(float count);

    std::vector<FilterToggleInfo> toggles;
    Ref<Node> expGroup, coinGroup, countGroup;
    Ref<engine::Label> amountTxt, maxAmountTxt;
    float shownCount = 0;
    engine::Tween counting;
};

}  // namespace ZQ::IllustCard::Filter
