// What the interface asks of features above it. Each feature fills its slot when the app starts it.
#pragma once
#include <functional>

#include "engine/core/App.h"

namespace Nuvo::UI {
struct PanelClass;
}

struct UiHooks {
    // The tutorial is over: idle screens may be cleaned up, the back key works.
    std::function<bool()> isTutorialOver = [] { return true; };
    // Requests run whose answers panels wait for.
    std::function<bool()> isSendApi = [] { return false; };
    // Shows the dialog of the new day when one has begun; true when it stands.
    std::function<bool()> nextDayPopup = [] { return false; };
    // How long the first tap after a long press in the room has to wait.
    std::function<double()> longPressSeconds = [] { return 1.0; };
    // The header bar that screens ask for.
    const Nuvo::UI::PanelClass* header = nullptr;
    // Opens the shop when the player cannot pay.
    std::function<void()> openShop = [] {};
};

inline UiHooks& UiSlots() { return engine::The<UiHooks>(); }
