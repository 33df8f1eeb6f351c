/*
 * Turns a card by squeezing its height. Setup puts it at rest with the front up; ReverseCard then
 * stops the turn before it, starts a new sequence and reads IsOutRotate at that moment.
 */
#include "cards/magic/MagicCardTurn.h"

#include "engine/world/Geometry.h"

namespace ZQ {

using engine::Tween;

DESCRIBE_LAYOUT(MagicCardTurn, Component, FIELDS(cardImage, backCardImage, animTime), ACTIONS())

constexpr float ROTATE_VALUE = 90;

void MagicCardTurn::Setup(engine::SpritePtr front, engine::SpritePtr back) {
    turning.Kill();
    SetAngle(0);
    cardImage->SetPicture(std::move(front));
    backCardImage->SetPicture(std::move(back));
    ChangeDispCard(true);
}

void MagicCardTurn::ChangeDispCard(bool isFront) {
    IsFront = isFront;
    cardImage->node->SetActive(isFront);
    backCardImage->node->SetActive(!isFront);
}

void MagicCardTurn::ReverseCard() {
    turning.Kill(true);
    turning = Tween::Sequence(*this);
    // Out from 0 to 90, change of face at the edge, then in from -90 to 0, with animTime for each
    // half. Otherwise the card starts edge-on and keeps its face.
    if (IsOutRotate)
        turning.Append(Tilt(0, ROTATE_VALUE)).AppendCallback([this] { ChangeDispCard(!IsFront); });
    else
        SetAngle(-ROTATE_VALUE);
    turning.Append(Tilt(-ROTATE_VALUE, 0));
}

Tween MagicCardTurn::Tilt(float from, float to) {
    return Tween::Of<MagicCardTurn, float>(*this, animTime, from, to, [this](float degrees) { SetAngle(degrees); });
}

// A canvas is flat: a tilted card is a lower one.
void MagicCardTurn::SetAngle(float degrees) {
    // The cosine is the same for both signs: 60 degrees gives half the height, and 90 stops at
    // 0.01 instead of zero.
    node->SetLocalScale({1, std::max(std::cos(degrees * engine::Degree), 0.01f), 1});
}

}  // namespace ZQ
