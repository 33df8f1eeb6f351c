/*
 * Builds small navigation meshes out of boxes and lets agents walk on them frame by frame,
 * checking where they are, how close they come to things and how they turn. Build replaces the
 * content of the one shared NavMesh, also in the middle of a walk, and Walker puts an agent into
 * the world; SetDestination then sets it going as Frames or Seconds pass. Tests that need somebody
 * to hold their ground give that agent the avoidancePriority 1.
 */
#include "engine/navigation/NavMesh.h"
#include "engine/navigation/NavMeshAgent.h"
#include "engine/scene/World.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

// Height is left out, so this is the distance on the floor.
float Apart(Vec3 a, Vec3 b) { return std::hypot(a.x - b.x, a.z - b.z); }

// A floor from 0 to 12 along x and z.
struct Navigation : testing::Test, TestApp {
    void Build(std::vector<NavBox> inTheWay = {}) {
        // The floor's box is centred half a unit below zero and one unit thick, so its top is at
        // height 0. The true marks it as ground to walk on; obstacles leave it out.
        inTheWay.push_back({{6, -0.5f, 6}, {12, 1, 12}, {}, true});
        The<NavMesh>().Build({inTheWay}, {{}, {80, 20, 80}});
    }
    Ref<NavMeshAgent> Walker(Vec3 at) {
        Node& node = The<World>().Root().AddChild("walker");
        node.SetPosition(at);
        auto agent = node.Add<NavMeshAgent>();
        agent->speed = 2;
        return agent;
    }
};

TEST_F(Navigation, BoxesTakeAwayTheGroundThatTheyStandOn) {
    struct Case {
        const char* what;
        NavBox box;
        Vec3 probe;
        bool isFree;
    };
    // Turned by 45 degrees, the box of length 8 runs from about (3.2, 3.2) to (8.8, 8.8). So (8,
    // 8) lies within it, while (8, 4) is some 2.8 to its side.
    const Quat slanted = Quat::Euler({0, 45, 0});
    for (const Case& c : std::initializer_list<Case>{
             {"inside a tall one", {{6, 3, 6}, {4, 6, 4}}, {6, 0, 6}, false},
             {"a low one", {{6, 0.1f, 6}, {2, 0.2f, 2}}, {6, 0, 6}, false},
             {"a paper wall", {{6.03f, 1, 6}, {0.01f, 2, 4}}, {6.03f, 0, 6}, false},
             {"along a turned one", {{6, 1, 6}, {0.5f, 2, 8}, slanted}, {8, 0, 8}, false},
             {"across a turned one", {{6, 1, 6}, {0.5f, 2, 8}, slanted}, {8, 0, 4}, true},
             {"under a shelf", {{6, 3, 6}, {2, 0.2f, 2}}, {6, 0, 6}, true},
             {"one of no size", {{6, 0, 6}, {}}, {6, 0, 6}, true},
             {"half a step from it", {{6, 1, 6}, {2, 2, 2}}, {7.5f, 0, 6}, true},
         }) {
        Build({c.box});
        const Vec3 nearest = The<NavMesh>().Nearest(c.probe).value();
        // A probe on free ground is its own nearest point; one on blocked ground is moved away.
        EXPECT_EQ(Apart(nearest, c.probe) < 0.05f, c.isFree) << c.what;
        EXPECT_NEAR(nearest.y, 0, 0.05f) << c.what;
    }
}

TEST_F(Navigation, QuestionsReachAnyDistanceAndHaveNoAnswerWithoutGround) {
    auto& ground = The<NavMesh>();
    auto walker = Walker({3, 0, 3});
    EXPECT_FALSE(ground.Nearest({}));
    EXPECT_FALSE(walker->SetDestination({5, 0, 5}));
    Build();
    // The ground ends 0.3 inside the floor's edge: the far point lands at 11.7 instead of 12, and
    // the nearest edge is at 0.3 instead of 0.
    EXPECT_LT(Apart(*ground.Nearest({500, 9, 6}), {11.7f, 0, 6}), 0.1f);
    EXPECT_LT(Apart(*ground.NearestEdge({6, 0, 2}), {6, 0, 0.3f}), 0.1f);
    Seconds(3);  // the destination has waited for the ground
    EXPECT_LT(Apart(walker->node->Position(), {5, 0, 5}), 0.06f);
    // This ground spans x from 98 to 102, outside the bounds of 80 around the origin, so the new
    // mesh is empty.
    ground.Build({{{{100, 0, 0}, {4, 1, 4}, {}, true}}}, {{}, {80, 20, 80}});
    EXPECT_TRUE(ground.IsEmpty());
    Frames();
    EXPECT_FALSE(walker->IsOnNavMesh());
}

TEST_F(Navigation, AWalkerGoesRoundWhatIsPutInItsWayAndArrivesBriskly) {
    Build();
    auto walker = Walker({1, 0, 6});
    walker->radius = 0.8f;
    walker->SetDestination({11, 0, 6});
    EXPECT_NEAR(walker->RemainingDistance(), 10, 0.05f);
    Seconds(0.5);
    // The box appears in the middle of the walk, across the straight way, and the walker must find
    // a new path without another SetDestination.
    Build({{{6, 1, 6}, {1, 2, 6}}});
    int frames = 0;
    // The limit of 600 frames ends the loop for a walker that is stuck, and the checks below then
    // fail.
    for (; walker->RemainingDistance() > walker->stoppingDistance && frames < 600; ++frames) {
        Frames();
        const Vec3 at = walker->node->Position();
        // The box reaches 0.5 along x and 3 along z from its centre; the walker has to stay a
        // further 0.1 away.
        ASSERT_FALSE(std::abs(at.x - 6) < 0.6f && std::abs(at.z - 6) < 3.1f);
    }
    EXPECT_LT(frames, 400);
    EXPECT_LT(Apart(walker->node->Position(), {11, 0, 6}), 0.06f);
    // An agent looks along its own z axis, so a large x here means that it faces the way it went.
    EXPECT_GT((walker->node->Rotation() * Vec3{0, 0, 1}).x, 0.5f);
}

TEST_F(Navigation, AStoppedWalkerKeepsItsPathAndOneBehindAWallGetsAsNearAsItCan) {
    // The wall is 14 long on a floor of 12, so there is no way round it.
    Build({{{6, 1, 6}, {1, 2, 14}}});
    auto walker = Walker({2, 0, 2});
    walker->isStopped = true;
    walker->SetDestination({10, 0, 2});
    Seconds(1);
    EXPECT_LT(Apart(walker->node->Position(), {2, 0, 2}), 0.001f);
    walker->isStopped = false;
    Seconds(3);
    // The wall's face is at 5.5 and the ground ends 0.3 before it, at 5.2. The remaining distance
    // is measured to that reachable place, so the walker counts as arrived.
    EXPECT_LT(Apart(walker->node->Position(), {5.2f, 0, 2}), 0.15f);
    EXPECT_LE(walker->RemainingDistance(), walker->stoppingDistance);
}

TEST_F(Navigation, WalkersPassEachOtherAndPushNobodyWhoRestsOrIsSwitchedOff) {
    Build();
    auto east = Walker({1, 0, 6}), west = Walker({11, 0, 6}), resting = Walker({3.5f, 0, 6.1f});
    resting->avoidancePriority = 1;
    auto lifted = Walker({8, 0, 6});
    // Stands right on the line of both walkers, but switched off: it must be neither pushed nor
    // drawn down to the floor.
    lifted->SetEnabled(false);
    lifted->node->SetPosition({8, 2, 6});
    east->SetDestination({11, 0, 6});
    west->SetDestination({1, 0, 6});
    for (int i = 0; i < 600; ++i) {
        Frames();
        ASSERT_GT(Apart(east->node->Position(), west->node->Position()), 0.85f);
        ASSERT_GT(Apart(east->node->Position(), resting->node->Position()), 0.85f);
    }
    EXPECT_LT(Apart(east->node->Position(), {11, 0, 6}), 0.06f);
    EXPECT_LT(Apart(west->node->Position(), {1, 0, 6}), 0.06f);
    EXPECT_LT(Apart(resting->node->Position(), {3.5f, 0, 6.1f}), 0.001f);
    EXPECT_EQ(lifted->node->Position(), (Vec3{8, 2, 6}));
}

TEST_F(Navigation, WhoeverIsPushedStepsAsideAndDoesNotJump) {
    Build();
    auto standing = Walker({6.2f, 0, 6});
    Frames(2);
    auto risen = Walker({6, 0, 6});  // from a seat, say
    risen->avoidancePriority = 1;
    for (int i = 0; i < 60; ++i) {
        const Vec3 was = standing->node->Position();
        Frames();
        // The two begin only 0.2 apart. The gap must open in small steps, never over 0.07 a frame.
        ASSERT_LT(Apart(standing->node->Position(), was), 0.07f);
    }
    EXPECT_GT(Apart(standing->node->Position(), risen->node->Position()), 0.95f);
}

TEST_F(Navigation, WhoeverHasSqueezedInMakesRoomForItselfGently) {
    Build();
    auto resting = Walker({6, 0, 6}), slim = Walker({2, 0, 6});
    resting->avoidancePriority = 1;
    // While this is set, the agent may stand 0.8 from the resting one, closer than the 0.95 that
    // they must have between them afterwards.
    slim->squeezes = true;
    slim->SetDestination({5.2f, 0, 6});
    Seconds(3);
    EXPECT_LT(Apart(slim->node->Position(), {5.2f, 0, 6}), 0.06f);
    slim->squeezes = false;
    for (int i = 0; i < 90; ++i) {
        const Vec3 was = slim->node->Position();
        Frames();
        ASSERT_LT(Apart(slim->node->Position(), was), 0.02f);
    }
    EXPECT_GT(Apart(slim->node->Position(), resting->node->Position()), 0.95f);
    EXPECT_LT(Apart(resting->node->Position(), {6, 0, 6}), 0.001f);
}

TEST_F(Navigation, WhoeverEvadesOthersDoesNotTremble) {
    Build();
    std::vector<Ref<NavMeshAgent>> all;
    for (float x : {1.f, 11.f})
        for (float z : {5.f, 6.1f, 7.2f}) {
            auto agent = all.emplace_back(Walker({x, 0, z}));
            agent->avoidance = Avoidance::Low;
            // The targets are mirrored, for example from (1, 5) to (11, 7.1), so the two groups of
            // three cross in the middle.
            agent->SetDestination({12 - x, 0, 12.1f - z});
        }
    std::vector<float> yaws(all.size()), turns(all.size());
    int flips = 0;
    for (int frame = 0; frame < 600; ++frame) {
        Frames();
        for (std::size_t i = 0; i < all.size(); ++i) {
            // The remainder brings the turn into the range from -180 to 180, so going from 359 to
            // 1 degree counts as 2.
            const float yaw = all[i]->node->Rotation().Euler().y, turn = std::remainder(yaw - yaws[i], 360.f);
            // A flip is a turn of more than 4 degrees directly after one of more than 4 the other
            // way.
            flips += std::abs(turn) > 4 && std::abs(turns[i]) > 4 && turn * turns[i] < 0;
            yaws[i] = yaw, turns[i] = turn;
        }
    }
    EXPECT_LT(flips, 5);
}

TEST_F(Navigation, WhoeverFindsADoorwayTakenDoesNotSwayBeforeIt) {
    // The two walls leave a doorway from x 5 to 7, and the resting agent stands in the middle of
    // it.
    Build({{{2.5f, 1, 6}, {5, 2, 1}}, {{9.5f, 1, 6}, {5, 2, 1}}});
    auto resting = Walker({6, 0, 6}), walker = Walker({6.2f, 0, 2});
    resting->avoidancePriority = 1;
    walker->avoidance = Avoidance::Low;
    walker->SetDestination({6, 0, 11});
    float yaw = 0, outermost = 0;
    int swings = 0, way = 1;
    for (int frame = 0; frame < 600; ++frame) {
        Frames();
        const float now = walker->node->Rotation().Euler().y;
        // Adding only the shortest difference keeps the yaw continuous, without a leap at 360
        // degrees.
        yaw += std::remainder(now - yaw, 360.f);
        if ((yaw - outermost) * float(way) > 0) outermost = yaw;
        // A swing counts once the yaw has come back by more than 20 degrees from its farthest
        // point. After reaching 30 and falling to 9, for example, it counts one, and the search
        // for the farthest point goes on in the other direction.
        if ((outermost - yaw) * float(way) > 20) outermost = yaw, way = -way, ++swings;
    }
    EXPECT_LT(swings, 5);
}

TEST_F(Navigation, HeadsKeepClearOfWhatIsTallWhereThereIsRoom) {
    // Both boxes cover the same ground, up to z 8, and differ only in height. The walker has to go
    // round their far end.
    const NavBox tall{{6, 1.5f, 4}, {1, 3, 8}}, low{{6, 0.5f, 4}, {1, 1, 8}};
    const auto leastDistance = [this](const NavBox& first, std::vector<NavBox> others) {
        others.push_back(first);
        Build(others);
        auto walker = Walker({4, 0, 1});
        walker->SetDestination({8, 0, 1});
        float least = 9;
        for (int i = 0; i < 900 && walker->RemainingDistance() > walker->stoppingDistance; ++i) {
            Frames();
            const Vec3 at = walker->node->Position();
            // The distance to the box's outline: how far the walker is beyond 0.5 in x and beyond
            // 8 in z, each taken as 0 when it is not beyond.
            least = std::min(least, std::hypot(std::max(std::abs(at.x - 6) - 0.5f, 0.f), std::max(at.z - 8, 0.f)));
        }
        EXPECT_LT(Apart(walker->node->Position(), {8, 0, 1}), 0.06f);
        // Otherwise this walker would stand at the destination of the next call's.
        walker->node->Destroy();
        return least;
    };
    EXPECT_LT(leastDistance(low, {}), 0.45f);
    EXPECT_GT(leastDistance(tall, {}), 0.5f);
    EXPECT_LT(leastDistance(tall, {{{6, 1.5f, 10.5f}, {1, 3, 3}}}), 0.5f);  // the only way is a narrow one
    // The box is 0.5 wide to either side of its centre, so a roomy place more than 1 away keeps
    // over 0.5 from its long faces.
    EXPECT_GT(Apart(*The<NavMesh>().NearestRoomy({6, 0, 4}), {6, 0, 4}), 1);
}

TEST_F(Navigation, ThoseWhoAreSetDownOnOneSpotMakeRoomForEachOther) {
    Build();
    std::vector<Ref<NavMeshAgent>> all;
    // Odd and even walkers stand in separate rows, which leaves 1.1 between neighbours.
    for (int i = 0; i < 20; ++i) all.push_back(Walker({0.5f + 0.55f * float(i), 0, i % 2 ? 1.f : 11.f}));
    // The two positions are exactly equal, so they give no direction in which to part.
    all[0]->node->SetPosition({6, 0, 6});
    all[1]->node->SetPosition({6, 0, 6});
    Seconds(1);
    EXPECT_TRUE(all.back()->IsOnNavMesh());
    EXPECT_GT(Apart(all[0]->node->Position(), all[1]->node->Position()), 0.9f);
}

}  // namespace
