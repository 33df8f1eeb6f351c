// What happens in each frame, and all that waits for time to pass.
#pragma once
#include <functional>
#include <mutex>
#include <vector>

#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/core/Signal.h"
#include "engine/core/Task.h"

namespace engine {

// Unscaled time goes on while the game is paused by its time scale.
enum class TimeKind { Scaled, Unscaled };

class Loop {
  public:
    // Plays one frame: input, fixed steps, updates, timers and tasks, animation, late updates, drawing, the end.
    void Frame(double seconds);

    // Of the process; it ends with the app.
    Scope scope;
    Signal<> input, fixedStep, update, tween, animate, lateUpdate, draw, end;

    // Runs on the main thread in the next frame, in order. The only call that other threads may make.
    void Post(std::function<void()> call);

    // Ends the wait later. Calls of one frame run in the order in which they were asked for.
    void AfterFrames(int frames, std::shared_ptr<Bound> wait);
    void AfterSeconds(double seconds, TimeKind kind, std::shared_ptr<Bound> wait);

  private:
    struct Later {
        double at;
        std::int64_t order;
        std::shared_ptr<Bound> wait;
        bool operator<(const Later& o) const { return at != o.at ? at > o.at : order > o.order; }
    };
    using Queue = std::vector<Later>;  // a heap, the earliest first
    void Add(Queue& queue, double at, std::shared_ptr<Bound> wait);
    void RunPosted();
    void RunWaits();
    Queue frames, scaled, unscaled;
    std::int64_t order = 0;
    double fixedTime = 0;
    std::mutex postedLock;
    std::vector<std::function<void()>> posted;
};

// co_await Frames{3};
struct Frames {
    int count = 1;
    bool Ready() const { return count <= 0; }
    void Start(const Waiting& w) const { The<Loop>().AfterFrames(count, w); }
    void Result() const {}
};

// co_await Seconds{0.5}; a length of 0 goes on at once.
struct Seconds {
    double length = 0;
    TimeKind kind = TimeKind::Unscaled;
    bool Ready() const { return length <= 0; }
    void Start(const Waiting& w) const { The<Loop>().AfterSeconds(length, kind, w); }
    void Result() const {}
};

// Ends when the test holds: at once, or tried once a frame.
Task<> Until(std::function<bool()> test);

// Gives the task's result, or cancels it and throws TimedOut.
template <class T>
Task<T> Within(double seconds, Task<T> task);

// A call after some time, or again and again, as long as its owner lives. The connection ends it early.
template <class O>
Connection After(const O& owner, double seconds, std::function<void()> call, TimeKind kind = TimeKind::Unscaled);
template <class O>
Connection Every(const O& owner, double seconds, std::function<void()> call, TimeKind kind = TimeKind::Unscaled);

// ---- how they do it ----

struct TaskEnd {  // tells which came first
    static Task<> Watch(Task<> task, std::shared_ptr<TaskState<bool>> first);
    template <class T>
    static Task<> Watch(Task<T> task, std::shared_ptr<TaskState<bool>> first) {
        try {
            (void)co_await task;
        } catch (...) {
        }
        first->Succeed(true);
    }
};
template <class T>
Task<T> Within(double seconds, Task<T> task) {
    auto first = std::make_shared<TaskState<bool>>();
    Go(TaskEnd::Watch(task, first));
    Scope limit;
    After(limit, seconds, [first] { first->Succeed(false); });
    const bool ended = co_await Task<bool>(first);
    if (!ended) {
        task.Cancel();
        throw TimedOut();
    }
    co_return co_await task;
}

Connection StartTimer(const std::shared_ptr<ScopeState>& scope, double seconds, bool again, TimeKind kind,
                      std::function<void()> call);
template <class O>
Connection After(const O& owner, double seconds, std::function<void()> call, TimeKind kind) {
    return StartTimer(StateOf(owner), seconds, false, kind, std::move(call));
}
template <class O>
Connection Every(const O& owner, double seconds, std::function<void()> call, TimeKind kind) {
    return StartTimer(StateOf(owner), seconds, true, kind, std::move(call));
}

}  // namespace engine
