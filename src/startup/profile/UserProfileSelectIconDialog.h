// The choice of the player's avatar: the current one first, and those that a higher rank opens under a shade.
#pragma once
#include "protocol/Enums.h"
#include "startup/profile/AvaterColorUtility.h"
#include "ui/lists/TableView.h"
#include "ui/panels/PanelKinds.h"
#include "ui/panels/UnsavedInput.h"
#include "ui/widgets/Buttons.h"
#include "ui/widgets/UIMaskDisable.h"

namespace ZQ::UserProfile {

// What the dialog tells a cell about one avatar. The dialog makes the rows in setTableView, and a
// cell shares ownership of the row it shows, so the row is still there when the tap comes.
struct UserProfileSelectIconData : Nuvo::UI::ITableViewCellData {
    UserProfileSelectIconData(EPlayerAvatar avatar, std::function<void()> select, bool isSelect)
        : Avatar(avatar), OnSelect(std::move(select)), IsSelecting(isSelect) {}
    EPlayerAvatar Avatar;
    // May be empty; the cell checks before it calls. The dialog's own callback holds a plain
    // pointer to the dialog, so it must not run after the dialog is gone.
    std::function<void()> OnSelect;
    // Fixed when the row is made. A new choice shows only after the list has been built again.
    bool IsSelecting;
};

class UserProfileSelectIcon : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int idx, const Nuvo::UI::CellData& row) override;
    DESCRIBED

  private:
    void onSelect();
    Ref<engine::Image> CharacterIcon, CharacterIconBase, CharacterIconPattern, SelectingFrame;
    Ref<engine::Label> RankNumTxt;
    Ref<Node> SelectingTxt, RankIcon;
    Ref<engine::Button> SelectBtn;
    Ref<UIMaskDisable> MaskDisable;
    // Null until a row arrives, and again if a row of another type does; the cell then has no
    // click listener.
    std::shared_ptr<UserProfileSelectIconData> data;
};

class UserProfileSelectIconDialog : public Nuvo::UI::DialogPanel, public UnsavedInput {
  public:
    void OnShow() override;
    void OnHide() override;
    DESCRIBED

  private:
    void setTableView();
    void OnClose();
    Ref<TableView> TableViewRect;
};

// A single avatar to choose.
class ProfileIconBtn : public Nuvo::UI::UIComponent {
  public:
    void Set(EPlayerAvatar newAvatar, std::function<void()> select);
    EPlayerAvatar Avatar() const { return avatar; }
    const engine::SpritePtr& Picture() const { return Icon->Shown(); }
    DESCRIBED

  private:
    Ref<engine::Image> Icon;
    Ref<engine::Button> SelectBtn;
    EPlayerAvatar avatar{};
};

}  // namespace ZQ::UserProfile
