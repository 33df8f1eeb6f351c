// What other rules need of the stories.
#pragma once
#include "standin/Call.h"

namespace standin {

bool HasReadStory(const Account& player, int mStoryId);
// From now on the player has it, unread. One that they have stays as it is.
void AddStory(Call& call, int mStoryId);

}  // namespace standin
