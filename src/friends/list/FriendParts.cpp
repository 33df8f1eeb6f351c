/*
 * Binds two small parts to their layouts, and gives a tab its unselected look by showing both
 * unselected nodes and hiding the selected picture.
 */
#include "friends/list/FriendParts.h"

namespace ZQ::Friend {

DESCRIBE_LAYOUT(FriendDialogTab, Nuvo::UI::UIComponent, FIELDS(UnSelectImage, UnSelectText, SelectImage),
                ACTIONS(AllUnSelectState, SetSelectActive))
DESCRIBE_LAYOUT(PopUpFriendRecevieItem, Nuvo::UI::UIComponent, FIELDS(PresentIcon, PresentNum),
                ACTIONS(OnRecevieButton))

void FriendDialogTab::AllUnSelectState() {
    UnSelectImage->SetActive(true);
    UnSelectText->SetActive(true);
    SelectImage->SetActive(false);
}

}  // namespace ZQ::Friend
