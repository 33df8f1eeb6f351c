// What other rules need of production.
#pragma once
#include "standin/Call.h"

namespace standin {

// Adds to the answer how often each material was begun in the current game day and week.
void TellLimits(Call& call);

}  // namespace standin
