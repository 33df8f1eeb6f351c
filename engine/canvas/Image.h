// A picture on the canvas, or a drawn panel where it has none.
#pragma once
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Theme.h"
#include "engine/media/Sprite.h"

namespace engine {

enum class ImageType {
    Simple,
    Sliced,
    Tiled,
    Filled,
    Cover,  // the middle of the picture, as large as the rectangle allows without bending it
};
DESCRIBED_ENUM(ImageType)
enum class FillMethod { Horizontal, Vertical, Radial };
DESCRIBED_ENUM(FillMethod)

class Image : public Graphic {
  public:
    // The path of a sprite. It is looked up when a layout sets it; none leaves the look.
    std::string sprite;
    void SetSprite(std::string path);
    void SetPicture(SpritePtr picture);
    // Until then nothing is seen where there would only be a plain rectangle.
    void AwaitPicture() { isAwaited = true; }
    const SpritePtr& Shown() const { return shown; }
    // The rectangle takes the sprite's own size.
    void SetNativeSize();

    ImageType type = ImageType::Simple;
    bool preserveAspect = false;
    FillMethod fillMethod = FillMethod::Horizontal;
    float fillAmount = 1;
    bool fillReversed = false;  // from the right, from above, against the clock

    // Without a sprite: a shape of the theme, or one of its own.
    Look look = Look::None;
    std::shared_ptr<const Shape> shape;
    float radius = -1;  // 0 and more replaces the look's

    void Paint(Painter& painter, Box box) override;
    float Lip() const override;
    float PreferredWidth() override { return shown ? shown->Size().x : 0; }
    float PreferredHeight(float) override { return shown ? shown->Size().y : 0; }
    DESCRIBED

  private:
    void PaintDrawn(Painter& painter, Box box);
    void PaintTiled(Painter& painter, Box box);
    SpritePtr shown, before;  // what was seen before stays until the new one has its pixels
    bool isAwaited = false;
};

}  // namespace engine
