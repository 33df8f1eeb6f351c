// What meshes look like, and that a picture which is kept from frame to frame looks as if it had just been drawn.
#include <random>

#include "engine/canvas/Painter.h"
#include "engine/scene/World.h"
#include "engine/world/Camera.h"
#include "engine/world/MaterialCombineUtility.h"
#include "engine/world/MeshBuilder.h"
#include "engine/world/MeshRenderer.h"
#include "engine/world/stage/Stage.h"
#include "support/TestApp.h"

using namespace engine;
using stage::Stage;

namespace {

std::shared_ptr<Mesh> Block(Color color, Vec3 size = {1, 1, 1}) {
    MeshBuilder b;
    b.Paint(color, 1).Box(size, 0);
    return b.Take();
}

// Both stages must have the same size, as the first one's is used for both. Zero means equal to
// the last bit of each pixel.
int Differences(const Stage& a, const Stage& b) {
    Picture first(a.width, a.height), second(a.width, a.height);
    a.CopyTo(first), b.CopyTo(second);
    int count = 0;
    for (int y = 0; y < a.height; ++y)
        for (int x = 0; x < a.width; ++x) count += first.Row(y)[x] != second.Row(y)[x];
    return count;
}

// A meadow with a dozen balls over it, some of them ghosts, veils or with a picture.
struct StageTest : testing::Test {
    StageTest() {
        MeshBuilder b;
        b.Paint(Rgb(0xE8604C)).Ball({0.5f, 0.4f, 0.3f});
        b.NextPart().At(Matrix::Move(0, 0.5f, 0)).Quad({-0.4f, 0, 0}, {0.4f, 0, 0}, {0.4f, 0.5f, 0}, {-0.4f, 0.5f, 0});
        ball = b.Take();
        b.Paint(Rgb(0x97CC84)).Patch(Oval(30, 30));
        meadow = b.Take();
        // The things hold plain pointers, so the fixture's shared pointers must keep the meshes
        // alive. The meadow's id of 100 stays clear of the balls, which have 0 to 11.
        things.push_back({100, meadow.get()});
        for (int i = 0; i < 12; ++i)
            things.push_back({i, ball.get(), {&materials[i % 4], 1}, Somewhere(), {}, true, i + 1});
    }
    // Evenly spread from -most to most. The generator has a fixed seed, so a run that fails can be
    // repeated.
    float Any(float most) { return std::uniform_real_distribution(-most, most)(random); }
    Matrix Somewhere() { return Matrix::Move(Any(4), 0.6f, Any(3)) * Matrix::Turn(0, Any(60), 0); }
    // At the default pace a stage may leave part of the work for later frames; AtOnce has it
    // finish in this one.
    void Draw(Stage& stage, Stage::Pace pace = Stage::Pace::Spread) {
        const auto view = stage::View::Around(middle, Quat::Euler({35, 20, 0}), zoom, stage.width, stage.height);
        stage.Draw({things, view, light, 0xff806040}, pace);
    }
    // Draws the same scene on a new stage of the same size, which has nothing to reuse. Its crew
    // of one also shows whether the number of workers leaves a trace in the picture.
    int DifferencesFromFresh(const Stage& kept) {
        Stage fresh(kept.width, kept.height, alone);
        Draw(fresh, Stage::Pace::AtOnce);
        return Differences(kept, fresh);
    }

    std::mt19937 random{7};
    Crew alone{1};
    std::shared_ptr<Mesh> ball, meadow;
    // Ball i uses material i % 4 through a pointer into this array, so each is shared by three
    // balls. Replacing an entry changes what they show without touching the things themselves.
    MaterialPtr materials[4] = {MakeMaterial(), MakeMaterial({.color = Color{}.WithAlpha(0.5f)}),
                                MakeMaterial({Shader::Veil, Color{}.WithAlpha(0.4f)}),
                                MakeMaterial({.picture = std::make_shared<Picture>(4, 4, 0x80ff0000)})};
    std::vector<stage::Thing> things;
    Vec3 middle;
    float zoom = 40;
    Lighting light;
};

TEST_F(StageTest, WhatIsKeptLooksAsIfItHadJustBeenDrawn) {
    Crew three(3);
    // Small enough to be completed in a single frame at the usual pace, which the test asserts
    // after each change.
    Stage kept(380, 250, three);
    // The changes are applied one upon another and not undone, so later ones meet a stage with a
    // longer past. They reach the picture by different ways: through a thing, a material, a mesh,
    // the view or the light.
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"a step",
         [&] {
             // Index 0 is the meadow, so this picks one of the first four balls, which have the
             // four different materials.
             things[1 + random() % 4].place.at += {Any(0.3f), 0, Any(0.3f)};
         }},
        {"a leap", [&] { things.back().place = Somewhere(); }},
        {"a glide",
         [&] {
             middle = {Any(5), 0, Any(5)};
         }},
        {"a tint", [&] { things[1 + random() % 4].tint.g = 0.5f + Any(0.5f); }},
        {"a shared material", [&] { materials[0]->color.r = 0.5f + Any(0.5f); }},
        {"a picture",
         [&] {
             // The pixel is written in place and the pointer stays the same, so Changed() is what
             // tells the stage that its copy is out of date.
             materials[3]->picture->Row(1)[random() % 4] = std::uint32_t(random()), materials[3]->picture->Changed();
         }},
        {"a mesh",
         [&] {
             // As with the picture, the mesh is altered in place and has to announce it.
             ball->vertices[random() % ball->vertices.size()].color = {0, 0, 1}, ball->Changed();
         }},
        {"one goes, one comes", [&] { things.back().id += 1000, things.back().place = Somewhere(); }},
        {"the light",
         [&] {
             // The sign of x flips each round, so the light comes from the other side each time.
             light.towards = Vec3{-light.towards.x, 0.8f, Any(0.6f)}.Unit();
         }},
        {"the zoom", [&] { zoom = 45 + Any(15); }},
        {"a rest", [&] {
             // A long rest must neither wear the picture down nor drop anything still needed from
             // what is kept.
             for (int i = 0; i < 100; ++i) Draw(kept);
         }}};
    for (int round = 0; round < 4; ++round)
        for (auto& [what, change] : changes) {
            change();
            // A single frame at the spread pace; the stage has to find out by itself what has
            // changed.
            Draw(kept);
            // An assertion that ends the test, since the following changes build on this same
            // stage.
            ASSERT_TRUE(kept.IsComplete());
            ASSERT_EQ(DifferencesFromFresh(kept), 0) << what << " in round " << round;
        }
}

TEST_F(StageTest, MuchWorkIsSpreadOverFramesAndNoneIsDoneTwice) {
    Stage kept(900, 600, alone);
    // Either change makes the whole picture out of date: the first moves everything on it, the
    // second colours it anew.
    for (auto change : {std::function([&] { zoom = 70; }), std::function([&] { light.color = {0.5f, 0.5f, 1}; })}) {
        change();
        int frames = 0;
        do {
            // One ball keeps moving while the rest is caught up with, so new work comes in each
            // frame on top of the old.
            things[1].place.at.x += 0.05f;
            Draw(kept);
            EXPECT_LE(kept.TilesDrawn(), 55);
        } while (!kept.IsComplete() && ++frames < 20);
        // The counter rises only after an incomplete frame, so 3 here means at least four draws.
        // After twenty the loop gives up, and the comparison would show what is missing.
        EXPECT_GE(frames, 3);
        EXPECT_EQ(DifferencesFromFresh(kept), 0);
    }
    light.color.r += 0.002f;  // which nobody can see
    Draw(kept);
    // So small a change in the light must not count as a change at all: not one tile is drawn
    // again.
    EXPECT_EQ(kept.TilesDrawn(), 0);
}

TEST_F(StageTest, ADraftShowsThingsWhereTheyAre) {
    Stage draft(900, 600, alone), fresh(900, 600, alone);
    middle = {-3.3f, 0, 1.7f};
    // The first draw of a new stage, with too much to do for one frame. What it shows meanwhile is
    // compared with the finished picture.
    Draw(draft);
    Draw(fresh, Stage::Pace::AtOnce);
    ASSERT_FALSE(draft.IsComplete());
    const auto redness = [](const Stage& stage) {  // where its middle is
        Picture picture(stage.width, stage.height);
        stage.CopyTo(picture);
        // x and y add up the places of the reddish pixels and z counts them, so dividing by z
        // gives their middle. Were there none, the result would be no number and the comparison
        // below would fail.
        Vec3 sum;
        for (int y = 0; y < stage.height; ++y)
            for (int x = 0; x < stage.width; ++x)
                if (const auto p = picture.Row(y)[x]; (p & 255) > (p >> 8 & 255) + 40) sum += {float(x), float(y), 1};
        return sum * (1 / sum.z);
    };
    // In pixels, on a picture 900 wide. The third coordinate is 1 in both and cancels out.
    EXPECT_LT((redness(draft) - redness(fresh)).Length(), 3);
}

TEST_F(StageTest, CombinedMaterialsShareAPictureAndLookTheSame) {
    // With the 4 by 4 picture of the fourth material there are now three of different sizes, and
    // the third material has none.
    materials[0]->picture = std::make_shared<Picture>(8, 16, 0xff00ffff);
    materials[1]->picture = std::make_shared<Picture>(3000, 1, 0xffff00ff);
    Stage before(380, 250, alone);
    // Has to be drawn before the materials are exchanged, as it is the look to compare with.
    Draw(before);
    const auto combined = MaterialCombineUtility::Combine({std::begin(materials), std::end(materials)});
    // The things point into this array, so the next stage draws them with the combined materials.
    for (auto& material : materials) material = combined.at(material);
    EXPECT_EQ(materials[0]->picture, materials[3]->picture);
    EXPECT_EQ(materials[1]->picture->Width(), 3000);  // for which there is no room
    EXPECT_LT(DifferencesFromFresh(before), 40);      // samples on the very edge of a picture
}

TEST(Meshes, WaitWhileAScreenHidesThem) {
    App app;  // on a stepped clock every picture is a complete one
    Node& world = The<World>().Root();
    The<Screen>().Set({128, 128}, 160);
    world.AddChild("camera").Add<Camera>();
    const auto block = world.AddChild("block").Add<MeshRenderer>();
    block->SetMesh(Block({1, 0, 0}));
    Color cover;
    // Covers the whole screen. The colour is captured by reference, so changing its alpha later
    // changes what this layer paints.
    The<Screen>().AddLayer(world, 0, [&](Painter& painter) { painter.Fill({{}, painter.Size()}, cover); });
    // Darkens the block a little on each call, so there is a reason to draw its picture again, and
    // gives the version of the picture painted first, below the cover.
    const auto versionAfterChange = [&] {
        block->tint.r *= 0.9f;
        Painter painter({128, 128});
        The<Screen>().Draw(painter);
        return painter.Batches().front().picture->Version();
    };
    const int first = versionAfterChange();
    // The tint has changed, but behind an opaque cover the old picture is kept.
    EXPECT_EQ(versionAfterChange(), first);
    cover.a = 0.9f;
    // The result is not used: this draw lets the screen notice that the cover lets something
    // through. Only the next one is expected to bring a new picture.
    versionAfterChange();
    EXPECT_GT(versionAfterChange(), first);
}

TEST(Meshes, AreSeenByTheCameraAsTheyStand) {
    TestApp app;
    Node& world = The<World>().Root();
    const auto camera = world.AddChild("camera").Add<Camera>();
    camera->orthographicSize = 5;
    const auto put = [&](Vec3 at, Color color, Vec3 size = {1, 1, 1}) {
        const auto renderer = world.AddChild("block").Add<MeshRenderer>();
        renderer->node->SetLocalPosition(at);
        renderer->SetMesh(Block(color, size));
        return renderer;
    };
    // Of a picture with twenty pixels to a unit.
    const auto at = [&](float x, float y) {
        // The view is 10 units high, twice the orthographic size, on 200 pixels. Rows run
        // downwards, so (2, 1) is column 140 in row 80. A new picture is taken on each call, and
        // so shows the changes made just before.
        return camera->TakePicture(200, 200)->Row(int(100 - y * 20))[int(100 + x * 20)];
    };
    // Keeps the upper four bits of each channel, so slight shading does not matter. Red is the
    // lowest byte and alpha the highest: 0xf00000f0 is opaque red.
    const auto roughly = [&](float x, float y) { return at(x, y) & 0xf0f0f0f0; };
    // The far block reaches from x = 0.5 to 3.5 and the near one from 1.5 to 2.5, so the near one
    // is seen at 2 and the far one at 3.
    const auto near = put({2, 1, 3}, {1, 0, 0}), far = put({2, 1, 6}, {0, 0, 1}, {3, 3, 1});
    EXPECT_EQ(roughly(2, 1), 0xf00000f0);
    EXPECT_EQ(roughly(3, 1), 0xf0f00000);
    EXPECT_EQ(at(-2, 1) >> 24, 0u);       // without a background it is clear
    EXPECT_LT(at(2.49f, 1) & 255, 200u);  // the line around it

    near->tint.a = 0.5f;  // a ghost hides half of what is behind it
    EXPECT_NEAR(at(2, 1) & 255, 128, 3);
    EXPECT_NEAR(at(2, 1) >> 16 & 255, 128, 3);
    near->tint.a = 1;
    near->node->SetLocalScale({-1, 1, 1});  // a mirrored one still shows its outside
    near->OwnMaterial().picture = std::make_shared<Picture>(2, 2, 0xff00ff00);
    // Green alone: the picture takes the place of the block's red, for the two multiplied would be
    // black.
    EXPECT_EQ(roughly(2, 1), 0xf000f000);
    near->node->layer = 25;
    // All layers but the near block's, so the far one comes into view at the same point.
    camera->cullingMask = ~(1 << 25);
    EXPECT_EQ(roughly(2, 1), 0xf0f00000);
    far->node->SetActive(false);
    EXPECT_EQ(at(2, 1), 0u);
}

TEST(Meshes, FaintLinesSetLimbsOffUnlessTheyAreSeamless) {
    TestApp app;
    Node& world = The<World>().Root();
    const auto camera = world.AddChild("camera").Add<Camera>();
    camera->orthographicSize = 5;
    Node& body = world.AddChild("body");
    // The limbs are children of the body, so their depth of 0 is the body's 5, and the three
    // blocks touch in a row. The seams lie at x = 0.5 and 1.5, which are columns 110 and 130.
    for (int i = 0; i < 3; ++i) {  // a row: a body, a limb, and one that goes on from there
        Node& node = i ? body.AddChild("limb") : body;
        node.SetLocalPosition({float(i), 0, i ? 0.f : 5.f});
        const auto renderer = node.Add<MeshRenderer>();
        const auto mesh = Block({1, 1, 1});
        if (i == 0)
            for (auto& triangle : mesh->triangles) triangle.part = 11;  // the body has a dozen
        renderer->SetMesh(mesh);
        // Both limbs are joined to the body, but only the last one is seamless.
        renderer->joined = i > 0, renderer->seamless = i == 2;
    }
    const auto picture = camera->TakePicture(200, 200);
    // The lowest red among five pixels around the column, so that a line may lie a pixel or two to
    // either side.
    const auto darkestNear = [&](int x) {
        const auto row = picture->Row(100);
        return std::ranges::min(std::span(&row[x - 2], 5), {}, [](auto pixel) { return pixel & 255; }) & 255;
    };
    EXPECT_LT(darkestNear(110), 250u);
    EXPECT_GT(darkestNear(130), 250u);
}

}  // namespace
