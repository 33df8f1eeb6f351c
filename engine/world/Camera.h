// Shows what stands in the world, looking along its node's z: first the meshes, and over them sprites, particles and
// all other graphics that are below no canvas. Groups above those make them fade together.
#pragma once
#include "engine/canvas/Graphic.h"
#include "engine/media/Picture.h"
#include "engine/world/Geometry.h"

namespace engine {

class Raster;
class Scenery;

// Graphics that want a place of their own in the order of drawing. The others follow their distance and the tree.
class Sorted {
  public:
    int sortingOrder = 0;  // higher ones are nearer

  protected:
    ~Sorted() = default;
};

class Camera : public Component {
  public:
    Camera();
    ~Camera() override;

    float orthographicSize = 5.4f;  // half the height that it sees, in units of the world
    int order = -100;               // among cameras and canvases; higher ones are drawn over the others
    int cullingMask = -1;           // a bit for each layer of nodes that it sees
    Color background{0, 0, 0, 0};   // fills the screen where it can be seen
    // A camera with perspective only measures: it is drawn as if it had none.
    bool orthographic = true;
    float fieldOfView = 60;  // degrees from its lower edge to its upper one
    float nearClipPlane = 0.3f, farClipPlane = 1000;

    // The one that shows the scene: with the tag "MainCamera", or else the first.
    static Ref<Camera> Main();

    // Of what it draws onto: its target, or else the screen.
    Vec2 PixelSize() const;
    float Aspect() const { return PixelSize().x / PixelSize().y; }
    // Pixels from the lower left corner.
    Vec2 ToScreen(Vec3 world) const;
    // The place in the world behind a pixel, in the plane z.
    Vec3 ToWorld(Vec2 pixel, float z = 0) const;
    // The same, so far in front of the camera.
    Vec3 ToWorldAtDepth(Vec2 pixel, float depth) const;
    // From the near plane on, through a pixel.
    Ray ToRay(Vec2 pixel) const;
    // The same by shares of its width and height.
    Vec2 ToViewport(Vec3 world) const;
    Vec3 ViewportToWorld(Vec2 share, float depth) const { return ToWorldAtDepth(share * PixelSize(), depth); }

    // From now on it draws into the picture, whenever the screen is drawn, and not onto the screen. None: as before.
    void SetTarget(PicturePtr picture);
    const PicturePtr& Target() const { return target; }

    void Draw(Painter& painter);
    // What it sees now, as a picture of its own; with a clear background where it has none.
    PicturePtr TakePicture(int width, int height);

    void OnEnable() override;
    void OnDisable() override;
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
    // Half the height that it sees so far in front of it.
    float HalfHeight(float depth) const;
    void Draw(Painter& painter, Scenery& meshes, bool atOnce);
    void DrawGraphics(Painter& painter);
    void DrawTarget();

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
    std::unique_ptr<Scenery> scenery;
    PicturePtr target;
    std::unique_ptr<Raster> targetRaster;
};

}  // namespace engine
