// A finger is as thick on every screen: how far it may move before a press becomes a drag follows from the density.
#pragma once
#include "engine/core/Scope.h"

class EventSystemConfigurator {
  public:
    static constexpr int DRAG_THRESHOLD = 40;  // pixels at 160 dots an inch
    EventSystemConfigurator();
    // Starts it; it goes on until the process ends.
    static void load();

    Scope scope;
};
