// A dish that a guest cooks in a host's kitchen. Both have a record of it, which end at the same moment, and each
// collects their own share whenever they like.
#pragma once
#include "standin/together/KitchenRecords.h"

namespace standin {

std::vector<Row> IngredientsOf(const Call& call, const Row& partyRecipe);
// A slot holds one dish until the host has collected it, and serves once a day.
bool HasFreeSlot(const Call& host);

// Puts the dish on the host's stove. `fromHost` is what the share box gives, by the id of the ingredient's row; that is
// taken here, while the guest's own part and production are the caller's business. Gives the host's record, and what
// the guest will learn.
std::pair<SharedDish, int> PutOnStove(Call& guest, Call& host, const Row& recipe, const std::map<int, int>& fromHost);

// The end of one of the guest's productions has moved: the host's record follows. `asker` made the request.
void MoveSharedEnd(Call& asker, const Production& production);
// What a guest gets besides the dish when the production is collected.
void RewardGuest(Call& guest, const Production& production);

}  // namespace standin
