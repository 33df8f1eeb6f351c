// The sparkle on a slot that has just been bought.
#pragma once
#include "engine/world/ParticleSystem.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ {

class ExtendsSlotEffect : public Nuvo::UI::UIComponent {
  public:
    // The callback runs when the last spark has gone.
    void Play(std::function<void()> endCallback = nullptr);
    Task<> PlayTask();
    DESCRIBED

  private:
    Task<> PlayThen(std::function<void()> endCallback);
    Ref<engine::ParticleSystem> perticle;
};

}  // namespace ZQ
