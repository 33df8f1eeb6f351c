#include "engine/canvas/Aim.h"

#include "engine/canvas/Pointer.h"
#include "engine/core/Clock.h"

namespace engine {

// By the names from there up. Rows of a list differ in their numbers: one moves up where another was taken.
static std::string PlaceOf(const Node* node) {
    std::string place;
    for (; node; node = node->Parent()) place += node->name + '/';
    std::erase_if(place, [](char c) { return c >= '0' && c <= '9'; });
    return place;
}

// What closes one screen after another has the same name in all of them. So have parts of rows, which do other things.
static bool AreAlike(std::string_view one, std::string_view other) {
    const auto isInList = [](std::string_view place) { return place.find("//") != place.npos; };  // a row is a number
    const auto name = one.substr(0, one.find('/'));
    return one == other ||
           (!name.empty() && name == other.substr(0, other.find('/')) && !isInList(one) && !isInList(other));
}

// Clicks in a row are meant for what the first one hit. Whoever goes on for longer has seen what lies there now.
bool Aim::IsInRow(Vec2 pressed) {
    constexpr double doubleClick = 0.5, look = 1;  // seconds
    const double now = The<Clock>().Unscaled();
    const float reach = float(The<Pointers>().DragThreshold()) / 2;
    return now - std::exchange(at, now) < doubleClick && now - meantAt < look && (pressed - position).Length() < reach;
}

bool Aim::IsMeant(const Node* target, Vec2 pressed) {
    std::string hit = PlaceOf(target);
    wasMeant = !IsInRow(pressed) || AreAlike(hit, place);
    if (!wasMeant) return false;
    meantAt = at;
    position = pressed;
    place = std::move(hit);
    return true;
}

}  // namespace engine
