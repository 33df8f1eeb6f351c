/*
 * Fills the profile's labels from the player record, which gives rank and title, and from
 * UserService, which gives the rest. Each call writes all of them anew, so it also replaces texts
 * that an editor has put there without saving.
 */
#include "startup/profile/UserProfileData.h"

#include "content/PlayerState.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "protocol/UserService.h"
#include "ui/texts/EnumExtensions.h"

namespace ZQ::UserProfile {

DESCRIBE_LAYOUT(UserProfileData, Nuvo::UI::UIComponent,
                FIELDS(icon, IconBase, IconPattern, FriendId, RankNum, Name, LikeNum, Comment, MonthBirthDay,
                       DayBirthDay, FreeDiaNum, PaidDiaNum, PlayerTitle),
                ACTIONS())

std::string UserProfileData::TitleName(int mPlayerTitleId) {
    const auto row = MasterDataManage::Get<MPlayerTitle>(mPlayerTitleId);
    return row ? Localized(row->name) : "―";
}

void UserProfileData::Set() {
    const auto& user = UserService::Instance();
    const auto& player = PlayerProfile();
    ShowAvatar(user.Avatar());
    FriendId->text = user.UserFriendId.Value();
    RankNum->text = std::to_string(player.Rank);
    Name->text = user.Name();
    Comment->text = EnumExtensions::Text(user.Comment());
    // Groups the digits by thousands: 1234567 reads 1,234,567, and zero still shows as 0.
    LikeNum->text = engine::Format("{0:#,0}", user.UserFriendPoint.Value());
    FreeDiaNum->text = engine::Format("{0:#,0}", user.FreeCurrencyAmount());
    PaidDiaNum->text = engine::Format("{0:#,0}", user.PaidCurrencyAmount());
    PlayerTitle->text = TitleName(player.MPlayerTitleId);
    const std::string& birthday = user.UserBirthday.Value();
    const std::size_t dash = birthday.find('-');
    // The text is split at its first dash: "4-15" gives month 4 and day 15. Without a dash both
    // labels show 1.
    const bool isSet = dash != birthday.npos;
    MonthBirthDay->text = isSet ? birthday.substr(0, dash) : "1";
    DayBirthDay->text = isSet ? birthday.substr(dash + 1) : "1";
}

}  // namespace ZQ::UserProfile
