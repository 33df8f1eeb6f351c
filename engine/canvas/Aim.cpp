#include "engine/canvas/Aim.h"

#include "engine/canvas/Pointer.h"
#include "engine/core/Clock.h"

namespace engine {

// Whoever goes on clicking for longer has seen what lies there now.
bool Aim::IsInRow(Vec2 pressed) {
    constexpr double doubleClick = 0.5, look = 1;  // seconds
    const double now = The<Clock>().Unscaled();
    const float reach = float(The<Pointers>().DragThreshold()) * 1.5f;  // a fingertip
    return now - std::exchange(at, now) < doubleClick && now < std::max(meantAt + look, restUntil) &&
           (pressed - position).Length() < reach;
}

bool Aim::IsStillThere() const { return (aim || isWorld) && The<Pointers>().Target(position) == aim; }

void Aim::RequireRest() {
    restUntil = The<Clock>().Unscaled() + 2;
    aim = nullptr;
    isWorld = false;
}

// Clicks in a row are meant for what lay there at the first one. While that still does, its neighbours count too.
bool Aim::IsMeant(const Ref<Node>& target, Vec2 pressed) {
    wasMeant = !IsInRow(pressed) || IsStillThere();
    if (!wasMeant) return false;
    meantAt = at;
    position = pressed;
    aim = target;
    isWorld = !target;
    return true;
}

}  // namespace engine
