// The town's daylight. It blends from one time of day into the next, and is that of a time in the middle of it.
#pragma once
#include <array>

#include "engine/world/Light.h"
#include "engine/world/Material.h"

namespace ZQ::SceneController {

struct TimeChangeEntity {
    engine::PicturePtr lightTexture;  // of the street lamps
    engine::Color lightColor;
    float mLightIntensity = 1;
    float lamps = 0;  // how much windows glow
};

class TimeChangeService {
  public:
    void OnAwake();
    // Until the server has told the time, the light stays as the scene has it.
    void OnUpdate();

  private:
    engine::MaterialPtr mLightingMat;
    Ref<engine::Light> mMainLight;
    std::array<TimeChangeEntity, 4> mTimeAttributes;  // morning, noon, evening, night
};

// The light of the scene's node "Directional Light".
Ref<engine::Light> MainLight();

}  // namespace ZQ::SceneController
