/*
 * Sets an item's label back to its starting look and turns a layout's outline widths and line
 * breaks into the label's own.
 */
#include "layoutui/items/ItemText.h"

namespace OrvelUI {

void ItemText::Reset() {
    text.clear();
    color = outlineColor = OfLook;
    tint = {};
    fontSize = 36;
    outline = lineSpacing = characterSpacing = 0;
    alignment = engine::Align::MiddleCenter;
    wrap = false;
    node->GetRect()->SetSize({100, 100});
    node->SetLocalScale({ScreenSizeFactor(), ScreenSizeFactor(), 1});
}

void ItemText::SetOutline(Color with, float width) {
    outlineColor = with;
    // Uses the font size of this moment, so set that first: width 1 at size 36 gives 9, and a
    // later size does not change it.
    outline = width * fontSize / 4;
}

std::string ItemText::WithLineBreaks(std::string written) {
    for (auto at = written.find("\\n"); at != written.npos; at = written.find("\\n", at)) written.replace(at, 2, "\n");
    return written;
}

}  // namespace OrvelUI
