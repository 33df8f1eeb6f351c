/*
 * Settles tasks and wakes or destroys the coroutines that wait. Leave lets only one party through,
 * so a frame is not both resumed and destroyed. An error that nobody took is reported when the
 * last holder lets go.
 */
#include "engine/core/Task.h"

#include "engine/core/Log.h"

namespace engine {

void Wait::Resume() {
    auto state = InWhich();
    // Leave may drop the last other reference to this wait, whose frame is still needed below.
    auto self = shared_from_this();
    if (!Leave()) return;
    InScope in(state);
    if (state->Ended())  // what it awaits was cut off just before it
        frame.destroy();
    else
        frame.resume();
}

void Wait::Cut() {
    InScope in(InWhich());
    frame.destroy();
}

void TaskStateBase::Finish() {
    if (std::exchange(done, true)) return;
    auto now = std::move(waiting);
    waiting.clear();
    for (auto& w : now) w->Resume();
}

void TaskStateBase::Fail(std::exception_ptr e) {
    if (done) return;
    error = e;
    Finish();
}

void TaskStateBase::Cancel() {
    if (done) return;
    taken = true;
    auto w = at.lock();
    // Destroying the frame runs the promise's destructor, which fails this state and wakes its
    // waiters.
    if (w && w->Leave())
        w->Cut();
    else  // no coroutine, or one that runs just now and ends at its next wait
        Fail(std::make_exception_ptr(CutOffError("cancelled")));
}

static bool WasCutOff(std::exception_ptr error) {
    try {
        std::rethrow_exception(error);
    } catch (const CutOffError&) {
        return true;
    } catch (...) {
        return false;
    }
}

TaskStateBase::~TaskStateBase() {
    if (!error || taken) return;
    if (WasCutOff(error))
        Report(Severity::Info, "a task ended early: " + Describe(error));
    else
        ReportFault("task", error);
}

Task<> All(std::vector<Task<>> tasks) {
    std::exception_ptr first;
    for (auto& t : tasks) {
        try {
            // The tasks run already, so waiting in turn costs no more than the longest; the error
            // kept is the first in the list, not in time.
            co_await t;
        } catch (...) {
            if (!first) first = std::current_exception();
        }
    }
    if (first) std::rethrow_exception(first);
}

}  // namespace engine
