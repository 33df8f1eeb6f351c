/*
 * Sets the pointers' drag threshold from the screen's density, once at construction and again
 * whenever the screen reports a change.
 */
#include "ui/widgets/DragThreshold.h"

#include "engine/canvas/Pointer.h"
#include "engine/canvas/Screen.h"

static void Configure() {
    const float dpi = engine::The<engine::Screen>().Dpi();
    // At 320 dots an inch: 320 / 160 * 40 = 80 pixels.
    engine::The<engine::Pointers>().SetDragThreshold(
        int(std::lround(dpi / 160 * EventSystemConfigurator::DRAG_THRESHOLD)));
}

EventSystemConfigurator::EventSystemConfigurator() {
    engine::The<engine::Screen>().changed.Connect(scope, Configure);
    Configure();
}

void EventSystemConfigurator::load() { engine::The<EventSystemConfigurator>(); }
