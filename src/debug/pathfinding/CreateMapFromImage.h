// Builds a field of obstacles for the floating-point path grid: a cube for each dark sample of a picture.
#pragma once
#include "engine/canvas/Button.h"
#include "engine/media/Picture.h"

namespace Graywick::PathFinding::Float {

class CreateMapFromImage : public Component {
  public:
    engine::PicturePtr tex;
    std::string texPath;  // where it comes from when none is given
    bool load = false;    // in the next frame
    Ref<engine::Button> btn_create;
    int offsetX = 56, offsetY = 30;  // the first sample, in pixels from the lower left corner
    float gridSize = 14;             // pixels between samples
    float objectSize = 1.2f;
    float objectOffsetX = 10, objectOffsetY = 10;  // in cubes
    std::vector<Ref<engine::Node>> items;

    // In place of the cubes that are there; at once, or a column in each tenth of a second.
    void Create() { Go(Build(0)); }
    Task<> CreateSlowly();
    static bool CompareColor(engine::Color color) { return color.g < 0.1f && color.b < 0.1f; }
    // In a tenth of a second, or until it is gone.
    static void Slide(engine::Node& item, engine::Vec3 from, engine::Vec3 to);

    void OnCreate() override;
    void OnUpdate() override;
    DESCRIBED

  private:
    Task<> Build(double secondsAColumn);
};

}  // namespace Graywick::PathFinding::Float
