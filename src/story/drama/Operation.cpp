/*
 * Builds waits on the scaled clock, asks once a frame whether to stop them, and joins them into an
 * operation of delay, start, run time and end.
 */
#include "story/drama/Operation.h"

#include "engine/core/Loop.h"

namespace ZQ::Story {

EndStep::~EndStep() {
    // An exception that left the destructor would end the program, so a failing step is reported
    // here instead.
    try {
        step();
    } catch (...) {
        engine::ReportFault("the end step of a drama's command", std::current_exception());
    }
}

Task<bool> Pause(double seconds, std::function<bool()> isCut) {
    constexpr double Rounding = 1e-6;  // sixty frames of a sixtieth are a second
    const auto& clock = engine::The<engine::Clock>();
    // The end is fixed once. A time of 0 returns true without waiting a frame or asking isCut.
    for (const double end = clock.Scaled() + seconds - Rounding; clock.Scaled() < end;) {
        co_await engine::Frames{1};
        if (isCut && isCut()) co_return false;
    }
    co_return true;
}

Task<bool> Pause(double seconds, SkipStream skip, Ref<Node> object) {
    if (!IsThere(object)) return engine::Finished<bool>(false);
    return Pause(seconds, [isSkipped = skip.Listen(), object] { return isSkipped() || !IsThere(object); });
}

Task<> Timed(Ref<Node> object, double delay, SkipStream skip, Steps steps) {
    // Made before the first wait, so that the end step also runs when the delay is cut short and
    // start never ran.
    const EndStep end([&] {
        if (steps.end && IsThere(object)) steps.end();
    });
    if (!co_await Pause(delay, skip, object)) co_return;
    steps.start();
    co_await Pause(steps.runTime, skip, object);
}

}  // namespace ZQ::Story
