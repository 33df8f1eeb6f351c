// Trials with things in the world: merging meshes, and the turn of the fortune-teller's cards.
#pragma once
#include "cards/divination/DivinationCard.h"
#include "cards/divination/DivinationResultEffect.h"
#include "engine/core/Curve.h"

// With `load` set, a copy of the template takes the place of each sprite below it. C merges the figures.
class TestBatching : public Component {
  public:
    void OnUpdate() override;
    DESCRIBED

  private:
    void Load();
    void CombineMesh();

    Ref<Node> original;
    bool load = false;
};

class TestTab : public Component {
    DESCRIBED
};

// X lays the cards aslant, C turns them over.
class CardAnimTest : public Component {
  public:
    void OnStart() override { Slope(); }
    void OnUpdate() override;
    DESCRIBED

  private:
    void Slope();
    void Flip();
    Task<> Flip(Ref<ZQ::DivinationCard> card, double delay);

    float m_animTime = 0.5f;
    std::vector<float> nextCardOpenTime, cardSlope;
    engine::Curve easing;
    std::vector<Ref<ZQ::DivinationCard>> selectedCards;
    Ref<ZQ::DivinationResultEffect> resultEffect;
    std::vector<Task<>> flips;
    std::map<const ZQ::DivinationCard*, float> angles;
};
