/*
 * Turns a player's record into a row whose texts are finished, so that a cell only has to copy
 * them. MakeRow adds the two actions that need nothing but the record, and leaves those for likes,
 * help and requests empty. OfPlayer sends the player's own profile through the same constructor.
 */
#include "friends/list/FriendTableViewBaseData.h"

#include "content/PlayerState.h"
#include "friends/data/Recency.h"
#include "friends/dialogs/FriendDlgService.h"
#include "friends/visit/VisitService.h"
#include "master/Localized.h"

namespace ZQ::Friend {

using Kind = FriendTableViewUI;

// The points are grouped by thousands, so 12345 reads 12,345. IsPlayer comes from comparing ids,
// so the player is recognised in any list, not just in the row from OfPlayer.
FriendTableViewBaseData::FriendTableViewBaseData(const IFriendInfo& other, Kind kind)
    : ViewUI(kind),
      Avatar(other.ProfilePhoto),
      FriendId(other.FriendId),
      Name(other.Name),
      Rank(Localized("FriendRank", other.Rank)),
      LastLoginTimeAgo(RecencyText(other, kind == Kind::Ranking)),
      LikeNum(engine::Format("{0:N0}", other.FriendPoint)),
      IsPlayer(other.FriendId == PlayerProfile().FriendId),
      HasLovingGauge(kind == Kind::Friend || kind == Kind::Ranking || kind == Kind::Like || kind == Kind::Help) {}

FriendRow FriendTableViewBaseData::OfPlayer() {
    const auto& player = PlayerProfile();
    const IFriendInfo info{.FriendId = player.FriendId,
                           .Name = player.Name,
                           .Rank = player.Rank,
                           .ProfilePhoto = player.ProfilePhoto,
                           .FriendPoint = player.FriendPoint};
    const auto row = std::make_shared<FriendTableViewBaseData>(info, Kind::PlayerInfo);
    // The record above carries no login time, so the text that the constructor made from it says
    // nothing about the player.
    row->LastLoginTimeAgo.clear();
    return row;
}

FriendRow MakeRow(const IFriendInfo& other, Kind kind) {
    const auto row = std::make_shared<FriendTableViewBaseData>(other, kind);
    const bool isRanking = kind == Kind::Ranking;
    // Both actions hold a copy of the record and stay valid after the list it came from has been
    // replaced.
    row->OnProfile = [other, isRanking] { FriendDlgService::FindSearchFriendId(other, isRanking); };
    row->OnHungOut = [other, isRanking] { VisitService::SetHangOutDlg(other, isRanking); };
    return row;
}

}  // namespace ZQ::Friend
