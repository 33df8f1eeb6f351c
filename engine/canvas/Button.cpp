/*
 * Sends clicks and Press() calls through one test, so both respect the same switches.
 */
#include "engine/canvas/Button.h"

namespace engine {

DESCRIBE_LAYOUT(Button, Control, FIELDS(onClick), ACTIONS(Press))

void Button::OnPointerClick(PointerEvent&) { Press(); }

void Button::Press() {
    if (IsActive() && IsInteractable()) onClick.Invoke();
}

}  // namespace engine
