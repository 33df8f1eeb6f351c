// Which tips the player has read: a bit for each on top of the tutorial's step, so that they follow the account.
#pragma once
#include <functional>

#include "protocol/tutorial/ETutorialStep.h"

namespace ZQ::Tutorial {

bool IsReadTips(ETutorialStep tipsStep);
// Both hold at once, and are reported. What is no tip's bit changes nothing.
void SetReadTips(ETutorialStep tipsStep, std::function<void()> onCompleted = nullptr);
void SetUnreadTips(ETutorialStep tipsStep, std::function<void()> onCompleted = nullptr);

}  // namespace ZQ::Tutorial
