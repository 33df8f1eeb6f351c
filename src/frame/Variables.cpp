/*
 * Fills the observable values that debug displays show, from the interface's constants, the screen
 * and the clock. One set of values serves the whole app.
 */
#include "frame/Variables.h"

#include "engine/canvas/Screen.h"
#include "engine/core/Clock.h"
#include "frame/OrvelUIEngine.h"
#include "frame/log/GDebug.h"

namespace OrvelUI {

VARIABLES& VARIABLES::Current() { return engine::The<VARIABLES>(); }

// The constants are computed when the engine starts, so a call before that reads their defaults.
void VARIABLES::Check() {
    GDebug::Trace.Log("VARIABLES.Check()");
    auto& values = Current();
    const auto& constants = OrvelUIEngine::CONSTANTS();
    const auto pixels = constants.UI_CAMERA_SIZE_PX;
    values.screenResolution.Set(engine::Format("{0}x{1}", int(pixels.x), int(pixels.y)));
    values.pixelToWorld.Set(constants.PX_TO_WORLD);
    values.pxToWorldScale.Set(engine::Format("{0:N3} ({1:N2})", constants.PX_TO_WORLD, 1 / constants.PX_TO_WORLD));
    values.magicRatio.Set(constants.MAGIC_RATIO);
    values.dpi.Set(engine::The<engine::Screen>().Dpi());
}

void VARIABLES::UpdateFPS() {
    // A frame of 0.02 seconds gives 50; one without length would divide by zero, so the last value
    // stays.
    if (const double frame = engine::The<engine::Clock>().UnscaledDelta(); frame > 0)
        Current().fps.Set(float(1 / frame));
}

Observable<float>& VARIABLES::FLOAT(int id) {
    auto& v = Current();
    Observable<float>* const byId[] = {
        &v.pixelToWorld, &v.magicRatio, &v.fps, &v.downloadProgress_currentFile, &v.downloadProgress_overall, &v.dpi};
    // Zero, negative and too large numbers all give pixelToWorld.
    return *byId[id > 0 && id < int(std::size(byId)) ? id : 0];
}

}  // namespace OrvelUI
