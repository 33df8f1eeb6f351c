/*
 * Moves one card sprite around a ring and plays its coming and going. The ring places the node
 * through UpdateOffset, while the tweens lift and fade the sprite below it, so both can run at
 * once. isTweening settles who sets the alpha: it starts true and is cleared when PlayInAnim
 * completes.
 */
#include "cards/magic/MagicCard.h"

#include "cards/magic/MagicCardUtility.h"
#include "engine/scene/Node.h"
#include "ui/widgets/XMath.h"

namespace ZQ {

using engine::Mix;
using engine::Vec3;

DESCRIBE_LAYOUT(MagicCard, Component, FIELDS(CardSprite), ACTIONS())

constexpr Vec3 centerPosition{0, 0, 10}, leftPosition{-8.6f, 0, 12.9f}, rightPosition{8.6f, 0, 12.9f};
constexpr float fadeSoftLimit = 1.0f / 6, fadeHardLimit = 1.0f / 18;
constexpr float OutHeight = 1.1f, InHeight = 0.01f, AnimationTime = 0.3f;

// Begins raised and invisible, ready for the first PlayInAnim.
void MagicCard::OnCreate() { Lift(OutHeight, 0); }

// ---- on the ring ----

void MagicCard::SetBasePosition(float position) {
    basePositionInScroll = position;
    UpdateOffset(0);
}

int MagicCard::UpdateOffset(float newOffset) {
    // The fraction is the place, the whole part the rounds: base 0.94 with offset 0.1 gives 1.04,
    // so p is 0.04, rounds becomes -1 and, coming from 0, the result is -1.
    const float travelled = basePositionInScroll + newOffset, p = travelled - std::floor(travelled);
    const int roundsBefore = std::exchange(rounds, -int(std::floor(travelled)));
    currentPositionInScroll = p;

    // The cards stand wide apart in the middle, and crowd at the ends.
    const float s = XMath::WeightedAverage(XMath::EaseInOutQuad(p), p, 0.8f);
    // s is 0.5 where p is 0.5, so the two halves meet in the centre.
    const Vec3 at = p < 0.5f ? Mix(leftPosition, centerPosition, 2 * s) : Mix(centerPosition, rightPosition, 2 * s - 1);
    const float nearness = centerPosition.z / at.z;  // the camera draws without perspective
    node->SetPosition({at.x * nearness, node->Position().y, at.z});
    node->SetLocalScale({nearness, nearness, 1});
    if (!isTweening) CardSprite->color.a = RingAlpha();
    return std::clamp(rounds - roundsBefore, -1, 1);
}

float MagicCard::RingAlpha() const {
    const float toEnd = std::min(currentPositionInScroll, 1 - currentPositionInScroll);
    // Nothing shows within 1/18 of an end, and full strength begins at 1/6; 1/9 gives 0.5. The
    // jump from one end to the other falls in the unseen part.
    return std::clamp((toEnd - fadeHardLimit) / (fadeSoftLimit - fadeHardLimit), 0.0f, 1.0f);
}

// ---- its card ----

void MagicCard::SetCardData(Data data) {
    const float light = MagicCards::MagicCardUtility::IsAvailable(data->MMagicCard) ? 1 : 0.5f;
    CardSprite->color = {light, light, light, CardSprite->color.a};
    // A picture held back here is set by PlayInAnim.
    if (!currentCardData || currentCardData->MMagicCard->series == data->MMagicCard->series)
        CardSprite->SetPicture(data->CardSprite);
    currentCardData = std::move(data);
}

engine::Tween MagicCard::PlayOutAnim() {
    // The middle place starts first: its delay is 0.0075, against about 0.08 at the ends.
    return Animate(OutHeight, 0).SetDelay((std::abs(0.5f - currentPositionInScroll) + 0.05f) * 0.15f);
}

engine::Tween MagicCard::PlayInAnim() {
    CardSprite->SetPicture(currentCardData ? currentCardData->CardSprite : nullptr);
    return Animate(InHeight, RingAlpha()).OnComplete([this] { isTweening = false; });
}

engine::Tween MagicCard::Animate(float height, float alpha) {
    isTweening = true;
    animation.Kill();
    // Starting from the present height and alpha keeps an interrupted animation from jumping.
    const float fromHeight = CardSprite->node->LocalPosition().y, fromAlpha = CardSprite->color.a;
    animation = engine::Tween::Of(*this, AnimationTime,
                                  [=, this](float t) { Lift(Mix(fromHeight, height, t), Mix(fromAlpha, alpha, t)); });
    return animation.SetEase(engine::Ease::InOutExpo);
}

void MagicCard::Lift(float height, float alpha) {
    CardSprite->node->SetLocalPosition({0, height, 0});
    CardSprite->color.a = alpha;
}

}  // namespace ZQ
