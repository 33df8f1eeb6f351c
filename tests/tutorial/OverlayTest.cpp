// Targets, the hole and the arrow around them, their messages, and the finders.
#include "LessonApp.h"
#include "ai/camera/CameraController.h"
#include "engine/world/Parts.h"
#include "production/Register.h"
#include "production/dialogs/ProductionCheckDialog.h"
#include "production/manufacture/ManufacturePanel.h"
#include "production/slots/SlotWidget.h"
#include "room/Hooks.h"
#include "tutorial/overlay/ProductionSenders.h"
#include "tutorial/overlay/TutorialMessageWindow.h"
#include "tutorial/overlay/TutorialPanel.h"
#include "tutorial/overlay/TutorialTargetFinders.h"
#include "tutorial/overlay/TutorialTown.h"
#include "ui/widgets/Buttons.h"

namespace {

using engine::Vec2;

struct OverlayTest : LessonApp {
    // Reads the label even when the window is closed, so check IsWindowOpen as well.
    static std::string Page() { return Overlay().node->FindDeep("novelText")->Get<engine::Label>()->text; }
    static bool IsWindowOpen() { return Overlay().node->GetInChildren<TutorialMessageWindow>()->IsOpen(); }
    // Replaces the whole list of messages; each element is a key followed by its text.
    static void Write(std::vector<TutorialMessageData::Element> texts) {
        Overlay().node->Get<TutorialMessageController>()->messageData = {std::move(texts)};
    }
};

// Scale 2 turns a 100 by 40 button at (50, 25) into one of 200 by 80 around (100, 50), so the hole
// runs from 0 to 200 across and from 10 to 90 upwards.
TEST_F(OverlayTest, TheHoleIsTheTargetHoweverThatIsScaled) {
    const auto screen =
        Show(R"({ "scale": 2, "HitArea": {}, "children": [ { "name": "Go", "size": [100, 40], "position": [50, 25],
        "HitArea": {}, "Button": {},
        "TutorialTargetSender": { "sendData": { "step": "TS21_ChallengeOrder_Menu", "arrowState": "DirLeft", "OffsetPos": 10 } } } ] })");
    int presses = 0;
    screen->Find("Go")->Get<engine::Button>()->onClick.AddListener(*screen, [&] { ++presses; });
    app.Frames(3);
    EXPECT_TRUE(Overlay().IsHintShown());
    EXPECT_NEAR(Overlay().node->FindDeep("Arrow")->GetRect()->LocalPosition().x, 90, 0.1);

    // The first four points lie 3 units beyond the top, right, bottom and left edges, the last two
    // near corners of the screen. At all of them something of the overlay must take the touch, or
    // the player could press what lies beneath.
    for (const Vec2 outside : {Vec2{100, 93}, {203, 50}, {100, 7}, {-3, 50}, {-950, -530}, {950, 530}}) {
        const auto hit = The<engine::Pointers>().Hit(engine::Canvas::Where(*Overlay().node)(outside));
        EXPECT_TRUE(hit->IsBelow(*Overlay().node)) << outside.x << " " << outside.y;
    }
    // 3 units inside the top right corner at (200, 90), which an unscaled hole would miss.
    Tap({197, 87});
    Tap({197, 87});  // the hole has closed
    EXPECT_EQ(presses, 1);
    EXPECT_EQ(Step(), TS21_ChallengeOrder_Select);
}

TEST_F(OverlayTest, ATapThatTheButtonTurnsDownEndsNoStep) {
    Show(R"({ "size": [100, 40], "HitArea": {}, "SoundSe": {}, "Nuvo_Button": {},
              "TutorialTargetSender": { "sendData": { "step": "TS21_ChallengeOrder_Menu" } } })");
    app.Frames(3);
    // Makes the button refuse clicks for a moment. The touch still lands on it, so this shows that
    // the step ends with the accepted click and not with the touch.
    Nuvo::UI::ButtonController::Instance().SetBtnClickCache();
    Tap({});
    EXPECT_EQ(Step(), TS21_ChallengeOrder_Menu);
    app.Seconds(0.3);
    Tap({});
    EXPECT_EQ(Step(), TS21_ChallengeOrder_Select);
}

TEST_F(OverlayTest, AStepThatOnlyTheServerIsAtSendsNothing) {
    At(TS21_Goto_Town);
    // A target with a hidden arrow ends its step without a tap, so if it did not compare its step
    // with the current one, it would move the player on from TS21_Goto_Town.
    Show(R"({ "TutorialTargetSender": { "sendData": { "step": "TS21_ChallengeOrder_Menu", "arrowState": "Hide" } } })");
    app.Frames(5);
    EXPECT_EQ(Step(), TS21_Goto_Town);
}

TEST_F(OverlayTest, SomeStepsWaitForTheScreenToRest) {
    Show(R"({ "TutorialTargetSender": { "sendData": { "step": "TS32_Deck_Exit", "arrowState": "Hide" } } })");
    app.Frames(3);
    // The target is there before its step begins, so it has to notice the change by itself.
    At(TS32_Deck_Exit);
    // The checks at 2.8 and 3.2 seconds enclose a wait of about three seconds.
    app.Seconds(2.8);
    EXPECT_EQ(Step(), TS32_Deck_Exit);
    app.Seconds(0.4);
    EXPECT_EQ(Step(), TS32_Goto_Town);
}

TEST_F(OverlayTest, PagesTurnOneATapAndTheLastEndsTheStep) {
    // Key A takes its numbered pages "one" and "two", so the plain "A" stays unused, and BA-1 does
    // not count although it contains A-1. C has no numbered pages and uses its plain text; D has
    // no text at all and shows up as NotFound:D.
    Write({{"A-1", "one"}, {"BA-1", "another's"}, {"A-2", "two"}, {"A", "unused"}, {"C", "three"}});
    Show(R"({ "TutorialTargetSender": { "sendData": { "step": "TS21_ChallengeOrder_Menu", "arrowState": "Hide",
              "messageKeys": ["A", "C", "D"], "MessageDelayTime": 1.5, "TapDelayTime": 0.5 } } })");
    // The window is due at 1.5 seconds: still closed at 1.3, open at 1.6.
    app.Seconds(1.3);
    EXPECT_FALSE(IsWindowOpen());
    app.Seconds(0.3);
    Tap({});  // too early
    // Lets the TapDelayTime of 0.5 run out. The taps in the loop then follow each other without
    // such a wait, so the delay does not start again with each page.
    app.Seconds(0.5);
    for (const char* page : {"one", "two", "three", "NotFound:D"}) {
        EXPECT_TRUE(IsWindowOpen());
        EXPECT_EQ(Page(), page);
        EXPECT_EQ(Step(), TS21_ChallengeOrder_Menu);
        Tap({});
    }
    EXPECT_FALSE(IsWindowOpen());
    EXPECT_EQ(Step(), TS21_ChallengeOrder_Select);
}

// Tags identify the nodes, as several share the name Row. With a name, the number does not pick a
// later row: the two active Rows give "first" for findTargetNum 2 and nothing for 3, and the Index
// finder gives "first" for 1 and nothing for 2. Without a name, Index counts the active children
// from 0: Head, first, second.
TEST_F(OverlayTest, EachFinderPicksItsOwn) {
    const std::string worn = R"({ "name": "SelectedDecor" })",
                      other = R"({ "name": "SelectedDecor", "active": false })";
    // A costume counts as worn when its SelectedDecor is active. The finder wants the one after
    // the worn costume: a, b worn, c gives "c" and not "a", and with none worn it finds nothing.
    const auto costume = [](const std::string& decor, const char* tag) {
        return R"({ "children": [)" + decor +
               R"(, { "name": "IconPosition", "children": [ { "name": "GoodsIcon", "tag": ")" + tag + R"(" } ] } ] })";
    };
    const std::string rows = R"({ "name": "Row", "active": false }, { "name": "Head", "tag": "head" },
        { "name": "Row", "tag": "first", "children": [ { "name": "RecipeButton", "tag": "recipe" } ] },
        { "name": "Row", "tag": "second", "children": [
            { "tag": "close", "LabelButton": { "m_Text": "Word" }, "children": [ { "name": "Word", "Label": { "text": "とじる" } } ] } ] })";
    const struct {
        // kind is the ending of the finder's class name; fields ends in a comma because sendData
        // follows it.
        const char *kind, *fields;
        std::string children;
        const char* found;
    } cases[] = {
        {"", "", rows, "head"},
        {"", R"("findName": "Row", "findTargetNum": 2,)", rows, "first"},
        {"", R"("findName": "Row", "findTargetNum": 3,)", rows, nullptr},
        {"", R"("findName": "Head", "findButtonTextKey": "CloseIconText",)", rows, "close"},
        {"Index", R"("findTargetIndex": 1,)", rows, "first"},
        {"Index", R"("findTargetIndex": 3,)", rows, nullptr},
        {"Index", R"("findName": "Row", "findTargetIndex": 1,)", rows, "first"},
        {"Index", R"("findName": "Row", "findTargetIndex": 2,)", rows, nullptr},
        {"Craft", R"("findName": "Row",)", rows, "recipe"},
        {"Dressup", "", costume(other, "a") + "," + costume(worn, "b") + "," + costume(other, "c"), "c"},
        {"Dressup", "", costume(other, "a") + "," + costume(other, "b"), nullptr},
    };
    for (auto& c : cases) {
        const auto list =
            Show(std::string(R"({ "TutorialTargetFinderInChildren)") + c.kind + R"(": {)" + c.fields +
                 R"("sendData": { "step": "TS21_ChallengeOrder_Menu" } }, "children": [)" + c.children + "] }");
        app.Frames(6);
        const auto sender = list->GetInChildren<TutorialTargetSender>();
        EXPECT_EQ(sender ? sender->node->tag : "nothing", c.found ? c.found : "nothing") << c.kind << c.fields;
        // A finder removes itself once it has placed its sender, and stays while it has found
        // nothing. Get by the base type also meets the derived finders.
        EXPECT_EQ(bool(list->Get<TutorialTargetFinderInChildren>()), !c.found);
        // Otherwise this row's target would still be on the screen, for the same step, during the
        // next one.
        list->Destroy();
    }
}

TEST_F(OverlayTest, MarkersGoOnceTheLessonsAreOver) {
    At(TS_Completed);
    const auto screen = Show(R"({ "TutorialTargetSender": {}, "TutorialTargetFinderInChildren": {} })");
    app.Frames(2);
    // The sender and the finder are both step markers, so this one check covers the two.
    EXPECT_FALSE(screen->Get<TutorialStepMarker>());
}

TEST_F(OverlayTest, AProductionThatFinishesByItselfSkipsTheHurry) {
    RegisterProduction();
    Answer(
        R"("PlayerProductionInfo":[{"ID":1,"MId":101,"MGoodsRecipeId":101,"Category":1,"Count":1,"EndAt":1700000004}])");
    // The dialog takes its production from here, so it is set before Show.
    ProductionCheckDialogDC::Instance().ProductionInfo =
        API::ZQGameModel::GetInstance()->UpdateInfo->PlayerProductionInfo[0];
    PanelController::Show<ProductionCheckDialog>();
    app.Seconds(1);
    const Node& dialog = *PanelController::Get<ProductionCheckDialog>()->node;
    const auto hurry = dialog.FindDeep("quickFinishButton")->Add<TutorialTargetSender>();
    const auto close = dialog.FindDeep("Close")->Add<TutorialTargetSenderProductionClose>();
    // Both buttons stand for the same step. Close becomes the target when the production is done,
    // which is how one step can have two ways out.
    hurry->sendData.step = close->sendData.step = TS21_ChallengeOrder_Menu;
    close->skipStep = TS21_Goto_Town;
    app.Seconds(1);
    EXPECT_EQ(Overlay().TargetObject()->name, "quickFinishButton");
    // Six seconds have passed by now and the production had four to run, so it finishes while the
    // dialog is open.
    app.Seconds(4);
    ASSERT_EQ(Overlay().TargetObject()->name, "Close");
    close->node->Get<engine::Button>()->Press();
    EXPECT_EQ(Step(), TS21_Goto_Town);
}

TEST_F(OverlayTest, ASlotSkipsTheHurryOnlyWhenItHasFinished) {
    RegisterProduction();
    // Measured from the server time 1700000000, the first production has 900 seconds left and
    // takes the ordinary next step; the second ended 1000 seconds ago and goes to skipStep.
    for (const auto& [endAt, next] :
         {std::pair{"1700000900", TS21_ChallengeOrder_Select}, {"1699999000", TS21_Goto_Town}}) {
        // The tap of the first pass has moved the step, so it is set back.
        At(TS21_ChallengeOrder_Menu);
        Answer(R"("PlayerProductionInfo":[{"ID":1,"MId":101,"MGoodsRecipeId":101,"Category":1,"Count":1,"EndAt":)" +
               std::string(endAt) + "}]");
        const auto slot = Show(R"({ "template": "Prefabs/Production/Parts/ProductionSlot", "anchor": "center" })");
        slot->Get<SlotWidget>()->SetProductionInfo(
            API::ZQGameModel::GetInstance()->UpdateInfo->PlayerProductionInfo[0]);
        const auto sender = slot->Add<TutorialTargetSenderProductionSlot>();
        sender->sendData.step = TS21_ChallengeOrder_Menu;
        sender->skipStep = TS21_Goto_Town;
        app.Seconds(1);
        Tap({});
        EXPECT_EQ(Step(), next);
        slot->Destroy();
    }
}

TEST_F(OverlayTest, TheArrowComesAndGoesWithAPiecesControlAndAllGoesWithTheTarget) {
    const auto confirm = Show(R"({ "size": [100, 40], "HitArea": {}, "Button": {}, "TutorialTargetSender": {
        "sendData": { "step": "TS21_ChallengeOrder_Menu", "isShowBlackBackground": true } } })");
    app.Frames(3);
    for (const bool isShown : {false, true}) {
        engine::The<MyRoomHooks>().onItemControl(*confirm, isShown);
        // Sent second and with the opposite value, so it would undo the line before if the overlay
        // did not compare the node with its target.
        engine::The<MyRoomHooks>().onItemControl(*confirm->Parent(), !isShown);  // no target
        app.Frames(1);
        EXPECT_EQ(Overlay().IsHintShown(), isShown);
    }
    const auto mask = Overlay().node->GetInChildren<TutorialMask>();
    // A reference, so the checks below see the colour as it is after each call.
    const auto& tint = mask->node->FindDeep("Left")->Get<engine::Image>()->color;
    mask->ShowCollisions();
    EXPECT_GT(tint.a, 0);
    mask->HideCollisions();
    EXPECT_EQ(tint.a, 0);

    // A target that vanishes takes the arrow and the darkening with it but leaves the step alone,
    // since nobody has pressed it.
    confirm->Destroy();
    app.Frames(2);
    EXPECT_FALSE(Overlay().IsHintShown());
    EXPECT_FALSE(mask->node->Find("Darkening")->IsActive());
    EXPECT_EQ(Step(), TS21_ChallengeOrder_Menu);
}

TEST_F(OverlayTest, TheWindowStandsBelowUnlessTheTargetDoes) {
    const auto window = Overlay().node->GetInChildren<TutorialMessageWindow>();
    // Both targets lie below the middle, yet the window moves up for the one at -480 and not for
    // the one at -340: it gives way when the target is low enough to be in its place.
    window->KeepClearOf({{-50, -340}, {100, 40}});
    EXPECT_LT(window->node->LocalPosition().y, 0);
    window->KeepClearOf({{-50, -480}, {100, 40}});
    EXPECT_GT(window->node->LocalPosition().y, 0);
}

TEST_F(OverlayTest, TheMapOpensItsCategoryAndTheCameraStandsStill) {
    RegisterProduction();
    const auto area = Show(R"({ "Image": {}, "TutorialMapCollider": {} })")->Get<TutorialMapCollider>();
    // No category has been set yet, so the call must open nothing.
    area->OpenMaterialDialog();
    EXPECT_EQ(PanelController::StackActionCount(), 0);
    area->category = EProductionCategory::Costume;
    area->OpenMaterialDialog();
    app.Seconds(1);
    EXPECT_TRUE(PanelController::Get<ManufacturePanel>()->IsShow());
    EXPECT_EQ(ManufacturePanelDC::Instance().Category, EProductionCategory::Costume);

    Node& camera = The<engine::World>().Root().AddChild("Camera");
    // Tag, camera and controller are all in place before SetupCamera runs, which brings the
    // controller's speed down to 0.
    camera.tag = "MainCamera";
    camera.Add<engine::Camera>();
    const auto controller = camera.Add<Graywick::CameraControl::CameraController>();
    camera.Add<TutorialTownController>()->SetupCamera();
    EXPECT_EQ(controller->MoveSpeed(), 0);
    EXPECT_NEAR(camera.Position().y, 39.6, 0.01);
}

}  // namespace
