/*
 * Reads a color from a name or hex digits in either case.
 */
#include "ui/widgets/ColorUtility.h"

#include "engine/canvas/NamedColor.h"

namespace Nuvo::UI::Utility {

engine::Color ColorUtility::ToColor(std::string_view hexColor) {
    std::string text(hexColor);
    std::transform(text.begin(), text.end(), text.begin(), [](unsigned char c) { return char(std::tolower(c)); });
    const engine::Color named = engine::NamedColor(text);
    // A negative red marks an unknown name; the text is then read as hex.
    return named.r < 0 ? engine::Color::Hex(text) : named;
}

}  // namespace Nuvo::UI::Utility
