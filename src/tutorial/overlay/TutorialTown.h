// Two parts of the town that are there for the lessons.
#pragma once
#include "engine/canvas/Pointer.h"
#include "master/Enums.h"

namespace ZQ::Tutorial {

// An area of the map that cannot be seen, and opens the list of a category's materials.
class TutorialMapCollider final : public Component, public engine::ClickHandler {
  public:
    EProductionCategory category = EProductionCategory::None;
    void OnStart() override;
    void OnPointerClick(engine::PointerEvent&) override { OpenMaterialDialog(); }
    void OpenMaterialDialog();
    DESCRIBED
};

// While the lessons run, holds the camera where their signs can be seen in any window.
class TutorialTownController final : public Component {
  public:
    engine::Vec3 startCameraPosition{-58.01f, 39.6f, -78.21f};
    void OnStart() override;
    void SetupCamera();
    DESCRIBED
};

}  // namespace ZQ::Tutorial
