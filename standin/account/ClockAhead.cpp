#include "standin/account/ClockAhead.h"

#include <algorithm>

#include "standin/Calendar.h"
#include "standin/progression/Progress.h"
#include "standin/together/KitchenRecords.h"

namespace standin {

static constexpr Time DaysKept = 7;

static void BringBackDays(Call& call) {
    const Calendar calendar(call.world.parameters, call.world.Config("AchievementDayOfTheWeek"));
    const auto bring = [](Time& stored, Time now, Time kept) {
        if (stored > now + kept) stored = now;
    };
    const auto day = [&](Time& stored) { bring(stored, calendar.Day(call.now), DaysKept); };
    const auto week = [&](Time& stored) { bring(stored, calendar.Week(call.now), 1); };
    const auto moment = [&](Time& stored) { bring(stored, call.now, DaysKept * 86'400); };

    Secrets& secrets = call.player.secrets;
    for (Time* stored : {&secrets.Day, &secrets.Progress.Day, &secrets.Friends.Today.Day}) day(*stored);
    for (Time* stored : {&secrets.Week, &secrets.Progress.Week}) week(*stored);
    for (auto& [id, bonus] : secrets.Bonuses) day(bonus.LastDay);
    for (auto& [id, gacha] : secrets.Gacha.Gachas)
        for (auto& [cost, usedAt] : gacha.DiscountUsedAt) moment(usedAt);
    // Or what was paid then would use up the limit of every month until that one.
    if (secrets.shop.Month > DateNumber(call.now + DaysKept * 86'400) / 100)
        secrets.shop.Month = DateNumber(call.now) / 100;
    moment(call.player.Player.LastLoginBonusAt);
    moment(call.player.Player.SignUpAt);
    if (Json& kitchen = secrets.Together; kitchen.contains("Today")) {
        KitchenLedger ledger = kitchen;
        day(ledger.Today.Day);
        Keep(call, ledger);
    }
    const Time endOfDay = calendar.StartOfDay(calendar.Day(call.now) + 1) - 1;
    for (Json& fortune : call.player.Others.at("PlayerCardDivine"))
        if (fortune.value("EndTime", Time(0)) > endOfDay + DaysKept * 86'400) fortune["EndTime"] = endOfDay;
}

static void BringBackTimers(Call& call) {
    for (Production& production : call.player.PlayerProductionInfo) {
        const Time ahead = std::max(production.CreatedAt - call.now, Time(0));
        production.CreatedAt -= ahead;
        production.EndAt -= ahead;
    }
    const Time effect = call.world.parameters.Int("DeckEffectDuration") * 60;
    const Time rest = call.world.parameters.Int("DeckCoolDownInterval") * 60;
    for (Deck& deck : call.player.PlayerCardDeck) {
        const Time ahead = std::max(deck.CoolDownAt - (call.now + effect + rest), Time(0));
        deck.CoolDownAt -= ahead;
        deck.EffectEndAt -= ahead;
    }
    SharedDishes dishes = DishesOf(call);
    for (SharedDish& dish : dishes)
        if (const Row recipe = call.Rows("party_recipe").Find(dish.MPartyRecipeId))
            dish.EndAt = std::min(dish.EndAt, call.now + Time(recipe.Int("production_time_minutes")) * 60);
    Keep(call, dishes);
}

// Neighbours agree, come by and cook some time after these moments.
static void BringBackNeighbours(Call& call) {
    FriendLedger& ledger = call.player.secrets.Friends;
    for (std::vector<Tie>* ties : {&ledger.Applies, &ledger.Friends})
        for (Tie& tie : *ties) tie.At = std::min(tie.At, call.now);
    ShareBox box = BoxOf(call);
    for (SharedItem& item : box) item.CreatedAt = std::min(item.CreatedAt, call.now);
    Keep(call, box);
}

void BringBack(Call& call) {
    BringBackDays(call);
    BringBackTimers(call);
    BringBackNeighbours(call);
    BringBackMissions(call);
}

}  // namespace standin
