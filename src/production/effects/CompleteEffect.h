// The sparkles over what has just been collected, with its amount. They play on a canvas, wherever their parent is.
#pragma once
#include "engine/canvas/Label.h"
#include "engine/world/ParticleSystem.h"

namespace ZQ {

enum class CompleteEffectType {
    MANUFACTURE = 0,      // a slot of materials
    PRODUCTION = 1,       // a dish, a costume, a piece of furniture
    MANUFACTURE_MAP = 2,  // a bubble
    STRAGE = 3,           // the town's store
};

class CompletePerticle final : public Component {
  public:
    // Ends when the particles have stopped, or just after their duration. An amount below 1 is not shown.
    Task<> Play(int amount);
    DESCRIBED

  private:
    Ref<engine::ParticleSystem> perticle;
    Ref<engine::Label> tmpText;
};

class CompleteEffect {
  public:
    // Ends when the effect is gone, also when its parent has taken it along.
    static Task<> Play(CompleteEffectType type, Ref<Node> parent, int amount);
    static void ShowEffect(CompleteEffectType type, Ref<Node> parent, int amount,
                           std::function<void()> endCallback = nullptr);
};

}  // namespace ZQ
