/*
 * Repairs an account whose stored times lie ahead of the server's clock, as happens when the clock
 * is set back, so that the player need not wait until it gets there again. Days, weeks, single
 * moments and deck effects go through the general BringBack, which notes the old value and can
 * restore it once the clock has reached it. Productions, shared dishes and the neighbours' times
 * are lowered without a note.
 */
#include "standin/account/ClockAhead.h"

#include <algorithm>

#include "standin/Calendar.h"
#include "standin/progression/Progress.h"
#include "standin/together/KitchenRecords.h"

namespace standin {

static constexpr Time DaysKept = 7;

// `latest` is the furthest value still accepted and `instead` the one that replaces anything
// beyond it. On day 100 a stored day 130 exceeds 107, so it is noted and becomes 100. On day 130 a
// stored 128 has moved on with the clock and stays, but one still at 100 goes back to 130, unless
// the player was here more than a week after the last jump.
void BringBack(Call& call, const std::string& name, Time& kept, Time latest, Time instead) {
    std::vector<TimeAhead>& noted = call.player.secrets.BroughtBack;
    const Time lastHere = call.player.secrets.Friends.LastRequestAt;
    const auto hasCome = [&](const TimeAhead& time) { return time.Name == name && time.Was <= instead; };
    // If the clock has come there by running on, the player's days have gone on with it. What stands still meanwhile,
    // such as the day of the first start, was right if the player has lived with it for more than a week.
    for (const TimeAhead& time : noted)
        if (hasCome(time) && time.Was - kept > latest - instead && lastHere - time.RunsSince <= DaysKept * 86'400)
            kept = time.Was;
    // Notes whose time has come are dropped whether they were used or not. A restored value is at
    // most `instead` and therefore passes the next test.
    std::erase_if(noted, hasCome);
    if (kept <= latest) return;
    noted.push_back({name, kept, call.now});
    kept = instead;
}

static void NoteJump(Call& call) {
    // The distance counts in both directions, so an absence of more than a week is treated like a
    // jump of the clock.
    if (std::abs(call.now - call.player.secrets.Friends.LastRequestAt) <= DaysKept * 86'400) return;
    for (TimeAhead& time : call.player.secrets.BroughtBack) time.RunsSince = call.now;
}

static void BringBackDays(Call& call) {
    const Calendar calendar(call.world.parameters, call.world.Config("AchievementDayOfTheWeek"));
    const Time today = calendar.Day(call.now), thisWeek = calendar.Week(call.now), kept = DaysKept * 86'400;
    // The three helpers differ in their unit: days get seven days of leeway, weeks one week, and
    // moments seven days in seconds.
    const auto day = [&](const std::string& name, Time& stored) {
        BringBack(call, name, stored, today + DaysKept, today);
    };
    const auto week = [&](const std::string& name, Time& stored) {
        BringBack(call, name, stored, thisWeek + 1, thisWeek);
    };
    const auto moment = [&](const std::string& name, Time& stored) {
        BringBack(call, name, stored, call.now + kept, call.now);
    };

    Secrets& secrets = call.player.secrets;
    // The names are stored with the notes in the account. A changed name would no longer find its
    // earlier notes.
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
    // A month that begins within the next seven days is still accepted. The value passes through a
    // local variable because BringBack needs a Time and Month is an int.
    const Time latestMonth = DateNumber(call.now + kept) / 100;
    BringBack(call, "Month", month, latestMonth, latestMonth);
    secrets.shop.Month = int(month);
    moment("LoginBonus", call.player.Player.LastLoginBonusAt);
    moment("SignUp", call.player.Player.SignUpAt);
    if (Json& kitchen = secrets.Together; kitchen.contains("Today")) {
        // A converted copy, which is why Keep has to follow the change.
        KitchenLedger ledger = kitchen;
        day("Kitchen.Day", ledger.Today.Day);
        Keep(call, ledger);
    }
    // The last second of the current game day. A fortune may end up to a week later before it is
    // cut back to this.
    const Time endOfDay = calendar.StartOfDay(today + 1) - 1;
    for (Json& fortune : call.player.Others.at("PlayerCardDivine")) {
        Time end = fortune.value("EndTime", Time(0));
        BringBack(call, "Fortune", end, endOfDay + kept, endOfDay);
        fortune["EndTime"] = end;
    }
}

static void BringBackTimers(Call& call) {
    for (Production& production : call.player.PlayerProductionInfo) {  // for good: it is not to be waited for again
        // A production from 500 seconds ahead to 800 seconds ahead now runs from the present to
        // 300 seconds ahead. One that began in the past has nothing to shift.
        const Time ahead = std::max(production.CreatedAt - call.now, Time(0));
        production.CreatedAt -= ahead;
        production.EndAt -= ahead;
    }
    // The parameter counts minutes: 60 gives 3600 seconds, and no running effect can have more
    // than that left.
    const Time effect = call.world.parameters.Int("DeckEffectDuration") * 60;
    for (Deck& deck : call.player.PlayerCardDeck) {
        Time end = deck.EffectEndAt;
        BringBack(call, "Deck." + std::to_string(deck.ID), end, call.now + effect, call.now + effect);
        if (end > deck.EffectEndAt && end < call.now) continue;  // only its rest would come again
        // Must come before EffectEndAt is overwritten, or the difference would be 0 and the
        // cool-down would stay far ahead.
        deck.CoolDownAt += end - deck.EffectEndAt;
        deck.EffectEndAt = end;
    }
    // No dish may need longer from now than its recipe takes in full. Dishes whose recipe is not
    // in the table stay as they are.
    SharedDishes dishes = DishesOf(call);
    for (SharedDish& dish : dishes)
        if (const Row recipe = call.Rows("party_recipe").Find(dish.MPartyRecipeId))
            dish.EndAt = std::min(dish.EndAt, call.now + Time(recipe.Int("production_time_minutes")) * 60);
    Keep(call, dishes);
}

// Neighbours agree, come by and cook some time after these moments.
static void BringBackNeighbours(Call& call) {
    FriendLedger& ledger = call.player.secrets.Friends;
    // Lowered to the present at most, so earlier times stay untouched.
    for (std::vector<Tie>* ties : {&ledger.Applies, &ledger.Friends})
        for (Tie& tie : *ties) tie.At = std::min(tie.At, call.now);
    ShareBox box = BoxOf(call);
    for (SharedItem& item : box) item.CreatedAt = std::min(item.CreatedAt, call.now);
    Keep(call, box);
}

void BringBack(Call& call) {
    // Comes first, because restoring depends on RunsSince. If the clock jumps straight to a noted
    // time, an old RunsSince would make it look as if the player had lived through the days
    // between.
    NoteJump(call);
    BringBackDays(call);
    BringBackTimers(call);
    BringBackNeighbours(call);
    BringBackMissions(call);
}

}  // namespace standin
