// The things that one character likes and the player has; one of them is chosen and given.
#pragma once
#include <functional>

#include "master/AffectionRows.h"
#include "ui/lists/TableView.h"
#include "ui/panels/PanelKinds.h"
#include "ui/resources/ResIcon.h"
#include "ui/sort/SortCommonParts.h"

namespace ZQ::Character::Call {

struct CharacterCallPresentIconData : Nuvo::UI::ITableViewCellData {
    Row<MLovingCharacterGiveItem> mGiveItemData;  // none in an empty cell
    // Set by the panel and called by the cell once the new choice is stored, because the rebuild
    // reads that choice.
    std::function<void()> onRefreshAction;
};

class CharacterCallPresentIcon : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData& cell) override;
    DESCRIBED

  private:
    void OnSelectAction();

    Ref<ResIcon> m_ResIcon;
    Ref<UIMaskDisable> m_UIMaskDisable;
    Ref<Node> m_SelectFrame, EmptyIcon;
    Ref<engine::Label> m_PointTxt;
    // Filled by tableViewCell and read on a tap, so a cell must have been given its data before it
    // can be tapped.
    std::shared_ptr<CharacterCallPresentIconData> data;
};

class CharacterCallPresentPanel : public Nuvo::UI::DialogPanel {
  public:
    // GiveItems compares these values by order and SortText uses their names, so neither may be
    // changed alone.
    enum class ESort { GotAtUp = 0, GotAtDown = 1, NameUp = 2, NameDown = 3 };
    // Those that the player can pay for.
    static std::vector<Row<MLovingCharacterGiveItem>> GiveItems(int mCharacterId, ESort sort);

    void OnShow() override;
    DESCRIBED

  private:
    // True after a fresh show or a new sort, false when a choice or a return should leave the list
    // in place.
    void setPresentMealTableView(bool isFromTop);
    void OnSortBtn();
    void OnPresent();
    Task<> Give(Row<MLovingCharacterGiveItem> gift);

    Ref<engine::Label> m_SelectCharacterNameTxt;
    Ref<engine::Image> m_CharacterImg;
    Ref<TableView> m_TabliView, m_SortTableView;
    Ref<UIMaskDisable> m_MaskPresentBtn;
    Ref<SortCommonParts> sortCommonParts;
    // Belongs to the panel and not to Calls(), so a new panel starts with GotAtUp.
    ESort m_Sort = ESort::GotAtUp;
};
DESCRIBED_ENUM(CharacterCallPresentPanel::ESort)

}  // namespace ZQ::Character::Call
