/*
 * While its observer is connected, it looks at the touches in each update and emits the movement
 * of a lone finger, scaled by magnification.
 */
#include "ai/input/DrugEventPublisher.h"

#include "ai/Hooks.h"
#include "engine/canvas/Input.h"
#include "engine/canvas/Screen.h"

using engine::The;

DESCRIBE_LAYOUT(DrugEventPublisher, OrvelUI::OrvelUISceneController, FIELDS(magnification), ACTIONS())

void DrugEventPublisher::OnStart() {
    if (OrvelUI::OrvelUIEngine::Instance()) StartOrvelUI();
}

bool DrugEventPublisher::ShouldBlockSceneInput() const {
    return IsUiHandlingInput || IsDialogOpen || The<AiHooks>().StoryIsPlaying.Value();
}

void DrugEventPublisher::SetDrugObserver() {
    drugObserver = The<engine::Loop>().update.Connect(*this, [this] { Publish(); });
}

void DrugEventPublisher::Publish() {
    const auto& touches = The<engine::Input>().Touches();
    // A second finger silences it, so a pinch is not taken for a drag.
    if (!IsActive() || ShouldBlockSceneInput() || touches.size() != 1) return;
    // At 200 dots per inch and a magnification of 1, 50 pixels become 0.25.
    if (touches.front().phase == engine::TouchPhase::Moved)
        DrugAmountSubject.Emit(touches.front().delta * (magnification / The<engine::Screen>().Dpi()));
}
