// Three tabs over a list of the player's costumes. A tap on one is only logged.
#pragma once
#include <array>

#include "layoutui/items/OrvelUI_DialogWithBindings.h"

namespace ZQ {

class ZQDialog_DressChange : public OrvelUI::OrvelUI_DialogWithBindings {
  public:
    static constexpr OrvelUI::Uint closeCommandId = 99, selectTabCommandId = 1, isSelectedTabBoolId = 1, tabCount = 3;
    static constexpr int costumeListScrollDataId = 11;

    std::string Name() const override { return "DRESS CHANGE"; }
    void Cleanup() override;

  private:
    struct Tab {
        OrvelUI::Reactive<bool> isSelected = OrvelUI::MakeReactive(false);
    };
    void BeforeInit() override;
    void AfterInit() override;
    void selectTab(OrvelUI::Uint number);

    std::array<Tab, tabCount> tabs;
};

}  // namespace ZQ
