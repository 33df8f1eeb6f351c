// What a mission gives: as its detail screen announces it, and as the player is told after the server has given it.
#pragma once
#include <vector>

#include "progression/missions/TaskInfo.h"
#include "ui/resources/ResIcon.h"

namespace ZQ::Mission::MissionRewards {

using Icons = std::vector<ResIcon::Data>;

// The rewards, then the bonuses of the season.
Icons Promised(const TaskInfo& task);
// The one that stands for them in the list; none when it is the experience.
ResIcon::Data Foremost(const TaskInfo& task);
// They would pass a limit of what the player can hold.
bool IsNotGetReward(const TaskInfo& task);

// What the last answer has brought.
Icons Granted(const TaskInfo& task);
// Event items that came on top of the mission's own get an entry of their own.
Icons SplitEventItems(const TaskInfo& task, const Icons& granted);

// Plays the first story among them that asks to be read, and shows what reading it gives.
Task<> ReadStory(Icons granted);

}  // namespace ZQ::Mission::MissionRewards
