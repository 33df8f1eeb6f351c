// Who is called into the room and the town: the four places beside the main character, and the list to fill them from.
#pragma once
#include "master/CharacterRows.h"
#include "progression/call/CharacterLovingState.h"
#include "ui/lists/TableView.h"
#include "ui/panels/PanelKinds.h"
#include "ui/panels/UnsavedInput.h"
#include "ui/widgets/UIMaskDisable.h"

namespace ZQ::Character::Call {

// One place: a character with their gauge and the way to a gift, or an invitation to fill it.
class CharacterCallUnit : public Nuvo::UI::UIComponent {
  public:
    // 0 for an empty place.
    void Set(int id);
    void SetNelia();
    DESCRIBED

  private:
    void onCharacterListPanel();
    void onCharacterPresentPanel();
    Task<> PlayEffect();

    Ref<Node> m_BgUnSelect, m_BgSelect, m_PresentBtn, CallIcon;
    Ref<engine::Image> m_CharacterImg;
    Ref<engine::Label> m_CharaNameTxt;
    Ref<CharacterLovingState> LovingState;
    bool isAffinityUnlock = false;  // the layout can hold gifts back
    int mCharacterId = 0;
    bool isNelia = false;
};

class CharacterCallPanel : public Nuvo::UI::DialogPanel, public UnsavedInput {
  public:
    void OnShowApiReq() override;
    void OnShow() override;
    // Without registering: what was changed is forgotten.
    void OnReturnBtn() override;
    DESCRIBED

  private:
    void OnRegisterBtn();

    Ref<Node> m_CharacterUnitGroup;
    Ref<CharacterCallUnit> neliaUnit;
};

struct CharacterCallSquareIconData : Nuvo::UI::ITableViewCellData {
    Row<MCharacter> mCharacter;
};

class CharacterCallSquareIcon : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData& cell) override;
    DESCRIBED

  private:
    void OnSelect();

    Ref<engine::Image> m_CharacterImg;
    Ref<Node> m_SelectFrame, m_UnlockImg;
    Ref<engine::Label> m_UnlockTxt, m_NameTxt;
    Ref<UIMaskDisable> m_UIMaskDisable;
    Ref<CharacterLovingState> LovingState;
    int mCharacterId = 0;
    bool isSelected = false;
};

class CharacterCallListPanel : public Nuvo::UI::DialogPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    void setTableView();

    Ref<TableView> m_TableView;
};

}  // namespace ZQ::Character::Call
