/*
 * Fills the scrolling table with rows and sets the scrollbar and the empty word to match; clearing
 * shows no rows and then hides the word that this switched on.
 */
#include "friends/list/FriendList.h"

namespace ZQ::Friend {

DESCRIBE_LAYOUT(FriendList, Nuvo::UI::UIComponent, FIELDS(Content, Nobody), ACTIONS())

void FriendList::Show(const FriendRows& rows, bool isFromTop) {
    Content->SetData(rows, isFromTop);
    Content->verticalScrollbar->node->SetActive(Content->contentSize() > Content->viewportSize());
    Nobody->SetActive(rows.empty());
}

void FriendList::Clear() {
    Show({}, true);
    Nobody->SetActive(false);
}

}  // namespace ZQ::Friend
