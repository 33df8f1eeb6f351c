/*
 * Loads a layout engine and gives it the game's factories and data service before any caller sees
 * it, and makes icons sized for layouts.
 */
#include "layoutui/dialogs/GameLayout.h"

#include "layoutui/dialogs/ZQCustomElementFactory.h"
#include "layoutui/dialogs/ZQDialogFactory.h"
#include "layoutui/dialogs/ZQGlobalDataService.h"

namespace ZQ {

Task<Ref<OrvelUI::LayoutEngine>> LoadGameLayout(std::string document) {
    const auto layouts = co_await OrvelUI::LayoutEngine::Load(document);
    layouts->SetDialogFactory(ZQDialogFactory::Instance());
    layouts->SetCustomElementFactory(ZQCustomElementFactory::Instance());
    layouts->SetGlobalDataService(ZQGlobalDataService::Instance());
    co_return layouts;
}

engine::SpritePtr LayoutIcon(const std::string& path) {
    const auto found = engine::The<engine::Sprites>().Find(path);
    if (!found) return nullptr;
    // A copy, because the found sprite must keep its own density.
    auto icon = std::make_shared<engine::Sprite>(*found);
    // The longer side fills the 200 pixels: a 400 by 300 picture at factor 2 gets density 1.
    icon->density = std::max(icon->area.size.x, icon->area.size.y) / (200 * OrvelUI::ScreenSizeFactor());
    return icon;
}

}  // namespace ZQ
