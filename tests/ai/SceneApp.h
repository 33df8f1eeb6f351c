// A scene with a ground and a controlled camera that looks down at its origin, and fingers to play on it.
#pragma once
#include "ai/camera/CameraController.h"
#include "ai/input/EasyInput.h"
#include "ai/scene/Layers.h"
#include "canvas/CanvasApp.h"

// The default initialisers of input and scene run before the constructor's body, so Box can
// already hang nodes below the scene there. The orthographic size of 4 is half the picture's
// height: 1080 pixels show 8 units, or 135 pixels for a unit.
struct SceneApp : CanvasApp {
    using Vec2 = engine::Vec2;
    using Vec3 = engine::Vec3;
    static constexpr Vec2 middle{960, 540};

    explicit SceneApp(bool orthographic = true) {
        ground = Box({0, -0.5f, 0}, {200, 1, 200}, SceneLayer::Ground);
        eye = &scene.AddChild("Camera");
        eye->SetRotation(engine::Quat::Euler({30, 0, 0}));
        // The rotation has to be set first, since the direction is read from it. Backing off by 20
        // at 30 degrees puts the camera near (0, 10, -17.3).
        eye->SetPosition(engine::Forward(*eye) * -20);
        lens = eye->Add<engine::Camera>();
        lens->orthographic = orthographic;
        lens->orthographicSize = 4;
        camera = eye->Add<Graywick::CameraControl::CameraController>();
        Frames();
    }
    Ref<engine::BoxCollider> Box(Vec3 at, Vec3 size, int layer) {
        Node& node = scene.AddChild("Box");
        node.layer = layer;
        node.SetPosition(at);
        auto box = node.Add<engine::BoxCollider>();
        box->size = size;
        return box;
    }
    // A widget in the lower left corner, 200 pixels wide and high.
    void ShowWidget() { Show(R"({"anchor": "bottom left", "size": [200, 200], "HitArea": {}})"); }

    // Each of these runs one frame after its event. A test that needs two events in the same frame
    // calls input directly for the first.
    void Press(Vec2 at, int finger = 0) { input.Press(at, finger), Frames(); }
    void Move(Vec2 to, int finger = 0) { input.Move(to, finger), Frames(); }
    void Release(Vec2 at, int finger = 0) { input.Release(at, finger), Frames(); }
    void Drag(Vec2 from, Vec2 to) { Press(from), Move(to), Release(to); }

    engine::Input& input = engine::The<engine::Input>();
    Node& scene = engine::The<engine::World>().Root().AddChild("Scene");
    Node* eye;
    Ref<engine::BoxCollider> ground;
    Ref<engine::Camera> lens;
    Ref<Graywick::CameraControl::CameraController> camera;
};

// The place is evaluated several times, so it should be an expression without side effects.
#define EXPECT_AT(place, ...) \
    EXPECT_LT(((place)-engine::Vec3{__VA_ARGS__}).Length(), 0.01f) << (place).x << ' ' << (place).y << ' ' << (place).z
