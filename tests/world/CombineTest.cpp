// Merged meshes look as their sources did; and a camera's picture after blur and bloom.
#include <gtest/gtest.h>

#include "engine/scene/World.h"
#include "engine/world/Camera.h"
#include "engine/world/Collider.h"
#include "engine/world/MeshBuilder.h"
#include "engine/world/combine/SkinnedMeshCombineUtility.h"
#include "engine/world/combine/StaticMeshCombineUtility.h"
#include "engine/world/effects/BBBEffect.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

// The app is a base so that it exists before the members below, which already ask for the world.
struct CombineTest : TestApp, testing::Test {
    CombineTest() {
        camera->orthographicSize = 5;
        camera->background = Rgb(0);
        // The parent is moved and turned so that merging which left out its transform would put
        // the squares in the wrong places.
        root.SetLocalPosition({1, 0, 10});
        root.SetLocalRotation(Quat::Euler({0, 0, 180}));
    }
    static MaterialPtr Pictured(int color) {
        return MakeMaterial({.picture = std::make_shared<Picture>(16, 16, Picture::ToPixel(Rgb(color)))});
    }
    // Two units wide.
    Ref<MeshRenderer> Square(const char* name, Vec3 at, MaterialPtr material) {
        MeshBuilder builder;
        builder.Quad({-1, -1, 0}, {1, -1, 0}, {1, 1, 0}, {-1, 1, 0});
        const auto square = root.AddChild(name).Add<MeshRenderer>();
        square->model = {{}, builder.Take(), {material}};
        // A place in the world, whatever the root does, and ten units in front of the camera.
        square->node->SetPosition(at + Vec3{0, 0, 10});
        return square;
    }
    // The strongest colours at -3, 0 and 3 along x.
    std::string Seen() {
        const auto picture = camera->TakePicture(100, 100);
        std::string seen;
        // Ten pixels make a unit and 50 is the middle, so 20 is -3 and 80 is 3.
        for (int x : {20, 50, 80}) {
            const auto p = picture->Row(50)[x], r = p & 255, g = p >> 8 & 255, b = p >> 16 & 255;
            seen += r + g + b == 0 ? '-' : r > g && r > b ? 'r' : g > b ? 'g' : 'b';
        }
        return seen;
    }
    Ref<Camera> camera = The<World>().Root().AddChild("camera").Add<Camera>();
    Node& root = The<World>().Root().AddChild("root");
};

TEST_F(CombineTest, StillMeshesBecomeOneForEachMaterial) {
    const auto red = Pictured(0xFF0000);
    const auto first = Square("a", {-3, 0, 0}, red);
    Square("b", {}, Pictured(0x00FF00));
    // Mirroring turns the corners' order round, so the merged triangles have to be turned back or
    // this square would be seen from behind.
    Square("c", {3, 0, 0}, red)->node->SetLocalScale({-1, 1, 1});
    const auto collider = first->node->Add<BoxCollider>();
    ASSERT_EQ(Seen(), "rgr");
    root.Add<StaticMeshCombine>();
    // Adding the component doesn't have to merge at once; the result is looked at after two
    // frames.
    Frames(2);
    EXPECT_EQ(Seen(), "rgr");
    // Three sources and one merged node for each of the two materials. Red was met first, so its
    // node is the first one after the sources.
    EXPECT_EQ(root.Children().size(), 5u);
    EXPECT_EQ(root.Children()[3]->Get<MeshRenderer>()->model.materials[0], red);
    // Only the drawing of the sources stops; their colliders go on working.
    EXPECT_TRUE(collider && !first->IsEnabled());
    const auto area = root.AddChild("area").Add<BoxCollider>();
    // With true the colliders of merged sources go as well. The one on area has no mesh beside it
    // and stays.
    StaticMeshCombineUtility::Combine(root, true);
    Frames();
    EXPECT_EQ(Seen(), "rgr");
    EXPECT_TRUE(area && !collider);
}

TEST_F(CombineTest, AListLeavesNodesWithoutAMeshAlone) {
    Node &square = *Square("a", {3, 0, 0}, Pictured(0x0000FF))->node, &bare = root.AddChild("bare");
    StaticMeshCombineUtility::Combine({square, bare});
    EXPECT_EQ(Seen(), "--b");
    // Here the whole source node is switched off, not just its renderer.
    EXPECT_TRUE(bare.IsActive() && !square.IsActive());
}

TEST_F(CombineTest, AMergedFigureHasOneMaterialAndFollowsItsLimbs) {
    const auto arm = Square("Head", {-3, 0, 0}, Pictured(0xFF0000)), leg = Square("leg", {}, Pictured(0x00FF00));
    Square("tail", {3, 0, 0}, MakeMaterial({.color = Rgb(0x0000FF)}));
    // Without a material it is left out of the merge and stays enabled. It stands at height 4,
    // away from the row that Seen reads.
    const auto head = Square("head", {0, 4, 0}, nullptr);
    const auto figure = SkinnedMeshCombineUtility::Combine(root);
    EXPECT_EQ(Seen(), "rgb");
    // Two pictures and a plain colour all end up in one material, and each of the three merged
    // parts becomes a bone.
    EXPECT_EQ(figure->model.materials.size(), 1u);
    EXPECT_EQ(figure->Bones().size(), 3u);
    EXPECT_TRUE(head->IsEnabled() && !arm->IsEnabled());

    const auto still = figure->model.mesh;
    Frames();
    // While no limb moves, the same mesh is kept and not built again.
    EXPECT_EQ(figure->model.mesh, still);
    // A lost limb has to disappear from the figure, and the moved arm takes its place in the
    // middle.
    leg->node->Destroy();
    arm->node->SetPosition({0, 0, 10});
    Frames(2);
    EXPECT_EQ(Seen(), "-rb");
}

// Of a picture that is dark grey on the left and white on the right: the red of some pixels across the edge.
std::vector<int> AcrossTheEdge(PostEffects::BBBEffect& effect) {
    Picture source(32, 4, 0xFF404040), result(32, 4);
    for (int y = 0; y < 4; ++y) std::fill_n(source.Row(y) + 16, 16, 0xFFFFFFFF);
    effect.OnRenderImage(source, result);
    std::vector<int> reds;
    // Two pixels far from the edge and the two right beside it.
    for (int x : {0, 15, 16, 31}) reds.push_back(int(result.Row(2)[x] & 255));
    return reds;
}

TEST_F(CombineTest, BlurSoftensAndBloomSpreadsOnlyWhatIsBright) {
    using PostEffects::BlendMode;
    // Zero iterations leave the picture unblurred, so only the blending shows, at half strength.
    // Multiply turns 64 into 16, and halfway to it is 40; overlay gives 32, and halfway is 48; add
    // gives 128, and halfway is 96. The dark side is too dim for bloom, so far from the edge it
    // stays 64.
    const struct {
        bool blur, bloom;
        BlendMode mode;
        int iterations;
        std::vector<int> reds;
    } cases[] = {
        {false, false, BlendMode::simple, 1, {64, 64, 255, 255}},
        {true,
         false,
         BlendMode::simple,
         1,
         {64, 93, 227, 255}},  // 76 of 256 come from the other side, at half strength
        {true, false, BlendMode::simple, 0, {64, 64, 255, 255}},
        {true, false, BlendMode::multiply, 0, {40, 40, 255, 255}},
        {true, false, BlendMode::overlay, 0, {48, 48, 255, 255}},
        {false, true, BlendMode::add, 1, {64, 83, 255, 255}},
        {true, true, BlendMode::add, 0, {96, 96, 255, 255}},
    };
    const auto effect = camera->node->Add<PostEffects::BBBEffect>();
    for (auto& c : cases) {
        // The effect is shared by all cases, so each one sets again whatever another may have
        // changed.
        effect->blur.use = c.blur, effect->bloom.use = c.bloom, effect->bloom.downSample = 0;
        effect->blur.blendMode = effect->bloom.blendMode = c.mode;
        effect->blur.iterations = effect->bloom.iterations = c.iterations;
        EXPECT_EQ(AcrossTheEdge(*effect), c.reds) << &c - cases;
    }
}

TEST_F(CombineTest, AnEffectWorksOnItsCameraWhileItIsEnabled) {
    // The square covers 0.3 to 2.3, so the middle pixel is black by itself, three pixels from the
    // edge. Red there can only come from the blur.
    Square("a", {1.3f, 0, 0}, Pictured(0xFF0000));
    const auto effect = camera->node->Add<PostEffects::BBBEffect>();
    effect->blur.downSample = 2, effect->bloom.use = false;
    EXPECT_EQ(Seen(), "-r-");
    effect->SetEnabled(false);
    EXPECT_EQ(Seen(), "---");
}

}  // namespace
