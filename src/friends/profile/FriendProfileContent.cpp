/*
 * Writes a player's record into the labels of the profile page and their cards into the deck, and
 * turns between the two tabs. Missing values get a default here, so the record can be passed in as
 * it came. The tabs keep no field for the chosen page: the active nodes are the state, and
 * CheckTab reads it back from them.
 */
#include "friends/profile/FriendProfileContent.h"

#include "frame/log/GDebug.h"
#include "friends/data/Recency.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "master/PlayerRows.h"
#include "startup/profile/AppealDeckCards.h"
#include "ui/texts/EnumExtensions.h"

namespace ZQ::Friend {

DESCRIBE_LAYOUT(FriendProfilePanelProfileContent, Nuvo::UI::UIComponent,
                FIELDS(Avatar, FriendRankNum, PlayerName, FriendId, LikeNum, IntroductionText, Birthday, TitleText,
                       LastTimeTxt, appealDeckTableView),
                ACTIONS())
DESCRIBE_LAYOUT(ProfileAndAppealTab, Nuvo::UI::UIComponent,
                FIELDS(UnSelectProfileTab, SelectProfileTab, UnSelectAppealTab, SelectAppealTab),
                ACTIONS(ClickProfileTab, ClickAppealTab))

static constexpr std::size_t MAX_APPEAL_CAED = 6;

// It comes from another player, and stands in a label without markup.
static std::string BirthdayText(std::string birthday) {
    // An empty text counts as "1-1". The split is at the first dash, so "12-24" gives 12 and 24,
    // and a text without a dash cannot be split and shows a single one.
    if (birthday.empty()) birthday = "1-1";
    const std::size_t dash = birthday.find('-');
    if (dash == birthday.npos) return "-";
    return Localized("FriendProfilePanelBirthdayNum", birthday.substr(0, dash), birthday.substr(dash + 1));
}

static std::string TitleOf(int mPlayerTitleId) {
    // An id below 1 means that no title is worn and is not logged; an id from 1 on that has no row
    // is an error. Both show a dash.
    if (mPlayerTitleId < 1) return "-";
    if (const auto row = MasterDataManage::Get<MPlayerTitle>(mPlayerTitleId)) return Localized(row->name);
    GDebug::Error.LogFormat(" Error ! Null MPlayerTitleId {0}", mPlayerTitleId);
    return "-";
}

void FriendProfilePanelProfileContent::Set(const IFriendInfo& data, bool isRanking) {
    Avatar->Show(data.ProfilePhoto);
    FriendRankNum->text = std::to_string(data.Rank);
    PlayerName->text = data.Name;
    FriendId->text = data.FriendId;
    LikeNum->text = engine::Format("{0:N0}", data.FriendPoint);
    IntroductionText->text = EnumExtensions::Text(data.Comment);
    LastTimeTxt->text = RecencyText(data, isRanking);
    Birthday->text = BirthdayText(data.Birthday);
    TitleText->text = TitleOf(data.MPlayerTitleId);
    // The deck is filled together with the profile, so turning the tabs later needs no data.
    SetAppealDeck(data.FriendDecks);
}

void FriendProfilePanelProfileContent::SetAppealDeck(const List<FriendDeckInfo>& deck) {
    using Slot = UserProfile::AppealDeckCardItemData;
    std::vector<std::shared_ptr<Slot>> slots;
    // An empty deck becomes six default records, so that the table still has its slots. A deck
    // with cards keeps its own length and is not filled up to six. The loop runs over a copy,
    // which lives until its end.
    for (auto& card : deck.empty() ? std::vector<FriendDeckInfo>(MAX_APPEAL_CAED) : *deck)
        slots.push_back(std::make_shared<Slot>(card.MId, card.MId ? card.UpperLevel : 0, nullptr, false));
    appealDeckTableView->SetData(slots, false);
}

bool ProfileAndAppealTab::CheckTab() const {
    // Both nodes are asked, so the answer is false when both are on or both are off, as can be
    // before the first Turn.
    return SelectProfileTab->IsActiveSelf() && !SelectAppealTab->IsActiveSelf();
}

void ProfileAndAppealTab::Turn(bool toProfile) {
    // The four nodes change together, each pair in opposite ways; setting only some of them would
    // break what CheckTab relies on.
    SelectProfileTab->SetActive(toProfile);
    UnSelectAppealTab->SetActive(toProfile);
    UnSelectProfileTab->SetActive(!toProfile);
    SelectAppealTab->SetActive(!toProfile);
}

}  // namespace ZQ::Friend
