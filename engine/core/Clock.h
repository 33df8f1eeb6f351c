// The only source of time. A test or a headless run steps it by hand.
#pragma once
#include <cstdint>

namespace engine {

class Clock {
  public:
    static constexpr double MaxScaledStep = 1.0 / 3;

    std::int64_t Frame() const { return frame; }
    // Seconds since the start. Scaled time stands still while TimeScale is 0, and never leaps after a long frame.
    double Scaled() const { return scaled; }
    double Unscaled() const { return unscaled; }
    double Delta() const { return delta; }
    double UnscaledDelta() const { return unscaledDelta; }
    double FixedStep() const { return fixedStep; }

    double TimeScale() const { return timeScale; }
    void SetTimeScale(double s) { timeScale = s; }

    // Seconds that go on within a frame and while the device sleeps. On a stepped clock they move with the frames.
    double Real() const;
    // Seconds since 1970, UTC.
    double Utc() const;

    // From now on only Advance moves the time; utc is what the wall clock shows at this moment.
    void Step(double utc);
    bool IsStepped() const { return stepped; }
    // Puts the wall clock forward or back, as a player may do.
    void MoveUtc(double seconds);

    // Begins the next frame, `seconds` after the last one.
    void Advance(double seconds);

  private:
    std::int64_t frame = 0;
    double scaled = 0, unscaled = 0, delta = 0, unscaledDelta = 0, timeScale = 1, fixedStep = 0.02;
    double utcStart = 0, moved = 0;
    bool stepped = false;
};

}  // namespace engine
