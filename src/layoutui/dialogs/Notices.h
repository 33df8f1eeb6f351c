// The dialogs on the layout engine that only show something, and close at their first command.
#pragma once
#include "layoutui/items/OrvelUI_Dialog.h"
#include "master/Row.h"

namespace ZQ {

struct MGoods;

// Text 1 is the name of some goods, text 2 their description. Command 1 is "sell", which is only logged.
class ZQDialog_ItemDetail : public OrvelUI::OrvelUI_Dialog {
  public:
    void SetItem(Row<MGoods> goods);
    std::string Name() const override { return "ITEM_DETAIL"; }
    OrvelUI::Reactive<std::string> STRING(OrvelUI::Uint id, OrvelUI::Uint param) override;

  private:
    void AfterInit() override;
    Row<MGoods> item;
    OrvelUI::Reactive<std::string> itemName = OrvelUI::MakeReactive<std::string>(),
                                   itemDescription = OrvelUI::MakeReactive<std::string>();
};

// Text 1 tells how often the player has come, text 2 is the period.
class ZQDialog_LoginBonus : public OrvelUI::OrvelUI_Dialog {
  public:
    std::string Name() const override { return "LOGIN BONUS"; }
    OrvelUI::Reactive<std::string> STRING(OrvelUI::Uint id, OrvelUI::Uint param) override;

  private:
    void AfterInit() override;
    OrvelUI::Reactive<std::string> loginCount = OrvelUI::MakeReactive<std::string>("通算ログイン"),
                                   fromToDate = OrvelUI::MakeReactive<std::string>("〜");
};

// Shows whatever its layout has.
class ZQDialog_Calibration : public OrvelUI::OrvelUI_Dialog {
  public:
    std::string Name() const override { return "CALIBRATION"; }

  private:
    void AfterInit() override;
};

}  // namespace ZQ
