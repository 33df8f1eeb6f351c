// The search tab: the player's own id to pass on, and three ways to another player: by id, by code, by recommendation.
#pragma once
#include "friends/dialogs/FriendAvatar.h"
#include "friends/tabs/FriendDialogStateBase.h"
#include "ui/widgets/ZQInputField.h"

namespace ZQ::Friend {

class FriendDialogSearchState : public FriendDialogStateBase {
    DESCRIBED

  private:
    void OnEnter() override;
    bool HasList() const override { return false; }

    void copyPlayerId();
    void CheckTextAlphanumeric();
    void SentSearchApi() { Go(Search(m_InputField->Text(), false)); }
    void ClickAddQRCode();
    void ClickRecommendList();
    Task<> Scan();
    Task<> Search(std::string friendId, bool isScanned);

    Ref<FriendAvatar> OwnAvatar;
    Ref<engine::Label> OwnName, IDNum;
    Ref<ZQInputField> m_InputField;
    int MAX_FRIENDID_LIMIT = 6;
};

}  // namespace ZQ::Friend
