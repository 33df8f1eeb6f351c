// Places by friend points. The friend list and the ranking count them differently after a tie.
#pragma once
#include <string>
#include <vector>

#include "content/Kinds.h"

namespace ZQ::Friend {

struct FriendRankingData {
    std::string FriendId;
    int FriendPoint = 0, Rank = 0;
    int RankingNum = 0;  // from 1; 0 until it is ranked
    bool operator==(const FriendRankingData&) const = default;
};

// By points, then rank, then id; equal points share a place and leave no gap: 1, 2, 2, 3.
std::vector<FriendRankingData> RankDensely(std::vector<FriendRankingData> entries);
// For points in the order given; a tie shares the place before it and leaves a gap: 1, 2, 2, 4.
std::vector<int> PlacesWithGaps(const std::vector<int>& points);

struct RankingExtensions {
    // Of a place counted from 0.
    static EFriendRanking GetRankingEnum(int n) { return n < 3 ? EFriendRanking(n) : EFriendRanking::BROWN; }
    static std::string SpritePath(EFriendRanking tier);
};

}  // namespace ZQ::Friend
