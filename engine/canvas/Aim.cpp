#include "engine/canvas/Aim.h"

#include "engine/canvas/Pointer.h"
#include "engine/core/Clock.h"

namespace engine {

// By the names on the way up. Rows of a list differ in their numbers: one moves up where another was taken.
static std::string PlaceOf(const Node* node) {
    std::string place;
    for (; node; node = node->Parent()) place += node->name + '/';
    std::erase_if(place, [](char c) { return c >= '0' && c <= '9'; });
    return place;
}

bool Aim::IsMeant(const Node* target, Vec2 pressed) {
    constexpr double doubleClick = 0.5, look = 1;  // seconds
    const double now = The<Clock>().Unscaled();
    const float reach = float(The<Pointers>().DragThreshold()) / 2;
    std::string hit = PlaceOf(target);
    // Clicks in a row are meant for what the first one hit. Whoever goes on for longer has seen what lies there now.
    const bool isInRow = now - std::exchange(at, now) < doubleClick && now - meantAt < look;
    wasMeant = !isInRow || (pressed - position).Length() >= reach || hit == place;
    if (!wasMeant) return false;
    meantAt = now;
    position = pressed;
    place = std::move(hit);
    return true;
}

}  // namespace engine
