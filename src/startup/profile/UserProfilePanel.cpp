/*
 * Keeps edits in userInfoData, currentPlayerTitleId and the shared deck state until the save
 * button sends them, while the labels change at once. Two flags in UserService steer this:
 * ObservavleSelecting is true while an editor is open and holds off a second one, and
 * ObservableSave says that there is something to save. OnShow loads the saved state, the editors
 * change it and raise the flags, and setUpdateUserInfo sends the result and leaves the panel.
 */
#include "startup/profile/UserProfilePanel.h"

#include <utf8proc.h>

#include "cards/decks/IllustCardUtility.h"
#include "content/ImagePathFactory.h"
#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "protocol/UserService.h"
#include "protocol/requests/Requests.h"
#include "startup/account/NGwordUtility.h"
#include "startup/profile/AppealDeckDataController.h"
#include "startup/profile/EditAppealCardPanel.h"
#include "startup/profile/UserProfileSkillDialog.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"
#include "ui/texts/EnumExtensions.h"

namespace ZQ::UserProfile {

DESCRIBE_LAYOUT(UserProfilePanel, DialogPanel,
                FIELDS(CloseBtn, DecisionBtn, ChangeNameBtn, IconChoiseBtn, CmtChoiseBtnImage, PlayerTitleButtonImage,
                       titleArrow, commentArrow, MaskSaveBtn, ProfileData, m_InputField, SelectCommentBtnPanel,
                       selectPlayerTitleButtonPanel, bitMonthScroll, bitDayScroll, appealDeckTableView, playerTitleRect,
                       playerCommentRect),
                ACTIONS(OnSelectCommentPanel, SelectedPlayerTitlePanel, OnSelectMonthDay, OnSelectDay, OnEndChangeName,
                        Close, CloseLists, ShowProductionSkillDialog))

static UserService& User() { return UserService::Instance(); }
// An arrow points up while its list is open.
static void Point(const Ref<engine::Image>& arrow, bool up) {
    arrow->node->SetLocalRotation(engine::Quat::Euler({0, 0, up ? 180.0f : 0.0f}));
}

void UserProfilePanel::OnAwake() {
    // Made here rather than with the panel, because it works on labels and lists that come from
    // the layout.
    birthday.emplace(ProfileData->MonthBirthDay, ProfileData->DayBirthDay, bitMonthScroll, bitDayScroll);
    birthday->Follow(*this, [this] {
        userInfoData.Bday = birthday->Birthday();
        EndEdit();
    });
    // This only switches the button on. Switching it off is left to OnShow and to a successful
    // save.
    User().ObservableSave.Observe(*this, [this](bool isEdited) {
        if (isEdited) MaskSaveBtn->SetInteractable(true);
    });
    SelectCommentBtnPanel->CommentSubject.Connect(*this, [this](EPlayerComment comment) { OnComment(comment); });
    User().SelectAvaterSubject.Connect(*this, [this](EPlayerAvatar avatar) { OnAvatar(avatar); });
    selectPlayerTitleButtonPanel->ItemIdSubject.Connect(*this, [this](int id) { OnTitle(id); });
    m_InputField->SetCharacterLimit(USER_NAME_LENGTH);
    CloseBtn->onClick.AddListener(*this, [this] { ProfileData->Set(); });
    DecisionBtn->onClick.AddListener(*this, [this] { Go(setUpdateUserInfo()); });
    IconChoiseBtn->onClick.AddListener(*this, [this] { OnSelectIcon(); });
    ChangeNameBtn->onClick.AddListener(*this, [this] { onChangeName(); });
}

void UserProfilePanel::OnShow() {
    // On the way back from a panel such as the card picker only the deck is drawn again. Going on
    // from here would replace the unsaved edits with the saved values.
    if (isReturn()) return setAppealDeck();
    // Comes before setAppealDeck, which draws whatever the shared deck state holds.
    setOriginAppealDeck();
    setAppealDeck();
    ProfileData->Set();
    const auto& player = PlayerProfile();
    userInfoData = {player.Name, player.Birthday, player.Comment, player.ProfilePhoto};
    m_InputField->node->SetActive(false);
    CloseLists();
    SelectCommentBtnPanel->Set();
    setPlayerTitles();
    MaskSaveBtn->SetInteractable(false);
    User().ObservableSave.Set(false);
}

void UserProfilePanel::Close() {
    SelectCommentBtnPanel->Close();
    // The edited slots lie in the shared deck state and not in this panel, so leaving without
    // saving has to put them back.
    setOriginAppealDeck();
    OnReturnBtn();
}

void UserProfilePanel::ShowProductionSkillDialog() { PanelController::Show<UserProfileSkillDialog>(); }

bool UserProfilePanel::BeginEdit() {
    // Read before the flag is set, so the call tests and claims in one step. A caller that gets
    // true must see to it that the flag is cleared again, or no other editor will open.
    const bool isFree = !User().ObservavleSelecting.Value();
    User().ObservavleSelecting.Set(true);
    return isFree;
}

// Nothing was picked.
void UserProfilePanel::CloseLists() {
    birthday->CloseLists();
    Point(commentArrow, false);
    SelectCommentBtnPanel->node->SetActive(false);
    Point(titleArrow, false);
    selectPlayerTitleButtonPanel->node->SetActive(false);
    User().ObservavleSelecting.Set(false);
}

void UserProfilePanel::EndEdit() {
    User().ObservableSave.Set(true);
    User().ObservavleSelecting.Set(false);
}

// ---- the name ----

void UserProfilePanel::onChangeName() {
    if (!BeginEdit()) return;
    // Starts from the label, which may already hold a new name that is not saved yet.
    m_InputField->SetText(ProfileData->Name->text);
    m_InputField->node->SetActive(true);
    m_InputField->SetTouchScreenKeyboard();
    m_InputField->MoveTextEnd();
}

// Some keyboards send a letter and its marks apart.
static std::string Composed(const std::string& text) {
    // The result is allocated with malloc, hence std::free as the deleter. An e followed by a
    // combining acute accent, two code points, becomes the single é. On failure the pointer is
    // null and the text is returned as it came.
    const std::unique_ptr<utf8proc_uint8_t, decltype(&std::free)> composed(
        utf8proc_NFC(reinterpret_cast<const utf8proc_uint8_t*>(text.c_str())), &std::free);
    return composed ? reinterpret_cast<const char*>(composed.get()) : text;
}

void UserProfilePanel::OnEndChangeName() {
    const std::string name = Composed(m_InputField->Text());
    // The check gets the composed name, the same text that is kept and later sent.
    const ENgWord result = NGwordUtility::IsNGword(name);
    if (result == ENgWord::Success) {
        ProfileData->Name->text = userInfoData.Name = name;
        User().ObservableSave.Set(true);
    } else {
        DialogController::Simple::Show(NGwordUtility::Text(result));
        m_InputField->ResetText();
    }
    m_InputField->node->SetActive(false);
    // Cleared for a refused name as well, so that the other editors can open. ObservableSave is
    // left alone in that case, and earlier edits can still be saved.
    User().ObservavleSelecting.Set(false);
}

// ---- comment, title, birthday, avatar ----

void UserProfilePanel::OnSelectCommentPanel() {
    if (!BeginEdit()) return;
    SelectCommentBtnPanel->node->SetActive(true);
    SelectCommentBtnPanel->rectTransform().SetLocalPosition(playerCommentRect->LocalPosition());
    // Takes away the highlight of an earlier pick before the next line sets the new one. That one
    // follows userInfoData, so it shows the pending choice even if it is not saved.
    SelectCommentBtnPanel->Set();
    SelectCommentBtnPanel->ChockCurrentCmtColor(userInfoData.Comment);
    Point(commentArrow, true);
}

void UserProfilePanel::OnComment(EPlayerComment comment) {
    engine::The<UiHooks>().playSound("se_common_switchingTab");
    Point(commentArrow, false);
    SelectCommentBtnPanel->node->SetActive(false);
    CmtChoiseBtnImage->SetSprite(ImagePathFactory::GetCloseCommentBtnImg());
    ProfileData->Comment->text = EnumExtensions::Text(comment);
    userInfoData.Comment = comment;
    EndEdit();
}

void UserProfilePanel::setPlayerTitles() {
    // Stands before the early return, because a title picked but not saved has to be dropped even
    // when the rows can stay.
    currentPlayerTitleId = PlayerProfile().MPlayerTitleId;
    const auto ids = IllustCard::IllustCardUtility::GetPlayerTitleIds();
    if (ids == hasPlayerTitleIds) return;
    hasPlayerTitleIds = ids;
    selectPlayerTitleButtonPanel->Close();
    // With the ids 3, 7 and 9, only 9 gets no line below it.
    for (int id : ids) selectPlayerTitleButtonPanel->SetItemList(id, UserProfileData::TitleName(id), id != ids.back());
    selectPlayerTitleButtonPanel->AdjustBackImage();
}

void UserProfilePanel::SelectedPlayerTitlePanel() {
    // The order matters: with no titles, BeginEdit would set the flag although no list opens that
    // could clear it.
    if (hasPlayerTitleIds.empty() || !BeginEdit()) return;
    selectPlayerTitleButtonPanel->node->SetActive(true);
    selectPlayerTitleButtonPanel->rectTransform().SetLocalPosition(playerTitleRect->LocalPosition());
    selectPlayerTitleButtonPanel->CheckCurrentItemColor(currentPlayerTitleId);
    Point(titleArrow, true);
}

void UserProfilePanel::OnTitle(int mPlayerTitleId) {
    GDebug::Trace.LogFormat("playerTitleId : {0}", mPlayerTitleId);
    engine::The<UiHooks>().playSound("se_common_switchingTab");
    selectPlayerTitleButtonPanel->node->SetActive(false);
    Point(titleArrow, false);
    PlayerTitleButtonImage->SetSprite(ImagePathFactory::GetCloseCommentBtnImg());
    ProfileData->PlayerTitle->text = UserProfileData::TitleName(mPlayerTitleId);
    User().ObservavleSelecting.Set(false);
    // The exchange stores the new id and returns the old one. Going from 5 to 8 counts as a
    // change, picking 5 again does not, which is why EndEdit is not used here.
    if (std::exchange(currentPlayerTitleId, mPlayerTitleId) != mPlayerTitleId) User().ObservableSave.Set(true);
}

void UserProfilePanel::OnSelectMonthDay() {
    if (BeginEdit()) birthday->OpenMonths();
}

void UserProfilePanel::OnSelectDay() {
    if (BeginEdit()) birthday->OpenDays();
}

void UserProfilePanel::OnSelectIcon() {
    // The flag is only read here, not claimed as BeginEdit would do.
    if (User().ObservavleSelecting.Value()) return;
    // Passes on the avatar of the pending edits, which may differ from the saved one.
    User().SelectAvater = userInfoData.avatar;
    PanelController::Show<UserProfileSelectIconDialog>();
}

void UserProfilePanel::OnAvatar(EPlayerAvatar avatar) {
    ProfileData->ShowAvatar(avatar);
    userInfoData.avatar = avatar;
}

void UserProfilePanel::setIcon(const ProfileIconBtn& button) {
    ProfileData->icon->SetPicture(button.Picture());
    userInfoData.avatar = button.Avatar();
    EndEdit();
}

// ---- the cards on show ----

static API::DeckApiUtility::Deck Format(const PlayerDeckInfo& deck) {
    return API::DeckApiUtility::Format(deck.ID, Deck().DeckIdAry, Deck().ShowLevelAry);
}

std::string UserProfilePanel::DeckParams() const {
    // An empty text stands for having no deck. Otherwise the text joins deck id, cards and levels,
    // so that two states can be compared as strings.
    if (!deckInfo) return {};
    const auto deck = Format(*deckInfo);
    return std::to_string(deck.deckId) + ":" + deck.cardIds + ":" + deck.showUpperLevel;
}

// Back to what the server has.
void UserProfilePanel::setOriginAppealDeck() {
    deckInfo = IllustCard::IllustCardUtility::AppealDeck();
    if (!deckInfo) GDebug::Error.Log("Error! Null is IllustCard.IllustCardUtility.AppealDeck ()");
    Deck().Reset(deckInfo.get());
    // Taken after the reset, because DeckParams reads the shared deck state. Taken earlier, it
    // would record unsaved cards as the server's.
    appealDeckParams = DeckParams();
}

void UserProfilePanel::setAppealDeck() {
    const auto& cards = PlayerState().PlayerCard;
    std::vector<std::shared_ptr<AppealDeckCardItemData>> slots;
    for (int slot = 0; slot < int(Deck().DeckIdAry.size()); ++slot) {
        const int id = Deck().DeckIdAry[std::size_t(slot)], level = Deck().ShowLevelAry[std::size_t(slot)];
        // Ids of 0 or below are not looked up. A card that the player does not own is logged, but
        // its slot is still filled.
        if (id > 0 && std::none_of(cards.begin(), cards.end(), [id](auto& card) { return card->MId == id; }))
            GDebug::Error.Log("保持していないカードを設定しています");
        // Slot, id and level are captured by value, so a tap passes on what was there when the
        // slot was drawn. After a change the slots have to be built again, as OnShow does on
        // return.
        slots.push_back(std::make_shared<AppealDeckCardItemData>(
            id, level, [=, this] { OnEditAppealCard(slot, id, level); }, false));
    }
    appealDeckTableView->SetData(slots, false);
}

void UserProfilePanel::OnEditAppealCard(int slot, int mId, int level) {
    // Without a deck on the server there is nothing that could be saved.
    if (!deckInfo || User().ObservavleSelecting.Value()) return;
    // The shared deck state carries the slot and its present card to the picker, so it has to be
    // written before the panel is shown.
    Deck().SelectDeckId = slot;
    Deck().SelectCardId = mId;
    Deck().SelectLevel = level;
    PanelController::Show<EditAppealCardPanel>();
}

// ---- saving ----

Task<> UserProfilePanel::setUpdateUserInfo() {
    // Without a change nothing is sent, and the panel stays open.
    if (!User().ObservableSave.Value()) co_return;
    const bool isSaved = co_await Save();
    if (!isSaved) co_return;  // the edits are still there, and can be sent again
    User().ObservableSave.Set(false);
    User().ObservavleSelecting.Set(false);
    MaskSaveBtn->SetInteractable(false);
    OnReturnBtn();
}

// Sends what has changed, one after the other.
Task<bool> UserProfilePanel::Save() {
    InputGuard guard;  // whatever the player did now would be lost
    // Name, birthday, comment and avatar go out together, with no comparison here; deck and title
    // are compared first. A failure at any step ends the method, but what was sent before it stays
    // saved.
    const auto code =
        co_await User().UpdateBaseInfo(userInfoData.Name, userInfoData.Bday, userInfoData.Comment, userInfoData.avatar);
    if (code != APIErrorCode::Success) co_return false;
    using API::EResponseStatus;
    if (const std::string params = DeckParams(); params != appealDeckParams) {
        // deckInfo is set at this point: without a deck both texts would be empty and therefore
        // equal.
        const auto deck = Format(*deckInfo);
        const auto status =
            co_await API::Send<API::UpdateAppealDeckApi>(deck.deckId, deck.cardIds, deck.showUpperLevel);
        if (status != EResponseStatus::OK) co_return false;
        // Noted at once, so that a retry after a failed title request does not send the same deck
        // again.
        appealDeckParams = params;
    }
    // Compared with the player record, so a title changed and then changed back is not sent.
    if (currentPlayerTitleId != PlayerProfile().MPlayerTitleId) {
        const auto status = co_await API::Send<API::SetTitleAPI>(currentPlayerTitleId);
        if (status != EResponseStatus::OK) co_return false;
    }
    co_return true;
}

}  // namespace ZQ::UserProfile
