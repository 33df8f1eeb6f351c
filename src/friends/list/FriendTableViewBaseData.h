// One player in any list of the friend screens: what the row says, what its buttons do, and which of them are used up.
#pragma once
#include <functional>

#include "engine/core/Signal.h"
#include "protocol/FriendRecords.h"
#include "ui/lists/CellGrid.h"

namespace ZQ::Friend {

// The list that a row stands in, which decides its buttons.
enum class FriendTableViewUI { Friend, Approval, Request, Like, Help, Recommond, Block, Ranking, PlayerInfo };

struct FriendTableViewBaseData : Nuvo::UI::ITableViewCellData {
    FriendTableViewBaseData(const IFriendInfo& other, FriendTableViewUI kind);
    // The player's own row in the friend list.
    static std::shared_ptr<FriendTableViewBaseData> OfPlayer();

    FriendTableViewUI ViewUI;
    EPlayerAvatar Avatar;
    std::string FriendId, Name, Rank, LastLoginTimeAgo, LikeNum;
    int Ranking = 0;  // the place, from 1; 0 in a list without places
    bool IsPlayer = false;
    bool HasLovingGauge = false;

    // A request has been sent from this row; the like and the help of today have been given.
    Observable<bool> OnMaskSubject, OnLikeMaskSubject, OnHelpMaskSubject;

    using Action = std::function<void()>;
    Action OnProfile, OnHungOut, OnHelp, OnLike, OnDinial, OnApproval, OnCansel, OnRecommondApply, OnRelease;
};

using FriendRow = std::shared_ptr<FriendTableViewBaseData>;
using FriendRows = std::vector<FriendRow>;

// A row whose face opens the profile, of the kind that the player's lists say, and whose door leads to a visit.
FriendRow MakeRow(const IFriendInfo& other, FriendTableViewUI kind);

}  // namespace ZQ::Friend
