// Waits for one show or hide, but not for ever. The time in which requests run does not count.
#pragma once
#include "engine/core/Loop.h"
#include "ui/panels/PanelController.h"

namespace Nuvo::UI {

template <class T>
Task<T> InTime(Task<T> step) {
    constexpr double Patience = 30;
    double waited = 0;
    while (!step.Done()) {
        co_await engine::Frames{1};
        if (!PanelController::IsSendApi()) waited += engine::The<engine::Clock>().UnscaledDelta();
        if (waited > Patience) {
            step.Cancel();
            throw engine::TimedOut();
        }
    }
    co_return co_await step;
}

}  // namespace Nuvo::UI
