// What a friend has on the stove. Helping with a dish shortens it, and earns coins.
#pragma once
#include "friends/dialogs/FriendAvatar.h"
#include "friends/visit/HelpCookingItem.h"
#include "protocol/FriendRecords.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ::Friend {

class HelpCookingPanel final : public Nuvo::UI::DialogPanel {
  public:
    // With the answer to "game/friend/queryCookingInfo" that has just come.
    static void Open(const IFriendInfo& host);

    void OnInit() override;
    void OnShow() override;
    void OnHide() override;
    void OnReturnBtn() override;
    DESCRIBED

  private:
    void SetHelpList();
    void AskToHelp(Ref<HelpCookingItem> item);
    Task<> Help(Ref<HelpCookingItem> item, int productionId);
    Task<> Reload();

    std::vector<Ref<HelpCookingItem>> CookItemList;
    Ref<FriendAvatar> Avatar;
    Ref<engine::Label> Title, Hint;
};

}  // namespace ZQ::Friend
