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
    constexpr double doubleClick = 0.5;  // seconds
    const double now = The<Clock>().Unscaled();
    const float reach = float(The<Pointers>().DragThreshold()) / 2;
    std::string hit = PlaceOf(target);
    // However many clicks follow each other, they are meant for what the first one hit.
    const bool isLater = now - std::exchange(at, now) >= doubleClick;
    wasMeant = isLater || (pressed - position).Length() >= reach || hit == place;
    if (!wasMeant) return false;
    position = pressed;
    place = std::move(hit);
    return true;
}

}  // namespace engine
