/*
 * Shows one cell for each avatar and passes the player's choice on through UserService. The dialog
 * turns the avatar names into rows, the table view hands a row to a cell, and a tap on the cell
 * emits the avatar and then runs the callback stored in the row, which closes the dialog.
 * ObservavleSelecting is true from showing until closing or hiding.
 */
#include "startup/profile/UserProfileSelectIconDialog.h"

#include "content/ImagePathFactory.h"
#include "content/PlayerState.h"
#include "protocol/UserService.h"
#include "ui/Hooks.h"
#include "ui/texts/EnumExtensions.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::UserProfile {

DESCRIBE_LAYOUT(UserProfileSelectIcon, Nuvo::UI::UIComponent,
                FIELDS(CharacterIcon, CharacterIconBase, CharacterIconPattern, SelectingFrame, SelectingTxt, RankNumTxt,
                       RankIcon, SelectBtn, MaskDisable),
                ACTIONS())
DESCRIBE_LAYOUT(UserProfileSelectIconDialog, DialogPanel, FIELDS(TableViewRect), ACTIONS(OnClose))
DESCRIBE_LAYOUT(ProfileIconBtn, Nuvo::UI::UIComponent, FIELDS(Icon, SelectBtn), ACTIONS())

void UserProfileSelectIconDialog::OnShow() {
    if (isReturn()) return;
    UserService::Instance().ObservavleSelecting.Set(true);
    setTableView();
}

// Also after the back key: the profile's editors wait for it.
void UserProfileSelectIconDialog::OnHide() { UserService::Instance().ObservavleSelecting.Set(false); }

void UserProfileSelectIconDialog::setTableView() {
    // Read once before the loop, so that the rows are all compared with the same choice.
    const auto current = UserService::Instance().SelectAvater;
    std::vector<std::shared_ptr<UserProfileSelectIconData>> icons;
    for (auto& name : NamesOf(EPlayerAvatar())) {
        const auto avatar = EPlayerAvatar(name.value);
        const auto icon = std::make_shared<UserProfileSelectIconData>(
            avatar, [this] { OnClose(); }, avatar == current);
        // The current avatar goes to the front, the others keep their order: from A, B, C with C
        // chosen comes C, A, B. If none matches, the order stays as it is.
        icons.insert(icon->IsSelecting ? icons.begin() : icons.end(), icon);
    }
    TableViewRect->SetData(icons, false);
}

void UserProfileSelectIconDialog::OnClose() {
    auto& user = UserService::Instance();
    user.ObservableSave.Set(true);
    user.ObservavleSelecting.Set(false);
    OnReturnBtn();
}

void UserProfileSelectIcon::tableViewCell(int, const Nuvo::UI::CellData& row) {
    data = std::dynamic_pointer_cast<UserProfileSelectIconData>(row);
    // A cell can be given another row later. Without this, a tap would also run the listener of
    // the earlier row.
    SelectBtn->onClick.RemoveAllListeners();
    if (!data) return;
    AvaterLayers{CharacterIconBase, CharacterIconPattern, CharacterIcon}.Show(data->Avatar);
    SelectingFrame->node->SetActive(data->IsSelecting);
    SelectingTxt->SetActive(data->IsSelecting);
    const bool isOpen = EnumExtensions::IsUnlockAvater(data->Avatar, PlayerProfile().Rank);
    RankIcon->SetActive(!isOpen);
    RankNumTxt->node->SetActive(!isOpen);
    if (!isOpen) RankNumTxt->text = std::to_string(EnumExtensions::GetUnlockRank(data->Avatar));
    // onSelect does not look at the rank again, so the mask has to be set anew for each row.
    MaskDisable->SetInteractable(isOpen);
    SelectBtn->onClick.AddListener(*this, [this] { onSelect(); });
}

void UserProfileSelectIcon::onSelect() {
    // The avatar goes out before OnSelect runs, because that callback sets ObservableSave and
    // closes the dialog. Observers of the save flag then already have the new choice.
    UserService::Instance().SelectAvaterSubject.Emit(data->Avatar);
    if (data->OnSelect) data->OnSelect();
    engine::The<UiHooks>().playSound("se_common_positive");
}

void ProfileIconBtn::Set(EPlayerAvatar newAvatar, std::function<void()> select) {
    // A second call adds its listener to the first one instead of replacing it, so a button is to
    // be set once.
    avatar = newAvatar;
    Nuvo::UI::Utility::ImageUtility::LoadAsync(Icon, ImagePathFactory::GetAvaterPath(avatar));
    SelectBtn->onClick.AddListener(*this, std::move(select));
}

}  // namespace ZQ::UserProfile
