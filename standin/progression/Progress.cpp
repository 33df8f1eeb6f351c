/*
 * Turns what a request did into a list of deeds and hands that list to missions and achievements.
 * CatchUp deals with time that has passed, while CountProgress compares the account in the call
 * with `before`. Both pass over paths that neither begin with "game/" nor are "player/signIn".
 * DeedsOf reads partly from the two accounts and partly from the results stored in the call, so it
 * has to run once the request has filled them.
 */
#include "standin/progression/Progress.h"

#include <algorithm>
#include <limits>

#include "standin/Holdings.h"

namespace standin {

// The sum is formed in 64 bits and then cut at the largest int, so 2147483647 raised by 5 stays
// 2147483647.
void Raise(int& count, std::int64_t by) {
    count = int(std::min<std::int64_t>(count + by, std::numeric_limits<int>::max()));
}

static bool IsPlay(const std::string& path) { return path.starts_with("game/") || path == "player/signIn"; }

void CatchUp(Call& call, const std::string& path) {
    if (!IsPlay(path)) return;
    FailLateMissions(call);
    // The first request of a new day counts as the login, whichever it is, so a player who stays
    // signed in over the change of day gets it too.
    if (RenewAchievements(call)) CountForAchievements(call, {{Deed::Login}});
}

void CountProgress(Call& call, const std::string& path, const Account& before) {
    if (!IsPlay(path)) return;
    if (path == "player/signIn") TellClearCounts(call);
    LiftAffectionLocks(call);
    const Deeds deeds = DeedsOf(call, path, before);
    CountForMissions(call, deeds);
    CountForAchievements(call, deeds);
}

// ---- what a request has done ----

static std::vector<Resource> Granted(const Call& call) {
    std::vector<Resource> granted;
    // A request that left no "ResourceChange" gives an empty list, and so no deeds.
    for (const Json& change : call.results.value("ResourceChange", Json::array()))
        granted.push_back({change.at("GetResType"), change.at("GetResId"), change.at("GetAmount")});
    return granted;
}

static void NoteYields(const Call& call, Deeds& deeds) {
    for (const Resource& got : Granted(call)) {
        const bool isGoods = got.type == GoodsType;
        // Whatever is not goods is looked up as a material, and ids without a row are skipped.
        // Three goods of category 2 become one Made deed with amount 3 and category 2.
        if (const Row row = call.Rows(isGoods ? "goods" : "material").Find(got.id))
            deeds.push_back(
                {isGoods ? Deed::Made : Deed::Gathered, int(got.amount), row.Int("category"), got.type, got.id});
    }
}

static void NoteCards(const Call& call, const Account& before, bool isTraining, Deeds& deeds) {
    // Most of the work below is row lookups, which a request that leaves the cards alone is
    // spared.
    if (call.player.PlayerCard == before.PlayerCard) return;
    for (const Card& card : call.player.PlayerCard) {
        const Card* old = Find(before.PlayerCard, &Card::ID, card.ID);
        const Row row = call.Rows("card").Find(card.MId);
        if (!row || (old && *old == card)) continue;
        const int rarity = row.Int("m_card_rarity_id");
        // Training counts once for each changed card, however far it rose; a card that has just
        // arrived was not trained.
        if (isTraining && old) deeds.push_back({Deed::Trained, 1, rarity, IllustCard, card.MId});
        // A new card is measured from upper level 1: one that arrives at 3 gives 2, and an old one
        // that goes from 2 to 3 gives 1.
        if (const int risen = card.UpperLevel - (old ? old->UpperLevel : 1); risen > 0)
            deeds.push_back({Deed::Evolved, risen, rarity, IllustCard, card.MId});
    }
}

// The total over all missions; DeedsOf subtracts two such totals to learn how many clears the
// request added.
static int Clears(const Account& account) {
    int sum = 0;
    for (const auto& [mission, count] : account.secrets.Progress.Cleared) sum += count;
    return sum;
}

Deeds DeedsOf(const Call& call, const std::string& path, const Account& before) {
    static const std::map<std::string, Deed::Kind> plain = {
        {"game/card/receiveDivine", Deed::Divined}, {"game/card/activateSkills", Deed::DeckActivated},
        {"game/friend/help", Deed::Helped},         {"game/friend/npcHelp", Deed::Helped},
        {"game/friend/attention", Deed::Liked},     {"game/friend/npcAttention", Deed::Liked},
        {"game/friend/visitMyRoom", Deed::Visited}};
    Deeds deeds;
    const auto note = [&](Deed::Kind kind, std::int64_t amount) {
        // Differences may be zero or negative and then are no deed: coins that fall from 500 to
        // 300 give -200, which is dropped.
        if (amount > 0) deeds.push_back({kind, int(amount)});
    };
    const PlayerInfo &player = call.player.Player, &old = before.Player;
    note(Deed::Exp, call.earnedExp);
    note(Deed::Coins, player.Coin - old.Coin);
    note(Deed::MissionCleared, Clears(call.player) - Clears(before));
    NoteCards(call, before, path == "game/card/training", deeds);

    if (const auto found = plain.find(path); found != plain.end()) {
        note(found->second, 1);
    } else if (path == "game/production/getGoods" || path == "game/production/getMaterial" ||
               path == "game/together/getShareCooking") {
        NoteYields(call, deeds);
    } else if (path == "game/shop/buy" || path == "game/event/exchangeShop") {
        for (const Resource& got : Granted(call)) deeds.push_back({Deed::Bought, int(got.amount), 0, got.type, got.id});
    } else if (path == "game/gacha/do") {
        // Counts the entries that are cards, not their amounts.
        const auto cards = std::ranges::count(Granted(call), int(IllustCard), &Resource::type);
        note(Deed::Drawn, cards);
        // No parameter is asked how the draw was paid for; a lower coin balance than before tells
        // it.
        if (player.Coin < old.Coin) note(Deed::DrawnForCoins, cards);
    } else if (path == "game/character/sendGift") {
        const Resource gift =
            ResourceOf(call.Need("loving_character_give_item", call.Int("mLovingCharacterGiveItemId")));
        deeds.push_back({Deed::Gave, int(gift.amount), call.Int("mCharacterId"), gift.type, gift.id});
    } else if (path == "game/achievement/acceptDailyReward" || path == "game/achievement/acceptWeekReward") {
        note(path.ends_with("DailyReward") ? Deed::DailyReceived : Deed::WeeklyReceived,
             std::ssize(call.results.at("SuccessMAchievementIds")));
    }
    return deeds;
}

}  // namespace standin
