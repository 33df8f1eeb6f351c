// Parts that the game's own layouts and scenes don't use, put together as one would that does.
#include "ai/SceneApp.h"
#include "ai/camera/CameraHelpers.h"
#include "ai/input/DrugEventPublisher.h"
#include "app/Game.h"
#include "cards/training/IllustCardImgChange.h"
#include "content/PlayerState.h"
#include "engine/scene/Scenes.h"
#include "engine/world/MeshRenderer.h"
#include "engine/world/SpriteRenderer.h"
#include "frame/log/GDebug.h"
#include "menu/options/OptionLoopButton.h"
#include "production/old/OldDialogs.h"
#include "progression/rank/RankUpDC.h"
#include "progression/rank/RankUpPanel.h"
#include "protocol/GameModel.h"
#include "protocol/UserService.h"
#include "room/freedrag/ItemDrag.h"
#include "room/furniture/FurnitureCreater.h"
#include "shop/dialogs/SideDialogs.h"
#include "startup/profile/UserProfileBirthday.h"
#include "town/buildings/TownBuilding.h"
#include "town/buildings/TreeBatching.h"
#include "town/buildings/UITownBuilding.h"
#include "townsfolk/street/SceneBuilding.h"
#include "ui/Register.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelAnimation.h"
#include "ui/panels/PanelController.h"
#include "ui/touch/PressWidgets.h"
#include "ui/widgets/Checkbox.h"
#include "ui/widgets/Display.h"
#include "ui/widgets/OutCanvasScaler.h"

using namespace ZQ;
using engine::The;
using engine::Vec2;
using engine::Vec3;

namespace {

struct Layout : CanvasApp {
    Layout() {
        RegisterUi();
        // These types are named in the JSON of the tests below, so they have to be known before
        // the first layout is read.
        The<engine::ComponentTypes>()
            .Add<IllustCardAlbum::IllustCardImgChange, OptionLoopButton, UserProfile::UserProfileBdayBtn,
                 UserProfile::UserProfileBirthday>();
    }
    // Takes the first label it finds and dereferences it unchecked, so the node needs one below
    // it.
    static std::string TextOf(Node& node) { return node.GetInChildren<engine::Label>()->text; }
};

}  // namespace

// ---- on a canvas ----

TEST(SpareParts, APressedButtonShrinksAndIsStillHitAtItsEdge) {
    Layout app;
    Node& button = app.Show(R"({ "size": [200, 200], "Image": {}, "Button": {}, "TapScaleAnim": {},
                                 "TouchEventPublisher": {} })");
    std::string told;
    const auto publisher = button.Get<TouchEventPublisher>();
    publisher->touchBeginSubject.Connect(*publisher, [&](auto&) { told += "begin "; });
    publisher->touchEndSubject.Connect(*publisher, [&](auto&) { told += "end "; });
    publisher->clickSubject.Connect(*publisher, [&](auto&) { told += "click "; });
    // The button is 200 wide. 95 from its middle lies inside the full half width of 100 but
    // outside the 80 that are left at scale 0.8, so a click there shows that the touch area does
    // not shrink with the picture.
    const Vec2 edge = app.MiddleOf(button) + Vec2{95, 0};
    // The scale is read while the finger is still down. The 0.2 seconds on either side let the
    // button shrink and grow back, so the next press starts from full size.
    const auto scaleInAPress = [&] {
        The<engine::Input>().Press(edge), app.Seconds(0.2);
        const float scale = button.LocalScale().x;
        The<engine::Input>().Release(edge), app.Seconds(0.2);
        return scale;
    };
    EXPECT_FLOAT_EQ(scaleInAPress(), 0.8f);
    EXPECT_EQ(told, "begin end click ");
    EXPECT_EQ(button.LocalScale().x, 1);
    // A button that can't be used must not shrink either, so the same press now reads 1.
    button.Get<engine::Button>()->SetInteractable(false);
    EXPECT_EQ(scaleInAPress(), 1);
}

TEST(SpareParts, ABackgroundLeavesTheSafeAreaAndCoversTheScreen) {
    // The picture is 1920 by 1080 on a screen of 2400 by 1080. Without aspect it is stretched to
    // the screen. With aspect the larger factor, 2400 / 1920 = 1.25, makes it 1350 high, which
    // leaves 135 over at top and bottom. With m_IsMax off the smaller factor, 1, keeps it 1920
    // wide, with 240 free at each side.
    const struct {
        const char* fields;
        Vec2 low, high;  // of the picture, in pixels
    } cases[] = {
        {"{}", {0, 0}, {2400, 1080}},
        {R"({ "m_EScaleType": "Pixcel" })", {0, 0}, {2400, 1080}},
        {R"({ "m_IsAspectScale": true })", {0, -135}, {2400, 1215}},
        {R"({ "m_IsAspectScale": true, "m_IsMax": false, "m_EScaleType": "Pixcel" })", {240, 0}, {2160, 1080}}};
    for (auto& c : cases) {
        Layout app;
        // The safe area is deliberately off centre: its middle is at x = 1150 and the screen's at
        // 1200. A picture centred on its parent would miss the expected corners by 50 pixels.
        The<engine::Screen>().Set({2400, 1080}, 160, {{150, 60}, {2150, 1020}});
        app.root->Add<Nuvo::CanvasScalerSetting>();
        // The picture hangs below a node that is anchored to the safe area, so it has to reach
        // beyond its own parent to cover the screen.
        Node& area = app.root->AddChild("Area");
        area.Add<engine::Rect>()->SetAnchors(Nuvo::SafeArea::AnchorMin(), Nuvo::SafeArea::AnchorMax());
        The<engine::Templates>().Read("Ground",
                                      std::string(R"({ "size": [1920, 1080], "OutCanvasScaler": )") + c.fields + "}");
        const auto ground = The<engine::Templates>().Instantiate("Ground", area);
        app.Frames(2);
        // Where gives a function from the node's own coordinates to pixels, so the corners can be
        // compared with the table. Less than one pixel of difference is allowed for rounding.
        const auto place = engine::Canvas::Where(*ground);
        const engine::Box box = ground->GetRect()->Local();
        EXPECT_LT((place(box.min) - c.low).Length(), 1) << c.fields << place(box.min).x << " " << place(box.min).y;
        EXPECT_LT((place(box.Max()) - c.high).Length(), 1)
            << c.fields << place(box.Max()).x << " " << place(box.Max()).y;
    }
}

TEST(SpareParts, ACheckboxAndARoundOfOptionsShowWhatTheyAre) {
    Layout app;
    // The document has "On" hidden and "Off" shown, the opposite of StartTrue, so the first round
    // passes only if the checkbox sets both children itself.
    Node& box = app.Show(R"({ "size": [99, 99], "Image": {}, "Button": { "onClick": "ToggleOnOff" },
        "Checkbox": { "StartTrue": true, "DescriptionText": "Sea", "checkOn": "On", "checkOff": "Off", "description": "Text" },
        "children": [ { "name": "On", "active": false }, { "name": "Off" }, { "name": "Text", "Label": {} } ] })");
    EXPECT_EQ(app.TextOf(box), "Sea");
    // Each round checks first and taps afterwards, so the tap of one round is judged by the next,
    // and the last one by none.
    for (const bool isOn : {true, false, true}) {
        EXPECT_EQ(box.Get<Checkbox>()->IsOn(), isOn);
        EXPECT_EQ(std::pair(box.Find("On")->IsActive(), box.Find("Off")->IsActive()), std::pair(isOn, !isOn));
        app.Tap(app.MiddleOf(box)), app.Seconds(1);
    }

    Node& order = app.Show(R"({ "size": [99, 99], "Image": {}, "Button": { "onClick": "NextOption" },
        "OptionLoopButton": { "options": [ { "option": "SORT_BY_GET_DATE_NEWEST", "buttonText": "new" },
                                           { "option": "SORT_BY_GET_DATE_OLDEST", "buttonText": "old" } ] },
        "children": [ { "Label": {} } ] })");
    std::string shown;
    // Three rounds for two options, so the third shows that the button comes round to the first
    // again. Each round adds the text and the number of the option, such as "new2", which catches
    // a label that runs ahead of its option.
    for (int i = 0; i < 3; ++i) {
        shown += app.TextOf(order) + std::to_string(int(order.Get<OptionLoopButton>()->CurrentOption())) + " ";
        app.Tap(app.MiddleOf(order)), app.Seconds(1);
    }
    EXPECT_EQ(shown, "new2 old3 new2 ");
}

TEST(SpareParts, APanelSlidesInAndOutAgain) {
    Layout app;
    // The "." in the parameter list stands for the panel's own node, where the MoveAnimation sits.
    Node& panel =
        app.Show(R"({ "size": [99, 99], "PanelAnimationController": { "ParameterList": [{ "panelAnimation": "." }] },
        "MoveAnimation": { "positionType": "Anchor", "inPosition": [5, 0], "outPosition": [5, -700] } })");
    const auto slide = panel.Get<Nuvo::UI::PanelAnimationController>();
    // Init alone already puts the panel at its outPosition, before any tween has run, so it can't
    // be seen at rest before it slides in.
    slide->Init();
    EXPECT_EQ(panel.GetRect()->AnchoredPosition(), (Vec2{5, -700}));
    // 0.4 seconds are enough for the slide to end; the positions are compared exactly, so a tween
    // that stopped just short would fail.
    slide->InTween(), app.Seconds(0.4);
    EXPECT_EQ(panel.GetRect()->AnchoredPosition(), (Vec2{5, 0}));
    slide->OutTween(), app.Seconds(0.4);
    EXPECT_EQ(panel.GetRect()->AnchoredPosition(), (Vec2{5, -700}));
}

TEST(SpareParts, ABirthdayKeepsToItsMonth) {
    Layout app;
    std::string names, buttons;
    for (int day = 1; day <= 31; ++day) {
        // Day 2 becomes ,"Day2" here: the comma is left out only before the first. Doubled braces
        // in the format below come out as single ones, as JSON needs them.
        names += engine::Format(R"({0}"Day{1}")", day > 1 ? "," : "", day);
        buttons += engine::Format(R"({0}{{ "name": "Day{1}", "UserProfileBdayBtn": {{ "Btn": "Day{1}" }}, "Image": {{}},
            "LabelButton": {{ "m_Text": "Text" }}, "children": [{{ "name": "Text", "Label": {{ "text": "{1}" }} }}] }})",
                                  day > 1 ? "," : "", day);
    }
    Node& picker =
        app.Show(R"({ "UserProfileBirthday": { "DayBtnList": [)" + names + R"(] }, "children": [)" + buttons + "] }");
    const auto birthday = picker.Get<UserProfile::UserProfileBirthday>();
    // Month, day asked for, day shown and number of buttons left. No year is known, so February
    // has 29 days, and the 31st falls back to 29 there and to 30 in April, while the 5th stays.
    // The order matters too: April must bring a hidden button back, and the second February must
    // hide two that December showed.
    const std::tuple<int, int, const char*, int> cases[] = {
        {2, 31, "29", 29}, {4, 31, "30", 30}, {12, 31, "31", 31}, {2, 5, "5", 29}};
    for (auto& [month, day, shown, days] : cases) {
        EXPECT_EQ(birthday->setDayNumber(month, day), shown) << month;
        EXPECT_EQ(std::ranges::count_if(picker.Children(), &Node::IsActive), days) << month;
    }
    int picked = 0;
    birthday->DayId.Connect(*birthday, [&](int day) { picked = day; });
    // Called directly rather than by a tap; the subject has to pass on the number of the button,
    // 12.
    birthday->setClickDay(*picker.Find("Day12")->Get<UserProfile::UserProfileBdayBtn>());
    EXPECT_EQ(picked, 12);
}

TEST(SpareParts, AnEffectChangesItsPictureOnceARun) {
    Layout app;
    Node& card = app.Show(R"({ "IllustCardImgChange": { "effect": "Glow" }, "children": [{ "name": "Glow" }] })");
    const auto change = card.Get<IllustCardAlbum::IllustCardImgChange>();
    // Moves the effect to a time and gives the scale it leaves the picture with. It sets no scale
    // itself, so what it reads was left by the effect or by the test.
    const auto scaleAt = [&](double time) {
        change->SetTime(time);
        return card.Find("Glow")->LocalScale().x;
    };
    for (int run = 0; run < 2; ++run) {
        // Starts a run anew. In the second round the picture still has the scale of 3 from the
        // first, so the 1 expected at 0.34 shows that a new run puts it back.
        change->OnControlTimeStart();
        EXPECT_EQ(scaleAt(0.34), 1);
        EXPECT_EQ(scaleAt(0.36), 1.08f);
        // A scale that the effect would never give: if it changed the picture a second time in the
        // same run, the 3 would be gone at 0.5.
        card.Find("Glow")->SetLocalScale({3, 3, 3});
        EXPECT_EQ(scaleAt(0.5), 3);
    }
}

// ---- in the world ----

TEST(SpareParts, FingersMoveAndZoomACameraAndItsOverviewLeadsBack) {
    CanvasApp app;
    Node& eye = The<engine::World>().Root().AddChild("Eye");
    const auto lens = eye.Add<engine::Camera>();
    lens->orthographicSize = 2;
    eye.Add<CameraPinch>();
    eye.Add<DrugEventPublisher>()->SetDrugObserver();
    const auto mover = eye.Add<CameraMover>();
    mover->SetMoveCameraObserver();
    app.Frames();
    auto& input = The<engine::Input>();
    input.Press({500, 500}), app.Frames();
    input.Move({820, 500}), app.Frames(2);
    // The camera goes against the finger, 320 pixels to the right for 2 units to the left, so that
    // the world seems to stick to the finger.
    EXPECT_EQ(eye.Position(), (Vec3{-2, 0, 0}));  // two inches
    // From here on only the pinch is wanted; with the observer still there, the fingers would go
    // on moving the camera as well.
    mover->RemoveMoveCameraObserver();
    input.Press({900, 500}, 1), app.Frames(2);
    // The first finger rests at 820, so the second starts 80 away. At 1000 they are 100 further
    // apart, which takes 0.2 off the size of 2. At 1900 another 900 would take off 1.8 and leave
    // 0, but it stops at 1. At 830 the fingers close by 1070, which would give 3.14, but it stops
    // at 2.5.
    for (auto [x, size] : {std::pair(1000.f, 1.8f), {1900, 1}, {830, 2.5f}}) {
        input.Move({x, 500}, 1), app.Frames(2);
        EXPECT_FLOAT_EQ(lens->orthographicSize, size);
    }

    const auto easing = eye.Add<CameraEasing>();
    easing->upDistance = 3, easing->overViewAngle = 20, easing->duration = 0.5f;
    // Each move is also asked for when the camera is already there: the default view first of all,
    // and the overview twice. A move that added its 3 to the present height would end at 6 the
    // second time.
    const struct {
        void (CameraEasing::*move)();
        float height;
    } steps[] = {{&CameraEasing::MoveDefaultView, 0},
                 {&CameraEasing::MoveOverView, 3},
                 {&CameraEasing::MoveOverView, 3},
                 {&CameraEasing::MoveDefaultView, 0}};
    // 0.6 seconds outlast the easing's duration of 0.5, so the camera is measured at rest.
    for (auto& step : steps) {
        ((*easing).*step.move)(), app.Seconds(0.6);
        EXPECT_NEAR(eye.Position().y, step.height, 1e-4);
        // The angle goes with the height: 3 up means the full 20 degrees, and 0 means level again.
        EXPECT_NEAR(eye.Rotation().Euler().x, step.height / 3 * 20, 1e-2);
    }
}

TEST(SpareParts, ABoxStandsInForAPieceAndFollowsAFinger) {
    SceneApp app;
    Node& piece = app.scene.AddChild("Piece");
    const auto creater = piece.Add<FurnitureCreater>();
    // The name lists x, z and then y, hence "temp_2x1x3". Each cell counts half a unit in the
    // world, so the box measures 1 by 1.5 by 0.5, and its bottom lies at 0, on the floor.
    creater->x = 2, creater->z = 1, creater->y = 3, creater->load = true;
    app.Frames(2);
    EXPECT_EQ(piece.name, "temp_2x1x3");
    // The empty name stands for the piece itself, which is not looked up. All three boxes have to
    // agree.
    for (const char* part : {"", "colliders/collider0", "unwalkables/unwalkable"}) {
        const auto box = (*part ? *piece.Find(part) : piece).Get<engine::BoxCollider>()->WorldBounds();
        EXPECT_AT(box.Size(), 1, 1.5f, 0.5f);
        EXPECT_EQ(box.Min().y, 0);
    }

    const auto drag = piece.Add<ItemDrag>();
    const Vec2 at = app.lens->ToScreen({0, 0.5f, 0}), to = app.lens->ToScreen({2, 0, 1});
    // Before SetDragItemObserver is called, a finger that passes over the piece must leave it
    // where it is.
    app.Drag(at, to);
    EXPECT_AT(piece.Position(), 0, 0, 0);
    // Switched off so that the camera does not answer the drags below, which are meant for the
    // piece.
    app.camera->SetEnabled(false);
    drag->SetDragItemObserver();
    app.Drag({50, 50}, to);  // beside it
    EXPECT_AT(piece.Position(), 0, 0, 0);
    // The points are asked of the lens again, since those above were taken before the first drag.
    // The piece is taken hold of half a unit up and still has to land with its origin on the floor
    // at (2, 0, 1).
    app.Drag(app.lens->ToScreen({0, 0.5f, 0}), app.lens->ToScreen({2, 0, 1}));
    EXPECT_AT(piece.Position(), 2, 0, 1);
}

TEST(SpareParts, FlatTreesAreReplacedByOneModelEachHoweverOften) {
    SceneApp app;
    Node &wood = app.scene.AddChild("Wood"), &model = app.scene.AddChild("Tree");
    model.Add<engine::MeshRenderer>();
    Node& flat = wood.AddChild("Flat");
    flat.Add<engine::SpriteRenderer>();
    flat.SetPosition({1, 2, 3});
    // A flat tree of scale 2 gives a model of scale 0.6, so the factor is 0.3. Were a second round
    // to work on its own result, 0.18 would come out instead.
    flat.SetLocalScale({2, 2, 2});
    const auto batching = wood.Add<Town::TreeBatching>();
    batching->tree = model;
    for (int i = 0; i < 2; ++i) {
        // The flag has to be set again for each round. The second must replace the first model and
        // not add to it, so there are still two children: the flat tree, now hidden, and one
        // model.
        batching->load = true;
        app.Frames(2);
        // Has to hold before the child at index 1 is touched, so it ends the test.
        ASSERT_EQ(wood.Children().size(), 2u);
        const auto& tree = wood.Children()[1];
        EXPECT_TRUE(tree->IsActive() && !flat.IsActive());
        EXPECT_EQ(tree->Position(), flat.Position());
        EXPECT_FLOAT_EQ(tree->LocalScale().x, 0.6f);
    }
}

TEST(SpareParts, BoxesBecomeBuildingsWhoseNamesStandOverTheirRoofs) {
    SceneApp app;
    The<engine::ComponentTypes>().Add<Town::TownBuilding>();
    const auto house = app.Box({1, 0, 2}, {1, 3, 1}, 0)->node;
    const auto builder = house->Add<SetBuildings>();
    // A second round must find the building that the first one added and not put another on the
    // same node.
    for (int i = 0; i < 2; ++i) {
        builder->load = true;
        app.Frames(2);
        EXPECT_EQ(house->GetAll<Town::TownBuilding>().size(), 1u);
    }
    EXPECT_EQ(house->layer, SceneLayer::Building);

    house->Get<Town::TownBuilding>()->townBuildingName = "Bakery";
    Node& sign = app.Show(R"({ "size": [200, 50], "children": [{ "Label": {} }] })");
    const auto label = sign.GetInChildren<engine::Label>();
    sign.Add<Town::UITownBuilding>()->SetTownBuilding(house->Get<Town::TownBuilding>());
    EXPECT_EQ(label->text, "Bakery");
    // The label follows its house, going off when the house is hidden and coming back with it. The
    // sign therefore has to keep watching while the house is inactive.
    for (const bool isThere : {false, true}) {
        house->SetActive(isThere);
        app.Frames(2);
        EXPECT_EQ(label->IsEnabled(), isThere);
    }
    // The box is 3 high and stands at (1, 0, 2), so the name belongs 0.2 above the roof, at 3.2.
    // The tolerance is one pixel.
    EXPECT_LT((app.MiddleOf(sign) - app.lens->ToScreen({1, 3.2f, 2})).Length(), 1);
}

TEST(SpareParts, OnlyWhatIsToCrossScenesOutlivesOne) {
    CanvasApp app;
    auto& scenes = The<engine::Scenes>();
    // These references do not keep their nodes alive: one whose node has gone reads as false,
    // which is what the last line relies on.
    Ref<Node> crossing, staying;
    scenes.Register("Street", [&](Node& street) {
        crossing = street.AddChild("Crossing");
        crossing->Add<CrossSceneObj>();
        staying = street.AddChild("Staying");
    });
    // Empty, so whatever is left after the change can only have come over from the street.
    scenes.Register("Harbour", [](Node&) {});
    const engine::InScope in(scenes.scope);
    // The order matters: the street has to be built first and then replaced. Five frames let each
    // load finish before the next begins.
    for (const char* scene : {"Street", "Harbour"}) Go(scenes.Load(scene)), app.Frames(5);
    EXPECT_TRUE(crossing && !staying);
}

TEST(SpareParts, WhereCharactersStandIsLoggedOnce) {
    CanvasApp app;
    std::string log;
    Lumeria::ILog::LogOutput::Current().ILogMsgOutput = [&](const std::string& line) { log += line + ";"; };
    Node& group = The<engine::World>().Root().AddChild("Group");
    // The parent is moved as well, so that (1, 0, 2) in the log can only be the place in the
    // world; the local one would read (0, 0, 2).
    group.SetPosition({1, 0, 0});
    Node& stand = group.AddChild("Stand");
    stand.SetLocalPosition({0, 0, 2});
    stand.SetRotation(engine::Quat::Euler({0, 90, 0}));
    group.Add<CreateCharacterPositions>()->load = true;
    // More than one frame, because a flag that was never taken back would log the line again and
    // again.
    app.Frames(3);
    EXPECT_EQ(log, "(1.0, 0.0, 2.0)||(0.0, 90.0, 0.0);");
}

// ---- dialogs that no screen opens ----

TEST(SpareParts, DialogsThatNoScreenOpensSayWhatTheyAreAbout) {
    TestApp app;
    Game game;
    game.Start("Blank");
    PanelController::Init();
    UserService::Instance().Init();
    app.Frames(5);
    // The numbers expected below come from here. The player has 400 diamonds and 20 free ones, 420
    // together, and the production that is to be finished early is the only one in the list.
    GameEngine::API::Model::ModelBase::Parse(R"({"ApiInfo":{},
        "SystemInfo":{"SystemParameter":{"FastFinishCostTimeInfo":"60,3600","FastFinishCostInfo":"1,60"}},"UpdateInfo":{"Player":{"Diamond":400,"FreeDiamond":20},
        "PlayerProductionInfo":[{"ID":1,"Category":1,"MGoodsRecipeId":101,"EndAt":1700003000}]}})");
    // Can only be read after Parse, which puts the production into the player's state.
    const auto production = PlayerState().PlayerProductionInfo[0];
    // Each case opens a dialog and names texts that must appear. An extension costs 150: one
    // dialog counts from 400 down to 250, the other from 420 down to 270. The production has 49
    // minutes and some seconds left and costs 49, which leaves 371 of 420.
    const std::pair<std::function<void()>, std::vector<const char*>> cases[] = {
        {[] { Shop::ShopDetailDialog::Open(11, "A ticket."); }, {"A ticket."}},
        {[] { DialogController::Simple::Show(std::make_shared<Shop::ShopExtensionDialogData>()); },
         {"150", "400", "250"}},
        {[] { Shop::ShopBoxExtensionDialog::Open(); }, {"420", "270"}},
        {[&] { DialogController::Simple::Show(std::make_shared<ProductionQuickFinishSimpleDialogData>(production)); },
         {"カモメパン|", "00:49:", ">49<", "420|371"}},
    };
    for (auto& [open, texts] : cases) {
        open();
        app.Seconds(2);
        std::string shown;
        // All labels are joined with "|" between them, so "420|371" asks for two labels that
        // follow each other, and a name with "|" behind it has to end its label.
        for (auto& label : The<engine::World>().Root().GetAllInChildren<engine::Label>()) shown += label->text + "|";
        for (const char* text : texts) EXPECT_NE(shown.find(text), shown.npos) << text << " in " << shown;
        // Closes the dialog and lets it go before the next one opens; otherwise its texts could
        // answer for those of the following case.
        PanelController::Return();
        app.Seconds(1);
    }
    EXPECT_EQ(app.reports, std::vector<std::string>{});

    The<engine::Templates>().Read("News", R"({ "RankUp": {}, "children": [{ "name": "rankChange", "Label": {} }] })");
    const auto news = The<engine::Templates>().Instantiate("News", The<engine::World>().Root())->Get<RankUp>();
    // Both ranks have to be set before OnShow, which writes them into the label.
    RankUpDC::Instance().From = 3, RankUpDC::Instance().To = 5;
    news->OnShow();
    EXPECT_EQ(news->node->GetInChildren<engine::Label>()->text, "RANK UP!\n3 -> 5");
}
