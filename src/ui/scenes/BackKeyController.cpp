/*
 * Looks at the back key in every update and gives a press to one taker: the delegate if there is
 * one, else the panels, and last the question whether to quit.
 */
#include "ui/scenes/BackKeyController.h"

#include "engine/canvas/Input.h"
#include "engine/core/Loop.h"
#include "ui/Hooks.h"
#include "ui/panels/PanelController.h"

namespace Nuvo {

BackKeyController::BackKeyController() {
    engine::The<engine::Loop>().update.Connect(scope, [this] { Update(); });
}

BackKeyController& BackKeyController::Instance() { return engine::The<BackKeyController>(); }

BackKeyController::Block::Block() : counter(Instance().blocks) {
    // Blocks may overlap; the key counts again when the last has gone. Time does not add up
    // meanwhile, so the full Delay follows.
    ++*counter;
    Instance().waited = 0;
}

BackKeyController::Block::~Block() { --*counter; }

void BackKeyController::Update() {
    if (IsBlocked() || !engine::The<UiHooks>().isTutorialOver()) return;
    waited += engine::The<engine::Clock>().UnscaledDelta();
    if (waited < Delay || !engine::The<engine::Input>().Pressed(engine::Key::Back)) return;
    // A screen is on its way, or behind the curtain: touches don't count either.
    if (!OnDelegate && (PanelController::IsGuard() || PanelController::IsLongLoadingLeaving())) return;
    // The next press has to wait for Delay again. The delegate is removed before it runs, so it
    // may set a new one.
    waited = 0;
    if (OnDelegate)
        std::exchange(OnDelegate, nullptr)();
    else if (!PanelController::Back())
        engine::The<UiHooks>().askToQuit();
}

}  // namespace Nuvo
