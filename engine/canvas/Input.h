// What fingers, mouse and keys do. The window and play scripts feed it; widgets, scenes and cameras read what the
// current frame has brought. Positions are pixels from the lower left corner of the screen. The left button of the mouse
// is finger 0. Its other buttons are no fingers: who wants them asks for them.
#pragma once
#include <deque>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/App.h"
#include "engine/core/Math.h"
#include "engine/core/Signal.h"

namespace engine {

enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };
DESCRIBED_ENUM(TouchPhase)

constexpr int RightButton = -1, MiddleButton = -2;  // in place of a finger's number

struct Touch {
    int finger = 0;
    TouchPhase phase = TouchPhase::Began;
    Vec2 position, delta;
    bool IsDown() const { return phase != TouchPhase::Ended && phase != TouchPhase::Cancelled; }
};

enum class Key { Back, Enter, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End };
DESCRIBED_ENUM(Key)

struct InputFrame {
    std::vector<Touch> touches;  // in the order in which they went down
    std::vector<Touch> buttons;  // the mouse's other buttons
    std::vector<Key> keys;       // pressed in this frame; holding one repeats it, but goes back only once
    std::string typed;           // text that has come from the keyboard
    std::string composing;       // what an input method shows before it is typed
    Vec2 wheel;                  // lines, upward and to the right
    Vec2 pointer;                // the primary finger or the mouse, also while nothing is pressed
};

class Input {
  public:
    Input();

    // ---- the feed; it counts from the next frame on ----
    void Press(Vec2 at, int finger = 0);
    void Move(Vec2 at, int finger = 0);  // without a press the pointer only hovers
    void Release(Vec2 at, int finger = 0);
    void Cancel(int finger = 0);
    void Turn(Vec2 wheel) { next.wheel += wheel; }
    void Strike(Key key) { next.keys.push_back(key); }
    void Type(std::string_view text);
    void Compose(std::string_view text);
    // What an input method shows counts as typed when it is interrupted.
    void ConfirmComposed();

    // ---- what this frame has brought ----
    const InputFrame& Now() const { return now; }
    const std::vector<Touch>& Touches() const { return now.touches; }
    const Touch* Find(int finger) const;  // or button
    bool Pressed(Key key) const;
    // Whoever uses a key up keeps it from those who look later in the frame.
    void Swallow(Key key) { std::erase(now.keys, key); }

    // While one of these stands, nothing comes through: no touch, no key, no text. What was down is cancelled.
    class Off {
      public:
        Off();
        Off(Off&&) = default;
        Off& operator=(Off&&) = default;

      private:
        std::shared_ptr<void> hold;
    };
    bool IsOff() const { return locks.use_count() > 1; }

    // A field has taken what was being composed. An input method that confirms it a moment later is not heard again.
    void TookComposed(std::string text);

    // A field wants text: the window opens the keyboard. The area, in pixels, is where an input method finds room.
    Observable<bool> wantsText;
    Box textArea;

    // Comes in every frame before any widget or reader sees the input.
    Signal<const InputFrame&> arrived;

  private:
    enum class Kind { Down, Move, Up, Cancel };
    struct Change {
        Kind kind;
        int finger;
        Vec2 at;
    };
    void Begin();
    void BeginOff();
    void TakeChanges();
    bool Take(const Change& change);

    Scope scope;
    InputFrame now, next;
    std::deque<Change> changes;
    std::string taken;
    double takenAt = 0;
    std::shared_ptr<void> locks = std::make_shared<int>();
};

}  // namespace engine
