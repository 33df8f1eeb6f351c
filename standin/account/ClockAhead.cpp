#include "standin/account/ClockAhead.h"

#include <algorithm>

#include "standin/Calendar.h"
#include "standin/progression/Progress.h"
#include "standin/together/KitchenRecords.h"

namespace standin {

static constexpr Time DaysKept = 7;

// ---- whether the clock is behind ----

Healing::Healing(Call& call) : noted(call.player.secrets.SetBacks) {
    Secrets& secrets = call.player.secrets;
    if (!secrets.ClockAt) secrets.ClockAt = std::max(secrets.Friends.LastRequestAt, call.player.Player.SignUpAt);
    const Time before = std::exchange(secrets.ClockAt, call.now), passed = call.now - before;
    if (passed < 0) noted.push_back({.From = before, .To = call.now});
    for (; !noted.empty() && noted.back().From <= call.now; noted.pop_back())
        if (passed >= noted.back().From - noted.back().To)  // or it has come there by running on
            over.push_back(std::move(noted.back()));
}

void Healing::operator()(const std::string& name, Time& kept, Time latest, Time instead, Time begun) {
    Time forward = 0;
    for (const SetBack& back : over) {
        const auto moved = back.Moved.find(name);
        forward += moved != back.Moved.end() ? moved->second : begun >= back.To ? back.From - back.To : 0;
    }
    kept = std::min(kept + forward, std::max(kept, instead));
    if (kept <= latest) return;
    if (!noted.empty()) noted.back().Moved[name] += kept - instead;
    kept = instead;
}

// ---- what it leaves ----

static void BringBackDays(Call& call, Healing& heal) {
    const Calendar calendar(call.world.parameters, call.world.Config("AchievementDayOfTheWeek"));
    const Time today = calendar.Day(call.now), thisWeek = calendar.Week(call.now), kept = DaysKept * 86'400;
    const auto day = [&](const std::string& name, Time& stored) { heal(name, stored, today + DaysKept, today); };
    const auto week = [&](const std::string& name, Time& stored) { heal(name, stored, thisWeek + 1, thisWeek); };
    const auto moment = [&](const std::string& name, Time& stored) { heal(name, stored, call.now + kept, call.now); };

    Secrets& secrets = call.player.secrets;
    day("Day", secrets.Day);
    day("Progress.Day", secrets.Progress.Day);
    day("Friends.Day", secrets.Friends.Today.Day);
    week("Week", secrets.Week);
    week("Progress.Week", secrets.Progress.Week);
    for (auto& [id, bonus] : secrets.Bonuses) day("Bonus." + std::to_string(id), bonus.LastDay);
    for (auto& [id, gacha] : secrets.Gacha.Gachas)
        for (auto& [cost, usedAt] : gacha.DiscountUsedAt) moment("Discount." + std::to_string(cost), usedAt);
    // Or what was paid then would use up the limit of every month until that one.
    Time month = secrets.shop.Month;
    heal("Month", month, DateNumber(call.now + kept) / 100, DateNumber(call.now) / 100);
    secrets.shop.Month = int(month);
    moment("LoginBonus", call.player.Player.LastLoginBonusAt);
    moment("SignUp", call.player.Player.SignUpAt);
    if (Json& kitchen = secrets.Together; kitchen.contains("Today")) {
        KitchenLedger ledger = kitchen;
        day("Kitchen.Day", ledger.Today.Day);
        Keep(call, ledger);
    }
    const Time endOfDay = calendar.StartOfDay(today + 1) - 1;
    for (Json& fortune : call.player.Others.at("PlayerCardDivine")) {
        Time end = fortune.value("EndTime", Time(0));
        heal("Fortune", end, endOfDay + kept, endOfDay);
        fortune["EndTime"] = end;
    }
}

static void BringBackTimers(Call& call, Healing& heal) {
    for (Production& production : call.player.PlayerProductionInfo) {  // for good
        const Time ahead = std::max(production.CreatedAt - call.now, Time(0));
        production.CreatedAt -= ahead;
        production.EndAt -= ahead;
    }
    const Time effect = call.world.parameters.Int("DeckEffectDuration") * 60;
    for (Deck& deck : call.player.PlayerCardDeck) {
        Time end = deck.EffectEndAt;
        heal("Deck." + std::to_string(deck.ID), end, call.now + effect, call.now + effect, end - effect);
        if (end > deck.EffectEndAt && end < call.now) continue;  // only its rest would come again
        deck.CoolDownAt += end - deck.EffectEndAt;
        deck.EffectEndAt = end;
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
    Healing heal(call);
    BringBackDays(call, heal);
    BringBackMissions(call, heal);
    BringBackTimers(call, heal);
    BringBackNeighbours(call);
}

}  // namespace standin
