/*
 * Copies the records of a shared kitchen out of an account and writes them back whole. A change to
 * a copy counts only once Keep has stored it, and a copy taken before that still holds the old
 * state.
 */
#include "standin/together/KitchenRecords.h"

#include "standin/Calendar.h"

namespace standin {

ShareBox BoxOf(const Call& call) { return call.player.Others.at("PlayerShareBox"); }
SharedDishes DishesOf(const Call& call) { return call.player.Others.at("PlayerShareCookingInfo"); }

KitchenLedger KitchenOf(const Call& call) {
    KitchenLedger ledger = call.player.secrets.Together;
    const Time day = Calendar(call.world.parameters).Day(call.now);
    // A new day starts on reading, but is stored only when a caller keeps the ledger.
    if (ledger.Today.Day < day) ledger.Today = {.Day = day};
    return ledger;
}

void Keep(Call& call, const ShareBox& box) {
    // Built anew without used-up entries, so callers may simply subtract down to zero.
    Json& kept = call.player.Others["PlayerShareBox"] = Json::array();
    for (const SharedItem& item : box)
        if (item.Count > 0) kept.push_back(item);
}

void Keep(Call& call, const SharedDishes& dishes) { call.player.Others["PlayerShareCookingInfo"] = dishes; }
void Keep(Call& call, const KitchenLedger& ledger) { call.player.secrets.Together = ledger; }

SharedItem* FindItem(ShareBox& box, int type, int id) {
    for (SharedItem& item : box)
        if (item.ResType == type && item.MId == id) return &item;
    return nullptr;
}

}  // namespace standin
