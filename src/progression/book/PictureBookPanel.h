// The picture book: all that can be found, by kind, and how much of it the player has had.
#pragma once
#include "content/picturebook/PictureBookDataController.h"
#include "ui/lists/TableView.h"
#include "ui/panels/PanelKinds.h"
#include "ui/panels/ParentPanel.h"
#include "ui/resources/ResIcon.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ::PictureBook {

struct PictureBookCellData : PictureBookInfo, Nuvo::UI::ITableViewCellData {
    explicit PictureBookCellData(const PictureBookInfo& info) : PictureBookInfo(info) {}
    ResIcon::Data Icon() const;
};

class PictureBookPanel : public Nuvo::UI::ViewPanel {
  public:
    enum class ETab { ALL = 0, Costume, Furniture, Cooking, MaterialCostume, MaterialFurniture, MaterialCooking };
    static bool IsOnTab(const PictureBookInfo& entry, ETab tab);

    void OnShowApiReq() override;
    void OnShow() override;
    DESCRIBED

  private:
    void OnSegment(int idx);

    Ref<TableView> tableView;
    Ref<SegmentController> segment;
    Ref<engine::Label> collectedCountValue;
    std::vector<std::shared_ptr<PictureBookCellData>> cellList;
};

class PictureBookCell : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData& data) override;
    DESCRIBED

  private:
    void OnClick();

    Ref<ResIcon> resIcon;
    Ref<Node> UnopenedIcon, NotGotten;
    std::shared_ptr<PictureBookCellData> cellData;
};

// An entry's name, and what is said about it once the player has had it.
class PictureBookDetailDialog : public Nuvo::UI::ChildPanel {
  public:
    static void Open(PictureBookInfo entry);
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::Label> NameTxt, DescTxt;
    Ref<ResIcon> resIcon;
    Ref<engine::Rect> slideParent;
    float slideHeight = -27;  // into the room of a missing description
};

// Where it comes from, with a way there.
class PictureBookGetWayDialog : public Nuvo::UI::ChildPanel {
  public:
    static void Open(PictureBookInfo entry);
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::Label> GetWayText;
};

}  // namespace ZQ::PictureBook
