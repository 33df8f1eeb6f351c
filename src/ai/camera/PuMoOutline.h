// Keeps the outline of the mascot's model equally wide on the screen, whatever the camera's zoom.
#pragma once
#include "engine/core/Task.h"
#include "engine/world/Camera.h"
#include "engine/world/OutlineShell.h"

namespace ZQ {

class PuMoOutline : public Component {
  public:
    static Ref<engine::Camera> GetPuMoCamera();

    void OnStart() override;
    void OnUpdate() override;
    DESCRIBED

  private:
    Task<> Collect();

    float mScale = 3;  // thousandths of the camera's size
    std::vector<engine::OutlineShell> shells;
};

}  // namespace ZQ
