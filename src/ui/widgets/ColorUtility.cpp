#include "ui/widgets/ColorUtility.h"

namespace Nuvo::UI::Utility {

engine::Color ColorUtility::ToColor(std::string_view hexColor) {
    static constexpr std::pair<std::string_view, std::string_view> names[] = {
        {"black", "#000000"}, {"white", "#ffffff"},  {"red", "#ff0000"},     {"green", "#008000"},
        {"blue", "#0000ff"},  {"yellow", "#ffff00"}, {"magenta", "#ff00ff"}, {"cyan", "#00ffff"},
        {"grey", "#808080"},  {"gray", "#808080"},   {"orange", "#ffa500"},  {"purple", "#800080"},
    };
    std::string text(hexColor);
    std::transform(text.begin(), text.end(), text.begin(), [](unsigned char c) { return char(std::tolower(c)); });
    for (auto& [name, value] : names)
        if (text == name) text = value;
    return engine::Color::Hex(text);
}

}  // namespace Nuvo::UI::Utility
