// Switches the node's animator and other components off, and on again after a while: all at once, or each after its own
// delay. One cycle runs each time `delayStart` is set.
#pragma once
#include "engine/scene/Component.h"

class DelayTime : public Component {
  public:
    bool delayStart = false;
    bool single = false;  // each has its own delay; the cycle then uses up `animator` and the two lists
    float time = 0;
    bool animator = false;
    float animatorTime = 0;
    std::vector<Ref<Component>> scripts;
    std::vector<float> scriptsTime;

    void OnUpdate() override;
    DESCRIBED

  private:
    struct Item {
        Ref<Component> component;
        float delay;
    };
    std::string Objection() const;
    void Prepare();

    std::vector<Item> waiting;
    double startTime = 0;
    bool isInited = false;
};
