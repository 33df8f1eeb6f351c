// What a camera sees: places, order, layers and groups, read from the pixels.
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Screen.h"
#include "engine/scene/World.h"
#include "engine/world/Camera.h"
#include "engine/world/SpriteRenderer.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

struct CameraTest : testing::Test {
    CameraTest() {
        camera = world.AddChild("camera").Add<Camera>();
        // Half the height that is seen: ten units fill the 100 pixels, which is where the ten to a
        // unit in At come from.
        camera->orthographicSize = 5;
        camera->background = Color::Hex("#000000");
    }
    // A square of one unit.
    Ref<SpriteRenderer> Square(Node& parent, Vec3 at, const char* color) {
        Node& node = parent.AddChild(color);
        node.SetLocalPosition(at);
        auto square = node.Add<SpriteRenderer>();
        square->color = Color::Hex(color);
        return square;
    }
    // Of a picture of 100 x 100 pixels, ten to a unit, at a place in the world.
    std::string At(Vec2 place) {
        auto picture = camera->TakePicture(100, 100);
        // Rows count downward, so y is taken off: {2, 1} is row 40, column 70. The place counts
        // from the middle of the picture, so it must stay within five units of it and moves along
        // with the camera.
        const auto pixel = picture->Row(int(50 - place.y * 10))[int(50 + place.x * 10)];
        return Color{float(pixel & 255) / 255, float(pixel >> 8 & 255) / 255, float(pixel >> 16 & 255) / 255}.ToHex();
    }
    TestApp app;
    Node& world = The<World>().Root();
    Ref<Camera> camera;
};

TEST_F(CameraTest, ShowsTheWorldInOrder) {
    // They overlap from 1.8 to 2.5 along x. At 2.3 both could be seen and the nearer one wins; at
    // 2.7 there is only the far one.
    auto near = Square(world, {2, 1, -1}, "#ff0000"), far = Square(world, {2.3f, 1, 5}, "#00ff00");
    EXPECT_EQ(At({2.3f, 1}), "#ff0000");
    EXPECT_EQ(At({2.7f, 1}), "#00ff00");
    EXPECT_EQ(At({0, 0}), "#000000");
    // The sorting order goes before the distance.
    far->sortingOrder = 1;
    EXPECT_EQ(At({2.3f, 1}), "#00ff00");
    far->node->layer = 25;
    // All layers but 25, so the square on it vanishes and the one behind it in order shows again.
    camera->cullingMask = ~(1 << 25);
    EXPECT_EQ(At({2.3f, 1}), "#ff0000");
    camera->node->SetLocalPosition({2, 1, 0});
    EXPECT_EQ(At({0, 0}), "#ff0000");
    camera->node->SetLocalRotation(Quat::Euler({0, 0, 45}));
    EXPECT_EQ(At({0.5f, 0}), "#ff0000");  // it stands on a corner
    // On its corner the square reaches 0.71 along the axes, which holds 0.5. Here 0.4 and 0.4 add
    // up to 0.8 and lie outside, though inside the unturned square.
    EXPECT_EQ(At({0.4f, 0.4f}), "#000000");

    Node& group = world.AddChild("group");
    group.Add<CanvasGroup>()->alpha = 0.2f;
    camera->node->SetLocalRotation({});
    Square(group, {4, 1, 0}, "#ffffff");
    // White at 0.2 over black is 51 of 255, or 33 in hex.
    EXPECT_EQ(At({2, 0}), "#333333");
    group.SetActive(false);
    EXPECT_EQ(At({2, 0}), "#000000");
}

TEST_F(CameraTest, FindsPlacesOnTheScreen) {
    camera->node->SetLocalPosition({3, 4, -10});
    camera->node->SetLocalRotation(Quat::Euler({0, 0, 90}));
    // One place straight ahead and one off to the side, so a turn applied the wrong way round
    // would show in the second.
    for (Vec3 place : {Vec3{3, 4, 0}, Vec3{5, 1, 0}}) {
        const Vec3 back = camera->ToWorld(camera->ToScreen(place));
        EXPECT_NEAR((back - place).Length(), 0, 1e-3);
    }
    EXPECT_EQ(camera->ToScreen({3, 4, 0}), The<Screen>().Size() * 0.5f);
    EXPECT_EQ(Camera::Main(), camera);
}

}  // namespace
