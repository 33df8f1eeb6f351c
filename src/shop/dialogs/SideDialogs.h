// Dialogs of the shop that no screen opens: what an offer contains, and the question and the result of a larger box.
#pragma once
#include "production/icons/IconPlace.h"
#include "shop/dialogs/BeforeAfter.h"
#include "ui/panels/ParentPanel.h"

namespace ZQ::Shop {

class ShopDetailDialog : public Nuvo::UI::ChildPanel {
  public:
    static void Open(int mShopItemId, std::string description);
    void OnShow() override;
    DESCRIBED

  private:
    Ref<IconPlace> icon;
    Ref<engine::Label> nameTxt, description;
};

class ShopExtensionDialog : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::Label> description;
    Ref<BeforeAfter> purse;
    Ref<Node> shortTxt;
};
using ShopExtensionDialogData = Nuvo::UI::ChildData<ShopExtensionDialog>;

class ShopBoxExtensionDialog : public Nuvo::UI::ChildPanel {
  public:
    static void Open();
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::Label> description;
    Ref<BeforeAfter> purse, box;
};

}  // namespace ZQ::Shop
