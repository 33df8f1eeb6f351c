// The shine after the cards have turned over: the better the fortune, the more of it.
#pragma once
#include "engine/scene/Node.h"
#include "master/CardRows.h"
#include "master/Row.h"

namespace ZQ {

class DivinationResultEffect : public Component {
  public:
    void Initalize();
    void Play(const Row<MDivine>& divine);
    DESCRIBED

  private:
    Ref<Node> EffectOf(EDivinationResultEffectType type) const;
    Ref<Node> normalResultEffect, goodResultEffect, excellentResultEffect;
};

}  // namespace ZQ
