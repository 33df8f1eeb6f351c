// The meshes that one camera sees, and the picture that is kept of them. Nothing is done until somebody wants to see
// it.
#pragma once
#include "engine/core/Scope.h"
#include "engine/world/stage/Stage.h"

namespace engine {

class Camera;
class Light;
class MeshRenderer;
class Painter;

class Scenery {
  public:
    // Brings the picture up to date. False when the camera sees no mesh: then there is none.
    bool Draw(const Camera& camera, Vec2 pixels, stage::Stage::Pace pace);
    void Paint(Painter& painter);

  private:
    // A node with renderers on it or below it, after its parent.
    struct Branch {
        Node* node;
        std::size_t parent;
        Matrix place;
    };
    struct Shown {
        MeshRenderer* renderer;
        std::size_t branch;
        int whole, firstPart;
    };
    struct Whole {
        int id = 0, firstPart = 0, parts = 0;  // the first is that of its latest limb
    };
    void Gather(Node& node, std::size_t parent, Whole* above);
    void Collect(int layers);
    Lighting LightOn(int layers) const;
    void LookForCover(const Painter& screen);

    int shape = -1;
    std::vector<Branch> branches;
    std::vector<Shown> shown;
    std::vector<Light*> lights;
    std::vector<stage::Thing> things;
    std::unique_ptr<stage::Stage> stage;
    const Painter* painted = nullptr;
    std::size_t batchesBelow = 0;
    bool isWatching = false, isCovered = false;  // while a screen hides the world, the picture waits
    Scope scope;
};

}  // namespace engine
