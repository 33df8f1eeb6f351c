// What exactly a new rank has opened, behind each icon of the rank-up panel: a higher limit, new faces, or a list.
#pragma once
#include "progression/rank/PlayerRankInfo.h"
#include "ui/lists/TableView.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ::Rank {

class RankUpDetailIcon : public Nuvo::UI::UIComponent {
  public:
    void Set(const std::string& iconPath, const std::string& description = {});
    void Set(ResIcon::Data resIconData, const std::string& description);
    DESCRIBED

  private:
    Ref<ResIcon> m_ResIcon;
    Ref<engine::Image> m_Icon;
    Ref<Node> m_IconFrame;
    Ref<engine::Label> m_Text;
};

// The limit of friends, the lock on affection, characters.
class RankUpDetailDialog : public Nuvo::UI::DialogPanel {
  public:
    static void Show(ERankUpDetailType detailType);
    void OnShow() override;
    DESCRIBED

  private:
    void ShowLimit(const std::string& iconPath, int before, int now, const char* captionKey);
    void ShowCharacters(int rank);

    Ref<engine::Label> detailTitleText, prevFriendNumText, nowFriendNumText, MaximumNumText;
    Ref<Node> maximumUpNumberContent, newLovingCaharacterContent;
    Ref<RankUpDetailIcon> maximumUpNumberIcon;
};

// A thing with its name, or a mission's name alone.
struct RankUpDetailScrollItemData : Nuvo::UI::ITableViewCellData {
    ResIcon::Data m_ResIconData;
    std::string Name;
    bool IsLast = false;
};

class RankUpDetailScrollItem : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData& data) override;
    DESCRIBED

  private:
    Ref<Node> m_ItemGroup, m_TaskGroup, m_BottomBar;
    Ref<engine::Label> m_ResText, m_TaskText;
    Ref<ResIcon> m_ResIcon;
};

// Recipes, materials, missions. A single one is shown large.
class RankUpDetailScrollDialog : public Nuvo::UI::DialogPanel {
  public:
    static void Show(ERankUpDetailType detailType);
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::Label> DetailRewardTitleText;
    Ref<RankUpDetailScrollItem> singleRewardItemArea;
    Ref<TableView> multiRewardTableView;
};

}  // namespace ZQ::Rank
