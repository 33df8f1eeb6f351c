// The meshes that a camera sees. They are not drawn yet.
#pragma once

namespace engine {

class Camera;
class Painter;

class Scenery {
  public:
    bool Paint(Painter&, const Camera&, bool) { return false; }
};

}  // namespace engine
