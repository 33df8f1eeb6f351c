// Loads a layout document, and gives the engine the game's dialogs, custom elements and global texts. No screen of the
// game does so; the scene LayoutGallery shows what comes of it.
#pragma once
#include "layoutui/LayoutEngine.h"

namespace ZQ {

Task<Ref<OrvelUI::LayoutEngine>> LoadGameLayout(std::string document = OrvelUI::DEFAULT_UI);

// The icon at this path of the game's pictures, 200 pixels of a layout large.
engine::SpritePtr LayoutIcon(const std::string& path);

}  // namespace ZQ
