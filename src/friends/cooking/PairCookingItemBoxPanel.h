// Those of the player's materials and dishes that may go into the share box, to choose from.
#pragma once
#include "production/box/MaterialBoxItem.h"
#include "ui/lists/TableView.h"
#include "ui/panels/PanelKinds.h"
#include "ui/sort/SortCommonParts.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ::PairCooking {

class PairCookingItemBoxPanel final : public Nuvo::UI::DialogPanel {
  public:
    // The panel has closed when it is told what was chosen.
    using Selected = std::function<void(EResourceType type, int id, int count)>;
    static void Open(Selected onSelected);

    void OnInit() override;
    void OnShow() override;
    DESCRIBED

  private:
    void OnMiddleTypeFilter(int index);
    void OnMaterialTypeFilter(int index);
    void OnGoodsTypeFilter(int index);
    void OnSortBtn();
    void SetSort(MaterialBox::ESort sort);
    void FilterAndSortList();
    void OnSelectedIcon(const MaterialBox::Entry& entry);

    Ref<SegmentController> middleTabs, materialTabs, goodsTabs;
    Ref<TableView> tableView, SortTableView;
    Ref<SortCommonParts> sortCommonParts;
    Ref<Node> emptyText;

    Selected ItemSelectdCallback;
    MaterialBox::BoxFilter filter;
    MaterialBox::ESort m_Sort = MaterialBox::ESort::GotAtUp;
    // What the list shows, which then stays where it is scrolled.
    std::optional<std::pair<MaterialBox::BoxFilter, MaterialBox::ESort>> listed;
};

}  // namespace ZQ::PairCooking
