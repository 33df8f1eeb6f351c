// What a listener of touches is told: the kind of event, the finger that it is about, and how far two fingers are
// apart.
#pragma once
#include <map>

#include "engine/canvas/Input.h"

namespace Graywick {

enum class TouchType {
    TouchBegin = 101,
    Touch = 102,  // in every frame while the finger is down
    TouchEnd = 103,
    Click = 104,
    DoubleClick = 105,
    LongPressBegin = 106,
    LongPress = 107,
    LongPressEnd = 108,
    TwoFingerBegin = 201,
    TwoFinger = 202,
    TwoFingerEnd = 203,
};
DESCRIBED_ENUM(TouchType)

// One finger. Times are real seconds.
struct TouchData {
    engine::Touch startTouch, touch, endTouch;
    double startTime = 0, endTime = 0, preEndTime = 0;
    bool isLongPressed = false;
    bool hasMoved = false;  // it has once left its place, or zoomed with a finger that had, or was taken back
    bool isPointerOnGameObject = false;  // it went down on the interface
    int continuousClick = 0;
    bool isActive = false;
};

class EventData {
  public:
    float currentTwoFingerDistance = 0;  // pixels
    float deltaTwoFingerDistance = 0;    // positive when the fingers spread
    TouchData* currentTouch = nullptr;

    bool StartTouch(const engine::Touch& touch);
    // Both are false for a touch that did not begin here.
    bool UpdateTouch(const engine::Touch& touch);
    bool EndTouch(const engine::Touch& touch);
    // The fingers that are down will not be followed to their end.
    void ForgetTouches();

    bool HasTouchData(int fingerId) const { return touchDictionary.contains(fingerId); }
    const TouchData* GetTouchData(int fingerId) const;
    static bool IsPointerOverUIObject(engine::Vec2 position);

  private:
    TouchData* Follow(int fingerId);
    std::map<int, TouchData> touchDictionary;
};

}  // namespace Graywick
