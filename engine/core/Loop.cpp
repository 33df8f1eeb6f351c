/*
 * Plays each frame as a fixed sequence of signals, with posted calls before them and waits after
 * the updates. Waits lie in three heaps, by frame number, scaled and unscaled time; those due are
 * taken out and resumed if still bound to their scope. A repeating timer then queues itself again.
 */
#include "engine/core/Loop.h"

#include <algorithm>

namespace engine {

void Loop::Frame(double seconds) {
    auto& clock = The<Clock>();
    clock.Advance(seconds);
    RunPosted();
    input.Emit();
    // The rest is kept: with a step of 0.25, a delta of 0.625 gives two steps and leaves 0.125 for
    // the next frame.
    for (fixedTime += clock.Delta(); fixedTime >= clock.FixedStep(); fixedTime -= clock.FixedStep()) fixedStep.Emit();
    update.Emit();
    RunWaits();
    tween.Emit();
    animate.Emit();
    lateUpdate.Emit();
    draw.Emit();
    end.Emit();
}

void Loop::Post(std::function<void()> call) {
    std::lock_guard lock(postedLock);
    posted.push_back(std::move(call));
}

void Loop::RunPosted() {
    std::vector<std::function<void()>> now;
    {
        // Held only for the swap, so a call may post another without a deadlock; that one runs in
        // the next frame.
        std::lock_guard lock(postedLock);
        now.swap(posted);
    }
    for (auto& call : now) Guarded("posted call", scope.state, call);
}

void Loop::Add(Queue& queue, double at, std::shared_ptr<Bound> wait) {
    queue.push_back({at, order++, std::move(wait)});
    std::push_heap(queue.begin(), queue.end());
}

void Loop::AfterFrames(int count, std::shared_ptr<Bound> wait) {
    Add(frames, double(The<Clock>().Frame() + count), std::move(wait));
}

void Loop::AfterSeconds(double seconds, TimeKind kind, std::shared_ptr<Bound> wait) {
    auto& clock = The<Clock>();
    if (kind == TimeKind::Scaled)
        Add(scaled, clock.Scaled() + seconds, std::move(wait));
    else
        Add(unscaled, clock.Unscaled() + seconds, std::move(wait));
}

void Loop::RunWaits() {
    auto& clock = The<Clock>();
    std::vector<Later> due;  // what is added meanwhile waits for the next frame
    auto take = [&due](Queue& queue, double now) {
        while (!queue.empty() && queue.front().at <= now) {
            std::pop_heap(queue.begin(), queue.end());
            due.push_back(std::move(queue.back()));
            queue.pop_back();
        }
    };
    take(frames, double(clock.Frame()));
    take(scaled, clock.Scaled());
    take(unscaled, clock.Unscaled());
    for (auto& later : due) {
        auto state = later.wait->InWhich();
        // A wait that was ended stays in its queue until due, and one resumed just before may have
        // ended this one.
        if (later.wait->IsBound()) Guarded("wait", state, [&] { later.wait->Resume(); });
    }
}

Task<> TaskEnd::Watch(Task<> task, std::shared_ptr<TaskState<bool>> first) {
    try {
        co_await task;
    } catch (...) {
    }
    // A failure counts as an end too; Within awaits the task again for its outcome.
    first->Succeed(true);
}

namespace {
class Timer : public Bound {
  public:
    Timer(double s, bool a, TimeKind k, std::function<void()> c)
        : seconds(s), next(Now(k)), again(a), kind(k), call(std::move(c)) {}
    void Wait() {
        // Counts from the last due time, so delays don't add up: with 1 second, due at 11 and
        // resumed at 11.25, it waits 0.75. When more than a whole turn late, it drops the missed
        // turns and is due at once.
        next = std::max(next + seconds, Now(kind));
        The<Loop>().AfterSeconds(next - Now(kind), kind, shared_from_this());
    }
    void Resume() override {
        // A single timer leaves before its call. A repeating one stays bound, so that its call can
        // end it.
        if (!again) Leave();
        Guarded("timer", InWhich(), call);
        if (again && IsBound()) Wait();
    }

  private:
    static double Now(TimeKind kind) {
        return kind == TimeKind::Scaled ? The<Clock>().Scaled() : The<Clock>().Unscaled();
    }
    double seconds, next;
    bool again;
    TimeKind kind;
    std::function<void()> call;
};
}  // namespace

Task<> Until(std::function<bool()> test) {
    while (!test()) co_await Frames{1};
}

Connection StartTimer(const std::shared_ptr<ScopeState>& scope, double seconds, bool again, TimeKind kind,
                      std::function<void()> call) {
    auto timer = std::make_shared<Timer>(seconds, again, kind, std::move(call));
    if (!scope->Take(timer)) return {};
    // Not done in the constructor, because shared_from_this needs an owner first.
    timer->Wait();
    return Connection(timer);
}

}  // namespace engine
