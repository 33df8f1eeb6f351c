// What the room asks of later features. Each fills its hook when the app starts it.
#pragma once
#include <functional>

#include "engine/core/App.h"
#include "engine/core/Task.h"

struct MyRoomHooks {
    // "game/loginBonus/crossDay" has been answered: shows the day's bonus, and ends when the player has closed it.
    std::function<Task<>()> showLoginBonus = []() -> Task<> { co_return; };
    // The room is in its fitting view (room/fitting/Fitting.h) and the hub is away: shows the wardrobe, and ends when
    // it has left the screen by whatever road. The room then goes back to its own view and brings the hub.
    std::function<Task<>()> showWardrobe;
    // The control beside a piece has come or gone; the lesson's arrow may be pointing at its confirm button.
    std::function<void(Node& confirmButton, bool isShown)> onItemControl = [](Node&, bool) {};
};
