#include "layoutui/Register.h"

#include "engine/scene/ComponentTypes.h"
#include "layoutui/LayoutEngine.h"
#include "layoutui/Utilities.h"
#include "production/Hooks.h"

// The game loads no layout document at its start, so there is no engine to give factories to: see LoadGameLayout.
void RegisterLayoutUi() {
    auto& types = engine::The<engine::ComponentTypes>();
    types.Add<OrvelUI::Develop::OrvelUI_CameraPosCapture>();
    types.Add<OrvelUI::Develop::OrvelUI_CharacterPosCapture>();
    engine::The<ZQ::ProductionHooks>().atlasSprite = [](const std::string& name) {
        const auto layouts = OrvelUI::LayoutEngine::Instance();
        return layouts ? layouts->GetAtlasSprite(name) : nullptr;
    };
}
