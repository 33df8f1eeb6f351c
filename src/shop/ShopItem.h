// The cell of one offer.
#pragma once
#include "engine/canvas/Label.h"
#include "production/icons/IconPlace.h"
#include "shop/ShopItemData.h"
#include "ui/widgets/UIMaskDisable.h"

namespace ZQ::Shop {

// Shows one offer in a cell of the list and passes a tap on to it: tableViewCell keeps the row and
// fills the widgets through the Show that fits, and OnBuy calls Buy on the kept row.
class ShopItem : public Component, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int index, const Nuvo::UI::CellData& row) override;
    DESCRIBED

  private:
    void Show(const MShopInfo& offer);
    void Show(const MShopProductInfo& product);
    void OnBuy() { data->Buy(); }

    Ref<UIMaskDisable> mask;
    Ref<IconPlace> icon, costIcon;
    Ref<engine::Image> background;
    Ref<engine::Label> nameText, descriptionText, priceText, limitText, lockRankText;
    Ref<Node> limitTag, lockRank, soldOut;
    engine::Color limitedColor{1, 0.95f, 0.7f, 1};
    engine::Vec2 limitSize{44, 42};  // of the tag, without its letters
    // Set by tableViewCell, which has to run before OnBuy.
    std::shared_ptr<ShopItemData> data;
};

}  // namespace ZQ::Shop
