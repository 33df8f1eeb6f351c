/*
 * Holds a button's label colours and the name of its sprite, picked from a fixed table by style.
 */
#include "layoutui/dialogs/ZQDialogButtonDescription.h"

#include "layoutui/LayoutEngine.h"

namespace ZQ {

ZQDialogButtonDescription::ZQDialogButtonDescription(std::string_view font, std::string_view outline, std::string atlas)
    : buttonAtlasName(std::move(atlas)) {
    engine::Color::Read(font, _fontColor);
    engine::Color::Read(outline, _outlineColor);
}

std::shared_ptr<const ZQDialogButtonDescription> ZQDialogButtonDescription::Of(ZQDialogButtonStyle style) {
    // Rows follow the order of ZQDialogButtonStyle, whose value is the index: Gold is 2 and gets
    // "#72500d" on "#fff". A new style needs a row at the same place.
    static constexpr const char* buttonStyles[][3] = {
        {"#fff", "#42a2df", "btn_notext_square_blue"},  //
        {"#fff", "#fa6891", "btn_notext_square_pink"},   {"#72500d", "#fff", "btn_notext_square_gold"},
        {"#fff", "#eb853a", "btn_notext_square_yellow"}, {"#fff", "#878583", "btn_notext_square_gray"},
    };
    const auto& [font, outline, atlas] = buttonStyles[int(style)];
    return std::make_shared<ZQDialogButtonDescription>(font, outline, atlas);
}

// Found by name at each call, so a description can be made before a layout engine is there.
engine::SpritePtr ZQDialogButtonDescription::ButtonAtlas() const {
    return OrvelUI::LayoutEngine::Current().GetAtlasSprite(buttonAtlasName);
}

}  // namespace ZQ
