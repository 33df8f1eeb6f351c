/*
 * Gives, for each affection table, the base of its row type and then the fields that the row adds
 * to it.
 */
#include "master/AffectionRows.h"

namespace ZQ {

// The two reward types name no fields because they add none to MGroupedResource.
DESCRIBE_MORE(MLovingCharacter, IMData, m_loving_character_rank_group_id, present_text)
DESCRIBE_MORE(MLovingCharacterRank, IMData, group_id, total_point, unlock_player_rank,
              m_loving_character_reward_group_id, rank)
DESCRIBE_MORE(MLovingCharacterReward, MGroupedResource)
DESCRIBE_MORE(MLovingCharacterGiveItem, MGroupedResource, get_exp, point)
DESCRIBE_MORE(MLovingFriend, IMData, total_point, unlock_at_rank, skill_point_rate, m_loving_friend_reward_group_id)
DESCRIBE_MORE(MLovingFriendReward, MGroupedResource)

}  // namespace ZQ
