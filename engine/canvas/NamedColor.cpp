/*
 * Finds a colour by name in a small fixed table and reads its value from the hex text beside it.
 */
#include "engine/canvas/NamedColor.h"

#include <utility>

namespace engine {

Color NamedColor(std::string_view name) {
    constexpr std::pair<std::string_view, const char*> names[] = {
        {"white", "#ffffff"},    {"black", "#000000"},   {"red", "#ff0000"},     {"green", "#008000"},
        {"blue", "#0000ff"},     {"yellow", "#ffff00"},  {"orange", "#ffa500"},  {"purple", "#800080"},
        {"brown", "#a52a2a"},    {"grey", "#808080"},    {"gray", "#808080"},    {"silver", "#c0c0c0"},
        {"navy", "#000080"},     {"teal", "#008080"},    {"olive", "#808000"},   {"maroon", "#800000"},
        {"lime", "#00ff00"},     {"fuchsia", "#ff00ff"}, {"magenta", "#ff00ff"}, {"lightblue", "#add8e6"},
        {"darkblue", "#0000a0"}, {"cyan", "#00ffff"},    {"aqua", "#00ffff"}};
    // Names have to match exactly, in lower case: "Red" is not found.
    for (auto& [known, hex] : names)
        if (known == name) return Color::Hex(hex);
    // Negative parts mark an unknown name, so callers have to test for them before they draw with
    // the result.
    return {-1, -1, -1, 1};
}

}  // namespace engine
