// The player's own profile. Name, comment, birthday, avatar, title and the cards on show are edited in place; one
// button saves them all.
#pragma once
#include <optional>

#include "protocol/CardRecords.h"
#include "startup/profile/BirthdayEditor.h"
#include "startup/profile/UserProfileCommentChoise.h"
#include "startup/profile/UserProfileData.h"
#include "startup/profile/UserProfileItemSelector.h"
#include "startup/profile/UserProfileSelectIconDialog.h"
#include "ui/panels/PanelKinds.h"
#include "ui/panels/UnsavedInput.h"
#include "ui/widgets/ZQInputField.h"

namespace ZQ::UserProfile {

class UserProfilePanel : public Nuvo::UI::DialogPanel, public UnsavedInput {
  public:
    void OnAwake() override;
    void OnShow() override;
    void setIcon(const ProfileIconBtn& button);
    DESCRIBED

  private:
    static constexpr int USER_NAME_LENGTH = 10;

    void OnSelectCommentPanel();
    void SelectedPlayerTitlePanel();
    void OnSelectMonthDay();
    void OnSelectDay();
    void OnEndChangeName();
    void Close();
    void ShowProductionSkillDialog();

    void onChangeName();
    void OnSelectIcon();
    void OnComment(EPlayerComment comment);
    void OnTitle(int mPlayerTitleId);
    void OnAvatar(EPlayerAvatar avatar);
    void setPlayerTitles();
    // One editor at a time; false while another one is open.
    static bool BeginEdit();
    void CloseLists();
    // The player has changed something.
    static void EndEdit();

    void setOriginAppealDeck();
    void setAppealDeck();
    void OnEditAppealCard(int slot, int mId, int level);
    std::string DeckParams() const;

    Task<> setUpdateUserInfo();
    Task<bool> Save();

    Ref<LabelButton> CloseBtn, DecisionBtn;
    Ref<engine::Button> ChangeNameBtn, IconChoiseBtn;
    Ref<engine::Image> CmtChoiseBtnImage, PlayerTitleButtonImage, titleArrow, commentArrow;
    Ref<UIMaskDisable> MaskSaveBtn;
    Ref<UserProfileData> ProfileData;
    Ref<ZQInputField> m_InputField;
    Ref<UserProfileCommentChoise> SelectCommentBtnPanel;
    Ref<UserProfileItemSelector> selectPlayerTitleButtonPanel;
    Ref<TableView> bitMonthScroll, bitDayScroll, appealDeckTableView;
    Ref<engine::Rect> playerTitleRect, playerCommentRect;

    std::optional<BirthdayEditor> birthday;
    struct UserInfoData {
        std::string Name, Bday;
        EPlayerComment Comment{};
        EPlayerAvatar avatar{};
    } userInfoData;
    std::vector<int> hasPlayerTitleIds;
    int currentPlayerTitleId = 0;
    std::shared_ptr<PlayerDeckInfo> deckInfo;
    std::string appealDeckParams;  // as the server has them
};

}  // namespace ZQ::UserProfile
