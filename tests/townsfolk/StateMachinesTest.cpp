/*
 * Runs the figures' state machines and the path finding beneath them, from single actions up to
 * whole scenes. The tests give a brain an order or a condition, let frames pass and then look at
 * the state it has reached and at where the unit stands. Where one action is in question, a bare
 * FiniteStateMachine is built around it and updated by hand. World, clock, input and path finding
 * manager are shared by all parts of the game, so positions, grids and scenes have to be set up
 * before the frames that use them.
 */
#include "Place.h"
#include "ai/fsm/FSMActionTypes.h"
#include "ai/fsm/FiniteStateMachineLoader.h"
#include "ai/pathfinding/PathFindingMananger.h"
#include "ai/pathfinding/fixed/FixedPointMoveAgent.h"
#include "ai/pathfinding/fixed/FixedPointPathAgent.h"
#include "ai/pathfinding/float/MoveAgent.h"
#include "ai/tools/SceneHelpers.h"
#include "debug/pathfinding/CreateMapFromImage.h"
#include "debug/pathfinding/CrowdControllers.h"
#include "debug/pathfinding/SimpleDemo.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Label.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scene/Rect.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "master/CharacterRows.h"
#include "townsfolk/fsm/ActorViever.h"
#include "townsfolk/fsm/MeetCheckAction.h"
#include "townsfolk/fsm/RoomUnitAI.h"
#include "townsfolk/fsm/TownUnitAI.h"
#include "townsfolk/fsm/UnitCommandListExcutor.h"
#include "townsfolk/furniture/FurnitureChoice.h"
#include "townsfolk/unit/UnitWidgets.h"

using namespace Graywick::AI::FSM;
using Graywick::AI::RoomUnitAI;
using Graywick::AI::TownUnitAI;
using State = FiniteStateConstant;
using Condition = FiniteConditionConstant;
namespace Paths = Graywick::PathFinding;

namespace {

// Makes character 3 with a brain of the given type and machine. The character is switched on last,
// when the brain already knows the number of its machine.
template <class Brain>
Ref<Brain> Spawn(int fsmId, Vec3 at) {
    const auto character = UnitSpawnService::CreateCharacter(3, {at, {}, 1});
    character->Get<UnitCore>()->walkSpeed = 2, character->Get<UnitCore>()->runSpeed = 4;
    const auto brain = character->Add<Brain>();
    brain->targetFSMId = fsmId;
    character->SetActive(true);
    return brain;
}

// A room with the idle main character and one figure that lives by its machine. This brain comes
// with CreateRoomCharacter, so it is fetched and not added as in Spawn.
struct Parlour : Place {
    Parlour() : Place("Parlour") {
        Empty();
        brain = UnitSpawnService::CreateRoomCharacter(3)->Get<RoomUnitAI>();
        unit = brain->node->Get<UnitCore>();
        unit->walkSpeed = 2, unit->runSpeed = 4;
    }
    // True at once if the state is already there. Negated, it means that the state was not entered
    // for that long, and the tests use this to measure how long something lasts.
    bool Enters(State state, double seconds = 0.2) {
        return Until([&] { return brain->GetCurrentState() == state; }, seconds);
    }
    // The action is picked by its place in the list, so this depends on the order of the StandBy
    // actions in the configuration.
    void StopRoaming() { brain->Machine().GetState(State::StandBy)->actions[1]->IsEnable = false; }
    Ref<RoomUnitAI> brain;
    Ref<UnitCore> unit;
};

void Open(Place& place, const std::string& scene) {
    Go(The<engine::Scenes>().Load(scene));
    place.Until([&] { return The<engine::Scenes>().ActiveName() == scene; });
    place.Frames(3);
}

// The finger may also be a mouse button, as with RightButton further down.
void TapAt(Place& place, engine::Vec2 at, int finger = 0) {
    The<engine::Input>().Press(at, finger);
    place.Frames();
    The<engine::Input>().Release(at, finger);
    place.Frames(2);
}

void TapGround(Place& place, Vec3 point, int finger = 0) { TapAt(place, Place::OnScreen(point), finger); }

}  // namespace

// A misspelt action would be left out without a word.
TEST(StateMachines, EveryConfigurationNamesOnlyWhatExists) {
    Place place("Green");
    for (const auto& [id, config] : FiniteStateMachineLoader::LoadAIConfig()) {
        // The machine is built as well, so a configuration that cannot be loaded shows itself here
        // too.
        FiniteStateMachine machine(place.Main().node);
        FiniteStateMachineLoader::InitFSM(machine, id);
        for (const auto& state : config.states)
            for (const auto& action : state.actions) EXPECT_TRUE(The<FSMActionTypes>().Create(action)) << action;
    }
}

TEST(StateMachines, InTheRoomItRoamsSitsDownAndGetsUpAgain) {
    Parlour room;
    ASSERT_TRUE(room.Enters(State::Walk, 45));
    ASSERT_TRUE(room.Enters(State::StandBy, 20));
    // Seats are rarely drawn, so it thinks of them again and again.
    auto& roaming = *room.brain->Machine().GetState(State::StandBy)->actions[1];
    // Only the clock and this one action are moved on, not the whole game, which keeps up to 500
    // tries cheap. Going back to StandBy before each try lets the choice be made afresh.
    for (int i = 0; i < 500 && !room.unit->Seat(); ++i) {
        room.brain->StandBy();
        for (int k = 0; k < 63; ++k) The<engine::Clock>().Advance(1);
        roaming.OnUpdate();
    }
    const auto seat = room.unit->Seat();
    ASSERT_TRUE(seat);
    ASSERT_TRUE(room.Enters(State::SitDownToChair, 20));
    room.Wait(3);
    EXPECT_EQ(room.brain->Machine().GetState(State::SitDownToChair)->SubFiniteStateMachine().CurrentState(),
              State::SitDownSubIdle);
    // The node stays on the ground in front of the seat; it is the body under it that is lifted to
    // the seat's height. Getting up has to bring that height back to 0.
    EXPECT_LT(Apart(room.unit->node->Position(), seat->BeforeSitDownPos1()), 0.01f);
    EXPECT_NEAR(room.unit->unitAsset->meshRoot->LocalPosition().y, seat->SeatHeight(), 0.01f);
    // Together with the 3 seconds above it stays seated for at least 7.5 seconds and is up again
    // by about 8.5.
    EXPECT_FALSE(room.Enters(State::StandBy, 4.5));
    EXPECT_TRUE(room.Enters(State::StandBy, 1));
    // Somebody else may have taken the seat by now, so it need not be empty, only no longer this
    // unit's.
    EXPECT_FALSE(seat->targetUnit == room.unit->node);
    EXPECT_TRUE(room.unit->navMeshAgent->IsEnabled());
    EXPECT_EQ(room.unit->unitAsset->meshRoot->LocalPosition().y, 0);
}

TEST(StateMachines, InTheRoomItDoesWhatItIsTold) {
    Parlour room;
    room.StopRoaming();
    room.Main().node->SetActive(false);
    // StartMoveUnit is given no goal: the unit runs to where the pointer is over the ground, which
    // therefore has to be moved there first.
    The<engine::Input>().Move(Place::OnScreen({7, 0, 6}));
    room.Frames();
    Character::CharacterController::StartMoveUnit(*room.unit->node);
    EXPECT_TRUE(room.Enters(State::Run) && room.Enters(State::StandBy, 8));
    EXPECT_LT(Apart(room.unit->node->Position(), {7, 0, 6}), 0.2f);

    room.brain->Expression(Condition::Delight);
    EXPECT_TRUE(room.Enters(State::Delight));
    room.brain->BeginPinch();
    EXPECT_TRUE(room.Enters(State::Pinch));
    EXPECT_GT(room.unit->unitAsset->meshRoot->LocalPosition().y, 1);
    // An expression also ends the pinch. It lasts longer than 4.5 seconds and at most about 5.5.
    room.brain->Expression(Condition::Fitting01);
    EXPECT_TRUE(room.Enters(State::Fitting01) && !room.Enters(State::StandBy, 4.5) && room.Enters(State::StandBy, 1));

    room.unit->node->Add<Graywick::AI::UnitCommandListExcutor>();
    // From here on the test gives no orders; the component just added leads the unit through its
    // commands.
    EXPECT_TRUE(room.Enters(State::SitEar, 17) && room.Enters(State::Release01, 9));
    EXPECT_LT(Apart(room.unit->node->Position(), {9.2f, 0, 4.2f}), 1);
}

TEST(StateMachines, InTheRoomItIsSeatedByForceSitsOnTheGroundAndTriesOnClothes) {
    Parlour room;
    room.StopRoaming();
    const auto pieces = room.place->node->GetAllInChildren<UsableFurniture>();
    // Book is called for its effect. any_of stops at the first piece that lets itself be booked,
    // so the unit ends up with one seat.
    ASSERT_TRUE(std::ranges::any_of(pieces, [&](auto& piece) { return FurnitureChoice::Book(*room.unit, *piece); }));
    const auto seat = room.unit->Seat();
    room.brain->ForceSitChair();
    ASSERT_TRUE(room.Enters(State::ForceSitChair));
    room.Wait(0.5);
    // Seated by force, the node itself is moved onto the seat, unlike in ordinary sitting, where
    // it stays in front.
    EXPECT_LT((room.unit->node->Position() - seat->GetForceSeatPos()).Length(), 0.001f);
    EXPECT_GT(Dot(engine::Forward(*room.unit->node), engine::Forward(*seat->node)), 0.999f);
    room.brain->SitUp();
    ASSERT_TRUE(room.Enters(State::StandBy));
    EXPECT_TRUE(!seat->targetUnit && room.unit->navMeshAgent->IsEnabled());

    room.brain->ForceSitChair();
    ASSERT_TRUE(room.Enters(State::ForceSitChair));
    // SitUp has given the seat back, so the second order finds none. The state is entered all the
    // same and one report is made, which must be cleared or the end of Place would count it as a
    // failure.
    ASSERT_EQ(room.reports.size(), 1u) << "it has no seat any more";
    room.reports.clear();

    room.brain->Expression(Condition::SitDownToGround);
    ASSERT_TRUE(room.Enters(State::SitDownToGround));
    EXPECT_FALSE(room.unit->navMeshAgent->IsEnabled());

    room.brain->Fitting();
    ASSERT_TRUE(room.Enters(State::Fitting));
    EXPECT_TRUE(room.unit->navMeshAgent->IsEnabled());
    const auto& fitting = room.brain->Machine().GetState(State::Fitting)->SubFiniteStateMachine();
    // Gives the brain an order and tells which pose the inner machine of Fitting is in two frames
    // later.
    const auto poseAfter = [&](void (RoomUnitAI::*order)()) {
        ((*room.brain).*order)();
        room.Frames(2);
        return fitting.CurrentState();
    };
    EXPECT_EQ(poseAfter(&RoomUnitAI::FittingExcute), State::FittingSubExcute);
    EXPECT_EQ(poseAfter(&RoomUnitAI::BreakFittingExcute), State::FittingSubIdle);
    // Fitting is left in the middle of its pose. Entered again, it has to begin with SubIdle and
    // not where it was broken off.
    poseAfter(&RoomUnitAI::FittingExcute), poseAfter(&RoomUnitAI::StandBy);
    EXPECT_EQ(poseAfter(&RoomUnitAI::Fitting), State::FittingSubIdle);
}

TEST(StateMachines, ATemplateGivesAUnitItsBrainItsBalloonAndItsTarget) {
    Place place("Green");
    // UnitCore names its balloon and its goal, which appear only further on among the children.
    // The names therefore have to be resolved once the whole tree stands.
    The<engine::Templates>().Read("Visitor", R"({"world": true,
        "UnitCore": {"unitHeadUI": "Balloon", "moveTargetTrans": "Goal"}, "TownUnitAI": {"targetFSMId": 2},
        "children": [{"name": "Goal", "position": [3, 0, 4]},
                     {"name": "Balloon", "world": false, "UnitHeadUI": {}, "Label": {}}]})");
    const auto visitor = The<engine::Templates>().Instantiate("Visitor", The<engine::Scenes>().Active());
    EXPECT_EQ(visitor->Get<UnitCore>()->MoveTargetPos(), (Vec3{3, 0, 4}));
    visitor->Get<TownUnitAI>()->SetCondition(Condition::WrenfieldPark, true);
    place.Frames(2);
    EXPECT_EQ(visitor->GetInChildren<engine::Label>()->text, "♪♪");
}

TEST(StateMachines, ACompanionFollowsTheMainCharacterAndMakesWay) {
    Place room("Parlour");
    room.Empty();
    room.Main().node->SetPosition({6, 0, 6});
    const auto companion = Spawn<RoomUnitAI>(4, {10, 0, 10});
    const UnitCore& unit = *companion->node->Get<UnitCore>();
    EXPECT_TRUE(
        room.Until([&] { return Apart(unit, room.Main()) < 2 && companion->GetCurrentState() == State::StandBy; }, 10));
    // Half a step from the main character is too close, and the companion has to notice it within
    // a few frames.
    companion->node->SetPosition(room.Main().node->Position() + Vec3{0.5f, 0, 0});
    EXPECT_TRUE(room.Until([&] { return companion->GetCurrentState() == State::Avoid; }, 0.2));
}

TEST(StateMachines, OnTheNavigationMeshAStrollerGoesOnUntilItBumpsIntoSomebody) {
    Place green("Green");
    green.Empty();
    green.Main().node->SetActive(false);
    const auto stroller = Spawn<RoomUnitAI>(5, {7, 0, 7});
    // Collects the different goals. Asking again with the same goal adds nothing, so more than 3
    // means that at least four places were aimed at.
    std::set<std::pair<float, float>> aims;
    const UnitCore& unit = *stroller->node->Get<UnitCore>();
    EXPECT_TRUE(
        green.Until([&] { return aims.emplace(unit.moveTargetPos.x, unit.moveTargetPos.z), aims.size() > 3; }, 40));
    Spawn<RoomUnitAI>(4, stroller->node->Position() + Vec3{0.3f, 0, 0});
    EXPECT_TRUE(green.Until([&] { return stroller->GetCurrentState() == State::Angry; }, 1));
    EXPECT_TRUE(green.Until([&] { return stroller->GetCurrentState() == State::Travel; }, 4));
}

TEST(StateMachines, TheMainCharacterReachesAllItsPlacesOnTheTownsLanes) {
    Place place("Green");
    place.Empty();
    Node& map = The<engine::Scenes>().Active().AddChild("Map");
    const auto town = The<engine::Templates>().Get("Scenes/NeliaTown2D")->Find("offset_map");
    map.SetRotation(town->Rotation());
    map.AddChild(engine::Copy(*town->Find("Lanes")));
    // The manager is made anew only after the lanes have been put in the scene, turned as they are
    // in the town.
    Paths::PathFindingMananger::NewInstance();
    const auto brain = Spawn<TownUnitAI>(UnitSpawnService::GetTownFSMId(1), {-2, 0, -2});
    // The mesh agent is switched off, so that the walker is moved by the lanes' path finding
    // alone. That is driven by the line below, once in each fixed step.
    brain->node->Get<engine::NavMeshAgent>()->SetEnabled(false);
    The<engine::Loop>().fixedStep.Connect(*brain, [] { Paths::PathFindingMananger::Single().OnUpdate(); });
    std::set<State> seen;
    EXPECT_TRUE(place.Until([&] { return seen.insert(brain->Machine().CurrentState()), seen.size() == 6; }, 120));
    EXPECT_LT(Apart(brain->node->Position(), brain->node->Get<UnitCore>()->moveTargetPos), 0.4f);
}

TEST(StateMachines, TimersClearOrRaiseTheirCondition) {
    Place place("Green");
    place.Empty();
    constexpr double step = 0.02, update = 0.05;
    // The first two count fixed steps, 121 * 0.02 = 2.42 seconds, and the third counts updates,
    // 121 * 0.05 = 6.05. The others go by seconds.
    const std::tuple<const char*, Condition, bool, double> cases[] = {
        {"HoldonAction", Condition::Holdon, false, 121 * step},
        {"ShrineAction", Condition::HollarinShrine, false, 121 * step},
        {"RepathAction", Condition::Run, true, 121 * update},
        {"RandomMoodAction", Condition::Angry, false, 3},
        {"Fitting02Action", Condition::Fitting02, false, 7},
    };
    for (const auto& [name, condition, becomes, seconds] : cases) {
        FiniteStateMachine machine(place.Main().node);
        // The condition starts as the opposite of what is expected, so that the change can be
        // seen.
        const auto variable = machine.AddCondition(condition, !becomes);
        machine.AddAction(State::StandBy, The<FSMActionTypes>().Create(name));
        machine.EnterDefaultState();
        const double began = The<engine::Clock>().Scaled();
        // A wait of 0.01 still runs one whole frame of 0.05, so the machine gets one update for
        // each frame. Nine seconds are the limit, beyond the longest case of 7.
        while (variable->value != becomes && The<engine::Clock>().Scaled() < began + 9)
            place.Wait(0.01), machine.OnUpdate();
        EXPECT_NEAR(The<engine::Clock>().Scaled() - began, seconds, 0.08) << name;
    }
}

TEST(StateMachines, TheMeshIsRebuiltOnceForAllAndAgainInTheNextScene) {
    Place place("Green");
    int builds = 0;
    Scope listening;
    The<engine::NavMesh>().changed.Connect(listening, [&] { ++builds; });
    // The second scene is entered and asked almost at once. That the mesh was built for the scene
    // before must not spare it its own build.
    for (const double age : {3.0, 0.1}) {
        Open(place, age > 1 ? "Parlour" : "Green");
        place.Wait(age);
        // Builds made while the scene was opening are not to be counted.
        builds = 0;
        for (int i = 0; i < 3; ++i) The<FSMActionTypes>().Create("NavCalculateAction")->OnEnter();
        EXPECT_EQ(builds, 1);
    }
}

TEST(StateMachines, TwoWhoSeeEachOtherFromAfarAgreeToMeetHalfway) {
    Place place("Green");
    place.Empty();
    place.Main().node->SetActive(false);
    // The whole grid is opened, so that the way between the two does not hang on the town's map.
    for (auto& node : Paths::PathFindingMananger::Single().Grid().NodeList()) node.Enable = true;
    const auto first = Spawn<TownUnitAI>(3, {7.25f, 0, -2.25f})->node->Get<UnitCore>();
    const auto second = Spawn<TownUnitAI>(3, {7.25f, 0, 2.25f})->node->Get<UnitCore>();
    // A second machine on the first unit's node, so that the check can be called directly and its
    // conditions set by hand.
    FiniteStateMachine machine(first->node);
    Graywick::AI::TownUnitAIFSMInitService::InitFactors(machine);
    Graywick::AI::TownUnitAIFSMInitService::InitStatus(machine);
    const auto check = std::make_shared<MeetCheckAction>();
    machine.AddAction(State::StandBy, check);
    EXPECT_FALSE(check->CheckMeetable(*second));
    check->CheckMeetUnit();
    EXPECT_TRUE(first->meetUnit == second && second->meetUnit == first);
    // They stand at z = -2.25 and 2.25. The agreed places near the middle are 0.5 apart, so that
    // they do not end up on the same spot.
    EXPECT_EQ(first->moveTargetPos.z, 0.25f);
    EXPECT_EQ(second->moveTargetPos.z, 0.75f);

    // The machine without a configuration takes half a second to set off.
    machine.SetCondition(Condition::Run, true);
    machine.EnterDefaultState();
    EXPECT_EQ(machine.CurrentState(), State::StandBy);
    // Waiting alone does not move this machine, as nothing but the call below updates it.
    place.Wait(0.6);
    machine.OnUpdate();
    EXPECT_EQ(machine.CurrentState(), State::Run);
}

TEST(PathDemos, AFlockGathersAroundTheTappedCellWhoeverSendsIt) {
    using namespace Paths::Float;
    Place place("Green");
    Open(place, "Maze");
    const auto controller = The<engine::World>().Find<RVOController>();
    const auto flock = The<engine::World>().Root().GetAllInChildren<PathAgent>();
    for (const auto& agent : flock) agent->node->Get<MoveAgent>()->movePerFrame = 2;
    // Taps a point, waits three seconds and counts the different cells held by agents near it. Two
    // agents on one cell count once, so 7 means that seven have found a cell each.
    const auto cellsAround = [&](Vec3 point) {
        TapGround(place, point);
        place.Frames(60);
        std::set<Paths::Float::Node*> cells;
        for (const auto& agent : flock)
            if (Apart(agent->node->Position(), point) < 1.5f) cells.insert(agent->CurrentNode());
        return cells.size();
    };
    EXPECT_EQ(cellsAround({18.5f, 0, 2.5f}), 7u);
    controller->rvo = false;
    EXPECT_EQ(cellsAround({2.5f, 0, 2.5f}), 7u);
    // One controller has to be switched off before the next is added, or a single tap would be
    // answered by both.
    controller->SetEnabled(false);
    const auto pooled = controller->node->Add<AgentPoolController>();
    pooled->grid = controller->grid;
    EXPECT_EQ(cellsAround({8.5f, 0, 5.5f}), 7u);
    pooled->SetEnabled(false);
    controller->node->Add<PathController>();
    EXPECT_EQ(cellsAround({13.5f, 0, 5.5f}), 1u);
    TapGround(place, {2.5f, 0, 2.5f}, engine::RightButton);
    EXPECT_EQ(cellsAround({2.5f, 0, 2.5f}), 0u);

    const auto map = controller->node->Add<CreateMapFromImage>();
    map->tex = std::make_shared<engine::Picture>(100, 60, 0xFFFFFFFF);
    // One coloured dot on white, in row 59 - 44 = 15, that is 44 counted from the other end.
    map->tex->Row(59 - 44)[84] = 0xFF0000FF;
    // Created twice, and there must still be one item: the second run replaces what the first
    // made.
    map->Create(), map->Create();
    ASSERT_EQ(map->items.size(), 1u);
    EXPECT_LT(Apart(map->items[0]->Position(), Vec3{12, 0, 11} * 1.2f), 0.001f);
    // Empties the map at once and fills it again only in later frames.
    Go(map->CreateSlowly());
    EXPECT_TRUE(map->items.empty());
    ASSERT_TRUE(place.Until([&] { return !map->items.empty(); }, 0.5));
    CreateMapFromImage::Slide(*map->items[0], {}, {4, 0, 0});
    place.Wait(0.2);
    EXPECT_EQ(map->items[0]->Position().x, 4);
}

TEST(PathDemos, TheCapsuleWalksRoundTheHedge) {
    Place place("Green");
    Open(place, "PathSample");
    const auto demo = The<engine::World>().Find<Paths::FixedPoint::SimpleDemo>();
    TapGround(place, {7.25f, 0, 3.25f});
    const Node& button = *demo->node->Find("Signs/Walk");  // there is ground behind it
    TapAt(place, engine::Canvas::Where(button)(button.GetRect()->Local().Center()));
    const auto capsule = demo->target->Find("Capsule");
    // The tap on the button must not pass through to the ground behind it, or the capsule would
    // head there and not to the point tapped first.
    EXPECT_TRUE(place.Until([&] { return Apart(capsule->Position(), {7.25f, 0, 3.25f}) < 0.01f; }));
}

TEST(PathDemos, AnActorIsShownWhereItsQueuedSearchLeadsAndTheCameraTrailsIt) {
    using namespace Paths::FixedPoint;
    Place place("Green");
    place.Empty();
    auto& manager = Paths::PathFindingMananger::Single();
    for (auto& node : manager.Grid().NodeList()) node.Enable = true;
    const Vec3 start{0.25f, 0, 0.25f}, goal{3.25f, 0, 0.25f};
    const auto actor = std::make_shared<Graywick::AI::ActorCore>();
    actor->transform = std::make_shared<FixedPointTransform>(FixedPointTransform{ToFixedPointVector3(start)});
    actor->fixedPointMoveAgent = manager.CreateMoveAgent(actor->transform, 60);
    PathAgentPool pool;
    // Only puts the search in the queue. It runs in pool.OnUpdate, which hands the path to the
    // move agent; the callback holds the actor by reference, so this has to happen within the
    // test.
    pool.StartFind(manager.PathAgent(), manager.GetNode(ToFixedPointVector3(start)),
                   manager.GetNode(ToFixedPointVector3(goal)),
                   [&](FixedPointPath path) { actor->fixedPointMoveAgent->SetPath(path, nullptr); });
    pool.OnUpdate();
    for (int i = 0; i < 9; ++i) manager.OnUpdate();

    Node& scene = The<engine::Scenes>().Active();
    Node &shown = scene.AddChild("Actor"), &eye = scene.AddChild("Eye");
    shown.Add<Graywick::AI::ActorViever>()->Init(actor);
    eye.Add<Graywick::FixedPointMoveAgentView>()->targetPosition = {9, 5, 9};
    place.Frames(2);
    EXPECT_LT(Apart(shown.Position(), goal), 0.001f);
    EXPECT_GT(engine::Forward(shown).x, 0.999f);

    // The first view is removed before the next is added, so that two components do not both set
    // the eye's position.
    eye.Get<Graywick::FixedPointMoveAgentView>()->Destroy();
    const auto follow = eye.Add<Paths::Float::CameraFollow>();
    follow->target = shown, follow->smooth = 0.5f;
    place.Frames(20);
    // The camera comes to rest at an offset of (-2, 5, -2) from its target and looks at it.
    EXPECT_LT((eye.Position() - goal - Vec3{-2, 5, -2}).Length(), 0.001f);
    EXPECT_GT(Dot(engine::Forward(eye), (goal - eye.Position()).Unit()), 0.999f);
}

TEST(StateMachines, TheEndOfAStretchIsWhatCannotBeWalkedOnTwoStepsAway) {
    TestApp app;
    Paths::FixedPoint::FixedPointGrid grid;
    grid.Init({.xCount = 6, .zCount = 1});
    // A row of six cells of which only the last, x = 5, cannot be walked on. From 3, two steps
    // lead to 5, and that cell is returned. From 2 they lead to 4, which is open, so the start
    // itself comes back.
    for (auto& node : grid.NodeList()) node.Enable = node.x != 5;
    EXPECT_EQ(MeetCheckAction::GetStartEndNode(*grid.GetNode(3, 0)), grid.GetNode(5, 0));
    EXPECT_EQ(MeetCheckAction::GetStartEndNode(*grid.GetNode(2, 0)), grid.GetNode(2, 0));
}
