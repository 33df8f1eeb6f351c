// One cell of the decorate panel's list: goods, and how many of them are left in the bag.
#pragma once
#include "room/data/RoomGoods.h"
#include "ui/lists/CellGrid.h"
#include "ui/resources/ItemIcons.h"
#include "ui/widgets/Buttons.h"

namespace ZQ {

struct MyroomDecorateIconData : Nuvo::UI::ITableViewCellData {
    Room::Goods MGoods;
    int remainder = 0, count = 0;
    std::function<void(Room::Goods)> Callback;
};

class MyroomDecorateIcon : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int index, const Nuvo::UI::CellData& data) override;
    DESCRIBED

  private:
    void OnTap();

    Ref<GoodsIcon> icon;
    Ref<engine::Label> countText;
    Ref<Nuvo::UI::Nuvo_Button> button;
    std::shared_ptr<MyroomDecorateIconData> shown;
};

}  // namespace ZQ
