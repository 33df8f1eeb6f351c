// Shows what stands in the world, seen straight from the front: sprites, particles and all other graphics that are
// below no canvas. Groups above them make them fade together.
#pragma once
#include "engine/canvas/Graphic.h"
#include "engine/media/Picture.h"

namespace engine {

// Graphics that want a place of their own in the order of drawing. The others follow their distance and the tree.
class Sorted {
  public:
    int sortingOrder = 0;  // higher ones are nearer

  protected:
    ~Sorted() = default;
};

class Camera : public Component {
  public:
    float orthographicSize = 5.4f;  // half the height that it sees, in units of the world
    int order = -100;               // among cameras and canvases; higher ones are drawn over the others
    int cullingMask = -1;           // a bit for each layer of nodes that it sees
    Color background{0, 0, 0, 0};   // fills the screen where it can be seen

    // The one that shows the scene: with the tag "MainCamera", or else the first.
    static Ref<Camera> Main();

    // Pixels from the lower left corner of the screen.
    Vec2 ToScreen(Vec3 world) const;
    // The place in the world behind a pixel, in the plane z.
    Vec3 ToWorld(Vec2 pixel, float z = 0) const;

    void Draw(Painter& painter);
    // What it sees now, as a picture of its own; with a clear background where it has none.
    PicturePtr TakePicture(int width, int height);

    void OnEnable() override;
    void OnDisable() override { layer.Disconnect(); }
    DESCRIBED

  private:
    struct Seen {
        Graphic* graphic;
        Node* node;
        int order;
        float distance;
        Placing placing;
        float alpha;
    };
    void Gather();
    void Gather(Node& node, const std::vector<CanvasGroup*>& above);
    Vec2 Project(Vec3 world, Vec2 screen) const;

    struct Known {
        Graphic* graphic;
        Node* node;
        Sorted* sorted;
        std::vector<CanvasGroup*> groups;
    };
    std::vector<Known> known;
    std::vector<Seen> seen;
    int shape = -1;
    Connection layer;
};

}  // namespace engine
