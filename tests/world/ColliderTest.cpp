// Rays against boxes and capsules, and the camera's way between pixels and the world.
#include "engine/scene/World.h"
#include "engine/world/Camera.h"
#include "engine/world/Collider.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

struct ColliderTest : testing::Test {
    template <class T>
    Ref<T> Put(Vec3 at, Vec3 turn = {}, Vec3 scale = {1, 1, 1}, int layer = 0) {
        Node& node = The<World>().Root().AddChild("collider");
        node.SetLocalPosition(at);
        node.SetLocalRotation(Quat::Euler(turn));
        node.SetLocalScale(scale);
        node.layer = layer;
        // Added last, when the node already has its place, turn, scale and layer.
        return node.Add<T>();
    }
    static float Apart(Vec3 a, Vec3 b) { return (a - b).Length(); }
    TestApp app;
};

TEST_F(ColliderTest, RaysEnterWhereTheShapeIs) {
    // Turned by 45 degrees it shows an edge to the front, at the square root of 2 from its middle,
    // so a ray from 5 away has that much less to go.
    Put<BoxCollider>({0, 0, 0}, {0, 45, 0}, {2, 2, 2});
    Put<BoxCollider>({10, 0, 0}, {}, {4, 0, 4});
    Put<CapsuleCollider>({20, 1, 0});
    // Stands for no hit in the table; a real distance is never negative.
    constexpr float miss = -1;
    const Vec3 ahead{0, 0, 1}, down{0, -1, 0};
    // Past the corner, 1.2 is within the turned box's bounds of 1.41 both ways, yet outside the
    // box. The capsule reaches from 0 to 2 in height with a radius of 0.5. At 0.45 sideways and
    // 0.45 above the middle of its cap, a ray is 0.64 away and misses. Rays that start inside a
    // shape don't hit it.
    const struct {
        const char* what;
        Ray ray;
        float distance;
    } cases[] = {{"a turned box's edge", {{0, 0, -5}, ahead}, 5 - std::sqrt(2.0f)},
                 {"past its corner", {{1.2f, 5, 1.2f}, down}, miss},
                 {"from inside", {{0, 0, 0}, ahead}, miss},
                 {"away from it", {{0, 0, 5}, ahead}, miss},
                 {"a box without height", {{11.9f, 3, 0}, down}, 3},
                 {"beside that", {{12.1f, 3, 0}, down}, miss},
                 {"a capsule's side", {{20, 1, -5}, ahead}, 4.5f},
                 {"its cap, along its axis", {{20, 5, 0}, down}, 3},
                 {"past the cap's curve", {{20.45f, 1.95f, -5}, ahead}, miss},
                 {"from inside it", {{20, 1, 0}, down}, miss}};
    for (auto& c : cases) {
        const auto hit = Raycast(c.ray);
        EXPECT_NEAR(hit ? hit->distance : miss, c.distance, 1e-4) << c.what;
    }
    // The box has no height at all, and still its upper side must give a normal of full length.
    EXPECT_LT(Apart(Raycast({{11, 3, 0}, down})->normal, {0, 1, 0}), 1e-5);
}

TEST_F(ColliderTest, HitsComeNearestFirstAndOnlyFromWhatCounts) {
    // The far one is made first, so the order of the hits can't simply be the order of making.
    const auto far = Put<BoxCollider>({0, 0, 6}), near = Put<BoxCollider>({0, 0, 3});
    const auto twin = Put<BoxCollider>({0, 0, 3}, {}, {1, 1, 1}, 9);
    const auto hit = [](int layers = -1, float reach = Unlimited) {
        std::vector<Collider*> all;
        for (auto& one : RaycastAll({}, layers, reach)) all.push_back(one.collider.Get());
        return all;
    };
    using All = std::vector<Collider*>;
    near->SetEnabled(false);
    EXPECT_EQ(hit(), (All{twin.Get(), far.Get()}));
    near->SetEnabled(true);
    // The near box and its twin are equally far away. The one made first leads, even after it has
    // been switched off and on.
    EXPECT_EQ(hit(), (All{near.Get(), twin.Get(), far.Get()}));
    EXPECT_EQ(hit(1 << 9), All{twin.Get()});
    twin->node->Destroy();
    // The twin is gone at once, without a frame in between. The far box begins at 5.5, beyond the
    // reach of 5.
    EXPECT_EQ(hit(-1, 5), All{near.Get()});
    near->node->SetActive(false);
    EXPECT_EQ(hit(), All{far.Get()});
}

TEST_F(ColliderTest, AFlatTurnedBoxKnowsWhatIsNear) {
    const auto area = Put<BoxCollider>({4, 0, 0}, {0, 45, 0}, {2, 0, 2});
    const float corner = std::sqrt(2.0f);
    // A point above the area comes straight down onto it; one beyond it, at 9, ends at the corner
    // near 5.41.
    EXPECT_LT(Apart(area->ClosestPoint({4.5f, 7, 0}), {4.5f, 0, 0}), 1e-5);
    EXPECT_LT(Apart(area->ClosestPoint({9, 0, 0}), {4 + corner, 0, 0}), 1e-5);
    EXPECT_LT(Apart(area->WorldBounds().extents, {corner, 0, corner}), 1e-5);
    // The middle of this box is outside the area, since 1 and 0.5 add up to more than 1.41, but
    // its side reaches in. For the next box the sum is 2.4, and its size can take off no more than
    // 0.4.
    EXPECT_EQ(OverlapBox({{5, 0, 0.5f}, {0.2f, 1, 0.2f}}).size(), 1u);
    EXPECT_EQ(OverlapBox({{5.2f, 0, 1.2f}, {0.2f, 1, 0.2f}}).size(), 0u);  // within its bounds, but beside it
    // The middle is 1 above the flat area, so a radius of 1.1 touches it and 0.9 doesn't.
    EXPECT_EQ(OverlapSphere({4, 1, 0}, 1.1f).size(), 1u);
    EXPECT_EQ(OverlapSphere({4, 1, 0}, 0.9f).size(), 0u);
}

TEST_F(ColliderTest, ARayThroughAPixelFindsWhatIsSeenThere) {
    const auto camera = Put<Camera>({-20, 20, -20});
    LookAt(*camera->node, {});
    EXPECT_LT((camera->ToViewport({}) - Vec2{0.5f, 0.5f}).Length(), 1e-5);
    // The way from the world to a pixel and back along its ray has to agree for both projections.
    // The camera looks down from 20, so the ray does meet height 0.
    for (bool orthographic : {true, false}) {
        camera->orthographic = orthographic;
        const Vec3 place{3.1f, 0, -1.2f};
        EXPECT_LT(Apart(*camera->ToRay(camera->ToScreen(place)).AtHeight(0), place), 1e-3) << orthographic;
    }
}

}  // namespace
