/*
 * Keeps one record for each finger id and leaves it there when the touch ends, so that the next
 * touch of that finger can be compared with it. StartTouch makes the record active, and
 * UpdateTouch and EndTouch accept a touch only while it is. Each of them points currentTouch at
 * the record it used.
 */
#include "ai/input/EventData.h"

#include "engine/canvas/Pointer.h"

namespace Graywick {

DESCRIBE_ENUM(TouchType, TouchBegin, Touch, TouchEnd, Click, DoubleClick, LongPressBegin, LongPress, LongPressEnd,
              TwoFingerBegin, TwoFinger, TwoFingerEnd)

bool EventData::StartTouch(const engine::Touch& touch) {
    // An old record is reused: the end times and continuousClick carry over, as they are not reset
    // here.
    TouchData& data = touchDictionary[touch.finger];
    data.isActive = true;
    data.hasMoved = false;
    data.startTouch = data.touch = touch;
    data.startTime = engine::The<engine::Clock>().Real();
    data.isPointerOnGameObject = IsPointerOverUIObject(touch.position);
    currentTouch = &data;
    return true;
}

TouchData* EventData::Follow(int fingerId) {
    const auto found = touchDictionary.find(fingerId);
    if (found == touchDictionary.end() || !found->second.isActive) return nullptr;
    // A map does not move its entries, so this pointer stays good when other fingers are added.
    return currentTouch = &found->second;
}

bool EventData::UpdateTouch(const engine::Touch& touch) {
    TouchData* data = Follow(touch.finger);
    if (data) data->touch = touch;
    return data;
}

bool EventData::EndTouch(const engine::Touch& touch) {
    TouchData* data = Follow(touch.finger);
    if (!data) return false;
    data->isActive = false;
    data->endTouch = touch;
    // Touches that end at 10.0 and then at 10.3 leave 10.0 in preEndTime and 10.3 in endTime.
    data->preEndTime = std::exchange(data->endTime, engine::The<engine::Clock>().Real());
    return true;
}

void EventData::ForgetTouches() {
    for (auto& [finger, data] : touchDictionary) data.isActive = data.isLongPressed = false;
}

const TouchData* EventData::GetTouchData(int fingerId) const {
    const auto found = touchDictionary.find(fingerId);
    return found == touchDictionary.end() ? nullptr : &found->second;
}

bool EventData::IsPointerOverUIObject(engine::Vec2 position) {
    return bool(engine::The<engine::Pointers>().Hit(position));
}

}  // namespace Graywick
