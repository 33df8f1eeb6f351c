// Keeps a piece of scenery in gentle motion around the place where it stands: a gull, a wave, a puff of smoke.
#pragma once
#include "engine/world/MeshRenderer.h"

namespace ZQ::Town {

class Drifting final : public Component {
  public:
    float period = 10;   // seconds of one round
    float phase = 0;     // the share of a round at which it begins
    engine::Vec3 way;    // how far it gets in a round
    float spin = 0;      // degrees about y in a round
    float growth = 0;    // the share by which it grows in a round
    bool fades = false;  // in at the beginning of a round, and out towards its end

    void OnStart() override;
    void OnUpdate() override;
    DESCRIBED

  private:
    engine::Vec3 home, size;
    Ref<engine::MeshRenderer> renderer;
};

}  // namespace ZQ::Town
