// Keeps a widget over a place in the world, and lets it grow and shrink with the view.
#pragma once
#include "ui/widgets/UIComponent.h"

namespace engine {
class Camera;
}

namespace ZQ {

class WorldPin final : public Nuvo::UI::UIComponent {
  public:
    void OnStart() override;
    void OnLateUpdate() override;
    DESCRIBED

  private:
    Ref<Node> target;
    engine::Vec3 offset;         // in the target's own units
    float unitsInMetre = 67.5f;  // at which the widget has its own size
    Ref<engine::Camera> camera;
};

}  // namespace ZQ
