// A scrolling list of players, and a word in its place when there are none.
#pragma once
#include "friends/list/FriendTableViewBaseData.h"
#include "ui/lists/TableView.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ::Friend {

class FriendList : public Nuvo::UI::UIComponent {
  public:
    void Show(const FriendRows& rows, bool isFromTop);
    // Until the rows are known.
    void Clear();
    DESCRIBED

  private:
    Ref<TableView> Content;
    Ref<Node> Nobody;
};

}  // namespace ZQ::Friend
