// The gacha: who may draw, at what price, and what comes with the cards.
#include "standin/gacha/Gacha.h"

#include <algorithm>

#include "standin/Calendar.h"
#include "standin/gacha/GachaOdds.h"
#include "standin/server/Endpoints.h"

namespace standin {

enum GachaType { NormalGacha = 1, StepupGacha = 2, BeginnerGacha = 3 };
// Values of discount_reset_type. NoDiscount and unknown values fall to the default in HasDiscount
// and give none.
enum DiscountReset { NoDiscount = 0, OneTimeOnly = 1, OnceDaily = 2, Unlimited = 3 };
static constexpr int lastTutorialStep = 999;

Resource PriceOf(const Row& cost) { return {cost.Int("res_type"), cost.Int("res_id"), cost.Int("price")}; }

// Tells only of gachas that have an entry in the ledger; Draw makes it.
void TellGachas(Call& call) {
    Json& all = call.results["GachaStatus"] = Json::array();
    for (const auto& [id, progress] : call.player.secrets.Gacha.Gachas) {
        Json discounts = Json::array();
        for (const auto& [cost, at] : progress.DiscountUsedAt)
            discounts.push_back({{"MGachaCostId", cost}, {"LastGachaEndAt", at}});
        all.push_back({{"MGachaId", id},
                       {"MGachaSettingId", progress.LastSettingId},
                       {"TotalCount", progress.Cards},
                       {"GachaCostDiscounts", discounts}});
    }
}

static void NeedOpen(const Call& call, const Row& gacha) {
    const PlayerInfo& player = call.player.Player;
    if (!call.IsWithin(gacha)) throw Refused{DateTimeInvalid, "the gacha does not run now"};
    // Counted in hours from sign-up, 0 for no limit. With 72 hours the gacha closes 259,200
    // seconds after SignUpAt, that second included.
    const Time hours = gacha.Int("limit_after_register_hours");
    if (hours && call.now - player.SignUpAt >= hours * 3600)
        throw Refused{GachaLimitAfterRegister, "the gacha is for new players"};
    // A parameter can close a gacha by its id while its dates in the tables still run.
    const std::vector<int> disabled = call.world.parameters.List("DisableGachaIds");
    if (std::ranges::count(disabled, gacha.Id())) throw Refused{NotUnlock, "the gacha is switched off"};
    if (gacha.Int("gacha_type") == BeginnerGacha && player.TutorialStep >= lastTutorialStep)
        throw Refused{NotUnlock, "the gacha belongs to the tutorial"};
}

// The steps come in their order: the lowest first, then the one that the last draw leads to.
static void NeedStep(const Call& call, const Row& settings, const GachaProgress& progress) {
    const int step = settings.Int("step");
    // LastSettingId is 0 before the first draw. When it matches no row, the check for the lowest
    // step below applies.
    if (const Row last = call.Rows("gacha_settings").Find(progress.LastSettingId)) {
        // A next_step of -1 repeats the step. After step 3 with a next_step of 1, step 1 is due;
        // with -1, step 3 again.
        const int next = last.Int("next_step") == -1 ? last.Int("step") : last.Int("next_step");
        if (step != next) throw Refused{GachaStepError, "step " + std::to_string(next) + " is due"};
        return;
    }
    // The first step need not be number 1: it is enough that no other settings of this gacha have
    // a lower one.
    for (const Row& other : call.Rows("gacha_settings").Where("m_gacha_id", settings.Int("m_gacha_id")))
        if (other.Int("step") < step) throw Refused{GachaStepNotFirst, "the first step is due"};
}

// The discount's dates come first; outside them no reset type helps. Within them the type decides
// what an earlier use means.
static bool HasDiscount(const Call& call, const Row& cost, const GachaProgress& progress) {
    if (!call.IsWithin(cost, "discount_start_at", "discount_end_at")) return false;
    const auto used = progress.DiscountUsedAt.find(cost.Id());
    const bool isUnused = used == progress.DiscountUsedAt.end();
    const Calendar calendar(call.world.parameters);
    switch (cost.Int("discount_reset_type")) {
        case OneTimeOnly:
            return isUnused;
        case OnceDaily:
            // Compares calendar days, not 24 hours: a discount used late yesterday is there again
            // early today.
            return isUnused || calendar.Day(used->second) < calendar.Day(call.now);
        case Unlimited:
            return true;
        default:
            return false;
    }
}

// A discount is applied whenever there is one, without the player's asking, and its use is noted
// by cost, so single and multi draws with their own cost rows have their own discounts.
static void Pay(Call& call, const Row& cost, GachaProgress& progress) {
    Resource price = PriceOf(cost);
    if (HasDiscount(call, cost, progress)) {
        price.amount = cost.Int("discount_after_price");
        progress.DiscountUsedAt[cost.Id()] = call.now;
    } else if (cost.Int("is_disable_discount_end")) {
        // Such a cost has no full price to fall back on, so without the discount the draw is
        // refused.
        throw Refused{GachaLimitCount, "this draw exists only with its discount"};
    }
    Take(call, price);
}

// To be asked before the card is handed over: one that the player has already gives other points than a new one.
static int PointsFor(const Call& call, const Row& settings, const Resource& card) {
    const int rarity = call.Need("card", card.id).Int("m_card_rarity_id");
    // The group gives values by rarity; a rarity without a row is worth no points.
    for (const Row& row : call.Rows("gacha_point_base").Where("group_id", settings.Int("m_gacha_point_base_group_id")))
        if (row.Int("m_card_rarity_id") == rarity)
            return row.Int(Held(call.player, IllustCard, card.id) ? "repeat_get_value" : "new_get_value");
    return 0;
}

// Gives the cards one at a time and asks for the points of each just before, so a second copy
// within the same draw counts as a repeat. With a new_get_value of 1 and a repeat_get_value of 5,
// two copies of a new card give 6 points, paid as one sum after the cards.
static void HandOver(Call& call, const Row& cost, const Row& settings, const std::vector<Row>& cards,
                     const std::string& title) {
    Json changes = Json::array(), bonus = Json::array();
    int points = 0;
    for (const Row& card : cards) {
        points += PointsFor(call, settings, ResourceOf(card));
        changes.push_back(Give(call, ResourceOf(card)));
    }
    if (points > 0) changes.push_back(Reward(call, {Coin, GachaPoint, points}, title));
    for (const Row& row : call.Rows("gacha_basic_bonus").Where("group_id", cost.Int("m_gacha_basic_bonus_group_id")))
        bonus.push_back(Reward(call, ResourceOf(row), title));
    call.results["ResourceChange"] = changes;
    call.results["GachaBonusResourceChange"] = bonus;
    call.results["GachaBonusRewardFlag"] = !bonus.empty();
}

// Finds settings and gacha from the cost, checks time and step, settles the cards, and only then
// takes the price and hands the cards over.
static void Draw(Call& call) {
    const Row cost = call.Need("gacha_cost", call.Int("mGachaCostId"));
    const Row settings = call.Need("gacha_settings", cost.Int("m_gacha_setting_id"));
    const Row gacha = call.Need("gacha", settings.Int("m_gacha_id"));
    NeedOpen(call, gacha);
    // Makes the entry at the first draw. It is a reference into the account, so the changes here
    // and in Pay are kept with the player. NeedStep has to read it before LastSettingId is
    // overwritten below.
    GachaProgress& progress = call.player.secrets.Gacha.Gachas[gacha.Id()];
    if (gacha.Int("gacha_type") == StepupGacha) NeedStep(call, settings, progress);

    // A group here replaces the odds altogether: all its rows are given, whatever the turn_type.
    const int beginnerDeck = settings.Int("m_gacha_beginner_deck_group_id");  // every newcomer gets the same cards
    const std::vector<Row> cards =
        beginnerDeck
            ? call.Rows("gacha_beginner_deck").Where("group_id", beginnerDeck)
            : GachaOdds(call.world.tables, settings).Draw(call.world.random, cost.Int("turn_type") == MultiTurn);
    if (cards.empty()) throw Refused{ResourceCountError, "a draw of no cards"};
    progress.Cards += int(cards.size());
    progress.LastSettingId = settings.Id();
    // The limit counts cards, not draws, and Cards includes this draw already. With a limit of 10
    // and 8 cards so far, a multi draw of 10 makes 18 and is refused whole.
    if (const int limit = gacha.Int("limit_count"); limit && progress.Cards > limit)
        throw Refused{GachaLimitCount, "the gacha gives " + std::to_string(limit) + " cards"};

    Pay(call, cost, progress);
    HandOver(call, cost, settings, cards, gacha.Text("name"));
    TellGachas(call);
}

Endpoints GachaEndpoints() { return {{"game/gacha/do", "mGachaCostId", Draw}}; }

}  // namespace standin
