/*
 * Fills the player's own block from the profile and sets the crown by the place handed in; later
 * changes show when Set is called again.
 */
#include "friends/tabs/FriendDialogPlayerInfo.h"

#include "content/PlayerState.h"
#include "friends/data/FriendRanking.h"
#include "master/Localized.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::Friend {

DESCRIBE_LAYOUT(FriendDialogPlayerInfo, Nuvo::UI::UIComponent, FIELDS(Avatar, Crown, Name, LikeNum, Rank, CrownNum),
                ACTIONS())

void FriendDialogPlayerInfo::Set(int place) {
    const auto& player = PlayerProfile();
    Avatar->Show(player.ProfilePhoto, true);
    Name->text = player.Name;
    LikeNum->text = engine::Format("{0:N0}", player.FriendPoint);
    Rank->text = Localized("FriendRank", player.Rank);
    Crown->node->SetActive(place > 0);
    CrownNum->text = place > 0 ? Localized("FriendPlayerInfoRankNumTxt", place) : "";
    // Places count from 1 but the ranking's index from 0, so place 1 asks for 0. Without a place
    // nothing is loaded, as the index would be -1.
    if (place > 0)
        Nuvo::UI::Utility::ImageUtility::LoadAsync(
            Crown, RankingExtensions::SpritePath(RankingExtensions::GetRankingEnum(place - 1)));
}

}  // namespace ZQ::Friend
