// Events: their items, the ladder of step rewards, the exchange shop, and the stories before them.
#include <algorithm>

#include "standin/cards/Skills.h"
#include "standin/gacha/Gacha.h"
#include "standin/server/Endpoints.h"
#include "standin/story/Stories.h"

namespace standin {

// ---- event items ----

EventStep& CountersOf(Call& call, int mEventItemId) {
    // The reference points into the player's vector. Asking for an item without counters appends
    // to it and may move the others, so don't hold one reference across a call for another item.
    std::vector<EventStep>& all = call.player.PlayerEventStep;
    if (EventStep* counters = Find(all, &EventStep::MEventItemId, mEventItemId)) return *counters;
    return all.emplace_back(EventStep{.ID = call.world.NewId(), .MEventItemId = mEventItemId, .CreatedAt = call.now});
}

// An event skill is a factor in parts of 10,000; what several have above 1 adds up. It helps at every event for as long
// as its own is open, since the deck shows the skills of one event only.
Resource WithEventDeck(const Call& call, Resource resource) {
    // Stands for a factor of 1, and is also the scale in which the extra is summed below.
    constexpr int one = 10'000;
    const Deck* deck = Find(call.player.PlayerCardDeck, &Deck::DeckType, EventDeck);
    if (resource.type != EventItem || !deck) return resource;
    const auto isOpen = [&](const Row& event) { return call.IsWithin(event); };
    // The item itself must belong to an event that is open now; otherwise no skill counts.
    if (!std::ranges::any_of(call.Rows("event").Where("m_event_item_id", resource.id), isOpen)) return resource;

    // Summed in parts of 10,000 and divided once at the end, so that fractions add up before they
    // are cut off. For 3 items and two skills of 12,000, each adds 3 * 2,000 = 6,000; together
    // 12,000 gives 1 more item, while divided singly they would give none.
    std::int64_t extra = 0;
    for (const int id : Numbers(deck->MIds)) {
        const Card* card = Find(call.player.PlayerCard, &Card::MId, id);
        // An id without a card of the player's gets an empty row and is passed over.
        const Row level = card ? BaseOf(call, *card) : Row();
        if (!level) continue;
        for (const char* column : {"event_card_skill_1", "event_card_skill_2"}) {
            const Row skill = call.Rows("card_skill").Find(level.Int(column));
            if (!skill ||
                !std::ranges::any_of(call.Rows("event").Where("group_id", skill.Int("m_event_group_id")), isOpen))
                continue;
            const int value = skill.Int("effect_value");
            // Type 2 is a factor on the original amount, so skills do not multiply each other, and
            // one below 10,000 adds nothing instead of taking away. Any other type adds its value
            // as a flat number: 3 becomes 30,000 here and 3 items in the end.
            extra += skill.Int("effect_value_type") == 2 ? resource.amount * std::max(0, value - one) : value * one;
        }
    }
    resource.amount += extra / one;
    return resource;
}

// Starts "ResourceChange" afresh, so entries put there earlier in the same request are lost. A
// group without rows leaves an empty list.
void RewardGroup(Call& call, std::string_view table, int group, const std::string& title) {
    Json& changes = call.results["ResourceChange"] = Json::array();
    for (const Row& row : call.Rows(table).Where("group_id", group))
        changes.push_back(Reward(call, ResourceOf(row), title));
}

// Only offers bought at least once have a count to tell. Claims and exchanges end with this too,
// so the client sees the new state at once.
static void TellEvents(Call& call) {
    Json& counts = call.results["EventShopLimitCount"] = Json::array();
    for (const auto& [id, count] : call.player.secrets.Gacha.Exchanges)
        counts.push_back({{"MEventShopId", id}, {"Count", count}});
    call.shown.insert("PlayerEventStep");
}

// ---- step rewards ----

// The place on the ladder after this one: itself, an earlier one that closes a loop, or the next.
static std::size_t After(const std::vector<Row>& ladder, std::size_t place) {
    // With steps 1, 2, 3 and a next_step of 2 on the last, place 2 leads back to place 1, and the
    // claims run 1, 2, 3, 2, 3. A next_step of -1 repeats the same step for ever. The result may
    // be one past the end, which callers must check.
    const int next = ladder[place].Int("next_step");
    if (next == -1) return place;
    for (std::size_t earlier = 0; earlier <= place; ++earlier)
        if (ladder[earlier].Int("step") == next) return earlier;
    return place + 1;
}

// Finds the due step by walking the ladder again from its start, once for each claim in StepCount,
// and adding up the requirements. With 100, 200 and a repeating 300, four claims make 100 + 200 +
// 300 + 300 = 900, so the fifth needs a TotalCount of 1,200.
static void ClaimStep(Call& call) {
    const Row event = call.Need("event", call.Int("m_event_id"));
    if (!call.IsWithin(event, "start_at", "exchange_until")) throw Refused{NotUnlock, "not within the event's time"};
    std::vector<Row> ladder = call.Rows("event_step").Where("group_id", event.Int("m_event_step_group_id"));
    // Places are indexes into this order, and After looks for loops only among the places before,
    // so the rows must be sorted first.
    std::ranges::stable_sort(ladder, {}, [](const Row& row) { return row.Int("step"); });

    EventStep& counters = CountersOf(call, event.Int("m_event_item_id"));
    std::size_t place = 0;
    std::int64_t needed = 0;
    for (int claimed = 0; claimed < counters.StepCount && place < ladder.size(); ++claimed) {
        needed += ladder[place].Int("requirement");
        place = After(ladder, place);
    }
    if (place >= ladder.size()) throw Refused{NotUnlock, "no step is left"};
    const Row step = ladder[place];
    if (counters.TotalCount < needed + step.Int("requirement")) throw Refused{ResourceNotEnough, "not reached yet"};

    const std::size_t next = After(ladder, place);
    // Past the last step, Step becomes a number one higher than any on the ladder. It is not read
    // here: the place comes from StepCount alone.
    counters.Step = next < ladder.size() ? ladder[next].Int("step") : step.Int("step") + 1;
    ++counters.StepCount;
    RewardGroup(call, "event_step_reward", step.Int("m_event_step_reward_group_id"), event.Text("name"));
    TellEvents(call);
}

// ---- the exchange shop ----

static bool IsSoldOut(const Call& call, const Row& offer) {
    // A limit_count of 0 means no limit, so such an offer never counts as sold out.
    const auto& exchanges = call.player.secrets.Gacha.Exchanges;
    const auto bought = exchanges.find(offer.Id());
    return offer.Int("limit_count") && bought != exchanges.end() && bought->second >= offer.Int("limit_count");
}

static void Exchange(Call& call) {
    const Row event = call.Need("event", call.Int("m_event_id"));
    const Row offer = call.Need("event_shop", call.Int("m_event_shop_id"));
    if (offer.Int("group_id") != event.Int("m_event_shop_group_id"))
        throw Refused{ResourceIdError, "the offer is another event's"};
    // The offer's own date goes before the event's. If neither has one, the defaults below let the
    // time pass: now is not before now, and not yet at now + 1. The start belongs to the time, the
    // end does not.
    const auto bound = [&](const char* column) { return offer.Date(column) ? offer.Date(column) : event.Date(column); };
    if (call.now < bound("start_at").value_or(call.now) || call.now >= bound("end_at").value_or(call.now + 1))
        throw Refused{NotUnlock, "not within the offer's time"};
    // Offers can form a chain: this one opens once the one before it has been bought up to its
    // limit.
    if (const int before = offer.Int("preb_m_event_shop_id");
        before && !IsSoldOut(call, call.Need("event_shop", before)))
        throw Refused{NotUnlock, "the offer before it is not sold out"};
    if (IsSoldOut(call, offer)) throw Refused{NotUnlock, "sold out"};

    Take(call, {offer.Int("cost_res_type"), offer.Int("cost_res_id"), offer.Int("cost_res_price")});
    ++call.player.secrets.Gacha.Exchanges[offer.Id()];
    RewardGroup(call, "event_shop_item", offer.Int("m_event_shop_item_group_id"), event.Text("name"));
    TellEvents(call);
}

// ---- stories ----

// The story is named again until it has been read: the player may have left before that.
static void GivePrologue(Call& call) {
    const Row prologue = call.Need("event_prologue", call.Int("mEventPrologueId"));
    const Row event = call.Rows("event").Find("m_event_prologue_group_id", prologue.Int("group_id"));
    if (!event || !call.IsWithin(event, "view_start_at", "view_end_at") || !call.IsWithin(prologue))
        throw Refused{NotUnlock, "not within the prologue's time"};
    // The item must be that of the prologue's own event. TotalCount is compared, not Count.
    if (const int item = prologue.Int("need_m_event_item_id"))
        if (item != event.Int("m_event_item_id") || CountersOf(call, item).TotalCount < prologue.Int("need_amount"))
            throw Refused{ResourceNotEnough, "too few items were earned"};

    const int story = prologue.Int("m_story_id");
    // Set before the early return, so the reply has the list, though empty, when the story has
    // been read.
    call.results["RealRewardStories"] = Json::array();
    if (HasReadStory(call.player, story)) return;
    Give(call, {Story, story, 1});
    call.results["RealRewardStories"].push_back(story);
}

Endpoints EventEndpoints() {
    return {{"game/event/query", "", TellEvents},
            {"game/event/stepReward", "m_event_id", ClaimStep},
            {"game/event/exchangeShop", "m_event_id m_event_shop_id", Exchange},
            {"game/event/firstGiveStory", "mEventPrologueId", GivePrologue}};
}

}  // namespace standin
