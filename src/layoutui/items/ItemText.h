// The text of an item, on a node of its own below it. That node is scaled to the screen, so sizes here and in the
// text's tags are the layout's own.
#pragma once
#include "engine/canvas/Label.h"
#include "layoutui/Measures.h"

namespace OrvelUI {

class ItemText : public engine::Label {
  public:
    // Empty, in one line and in the theme's look.
    void Reset();
    // A width of 1 is a quarter of the letters' size.
    void SetOutline(Color with, float width);

    // A layout writes a line break as a backslash and an n.
    static std::string WithLineBreaks(std::string written);
};

}  // namespace OrvelUI
