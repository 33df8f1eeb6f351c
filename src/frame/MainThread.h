// Work that goes on when the screen that asked for it is gone: a change of scenes, a chain of panels. It ends with the
// run.
#pragma once
#include <functional>
#include <utility>

#include "engine/core/Loop.h"
#include "frame/Run.h"

namespace Nuvo::Threading::Tasks {

class MainThread {
  public:
    // Calls the function at once, and returns the task that it gives. Free tasks that start in it belong to the run.
    template <class F>
    static auto Run(F function) {
        engine::InScope in(::Run::Current().scope);
        return function();
    }
    // Any thread may call it. It happens in the next frame, in order.
    static void Post(std::function<void()> call) { engine::The<engine::Loop>().Post(std::move(call)); }
};

}  // namespace Nuvo::Threading::Tasks
