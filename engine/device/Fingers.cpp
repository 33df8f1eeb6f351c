/*
 * Passes the system's touch and mouse events on to Input, with positions in pixels that count
 * upwards from the bottom. `down` maps whatever is pressed to its small number; the left button
 * shares that numbering with touches, while the right and middle buttons go to Input under fixed
 * numbers. After CancelAll the map is empty, so a late release of a cancelled finger is ignored.
 */
#include "engine/device/Fingers.h"

#include <algorithm>

#include "engine/core/App.h"

namespace engine {

void Fingers::Press(Id id, Vec2 at) {
    // With 0 and 1 down and 0 lifted, the next press takes 0 again. A second press of an id that
    // is still down changes nothing, as emplace refuses it.
    int finger = 0;
    while (std::any_of(down.begin(), down.end(), [&](auto& d) { return d.second == finger; })) ++finger;
    if (down.emplace(id, finger).second) The<Input>().Press(at, finger);
}

void Fingers::Move(Id id, Vec2 at) {
    const auto found = down.find(id);
    if (found != down.end())
        The<Input>().Move(at, found->second);
    else if (down.empty())
        The<Input>().Move(at);  // a mouse that only hovers
}

void Fingers::Release(Id id, Vec2 at) {
    const auto found = down.find(id);
    if (found == down.end()) return;
    The<Input>().Release(at, found->second);
    down.erase(found);
}

void Fingers::CancelAll() {
    for (auto& [id, finger] : down) The<Input>().Cancel(finger);
    down.clear();
    // These are not in `down`, so they are cancelled whether pressed or not.
    for (const int button : {RightButton, MiddleButton}) The<Input>().Cancel(button);
}

void Fingers::TakeButton(const SDL_MouseButtonEvent& e) {
    const Vec2 at = FromWindow(e.x, e.y);
    const bool isDown = e.type == SDL_MOUSEBUTTONDOWN;
    if (e.button == SDL_BUTTON_LEFT) return isDown ? Press(Mouse, at) : Release(Mouse, at);
    if (e.button != SDL_BUTTON_RIGHT && e.button != SDL_BUTTON_MIDDLE) return;
    const int button = e.button == SDL_BUTTON_RIGHT ? RightButton : MiddleButton;
    isDown ? The<Input>().Press(at, button) : The<Input>().Release(at, button);
}

bool Fingers::Take(const SDL_Event& e) {
    const Id touch{e.tfinger.touchId, e.tfinger.fingerId};
    // Touches come as parts of the whole from its top: y 0.25 on a screen 800 high gives 600.
    const Vec2 touched{e.tfinger.x * size.x, (1 - e.tfinger.y) * size.y};
    switch (e.type) {
        case SDL_FINGERDOWN:
            Press(touch, touched);
            return true;
        case SDL_FINGERMOTION:
            Move(touch, touched);
            return true;
        case SDL_FINGERUP:
            Release(touch, touched);
            return true;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP:
            TakeButton(e.button);
            return true;
        case SDL_MOUSEMOTION:
            Move(Mouse, FromWindow(e.motion.x, e.motion.y));
            for (const int button : {RightButton, MiddleButton})
                The<Input>().Move(FromWindow(e.motion.x, e.motion.y), button);
            return true;
        case SDL_MOUSEWHEEL:  // whoever has turned its way round in the system's settings wants it so
            The<Input>().Turn({e.wheel.preciseX, e.wheel.preciseY});
            return true;
        default:
            return false;
    }
}

}  // namespace engine
