// Waits for one show or hide, but not for ever. The time in which requests run or a question waits for the player does
// not count, nor that in which the device slept.
#pragma once
#include "engine/core/Loop.h"
#include "ui/panels/PanelController.h"

namespace Nuvo::UI {

template <class T>
Task<T> InTime(Task<T> step) {
    constexpr double Patience = 30, LongestFrame = 0.1;
    double waited = 0;
    while (!step.Done()) {
        co_await engine::Frames{1};
        if (!PanelController::IsSendApi() && !PanelController::IsQuestionStanding())
            waited += std::min(double(engine::The<engine::Clock>().UnscaledDelta()), LongestFrame);
        if (waited > Patience) {
            step.Cancel();
            throw engine::TimedOut();
        }
    }
    co_return co_await step;
}

}  // namespace Nuvo::UI
