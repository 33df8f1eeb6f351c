/*
 * Turns what is fed in between frames into one steady picture of the input for each frame. Touch
 * changes queue in changes, while keys, text and wheel gather in next; Begin, run by the loop's
 * input signal, carries them over into now and then emits arrived. A change that comes too early
 * for its finger stays queued for a later frame. While an Off lock stands, Begin drops what was
 * fed and cancels the fingers instead.
 */
#include "engine/canvas/Input.h"

#include "engine/core/Loop.h"

namespace engine {

DESCRIBE_ENUM(TouchPhase, Began, Moved, Stationary, Ended, Cancelled)
DESCRIBE_ENUM(Key, Back, Enter, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End)

Input::Input() {
    The<Loop>().input.Connect(scope, [this] { Begin(); });
}

// The copied pointer is the whole lock: it lifts the use count of locks above one, which is what
// IsOff reads.
Input::Off::Off() : hold(The<Input>().locks) {}

void Input::Press(Vec2 at, int finger) { changes.push_back({Kind::Down, finger, at}); }
void Input::Move(Vec2 at, int finger) { changes.push_back({Kind::Move, finger, at}); }
void Input::Release(Vec2 at, int finger) { changes.push_back({Kind::Up, finger, at}); }
void Input::Cancel(int finger) { changes.push_back({Kind::Cancel, finger, {}}); }

void Input::Type(std::string_view text) {
    constexpr double moment = 0.5;
    // With "nihao" taken, "ni" and then "hao" within half a second are both dropped, while "x" is
    // typed and ends the waiting.
    if (!text.empty() && taken.starts_with(text) && The<Clock>().Real() - takenAt < moment) {
        taken.erase(0, text.size());  // it may come in pieces
        return;
    }
    taken.clear();
    next.typed += text;
}

void Input::Compose(std::string_view text) {
    next.composing = text;
    // A new composition has begun, so what is confirmed next is real text, even if it equals what
    // was taken.
    if (!text.empty()) taken.clear();
}

void Input::ConfirmComposed() {
    next.typed += next.composing;
    TookComposed(std::exchange(next.composing, {}));
}

void Input::TookComposed(std::string text) {
    next.composing.clear();
    taken = std::move(text);
    takenAt = The<Clock>().Real();
}

const Touch* Input::Find(int finger) const {
    for (auto& touch : finger < 0 ? now.buttons : now.touches)
        if (touch.finger == finger) return &touch;
    return nullptr;
}

bool Input::Pressed(Key key) const { return std::find(now.keys.begin(), now.keys.end(), key) != now.keys.end(); }

void Input::Begin() {
    for (auto* list : {&now.touches, &now.buttons}) {
        std::erase_if(*list, [](const Touch& t) { return !t.IsDown(); });
        for (auto& touch : *list) touch.phase = TouchPhase::Stationary, touch.delta = {};
    }
    if (IsOff()) {
        BeginOff();
    } else {
        TakeChanges();
        now.keys = std::exchange(next.keys, {});
        now.typed = std::exchange(next.typed, {});
        // Copied, not moved out: it stands over several frames until Compose or TookComposed
        // replaces it.
        now.composing = next.composing;
        now.wheel = std::exchange(next.wheel, {});
    }
    arrived.Emit(now);
}

void Input::BeginOff() {
    for (auto& touch : now.touches) touch.phase = TouchPhase::Cancelled;
    changes.clear();
    // Pointer and touches are lifted out before both frames are emptied. The cancelled touches are
    // seen in this frame and go in the next Begin.
    const Vec2 pointer = now.pointer;
    auto touches = std::move(now.touches);
    now = next = {};
    now.pointer = pointer;
    now.touches = std::move(touches);
}

// A finger does one thing a frame: who is faster than the frames is still seen to press, to move and to lift.
void Input::TakeChanges() {
    std::deque<Change> late;
    for (auto& change : std::exchange(changes, {})) {
        // Once a change of a finger waits, its later ones wait behind it, or they would overtake
        // it. Other fingers go on.
        const bool waits = std::any_of(late.begin(), late.end(), [&](auto& l) { return l.finger == change.finger; });
        if (waits || !Take(change)) late.push_back(change);
    }
    changes = std::move(late);
}

bool Input::Take(const Change& change) {
    auto& list = change.finger < 0 ? now.buttons : now.touches;
    auto touch = std::find_if(list.begin(), list.end(), [&](auto& t) { return t.finger == change.finger; });
    if (change.finger == 0 && change.kind != Kind::Cancel) now.pointer = change.at;
    if (change.kind == Kind::Down) {
        // A finger lifted in this same frame answers false: its new press waits until Begin has
        // removed the old touch.
        if (touch != list.end()) return touch->IsDown();  // one that is down already is not pressed twice
        list.push_back({change.finger, TouchPhase::Began, change.at, {}});
        return true;
    }
    if (touch == list.end() || !touch->IsDown()) return true;
    // The press must be seen for a frame first. A press and a release fed together show Began now
    // and Ended in the next frame.
    if (touch->phase == TouchPhase::Began) return false;
    if (change.kind != Kind::Cancel) {
        touch->delta += change.at - touch->position;
        touch->position = change.at;
    }
    // A finger that went 5 to the right and 5 back within the frame has no delta left and counts
    // as Stationary.
    touch->phase = change.kind == Kind::Up       ? TouchPhase::Ended
                   : change.kind == Kind::Cancel ? TouchPhase::Cancelled
                   : touch->delta == Vec2{}      ? TouchPhase::Stationary
                                                 : TouchPhase::Moved;
    return true;
}

}  // namespace engine
