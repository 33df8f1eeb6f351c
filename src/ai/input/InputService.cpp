/*
 * Turns the touches of a frame into gesture events. Check takes the touches from the derived
 * service and sorts them into begun, continuing and ended ones; each handler works on the current
 * finger's record in EventData and dispatches to the listeners. NoteMove runs before a continuing
 * or ended touch is dispatched, because long press and click both depend on hasMoved. The
 * two-finger distance is set when a pair begins and carried from touch to touch.
 */
#include "ai/input/InputService.h"

#include "engine/canvas/Aim.h"
#include "engine/canvas/Screen.h"

namespace Graywick {

using engine::The;
using engine::TouchPhase;

namespace {

// Pixels over dots per inch give inches, and 25.4 makes them millimetres: 40 pixels at 320 dpi are
// 3.175 mm, already too far for a click.
double Millimetres(engine::Vec2 from, engine::Vec2 to) {
    return double((to - from).Length() / The<engine::Screen>().Dpi()) * 25.4;
}

double Now() { return The<engine::Clock>().Real(); }

// Fingers 0 and 1 are both down, or were until this event.
struct Pair {
    explicit Pair(const EventData& e) : first(e.GetTouchData(0)), second(e.GetTouchData(1)), now(e.currentTouch) {}
    bool AreDown() const { return first && second && first->isActive && second->isActive; }
    bool Begins() const { return AreDown() && (now == first || now == second); }
    // The finger of this event passes even if it is no longer active, so a lift can still be seen
    // as the end of a pair. The other one must still be down.
    bool Ends() const {
        return first && second && (first == now || first->isActive) && (second == now || second->isActive);
    }
    const TouchData *first, *second, *now;
};

}  // namespace

void BaseInputService::Check(TouchListeners& listeners, EventData& event) const {
    // One snapshot serves all three loops. Begins come first, so a pair formed in this frame has
    // its distance set before CheckTouch takes a difference from it.
    const auto touches = Touches();
    for (auto& touch : touches)
        if (touch.phase == TouchPhase::Began && event.StartTouch(touch)) CheckTouchDown(listeners, event);
    for (auto& touch : touches)
        if (touch.phase != TouchPhase::Began && touch.IsDown() && event.UpdateTouch(touch))
            CheckTouch(listeners, event);
    for (auto& touch : touches)
        if (!touch.IsDown() && event.EndTouch(touch)) CheckTouchUp(listeners, event);
}

void BaseInputService::CheckTouchDown(TouchListeners& listeners, EventData& event) {
    listeners.Dispatch(TouchType::TouchBegin, event.currentTouch->startTouch.finger, event);
    if (const Pair pair(event); pair.Begins()) {
        listeners.Dispatch(TouchType::TwoFingerBegin, TouchListeners::AnyFinger, event);
        // From where they are: the first finger may have come a long way, and the view would leap by as much.
        event.currentTwoFingerDistance = (pair.first->touch.position - pair.second->touch.position).Length();
        event.deltaTwoFingerDistance = 0;
    }
}

void BaseInputService::NoteMove(EventData& event, const engine::Touch& touch) {
    const Pair pair(event);
    // In a pair, one finger that has moved marks the other as well, so the finger held still in a
    // zoom does not click.
    const bool isZoom = pair.Ends() && (pair.first->hasMoved || pair.second->hasMoved);
    const bool isNear = Millimetres(event.currentTouch->startTouch.position, touch.position) < MIN_CLICK_DISTANCE;
    // The mark is only ever set here: coming back to the starting point does not make a click
    // possible again. A cancelled touch is marked too, and so ends without one.
    if (isZoom || !isNear || touch.phase == TouchPhase::Cancelled) event.currentTouch->hasMoved = true;
}

void BaseInputService::CheckTouch(TouchListeners& listeners, EventData& event) {
    TouchData& data = *event.currentTouch;
    NoteMove(event, data.touch);
    const int finger = data.touch.finger;
    listeners.Dispatch(TouchType::Touch, finger, event);
    // The touch that raises LongPressBegin raises no LongPress; that follows from the next one on.
    if (data.isLongPressed) {
        listeners.Dispatch(TouchType::LongPress, finger, event);
    } else if (data.isActive && !data.hasMoved && Now() - data.startTime > MIN_LONGPRESS_DURATION) {
        listeners.Dispatch(TouchType::LongPressBegin, finger, event);
        // Read again after the dispatch: if the finger stopped being active meanwhile, neither
        // LongPress nor LongPressEnd follows.
        data.isLongPressed = data.isActive;
    }
    if (const Pair pair(event); pair.AreDown()) {
        listeners.Dispatch(TouchType::TwoFinger, TouchListeners::AnyFinger, event);
        const float distance = (pair.first->touch.position - pair.second->touch.position).Length();
        // The exchange stores the new distance and yields the old: from 200 to 230 pixels gives
        // 30, so spreading fingers count as positive.
        event.deltaTwoFingerDistance = distance - std::exchange(event.currentTwoFingerDistance, distance);
    }
}

void BaseInputService::CheckTouchUp(TouchListeners& listeners, EventData& event) {
    TouchData& data = *event.currentTouch;
    NoteMove(event, data.endTouch);
    const int finger = data.endTouch.finger;
    listeners.Dispatch(TouchType::TouchEnd, finger, event);
    if (!data.hasMoved && The<engine::Aim>().WasMeant()) {
        listeners.Dispatch(TouchType::Click, finger, event);
        // A slow click sets the count to 0. A second within 0.3 seconds finds 0, raises
        // DoubleClick and leaves 1; a third quick one finds 1 and raises no further DoubleClick.
        if (Now() - data.preEndTime >= MIN_DOUBLE_CLICK_INTERVAL)
            data.continuousClick = 0;
        else if (data.continuousClick++ == 0)
            listeners.Dispatch(TouchType::DoubleClick, finger, event);
    }
    if (data.isLongPressed) {
        listeners.Dispatch(TouchType::LongPressEnd, finger, event);
        data.isLongPressed = false;
    }
    if (Pair(event).Ends()) listeners.Dispatch(TouchType::TwoFingerEnd, TouchListeners::AnyFinger, event);
}

std::vector<engine::Touch> MobileInputService::Touches() const { return The<engine::Input>().Touches(); }

std::vector<engine::Touch> StandardInputService::Touches() const {
    constexpr int buttons[] = {0, engine::RightButton};
    std::vector<engine::Touch> touches;
    // The index into the buttons becomes the finger, so the right button alone gives a single
    // touch with finger 1. A button without a press is left out.
    for (const int finger : {0, 1})
        if (const auto* press = The<engine::Input>().Find(buttons[finger]))
            touches.emplace_back(*press).finger = finger;
    return touches;
}

}  // namespace Graywick
