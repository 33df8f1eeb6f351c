/*
 * Turns cooking together into skill points, and points into levels and rates. FondnessRate and
 * SkillPointsFor work out what a dish is worth when it is started; Learn adds that to the cook's
 * ledger when the dish is collected. The ledger holds nothing but points by skill, so
 * PairSkillRate and SkillList look the level up in the tables each time they are asked.
 */
#include "standin/together/PairSkills.h"

#include <algorithm>

#include "standin/friends/Friends.h"
#include "standin/together/KitchenRecords.h"

namespace standin {

// The walks over these rows stop at the first that fits, so they need them in rising order
// whatever the table's own order is.
static std::vector<Row> ByPoints(std::vector<Row> rows) {
    std::ranges::stable_sort(rows, {}, [](const Row& row) { return row.Int("total_point"); });
    return rows;
}

// Both ends belong to the range, and the first matching row wins. A value that no row covers adds
// nothing.
static int RateOfRange(const Table& table, int group, const char* from, const char* to, int value) {
    for (const Row& row : table.Where("group_id", group))
        if (row.Int(from) <= value && value <= row.Int(to)) return row.Int("skill_point_rate");
    return 0;
}

int FondnessRate(const Call& guest, const Call& host) {
    int rate = 0;
    // Friendship is looked up in the guest's account.
    if (!AreFriends(guest.player, IdOf(host))) return rate;
    for (const Row& row : ByPoints(guest.Rows("loving_friend").All())) {
        rate = row.Int("skill_point_rate");
        if (row.Int("total_point") >= host.player.Player.FriendPoint &&
            row.Int("unlock_at_rank") >= guest.player.Player.Rank)
            break;
    }
    return rate;  // beyond the last row that one still counts
}

int SkillPointsFor(const Call& cook, const Call& partner, const Row& recipe, int share, int fondness) {
    const bool isFriend = AreFriends(cook.player, IdOf(partner));
    const int friends = recipe.Int("friend_m_party_diff_bonus_use_item_group_id");
    const int byRank = isFriend ? friends : recipe.Int("other_m_party_diff_bonus_player_rank_group_id");
    const int byShare = isFriend ? friends : recipe.Int("other_m_party_diff_bonus_use_item_group_id");
    // The difference is the partner's rank minus the cook's: rank 12 beside rank 20 looks up 8,
    // and the other way round -8.
    const int rate = fondness +
                     RateOfRange(cook.Rows("party_diff_bonus_player_rank"), byRank, "diff_level_min", "diff_level_max",
                                 partner.player.Player.Rank - cook.player.Player.Rank) +
                     RateOfRange(cook.Rows("party_diff_bonus_use_item"), byShare, "diff_min", "diff_max", share);
    return recipe.Int("skill_point") * (1 + rate / 10'000);
}

static std::vector<Row> LevelsOf(const Call& call, int skill) {
    const Row row = call.Rows("skill").Find(skill);
    return row ? ByPoints(call.Rows("skill_rank").Where("group_id", row.Int("m_skill_rank_group_id")))
               : std::vector<Row>();
}

// A row's points are where its level ends and the next begins.
static Row LevelAt(const Call& call, int skill, int points) {
    const std::vector<Row> levels = LevelsOf(call, skill);
    // With levels that end at 100 and 300, 99 points are in the first and 100 already in the
    // second. From 300 on the last one stays.
    for (const Row& level : levels)
        if (level.Int("total_point") > points) return level;
    return levels.empty() ? Row() : levels.back();
}

// The cap never takes away what is already learnt: 90 points and 30 more under a cap of 100 give
// 100, while 120 under the same cap stay 120. A skill without levels has a cap of 0 and gains
// nothing.
void Learn(Call& call, int skill, int points) {
    int most = 0;
    for (const Row& level : LevelsOf(call, skill)) {
        most = level.Int("total_point");
        if (call.player.Player.Rank <= level.Int("unlock_at_rank")) break;
    }
    KitchenLedger ledger = KitchenOf(call);
    int& learnt = ledger.SkillPoints[skill];
    learnt = std::max(learnt, std::min(learnt + points, most));
    Keep(call, ledger);
}

// A skill that was never learnt gives 0, not the rate of its first level.
int PairSkillRate(const Call& call, int skill) {
    const auto learnt = KitchenOf(call).SkillPoints;
    const Row level = learnt.contains(skill) ? LevelAt(call, skill, learnt.at(skill)) : Row();
    return level ? level.Int("rate_of_up") : 0;
}

Json SkillList(const Call& call) {
    Json list = Json::array();
    // A copy, so the zeros that [] adds for unlearnt skills are not stored. Those skills are
    // listed at their first level with a rate of 0; a skill without levels is left out.
    auto learnt = KitchenOf(call).SkillPoints;
    for (const Row& skill : call.Rows("skill").All())
        if (const Row level = LevelAt(call, skill.Id(), learnt[skill.Id()]))
            list.push_back({{"MId", skill.Id()},
                            {"Lv", level.Int("level")},
                            {"TotalExp", learnt[skill.Id()]},
                            {"RateOfUp", PairSkillRate(call, skill.Id())}});
    return list;
}

}  // namespace standin
