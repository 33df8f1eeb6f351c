/*
 * Takes time from the system's clocks or, once Step was called, from the sum of what Advance was
 * given. Frame times come from Advance in both cases.
 */
#include "engine/core/Clock.h"

#include <algorithm>
#include <ctime>

namespace engine {

static double Read(clockid_t which) {
    timespec t{};
    clock_gettime(which, &t);
    return double(t.tv_sec) + double(t.tv_nsec) * 1e-9;
}

static double SystemReal() {
    // Set by the first call, so real time counts from there and not from the device's start.
    static const double start = Read(CLOCK_BOOTTIME);
    return Read(CLOCK_BOOTTIME) - start;
}

double Clock::Real() const { return stepped ? unscaled : SystemReal(); }

double Clock::Utc() const { return stepped ? utcStart + unscaled : Read(CLOCK_REALTIME) + moved; }

void Clock::Step(double utc) {
    stepped = true;
    // Makes Utc return utc right now: with unscaled at 10 and utc at 1000, the start is 990.
    utcStart = utc - unscaled;
}

void Clock::MoveUtc(double seconds) { (stepped ? utcStart : moved) += seconds; }

void Clock::Advance(double seconds) {
    ++frame;
    unscaledDelta = std::max(0.0, seconds);
    // The cap comes before the scale: a frame of 2 seconds at scale 0.5 moves scaled time by 1/6,
    // but unscaled time by 2.
    delta = std::min(unscaledDelta, MaxScaledStep) * timeScale;
    unscaled += unscaledDelta;
    scaled += delta;
}

}  // namespace engine
