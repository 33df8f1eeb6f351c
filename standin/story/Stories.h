// What other rules need of the stories.
#pragma once
#include "standin/Call.h"

namespace standin {

bool HasReadStory(const Account& player, int mStoryId);
// From now on the player has it, unread. One that they have stays as it is.
void AddStory(Call& call, int mStoryId);
// The stories of the lessons that are behind the player count as read. Whoever skips the lessons gets nothing for them.
void RecordLessons(Call& call, bool areSkipped = false);

}  // namespace standin
