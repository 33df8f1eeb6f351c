/*
 * Keeps read marks as single bits above the low ten of the tutorial's step, and hands the whole
 * changed number to InitStepWithServer.
 */
#include "tutorial/tips/ReadMarks.h"

#include <bit>

#include "frame/log/GDebug.h"
#include "protocol/tutorial/TutorialManager.h"

namespace ZQ::Tutorial {

static constexpr int StepBits = 1023, AllBits = 0x7FFFFF;

static int LocalStep() { return int(TutorialManager::Instance().CurrentStep()); }
// 1024 passes; 512 is too low, and 1536 has two bits.
static bool IsTipsBit(ETutorialStep bit) { return int(bit) > StepBits && std::has_single_bit(unsigned(bit)); }

static void Store(ETutorialStep bit, int step, std::function<void()> onCompleted) {
    if (IsTipsBit(bit)) return TutorialManager::InitStepWithServer(step, std::move(onCompleted));
    // A wrong bit is reported only when there is a callback, which still runs so that its caller
    // can go on.
    if (!onCompleted) return;
    GDebug::Error.LogFormat("invalid value: {0} ({1})", int(bit), engine::NameOf(bit));
    onCompleted();
}

bool IsReadTips(ETutorialStep tipsStep) { return IsTipsBit(tipsStep) && (LocalStep() & int(tipsStep)) != 0; }

void SetReadTips(ETutorialStep tipsStep, std::function<void()> onCompleted) {
    Store(tipsStep, LocalStep() | int(tipsStep), std::move(onCompleted));
}

void SetUnreadTips(ETutorialStep tipsStep, std::function<void()> onCompleted) {
    // The XOR makes a mask of the other bits: 1024 gives 0x7FFBFF, so the AND clears that mark
    // alone.
    Store(tipsStep, LocalStep() & (int(tipsStep) ^ AllBits), std::move(onCompleted));
}

}  // namespace ZQ::Tutorial
