// Everything that the town makes, in a grid with tabs and a menu for its order.
#pragma once
#include "master/GoodsRows.h"
#include "master/Row.h"
#include "ui/lists/SortTableViewBtn.h"
#include "ui/lists/TableView.h"
#include "ui/panels/ParentPanel.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ::Demo {

// A fresh show goes back to the first tab but keeps the order last chosen, since OnShow leaves
// `order` alone.
class ShelfPanel : public Nuvo::UI::ViewPanel {
  public:
    void OnInit() override;
    void OnShow() override;
    DESCRIBED

  private:
    // The values serve as indices into OrderTexts, so they must run from 0 without gaps.
    enum class Order { Shelf, Price, Name };
    void OnOrder();
    void Choose(Order order);
    // `isReset` is true after a change of tab or order, and false when the panel is returned to.
    void Fill(bool isReset);
    Ref<SegmentController> tabs;
    // `goods` is the grid; `orders` holds the choices in the menu.
    Ref<TableView> goods, orders;
    Ref<Node> orderMenu, empty;
    Ref<engine::Label> orderName;
    Order order = Order::Shelf;
};

// Wraps a row for the table. GoodsCell casts to this type unchecked, so the grid may be given no
// other kind.
class GoodsCellData : public Nuvo::UI::ITableViewCellData {
  public:
    explicit GoodsCellData(Row<MGoods> g) : goods(std::move(g)) {}
    Row<MGoods> goods;
};

class GoodsCell : public Component, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int index, const Nuvo::UI::CellData& data) override;
    DESCRIBED

  private:
    void OnTap();
    Ref<engine::Image> icon;
    Ref<engine::Label> title, price;
    // Set by tableViewCell and read by OnTap, so the cell must be filled before it can be tapped.
    Row<MGoods> goods;
};

// What the dialog of an item shows.
class GoodsDetail : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::Image> icon;
    Ref<engine::Label> title, description;
};
// Names GoodsDetail as the panel to open, which is why GoodsCell passes only this and a title with
// the buttons.
class GoodsDetailData : public Nuvo::UI::ChildData<GoodsDetail> {
  public:
    explicit GoodsDetailData(Row<MGoods> g) : goods(std::move(g)) {}
    Row<MGoods> goods;
};

}  // namespace ZQ::Demo
