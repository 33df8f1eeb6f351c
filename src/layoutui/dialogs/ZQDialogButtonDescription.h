// The look of a button of the game's dialogs on the layout engine: its sprite, and the colours of its label.
#pragma once
#include "engine/media/Sprite.h"
#include "layoutui/ITextStyle.h"

namespace ZQ {

enum class ZQDialogButtonStyle { Blue = 0, Pink = 1, Gold = 2, Yellow = 3, Gray = 4 };

class ZQDialogButtonDescription : public OrvelUI::ITextStyle {
  public:
    // The colours are "#rgb" or "#rrggbb". What is neither leaves black letters with a white outline.
    ZQDialogButtonDescription(std::string_view fontColor, std::string_view outlineColor, std::string buttonAtlasName);
    static std::shared_ptr<const ZQDialogButtonDescription> Of(ZQDialogButtonStyle style);

    engine::Color FontColor() const override { return _fontColor; }
    engine::Color OutlineColor() const override { return _outlineColor; }
    float OutlineWidth() const override { return 0.5f; }
    engine::SpritePtr ButtonAtlas() const;

  private:
    engine::Color _fontColor{0, 0, 0, 1}, _outlineColor;
    std::string buttonAtlasName;
};

}  // namespace ZQ
