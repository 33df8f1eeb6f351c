/*
 * Shows the goods of one category in a grid, sorted in a chosen order, and opens a dialog for a
 * tapped item. Tabs, the order menu and a return to the panel all lead to Fill, which reads the
 * tab's index and the kept order and builds new cells from the master data. A cell remembers its
 * row, so that a tap can hand it on to the dialog.
 */
#include "debug/samples/demo/ShelfPanel.h"

#include "content/ImagePathFactory.h"
#include "master/IMasterDataManager.h"
#include "master/Localized.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::Demo {

using Lumeria::IMaster::IMasterDataManager;
using Nuvo::UI::CellData;
using Nuvo::UI::Utility::ImageUtility;
using ZQ::EBtnSprite;
using ZQ::ParentBtn;

DESCRIBE_LAYOUT(ShelfPanel, Nuvo::UI::ViewPanel, FIELDS(tabs, goods, orders, orderMenu, empty, orderName),
                ACTIONS(OnOrder))
DESCRIBE_LAYOUT(GoodsCell, Component, FIELDS(icon, title, price), ACTIONS(OnTap))
DESCRIBE_LAYOUT(GoodsDetail, Nuvo::UI::ChildPanel, FIELDS(icon, title, description), ACTIONS())

static constexpr const char* OrderTexts[] = {"DemoOrderShelf", "DemoOrderPrice", "DemoOrderName"};

void ShelfPanel::OnInit() {
    // Set here, before OnShow selects a tab, because that selection relies on this handler to fill
    // the grid.
    tabs->OnEvent = [this](int) { Fill(true); };
    std::vector<std::shared_ptr<SortTableViewBtnData>> rows;
    // OrderTexts is indexed by the enum's value, so both must keep the same sequence.
    for (auto choice : {Order::Shelf, Order::Price, Order::Name})
        rows.push_back(std::make_shared<SortTableViewBtnData>(Localized(OrderTexts[int(choice)]), choice != Order::Name,
                                                              [this, choice] { Choose(choice); }));
    orders->SetData(rows, true);
}

void ShelfPanel::OnShow() {
    orderMenu->SetActive(false);
    // Coming back keeps the tab and only refreshes the goods. Otherwise the first tab is selected,
    // and its event does the filling.
    if (isReturn())
        Fill(false);
    else
        tabs->SelectedFirst(true);
}

void ShelfPanel::OnOrder() { orderMenu->SetActive(!orderMenu->IsActiveSelf()); }

void ShelfPanel::Choose(Order choice) {
    order = choice;
    orderMenu->SetActive(false);
    Fill(true);
}

void ShelfPanel::Fill(bool isReset) {
    // Tabs count from 0 and categories from 1, so tab 0 asks for category 1.
    const auto category = EProductionCategory(tabs->Index() + 1);
    auto rows = IMasterDataManager::GetList<MGoods>([=](const MGoods& row) { return row.category == category; });
    // Stable, so goods of equal price or name keep the sequence GetList gave them. Price runs
    // downwards, 300 before 100; names and shelf places run upwards.
    std::stable_sort(rows.begin(), rows.end(), [this](auto& a, auto& b) {
        if (order == Order::Price) return a->sell_coin_price > b->sell_coin_price;
        if (order == Order::Name) return Localized(a->name) < Localized(b->name);
        return a->order_index < b->order_index;
    });
    std::vector<std::shared_ptr<GoodsCellData>> cells;
    for (auto& row : rows) cells.push_back(std::make_shared<GoodsCellData>(row));
    goods->SetData(cells, isReset);
    empty->SetActive(cells.empty());
    orderName->text = Localized(OrderTexts[int(order)]);
}

// ---- one item ----

void GoodsCell::tableViewCell(int, const CellData& data) {
    // Replaces the row of an earlier call, so that OnTap acts on what the cell shows now.
    goods = static_cast<GoodsCellData&>(*data).goods;
    ImageUtility::LoadAsync(icon, ZQ::ImagePathFactory::GoodsIcon(goods->id), false, true);
    title->text = Localized(goods->name);
    price->text = engine::Format("{0:N0}", goods->sell_coin_price);
}

void GoodsCell::OnTap() {
    // Holds the row itself and not the cell, which may show other goods by the time the button is
    // pressed.
    auto make = [goods = goods] { DialogController::Simple::Show(Localized("DemoReady", Localized(goods->name))); };
    DialogController::Show(Localized("DemoMakeTitle"), std::make_shared<GoodsDetailData>(goods),
                           {ParentBtn(EBtnSprite::GOLD, Localized("DemoLater")),
                            ParentBtn(EBtnSprite::PINK, Localized("DemoMake"), make).SetNotPanelReturn()});
}

void GoodsDetail::OnShow() {
    auto& goods = *Data<GoodsDetailData>().goods;
    icon->SetSprite(ZQ::ImagePathFactory::GoodsIcon(goods.id));
    title->text = Localized(goods.name);
    description->text = Localized(goods.description);
}

}  // namespace ZQ::Demo
