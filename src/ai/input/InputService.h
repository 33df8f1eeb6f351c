// Recognises gestures in the touches of a frame: clicks, double clicks, long presses and two fingers. A finger that has
// once moved away, which moves or zooms the view, neither clicks nor presses long.
#pragma once
#include "ai/input/TouchListeners.h"

namespace Graywick {

class BaseInputService {
  public:
    static constexpr double MIN_DOUBLE_CLICK_INTERVAL = 0.3, MIN_LONGPRESS_DURATION = 1.0;  // seconds
    static constexpr double MIN_CLICK_DISTANCE = 3.0;  // millimetres, for long presses too

    virtual ~BaseInputService() = default;
    // One pass over the frame's touches: those that begin, those that go on, those that end.
    void Check(TouchListeners& listeners, EventData& event) const;

  protected:
    virtual std::vector<engine::Touch> Touches() const = 0;

  private:
    static void NoteMove(EventData& event, const engine::Touch& touch);
    static void CheckTouchDown(TouchListeners& listeners, EventData& event);
    static void CheckTouch(TouchListeners& listeners, EventData& event);
    static void CheckTouchUp(TouchListeners& listeners, EventData& event);
};

// Fingers as they are.
class MobileInputService : public BaseInputService {
    std::vector<engine::Touch> Touches() const override;
};

// The left mouse button is finger 0 and the right one finger 1.
class StandardInputService : public BaseInputService {
    std::vector<engine::Touch> Touches() const override;
};

}  // namespace Graywick
