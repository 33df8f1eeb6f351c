/*
 * Lets agents walk over a small world of two banks and a bridge and checks how they make way for
 * each other. Banks lays out the ground and then makes the path-finding manager, which is reached
 * through Single. A test adds agents, gives them destinations and calls Ticks, which moves
 * everything on until a condition holds or the ticks run out. What is checked is where they stand,
 * how long they waited, and whether nodes and the bridge are released afterwards.
 */
#include <random>

#include "SceneApp.h"
#include "ai/pathfinding/PathFindingMananger.h"
#include "ai/pathfinding/fixed/FixedPointBridge.h"
#include "ai/pathfinding/fixed/FixedPointMoveAgent.h"
#include "ai/scene/Framer.h"

using namespace Graywick::PathFinding;
using namespace FixedPoint;

namespace {

// Two banks from x = 2 to 8 on either side, and a bridge between them.
struct Banks : SceneApp {
    using Agent = PathFindingMananger::MoveAgent;

    Banks() {
        for (const float x : {-5.0f, 5.0f}) Box({x, 0, 0}, {6, 0.1f, 6}, SceneLayer::PathGround);
        Box({0, 0, 0.25f}, {4, 0.1f, 0.3f}, SceneLayer::PathGround);
        // Reaches from x = 7.6 to 7.9, over the middles of the nodes at 7.5 but not of those at 7.
        Box({7.75f, 0, 0}, {0.3f, 0.1f, 6}, SceneLayer::Road);
        bridge = Box({0, 0, 0.25f}, {2.8f, 0.1f, 0.3f}, SceneLayer::Bridge)->node;
        scene.Add<Graywick::SceneControl::Framer>();
        // Comes last, because ground added afterwards is not marked on the grid.
        PathFindingMananger::NewInstance();
    }
    static PathFindingMananger& Manager() { return PathFindingMananger::Single(); }
    // The middle of a node.
    static FixedPointVector3 At(double x, double z) { return {x + 0.25, 0, z + 0.25}; }
    static Agent Add(double x, double z, int speed = 6) {
        return Manager().CreateMoveAgent(std::make_shared<FixedPointTransform>(FixedPointTransform{At(x, z)}), speed);
    }
    static bool IsAt(const Agent& agent, double x, double z) {
        return FixedPointVector3::Distance(agent->transform->position, At(x, z)) < 0.01;
    }
    // How many it took.
    int Ticks(
        int most, const std::function<bool()>& until = [] { return false; }) {
        // The condition is asked before each tick, so one that already holds costs none. A result
        // equal to most means that it was not seen to hold in time. The fixed step goes out before
        // the manager's update in each tick.
        int count = 0;
        for (; count < most && !until(); ++count) engine::The<engine::Loop>().fixedStep.Emit(), Manager().OnUpdate();
        return count;
    }
    Ref<Node> bridge;
};

}  // namespace

TEST(MoveAgent, TheGridIsMarkedByWhatWasThereWhenItsManagerWasMade) {
    Banks banks;
    banks.Box({0, 0, 10}, {4, 1, 4}, SceneLayer::PathGround);
    // Has to stand before the first call of GetNode, which is what gets the grid marked and gives
    // the bridge its component.
    EXPECT_FALSE(banks.bridge->Get<FixedPointBridge>()) << "nobody has needed the grid yet";
    const auto at = [](double x, double z) { return Banks::Manager().GetNode(Banks::At(x, z)); };
    EXPECT_TRUE(at(2, 2.5)->Enable);
    EXPECT_FALSE(at(1.5, 2.5)->Enable || at(0, 10)->Enable);
    EXPECT_EQ(at(7.5, 0)->consumeRoadSizePlus, 4);
    EXPECT_EQ(at(7, 0)->consumeRoadSizePlus, 0);
    // The bridge reaches from -1.4 to 1.4, which holds the middles from -1.25 to 1.25, six nodes.
    EXPECT_EQ(banks.bridge->Get<FixedPointBridge>()->GetNodes().size(), 6u);
}

TEST(MoveAgent, AloneItMakesHalfItsSpeedAndThreeNodesAtMost) {
    Banks banks;
    int arrivals = 0;
    const auto agent = banks.Add(3, 0, 60);
    // Refused, as there is no ground. Were the callback still called, the 100 would show in the
    // final count.
    EXPECT_FALSE(agent->SetDestination(banks.At(20, 20), [&] { arrivals += 100; }));
    agent->SetDestination(banks.At(4, 0), [&] { ++arrivals; });
    // One unit, which is two nodes, in two ticks.
    EXPECT_EQ(banks.Ticks(9, [&] { return agent->IsMoveDone(); }), 2);
    agent->SetSpeed(6000);
    agent->SetDestination(banks.At(7, 0), [&] { ++arrivals; });
    banks.Ticks(1);
    // However high the speed, one tick makes three nodes: from 4 to 5.5.
    EXPECT_TRUE(banks.IsAt(agent, 5.5, 0));
    banks.Ticks(5);
    // The ticks to spare would show a callback that is called again after the arrival.
    EXPECT_EQ(arrivals, 2);
}

TEST(MoveAgent, HeadOnTheLaterOneWaitsAndTheOtherKeepsItsWholeRoute) {
    Banks banks;
    const auto gone = banks.Add(-5, 0), first = banks.Add(2.5, 0);
    // An agent that leaves before the last one joins must not upset who gives way to whom.
    banks.Manager().RemoveMoveAgent(gone);
    const auto second = banks.Add(7, 0);
    first->SetDestination(banks.At(2.5, -2), nullptr);  // an old target, which must not come back
    first->SetDestination({banks.At(7, 0), banks.At(7, 2.5), banks.At(3, 2.5)}, nullptr);
    second->SetDestination(banks.At(2.5, 0), nullptr);
    int waited = 0;
    bool hasBeenAtTheCorner = false;
    banks.Ticks(2000, [&] {
        EXPECT_FALSE(first->IsWaiting());
        waited += second->IsWaiting();
        // Shows that the middle point of the route was really visited, and that making way did not
        // cut it short.
        hasBeenAtTheCorner |= first->CurrentNode() == banks.Manager().GetNode(banks.At(7, 2.5));
        return first->IsMoveDone() && second->IsMoveDone();
    });
    EXPECT_GE(waited, 40);
    EXPECT_TRUE(hasBeenAtTheCorner && banks.IsAt(first, 3, 2.5) && banks.IsAt(second, 2.5, 0));
}

TEST(MoveAgent, NobodyWaitsForEverForOneWhoStandsStillOrIsGone) {
    Banks banks;
    const auto stander = banks.Add(5, 0), walker = banks.Add(2.5, 0);
    // Stopped on its way, so the stander still has a node ahead that it may have claimed.
    stander->SetDestination(banks.At(4.5, 0), nullptr);
    stander->Stop();
    walker->SetDestination(banks.At(7, 0), nullptr);
    // The walker first waits out its patience and then finds a way round.
    EXPECT_GT(banks.Ticks(1000, [&] { return walker->IsMoveDone(); }), FixedPointMoveAgent::Patience);
    EXPECT_TRUE(banks.IsAt(walker, 7, 0));

    banks.Manager().RemoveMoveAgent(stander);
    // Removing an agent gives back its claim on the node it was heading for.
    EXPECT_EQ(banks.Manager().GetNode(banks.At(4.5, 0))->unitCount, 0);
    walker->SetDestination(banks.At(-4, 0), nullptr);
    banks.Ticks(1000, [&] { return walker->transform->position.x < 0; });
    EXPECT_TRUE(banks.bridge->Get<FixedPointBridge>()->isBridgeUsed());
    // Taken away in the middle of the bridge, the walker must not leave it in use, or others could
    // wait for it without end.
    banks.Manager().RemoveMoveAgent(walker);
    EXPECT_FALSE(banks.bridge->Get<FixedPointBridge>()->isBridgeUsed());
}

TEST(MoveAgent, ACrowdArrivesAndNeverMeetsOnTheBridge) {
    Banks banks;
    std::mt19937 chance(5);
    const auto somewhere = [&] {
        // Lands on one of the banks: x from 2.5 to 6.5 or from -7 to -3, z from -2 to 2, in steps
        // of half a unit.
        return banks.At((chance() % 2 ? 2.5 : -7) + chance() % 9 * 0.5, chance() % 9 * 0.5 - 2);
    };
    std::vector<Banks::Agent> crowd;
    // All start on the right bank, with speeds of 8 and 12 in turn, so that faster ones catch up
    // with slower ones.
    for (int i = 0; i < 6; ++i) crowd.push_back(banks.Add(3 + i * 0.5, i * 0.5 - 1, 8 + i % 2 * 4));
    int held = 0;
    for (int round = 0; round < 8; ++round) {
        for (const auto& agent : crowd) ASSERT_TRUE(agent->SetDestination(somewhere(), nullptr));
        const int most = 4000, took = banks.Ticks(most, [&] {
            // Collects the directions of those near the middle of the bridge in this tick. Two
            // different signs would mean that they meet head on.
            std::set<int> ways;
            for (const auto& agent : crowd) {
                const auto* node = agent->CurrentNode();
                held += node && node->isTempBlock();
                if (std::abs(agent->transform->position.x.AsFloat()) < 0.9f)
                    ways.insert(FixedPoint64::Sign(agent->transform->forward.x));
            }
            EXPECT_LE(ways.size(), 1u);
            return std::ranges::all_of(crowd, &FixedPointMoveAgent::IsMoveDone);
        });
        ASSERT_LT(took, most);
    }
    // Makes sure that agents did come upon blocked nodes; without that the crowd would have proved
    // little.
    EXPECT_GT(held, 0);
    // Once everybody has arrived, no node may still count a unit, not even those they stand on.
    for (const auto& node : banks.Manager().Grid().NodeList()) ASSERT_EQ(node.unitCount, 0);
}
