// The tables of the affection that characters and friends have for the player.
#pragma once
#include "master/GroupedResource.h"

namespace ZQ {

// The ranks of affection that a character goes through.
struct MLovingCharacter : IMData {
    int m_loving_character_rank_group_id = 0;
    std::string present_text;
    DESCRIBED
};

// One rank of a character's affection: the points it needs and what it gives.
struct MLovingCharacterRank : IMData {
    int group_id = 0;
    std::int64_t total_point = 0;
    int unlock_player_rank = 0, m_loving_character_reward_group_id = 0, rank = 0;
    DESCRIBED
};

// What a rank of a character's affection gives.
struct MLovingCharacterReward : MGroupedResource {
    DESCRIBED
};

// A present that a character accepts, and how much it pleases them.
struct MLovingCharacterGiveItem : MGroupedResource {
    int get_exp = 0, point = 0;
    DESCRIBED
};

// One rank of a friendship between players; the id is the rank.
struct MLovingFriend : IMData {
    std::int64_t total_point = 0;
    int unlock_at_rank = 0, skill_point_rate = 0, m_loving_friend_reward_group_id = 0;
    DESCRIBED
};

// What a rank of friendship gives.
struct MLovingFriendReward : MGroupedResource {
    DESCRIBED
};

}  // namespace ZQ
