// Voices' hours, the widgets that follow a unit, the tweens and the street's walker.
#include "Place.h"
#include "ai/camera/CameraController.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/scene/Rect.h"
#include "engine/world/Collider.h"
#include "support/TestTables.h"
#include "townsfolk/animation/JHFaceVoiceController.h"
#include "townsfolk/motion/MotionLoading.h"
#include "townsfolk/motion/MoveTweenAnimation.h"
#include "townsfolk/motion/ZRotateTweenAnimation.h"
#include "townsfolk/street/SimpleAvator.h"
#include "townsfolk/street/StreetSceneController.h"
#include "townsfolk/unit/UnitWidgets.h"

using namespace engine;

namespace {

TEST(Voices, KeepToTheirHours) {
    // One row is a voice's window, a moment, and whether the voice may be heard then.
    struct Case {
        int type;
        const char *start, *end, *now;
        bool isOpen;
    };
    // Type 3 looks at the time of day alone, which is why windows dated 2000 apply in 2024. The
    // start belongs to the window and the end does not: 08:00 to 10:00 is open at 08:00 and closed
    // at 10:00. An end that comes round earlier than the start wraps: 22:00 to 02:00 includes
    // 01:00, December 24 to January 6 includes January 1 for type 1, and minute 50 to minute 10
    // includes 17:05 for type 4. Type 0 compares whole dates and does not wrap.
    for (const Case& c : std::initializer_list<Case>{
             {0, "", "", "2024-05-05 12:00", true},
             {0, "2024-05-01 00:00", "", "2023-06-01 00:00", false},
             {0, "2024-05-01 00:00", "2024-04-01 00:00", "2024-06-01 00:00", false},
             {3, "2000-01-01 08:00", "2000-01-01 10:00", "2024-05-05 08:00", true},
             {3, "2000-01-01 08:00", "2000-01-01 10:00", "2024-05-05 10:00", false},
             {3, "2000-01-01 22:00", "2000-01-02 02:00", "2024-05-05 01:00", true},
             {3, "2000-01-01 22:00", "2000-01-02 02:00", "2024-05-05 12:00", false},
             {1, "2000-12-24 00:00", "2001-01-06 00:00", "2024-01-01 00:00", true},
             {1, "2001-02-01 00:00", "2001-03-01 00:00", "2024-02-29 12:00", true},
             {2, "2000-01-15 00:00", "", "2024-07-14 23:59", false},
             {4, "2000-01-01 00:50", "2000-01-01 01:10", "2024-07-14 17:05", true},
         }) {
        MRoomCharacterVoice voice;
        voice.time_target_type = c.type, voice.start_at = c.start, voice.end_at = c.end;
        EXPECT_EQ(JHFaceVoiceController::IsInWindow(voice, *ParseDate(c.now)), c.isOpen) << c.start << " at " << c.now;
    }
}

TEST(Motions, OfACharacterReplaceTheClipsOfItsStates) {
    TestApp app;
    // Both rows name the same motion, but only the first belongs to character 3. So "greet" gets a
    // new clip and "rest" must keep its own.
    TestTables tables{{"character_motion", "id,m_character_id,name,animation_path\n1,3,greet,bow\n2,4,rest,bow\n"}};
    WriteFile(The<Folders>().resources + "/bow.json", R"({ "name": "bow", "length": 7 })");
    // The state "greet" plays the clip "wave". The row names the state, yet it is the clip that
    // gets replaced, and it keeps its name: "wave" is still found, now with length 7 instead of 1.
    const AnimatorController common{.clips = {{"wave", 1}, {"rest", 2}}, .states = {{"greet", "wave"}, {"rest"}}};
    const auto own = WithOwnMotions(common, 3);
    EXPECT_EQ(own.FindClip("wave")->length, 7);
    EXPECT_EQ(own.FindClip("rest")->length, 2);
}

TEST(Widgets, FollowTheirUnitAndComeBackWithIt) {
    Place place("Parlour");
    place.Empty();
    The<engine::Screen>().Set({1920, 1440}, 160);
    Node& canvas = place.place->node->AddChild("canvas");
    canvas.Add<engine::Canvas>();
    Node &balloon = canvas.AddChild("balloon"), &pointer = canvas.AddChild("arrow");
    balloon.Add<Rect>(), pointer.Add<Rect>();
    const auto label = balloon.Add<Label>();
    const auto image = pointer.Add<Image>();
    const auto head = balloon.Add<Graywick::AI::UnitHeadUI>();
    head->SetUnitCore(place.Main());
    pointer.Add<Graywick::AI::UnitArrowUI>()->SetUnit(place.Main());
    // The second text comes after 1 second and the check at 2.5. By then the two seconds of "a"
    // are over and those of "b" are not, so the label stays on only if the newer text starts the
    // time anew.
    head->ShowTextDialog("a", 2);
    place.Wait(1);
    head->ShowTextDialog("b", 2);
    place.Wait(1.5);
    EXPECT_TRUE(label->IsEnabled());
    EXPECT_FALSE(image->IsEnabled());
    place.Characters().SetCharactersActive(false);
    place.Wait(1);
    EXPECT_FALSE(balloon.IsActive() || label->IsEnabled());

    place.Characters().SetCharactersActive(true);
    Node& camera = *Camera::Main()->node;
    // Moved along its own axes, 50 to the right and 50 down, the camera has the unit out of view
    // to the upper left, which calls for the arrow.
    camera.SetPosition(camera.ToWorld({50, -50, 0}));
    place.Frames();
    EXPECT_TRUE(balloon.IsActive() && image->IsEnabled());
    // The arrow stops short of the corner: 20 from the left edge, as 960 - 20 = 940, and below the
    // top edge, at 720, by 25 scaled with the height, 25 * 1440 / 1080 = 33.3.
    EXPECT_NEAR(pointer.GetRect()->AnchoredPosition().x, -940, 0.01f);
    EXPECT_NEAR(pointer.GetRect()->AnchoredPosition().y, 720 - 25 * 1440 / 1080.f, 0.01f);
    // The remainder makes angles equal that differ by full turns, so -225 and 135 both pass.
    EXPECT_NEAR(std::remainder(pointer.LocalRotation().Euler().z + 225, 360.f), 0, 0.01f);
}

TEST(CountingState, TellsOnceWhenItsLoopsArePlayed) {
    Place place("Parlour");
    Node& unit = place.place->node->AddChild("unit");
    const auto facade = unit.Add<Graywick::AI::UnitAnimation>();
    int told = 0;
    // Asked for before there is an animator or a controller, so the request must outlast their
    // being added afterwards.
    Go(facade->WaitForEnterBehaviour("standby", 2));
    unit.Add<Animator>()->SetController(
        {.states = {{.name = "idle", .loop = true, .behaviours = {{"CountingState"}}}}});
    place.Frames();
    unit.Get<Graywick::AI::StateBehaviour>()->onComplete = [&] { ++told; };
    place.Wait(1.8);
    EXPECT_EQ(told, 0);
    // The state goes on looping well past the wanted count, and the callback must still have come
    // just once.
    place.Wait(3);
    EXPECT_EQ(told, 1);
}

TEST(Tweens, MoveAndSpinAndSwitchThemselvesOff) {
    TestApp app;
    Node& thing = The<World>().Root().AddChild("thing");
    const auto move = thing.Add<MoveTweenAnimation>();
    // With "separate" each axis follows its own curve. Only y gets one, so x and z stay at 0
    // although the target is 4 on all three.
    move->fromHere = move->separate = move->play = true;
    move->tolocalPosition = {4, 4, 4};
    move->yMoveCurve = {{{0, 0}, {1, 1}}};
    const auto spin = thing.Add<ZRotateTweenAnimation>();
    spin->rotate.rotationOn = spin->endDownOn = true;
    spin->endAnimCure = {{{0, 0}, {10, 0.25f}}};
    // Half way through a straight curve of one second y is about 2 of 4. After 1.1 seconds the
    // move is over and must sit exactly on its end.
    app.Seconds(0.5);
    EXPECT_NEAR(thing.LocalPosition().y, 2, 0.2f);
    app.Seconds(0.6);
    EXPECT_EQ(thing.LocalPosition(), (Vec3{0, 4, 0}));
    // Compared without regard to full turns: the expected -150 may just as well be read back as
    // 210.
    EXPECT_NEAR(std::remainder(thing.LocalRotation().Euler().z, 360.f), -3 * 20 - 90, 0.01f);
    EXPECT_FALSE(move->play || spin->rotate.rotationOn);
}

TEST(Street, AWalkerRestsByTurnsObeysAndIsCarried) {
    Place place("Green");
    place.Empty();
    Node& scene = *place.place->node;
    place.Characters().SetCharactersActive(false);
    scene.FindDeep("round")->name = "points";
    Node& walker = scene.AddChild("walker");
    walker.layer = 9;
    walker.SetPosition({0, 0, -7});
    walker.Add<CapsuleCollider>(), walker.Add<RandomWalk>();
    const auto avatar = walker.Add<SimpleAvator>();
    place.Wait(15.5);
    const Vec3 resting = walker.Position();
    place.Wait(3);
    EXPECT_EQ(walker.Position(), resting);
    // The walker had left its starting point before it stopped, so the rest is a pause and not a
    // failure to set out.
    EXPECT_GT(Apart(resting, {0, 0, -7}), 0.5f);

    bool hasArrived = false;
    // The goal lies 5 above the ground and the walker still arrives, as only the distance seen
    // from above is measured below.
    avatar->pointDirct({0, 5, -3}, [&] { hasArrived = true; });
    EXPECT_TRUE(place.Until([&] { return hasArrived; }));
    EXPECT_LT(Apart(walker.Position(), {0, 0, -3}), 0.25f);

    OrvelUI::OrvelUIEngine::Begin();
    scene.Add<StreetSceneController>();
    // Otherwise the finger's movement could turn the camera as well, and the screen points worked
    // out below would no longer fit.
    Camera::Main()->node->Get<Graywick::CameraControl::CameraController>()->IsControllable(false);
    The<Input>().Press(place.OnScreen(walker.Position()));
    place.Frames(2);
    The<Input>().Move(place.OnScreen(Vec3{3, 0, 0}));
    place.Frames(2);
    EXPECT_NEAR(walker.Position().y, 0.5f, 0.05f);
    The<Input>().Release(place.OnScreen(Vec3{3, 0, 0}));
    place.Frames(2);
    EXPECT_LT(Apart(walker.Position(), {3, 0, 0}), 0.1f);
    // A tenth of a second after the release it is still in the air: the fall from 0.5 takes about
    // 0.32 seconds. Half a second later it must be down.
    EXPECT_GT(walker.Position().y, 0.3f);
    place.Wait(0.5);
    EXPECT_NEAR(walker.Position().y, 0, 0.05f);
    place.Wait(1);
    EXPECT_GT(Apart(walker.Position(), {3, 0, 0}), 0.3f) << "it walks on";
}

TEST(Street, AWalkerFallsByTheClock) {
    Place place("Green");
    place.Empty();
    Node& walker = place.place->node->AddChild("walker");
    // Standing still keeps it from wandering, so that only the drag and the fall move it.
    walker.Add<RandomWalk>()->startStandingStill = true;
    const auto avatar = walker.Add<SimpleAvator>();
    const auto lift = [&](float x) {
        avatar->startDrag();
        walker.SetPosition({x, 5, -7});
    };
    const auto heightAfter = [&](double seconds, int frames) {
        // The same time is cut into as many frames as asked for, so that the outcome can be
        // compared between coarse and fine steps.
        for (int i = 0; i < frames; ++i) The<Loop>().Frame(seconds / frames);
        return walker.Position().y;
    };
    place.Frames(2);
    // Half a second of falling from 5 ends at 5 - 1.226 = 3.774, in 2 frames as in 30. Adding up
    // speed first and then distance would drop 1.84 in the two long frames. The walker is still
    // falling when lifted for the second round, so a lift must also clear its speed.
    for (const int frames : {2, 30}) {
        lift(0);
        avatar->endDrag();
        EXPECT_NEAR(heightAfter(0.5, frames), 5 - 9.81f * 0.5f * 0.5f / 2, 0.01f) << frames;
    }
    const float caughtAt = walker.Position().y;
    avatar->startDrag();
    // Caught in mid-air, it has to hang exactly where it was for as long as it is held.
    EXPECT_EQ(heightAfter(1, 10), caughtAt);
    for (const float x : {0.f, 60.f}) {  // the second time beside the ground
        lift(x);
        avatar->endDrag();
        // A fall from 5 takes about a second, so after two it has landed. Let go at x = 60 it must
        // come down at the right height and be back on the mesh.
        EXPECT_NEAR(heightAfter(2, 7), 0, 0.05f) << x;
        EXPECT_TRUE(walker.Get<NavMeshAgent>()->IsOnNavMesh());
    }
}

}  // namespace
