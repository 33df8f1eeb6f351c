// Box gachas: each prize is in its box once, and is not put back.
#include <algorithm>

#include "standin/gacha/Gacha.h"
#include "standin/server/Endpoints.h"
#include "standin/story/Stories.h"

namespace standin {

// A box can have settings for several steps. The row of step 0 supplies its deck and its
// conditions, and a box without that row is refused.
static Row SettingsOf(const Call& call, const Row& box) {
    for (const Row& settings : call.Rows("event_box_gacha_settings").Where("m_event_box_gacha_id", box.Id()))
        if (settings.Int("step") == 0) return settings;
    throw Refused{ResourceIdError, "the box has no settings"};
}

// Looks with find, since operator[] would add an entry for a box never drawn from. Such a box
// yields an empty set.
static std::set<int> Drawn(const Call& call, const Row& box) {
    const auto& all = call.player.secrets.Gacha.DrawnPrizes;
    const auto found = all.find(box.Id());
    return found == all.end() ? std::set<int>() : found->second;
}

// The box's deck less the drawn ids, in table order. Nothing stores what is left; it is worked out
// anew from DrawnPrizes at each call.
static std::vector<int> Remaining(const Call& call, const Row& box) {
    const std::set<int> drawn = Drawn(call, box);
    const int deck = SettingsOf(call, box).Int("m_event_box_gacha_deck_group_id");
    std::vector<int> ids;
    for (const Row& prize : call.Rows("event_box_gacha_deck").Where("group_id", deck))
        if (!drawn.contains(prize.Id())) ids.push_back(prize.Id());
    return ids;
}

static Json StateOf(const Row& box, const std::vector<int>& ids) {
    return {{"MEventBoxGachaId", box.Id()}, {"MEventBoxGachaDeckIds", ids}};
}

// Only the boxes that have been drawn from: the others are full.
static void TellBoxes(Call& call) {
    const Row event = call.Need("event", call.Int("mEventId"));
    Json& states = call.results["EventGachaRemainRewardInfo"] = Json::array();
    for (const Row& box : call.Rows("event_box_gacha").Where("group_id", event.Int("m_event_box_gacha_group_id")))
        if (!Drawn(call, box).empty()) states.push_back(StateOf(box, Remaining(call, box)));
}

// Up to three demands in one row, and those that are set must all be met. A column of 0 demands
// nothing.
static bool Holds(const Call& call, const Row& condition) {
    if (const int id = condition.Int("m_evet_gacha_id")) {
        const Row other = call.Need("event_box_gacha", id);
        // The other box has to be drawn up to its limit: with a limit_count of 30, 29 prizes are
        // not enough.
        if (int(Drawn(call, other).size()) < other.Int("limit_count")) return false;
    }
    if (const int task = condition.Int("m_task_id"); task && !call.player.secrets.Progress.Cleared.contains(task))
        return false;
    const int story = condition.Int("m_story_id");
    return !story || HasReadStory(call.player, story);
}

// The event comes from a search and may be an empty row, so that is tested before its dates are
// read.
static void NeedOpen(const Call& call, const Row& event, const Row& box) {
    if (!event || !call.IsWithin(event, "view_start_at", "view_end_at") || !call.IsWithin(box))
        throw Refused{NotUnlock, "not within the box's time"};
    const int group = SettingsOf(call, box).Int("m_event_box_gacha_condition_group_id");
    // Every row of the group must hold; a group without rows leaves the box open.
    for (const Row& condition : call.Rows("event_box_gacha_condition").Where("group_id", group))
        if (!Holds(call, condition)) throw Refused{NotUnlock, "the box has not been found yet"};
}

// The request names only a cost. Settings, box and event are found from it, so they cannot
// contradict each other.
static void DrawFromBox(Call& call) {
    const Row cost = call.Need("event_box_gacha_cost", call.Int("mEventBoxGachaCostId"));
    const Row settings = call.Need("event_box_gacha_settings", cost.Int("m_event_box_gacha_setting_id"));
    const Row box = call.Need("event_box_gacha", settings.Int("m_event_box_gacha_id"));
    NeedOpen(call, call.Rows("event").Find("m_event_box_gacha_group_id", box.Int("group_id")), box);

    std::vector<int> inside = Remaining(call, box), prizes;
    const int count = cost.Int("turn_type") == MultiTurn ? settings.Int("multi_count") : 1;
    // A draw is given whole or refused. With a limit_count of 50 and 45 drawn, a multi draw of 10
    // would make 55 and is refused, not cut to 5.
    if (count > int(inside.size()) || int(Drawn(call, box).size()) + count > box.Int("limit_count"))
        throw Refused{GachaLimitCount, "the box does not give that many more"};
    Take(call, PriceOf(cost));

    Json& changes = call.results["ResourceChange"] = Json::array();
    while (int(prizes.size()) < count) {
        // Each prize left is as likely as the next. The index must stay below the size, or it
        // would point past the end.
        const auto prize = inside.begin() + call.world.random.Range(0, int(inside.size()));
        prizes.push_back(*prize);
        changes.push_back(
            Reward(call, ResourceOf(call.Need("event_box_gacha_deck", *prize)), settings.Text("present_text")));
        // Keeps this draw from giving the prize twice. It comes last because erasing invalidates
        // the iterator.
        inside.erase(prize);
    }
    call.player.secrets.Gacha.DrawnPrizes[box.Id()].insert(prizes.begin(), prizes.end());
    // Same shape as in TellBoxes, but here the ids are the prizes just won.
    call.results["EventGachaRewardInfo"] = StateOf(box, prizes);
}

Endpoints BoxGachaEndpoints() {
    return {{"game/gacha/queryEventRemainRewards", "mEventId", TellBoxes},
            {"game/gacha/event", "mEventBoxGachaCostId", DrawFromBox}};
}

}  // namespace standin
