/*
 * Plays the fitting mode of a room against the clock: entering it, changing a costume, leaving it,
 * and turning the camera to a piece and back. Time is advanced by hand to just before and just
 * after each expected moment, so the durations are part of what is tested. The steps of a test
 * build on one another, and a counter of ended costume animations shows whether a change ended
 * once, twice or not at all.
 */
#include "ai/camera/CameraController.h"
#include "frame/OrvelUIEngine.h"
#include "room/RoomApp.h"
#include "room/fitting/Fitting.h"
#include "townsfolk/control/RoomCharacterController.h"

namespace {

constexpr int costume = 312;

// The counter is connected at construction, so it counts from the very first change. Body searches
// for the node on each call, because a change of costume replaces it.
struct FittingApp : RoomApp {
    explicit FittingApp(ZQ::Room::RoomOwner owner) : RoomApp({{1, Chair, 205, 0, 205}}, {.MRoomFloorId = 1}, owner) {
        fitting.costumeAnimationEnded.Connect(game, [this] { ++ends; });
    }
    Ref<Node> Body() { return Room().characterController->MainCharacter()->FindDeep("body"); }
    ZQ::Room::Fitting& fitting = *Room().fitting;
    int ends = 0;
};

}  // namespace

TEST(Fitting, TheCostumeChangesBehindTheCurtainAndTheRoomComesBack) {
    FittingApp app(ZQ::Room::RoomOwner::Friend);
    const auto before = app.Body();
    app.fitting.ToggleToFittingMode();
    EXPECT_FALSE(app.fitting.IsFittingModeToggleEnd());
    EXPECT_FALSE(app.Get(1)->node->IsActive());
    app.Seconds(0.4);
    EXPECT_TRUE(app.fitting.IsFittingModeToggleEnd());

    app.fitting.OnFittingEvent(costume, true);
    app.Seconds(3.9);
    // Comes in the middle of the running change and must not start it over. The body is replaced
    // between 3.9 and 4.1 seconds and the end comes between 8.8 and 9.1, both counted from the
    // first call.
    app.fitting.OnFittingEvent(costume, true);
    EXPECT_EQ(app.Body(), before.Get());
    app.Seconds(0.2);
    // The reference turns false once its node is gone, so the old body has really been destroyed.
    EXPECT_FALSE(before);
    app.Seconds(4.7);
    EXPECT_EQ(app.ends, 0);
    app.Seconds(0.3);
    EXPECT_EQ(app.ends, 1);

    app.fitting.UnToggleToFittingMode();
    app.Seconds(9);
    // Leaving the mode brings the furniture back without reporting another ended animation.
    EXPECT_EQ(app.ends, 1);
    EXPECT_FALSE(app.fitting.IsFittingMode());
    EXPECT_TRUE(app.Get(1)->node->IsActive());

    // A scene that goes in the middle of a change leaves nothing blocked.
    app.fitting.OnFittingEvent(costume, true);
    // Input is blocked while a change runs. Loading another scene cuts the change off before its
    // normal end, so the block has to be lifted on that way out too.
    EXPECT_FALSE(OrvelUI::OrvelUIEngine::Instance()->EnableInteract);
    Go(engine::The<engine::Scenes>().Load("Blank"));
    app.Frames(3);
    EXPECT_TRUE(OrvelUI::OrvelUIEngine::Instance()->EnableInteract);
}

TEST(Fitting, ALookAtAPieceEndsOnItAndComesBack) {
    FittingApp app(ZQ::Room::RoomOwner::Friend);
    const auto& camera = *Graywick::CameraControl::CameraController::Instance();
    const engine::Vec3 before = camera.GetCameraForwardPosition();
    // The piece has to be chosen first, as FocusFurniture is told only whether to look and not at
    // what.
    app.Room().furnitureController->SetFurniture(app.Get(1));
    app.fitting.FocusFurniture(true), app.Seconds(0.4);
    EXPECT_LT((camera.GetCameraForwardPosition() - app.Get(1)->node->Position()).Length(), 0.01f);
    app.fitting.FocusFurniture(false), app.Seconds(0.4);
    EXPECT_LT((camera.GetCameraForwardPosition() - before).Length(), 0.01f);
}

// In this room the change ends within the call itself, with no time passing. The end must still be
// reported, or whoever waits for it would wait on.
TEST(Fitting, AChangeThatComesToNothingStillEnds) {
    FittingApp app(ZQ::Room::RoomOwner::Npc);
    app.fitting.OnFittingEvent(costume, true);
    EXPECT_EQ(app.ends, 1);
    EXPECT_FALSE(app.fitting.IsFitting());
}
