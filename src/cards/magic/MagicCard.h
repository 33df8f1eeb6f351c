// One of the nine places on the ring of magic cards. It travels with the scrolling, and fades at the ring's ends.
#pragma once
#include "engine/core/Tween.h"
#include "engine/world/SpriteRenderer.h"
#include "master/CardRows.h"
#include "master/Row.h"

namespace ZQ {

struct MagicCardDisplayData {
    Row<ZQ::MMagicCard> MMagicCard;
    engine::SpritePtr CardSprite;  // none until its series has been loaded
};

class MagicCard : public Component {
  public:
    using Data = std::shared_ptr<MagicCardDisplayData>;

    void OnCreate() override;
    // Places on the ring run from 0 at its left end to 1 at its right one.
    void SetBasePosition(float position);
    // 1: it has left at the left end and come in at the right one; -1: the other way round.
    int UpdateOffset(float newOffset);
    float CurrentScrollPosition() const { return currentPositionInScroll; }
    // How often it has gone round to the left.
    int Rounds() const { return rounds; }

    // A card of another series is not seen before the next coming in.
    void SetCardData(Data data);
    const Data& CurrentCardData() const { return currentCardData; }
    engine::Tween PlayOutAnim();
    engine::Tween PlayInAnim();
    DESCRIBED

  private:
    float RingAlpha() const;
    engine::Tween Animate(float height, float alpha);
    void Lift(float height, float alpha);

    Ref<engine::SpriteRenderer> CardSprite;
    Data currentCardData;
    float basePositionInScroll = 0, currentPositionInScroll = 0;
    int rounds = 0;
    bool isTweening = true;  // the ring has no say in its fading
    engine::Tween animation;
};

}  // namespace ZQ
