#include "layoutui/Register.h"

#include "engine/scene/ComponentTypes.h"
#include "layoutui/Utilities.h"

// The game loads no layout document, so there is no engine to give factories to: see LoadGameLayout.
void RegisterLayoutUi() {
    auto& types = engine::The<engine::ComponentTypes>();
    types.Add<OrvelUI::Develop::OrvelUI_CameraPosCapture>();
    types.Add<OrvelUI::Develop::OrvelUI_CharacterPosCapture>();
}
