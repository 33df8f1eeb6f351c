// Turns a card over its horizontal axis; the face changes while it is seen from the edge.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/core/Tween.h"

namespace ZQ {

class MagicCardTurn : public Component {
  public:
    // Shows the front, at rest.
    void Setup(engine::SpritePtr front, engine::SpritePtr back);
    void ChangeDispCard(bool isFront);
    void ReverseCard();

    bool IsOutRotate = false;  // a turn begins by turning the shown face away; otherwise it only turns in
    bool IsFront = true;
    DESCRIBED

  private:
    engine::Tween Tilt(float from, float to);
    void SetAngle(float degrees);

    Ref<engine::Image> cardImage, backCardImage;
    float animTime = 0.5f;
    engine::Tween turning;
};

}  // namespace ZQ
