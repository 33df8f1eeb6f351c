// Small helpers of the layout engine.
#pragma once
#include "layoutui/items/ItemSprite.h"
#include "layoutui/items/ItemText.h"
#include "layoutui/items/OrvelUI_Item.h"

namespace OrvelUI {

// Pictures on nodes of their own, which come from no pool. The caller gives them a parent, and destroys them.
struct Create {
    static Ref<OrvelUI_Item> TiledSpriteObject(const std::string& atlasName, Vec2 pxSize, int sortingOrder);
    static Ref<OrvelUI_Item> SlicedSpriteObject(const std::string& atlasName, Vec2 pxSize, int sortingOrder);
    static Ref<OrvelUI_Item> SpriteObject(SpritePtr sprite, engine::ImageType drawMode, Vec2 pxSize, int sortingOrder);
};

// The item's picture and touch box are as large as the screen, also when that changes, as long as the owner lives.
void CoverScreen(const Component& owner, OrvelUI_Item& item);

// The colour of a picture, or of a whole text with its outline, whatever style it has.
class Colorable {
  public:
    Colorable(Ref<ItemSprite> s) : spriteRenderer(std::move(s)) {}
    Colorable(Ref<ItemText> t) : text(std::move(t)) {}
    explicit operator bool() const { return spriteRenderer || text; }
    Color color() const { return spriteRenderer ? spriteRenderer->color : text->tint; }
    void color(Color to) const { (spriteRenderer ? spriteRenderer->color : text->tint) = to; }

  private:
    Ref<ItemSprite> spriteRenderer;
    Ref<ItemText> text;
};

// The box between any two corners.
struct MinMaxVector3 {
    MinMaxVector3(Vec3 a, Vec3 b);
    Vec3 Clamp(Vec3 v) const;
    Vec3 min, max;
};

struct TextStyler {
    // Style 1 is tiny, white and in the game's own letters; there is no other.
    static void Apply(int styleId, engine::Label& textObject);
};

// A wave that all can share: after Init, the cosine of the seconds since the start.
struct Math {
    static void Init();
    static float CosTime();
};

// Marks on which a developer notes where a camera or a character stood.
namespace Develop {
struct OrvelUI_CameraPosCapture : Component {
    std::string Stamp;
    DESCRIBED
};
struct OrvelUI_CharacterPosCapture : Component {
    std::string Stamp;
    DESCRIBED
};
}  // namespace Develop

}  // namespace OrvelUI
