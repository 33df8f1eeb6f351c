// Lists every resource with its icon, name and description, of all kinds or of one.
#pragma once
#include "ui/lists/TableView.h"
#include "ui/resources/ResIcon.h"
#include "ui/widgets/Buttons.h"

namespace ZQ {

struct ZQDebugIconPanelCellData : Nuvo::UI::ITableViewCellData {
    ZQDebugIconPanelCellData(EResourceType type, int id, int amount);

    EResourceType ResType;
    int ResId;
    ResIcon::Data IconData;
};

// One cell for each id of each kind, and the choice among them.
class ResourceCatalogue {
  public:
    using Cells = std::vector<std::shared_ptr<ZQDebugIconPanelCellData>>;

    // `isIdAsAmount`: each icon shows its id where an amount would stand.
    void Fill(bool isIdAsAmount);
    // Error stands for all.
    Cells Of(EResourceType type) const;
    // After the last comes Error.
    static EResourceType NextResType(EResourceType type);

  private:
    Cells cellList;
};

class ZQDebugIconPanel : public Nuvo::UI::UIComponent {
  public:
    void Set();
    DESCRIBED

  private:
    void mSetTableView();
    void OnFilterBtn();

    Ref<engine::Label> resCountText;
    Ref<LabelButton> filterBtn;
    Ref<TableView> tableView;
    EResourceType FilterResType = EResourceType::Error;
    ResourceCatalogue catalogue;
};

class ZQDebugIconPanelCell : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData& data) override;
    DESCRIBED

  private:
    Ref<Node> iconParent;
    Ref<engine::Label> typeTxt, idTxt, nameTxt, descriptionTxt;
    Ref<ResIcon> resIcon;
};

}  // namespace ZQ
