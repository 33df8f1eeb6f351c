// What other rules need of production.
#pragma once
#include "standin/Call.h"

namespace standin {

// Adds to the answer how often each material was begun in the current game day and week.
void TellLimits(Call& call);
// Refuses unless so many more productions fit into that row of slots.
void NeedSlots(const Call& call, int category, bool material, int count);
// The glass for finishing so many seconds early.
std::int64_t FinishPrice(const Parameters& parameters, std::int64_t seconds);
// Gives the experience of a recipe or material, with what skills add.
void Earn(Call& call, const Row& row);

}  // namespace standin
