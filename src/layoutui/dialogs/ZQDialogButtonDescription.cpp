#include "layoutui/dialogs/ZQDialogButtonDescription.h"

#include "layoutui/LayoutEngine.h"

namespace ZQ {

static void ReadHtmlColor(std::string_view text, engine::Color& color) {
    if (text.size() == 4)
        engine::Color::Read(std::string{text[0], text[1], text[1], text[2], text[2], text[3], text[3]}, color);
    else
        engine::Color::Read(text, color);
}

ZQDialogButtonDescription::ZQDialogButtonDescription(std::string_view font, std::string_view outline, std::string atlas)
    : buttonAtlasName(std::move(atlas)) {
    ReadHtmlColor(font, _fontColor);
    ReadHtmlColor(outline, _outlineColor);
}

std::shared_ptr<const ZQDialogButtonDescription> ZQDialogButtonDescription::Of(ZQDialogButtonStyle style) {
    static constexpr const char* buttonStyles[][3] = {
        {"#fff", "#42a2df", "btn_notext_square_blue"},  //
        {"#fff", "#fa6891", "btn_notext_square_pink"},   {"#72500d", "#fff", "btn_notext_square_gold"},
        {"#fff", "#eb853a", "btn_notext_square_yellow"}, {"#fff", "#878583", "btn_notext_square_gray"},
    };
    const auto& [font, outline, atlas] = buttonStyles[int(style)];
    return std::make_shared<ZQDialogButtonDescription>(font, outline, atlas);
}

engine::SpritePtr ZQDialogButtonDescription::ButtonAtlas() const {
    return OrvelUI::LayoutEngine::Current().GetAtlasSprite(buttonAtlasName);
}

}  // namespace ZQ
