// What fingers, mouse and keys do. The window and play scripts feed it; widgets, scenes and cameras read what the
// current frame has brought. Positions are pixels from the lower left corner of the screen. The mouse is finger 0.
#pragma once
#include <deque>
#include <string>
#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Signal.h"

namespace engine {

enum class TouchPhase { Began, Moved, Stationary, Ended, Cancelled };
DESCRIBED_ENUM(TouchPhase)

struct Touch {
    int finger = 0;
    int button = 0;  // 0: finger or left button, 1: right, 2: middle
    TouchPhase phase = TouchPhase::Began;
    Vec2 position, delta;
    bool IsDown() const { return phase != TouchPhase::Ended && phase != TouchPhase::Cancelled; }
};

enum class Key { Back, Enter, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End };
DESCRIBED_ENUM(Key)

struct InputFrame {
    std::vector<Touch> touches;  // in the order in which they went down
    std::vector<Key> keys;       // pressed in this frame; holding repeats them
    std::string typed;           // text that has come from the keyboard
    std::string composing;       // what an input method shows before it is typed
    Vec2 wheel;                  // lines, upward and to the right
    Vec2 pointer;                // the primary finger or the mouse, also while nothing is pressed
};

class Input {
  public:
    Input();

    // ---- the feed; it counts from the next frame on ----
    void Press(Vec2 at, int finger = 0, int button = 0);
    void Move(Vec2 at, int finger = 0);  // without a press the pointer only hovers
    void Release(Vec2 at, int finger = 0);
    void Cancel(int finger = 0);
    void Turn(Vec2 wheel);
    void Strike(Key key);
    void Type(std::string_view text);
    void Compose(std::string_view text);

    // ---- what this frame has brought ----
    const InputFrame& Now() const { return now; }
    const std::vector<Touch>& Touches() const { return now.touches; }
    const Touch* Find(int finger) const;
    bool Pressed(Key key) const;

    // While one of these stands, nothing comes through: no touch, no key, no text. What was down is cancelled.
    class Off {
      public:
        Off();
        Off(Off&& other) noexcept : life(std::exchange(other.life, {})) {}
        Off& operator=(Off other) noexcept {
            std::swap(life, other.life);
            return *this;
        }

      private:
        std::shared_ptr<void> life;
    };
    bool IsOff() const { return locks > 0; }

    // A field wants text: the window opens the keyboard. In canvas pixels, so that an input method stays beside it.
    Observable<bool> wantsText;
    Box textArea;

    // Comes in every frame before any widget or reader sees the input.
    Signal<const InputFrame&> arrived;

  private:
    struct Change {
        enum Kind { Down, Move, Up, Cancel } kind;
        int finger, button;
        Vec2 at;
    };
    void Begin();
    bool Take(const Change& change);

    Scope scope;
    InputFrame now, next;
    std::deque<Change> changes;
    std::shared_ptr<int> counter = std::make_shared<int>(0);
    int locks = 0;
};

}  // namespace engine
