// A like from beginning to end, for the friend list and for the visiting menu.
#pragma once
#include <string>

#include "engine/core/Task.h"

namespace ZQ::Friend {

// Sends it, notes it in today's list and opens the dialog with its reward, or the one that says why it was refused.
// Gives whether it was taken.
Task<bool> Like(std::string friendId, std::string name);
// Only the dialog, after the server has taken a like for the friend whom everybody has.
void ShowNpcLike(const std::string& name);

}  // namespace ZQ::Friend
