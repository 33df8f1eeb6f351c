/*
 * Gives places to players by friend points, either sorting them first or taking the order as it
 * comes.
 */
#include "friends/data/FriendRanking.h"

#include <algorithm>
#include <tuple>

#include "content/ImagePathFactory.h"

namespace ZQ::Friend {

std::vector<FriendRankingData> RankDensely(std::vector<FriendRankingData> entries) {
    std::stable_sort(entries.begin(), entries.end(), [](const auto& a, const auto& b) {
        // Points and rank have their sides swapped to put the higher first; ids keep theirs and
        // rise.
        return std::tie(b.FriendPoint, b.Rank, a.FriendId) < std::tie(a.FriendPoint, a.Rank, b.FriendId);
    });
    int place = 0;
    for (std::size_t i = 0; i < entries.size(); ++i) {
        if (i == 0 || entries[i].FriendPoint < entries[i - 1].FriendPoint) ++place;
        entries[i].RankingNum = place;
    }
    return entries;
}

// Compares neighbours only, so the points must come sorted: 50, 40, 50 would give 1, 2, 3.
std::vector<int> PlacesWithGaps(const std::vector<int>& points) {
    std::vector<int> places;
    for (std::size_t i = 0; i < points.size(); ++i)
        places.push_back(i > 0 && points[i] == points[i - 1] ? places.back() : int(i) + 1);
    return places;
}

std::string RankingExtensions::SpritePath(EFriendRanking tier) { return ImagePathFactory::FriendRankingImgPath(tier); }

}  // namespace ZQ::Friend
