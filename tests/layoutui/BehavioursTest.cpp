// What the records of an item's words make it do.
#include "LayoutApp.h"
#include "engine/canvas/Painter.h"
#include "engine/canvas/Raster.h"
#include "frame/Variables.h"
#include "layoutui/behaviours/OrvelUI_Animations.h"
#include "layoutui/items/TouchBox.h"

// Fixture for what packed words do: a case builds items from words, shows them in a running
// layout, plays touches and frames, and then looks at the commands, nodes or pixels that come out.
// The word made by Head opens a record and has 22 bits for the record's own fields; plain words
// after it hold the rest. Times in the words are milliseconds and a frame is a sixtieth of a
// second, so that 12 frames are 200 ms.
struct Behaviours : LayoutApp {
    // Stands for template 100, whose items are the third argument of Install. The parameter
    // reaches those of them whose own parameter is zero.
    static std::string Custom(int param, Vec2 offset = {}) {
        return Item({}, offset, 5, "custom", R"("customData":{"id":100,"param":)" + std::to_string(param) + "}");
    }
    // The red of what is drawn there, on black.
    static int RedAt(Vec2 at) {
        engine::Painter painter({1920, 1080});
        The<engine::Screen>().Draw(painter);
        engine::Raster raster(std::make_shared<engine::Picture>(1920, 1080));
        raster.Draw(painter, {0, 0, 0, 1});
        // Points count from the middle with y upwards, rows from the top, hence 540 minus y: {30,
        // -20} is read from row 560, column 990. Red is the lowest byte of a pixel.
        return int(raster.Target()->Row(540 - int(at.y))[960 + int(at.x)] & 0xFF);
    }
};

TEST_F(Behaviours, ACommandNeedsALongEnoughTapAndKeepsItsDistance) {
    struct Case {
        // The record's second word. 500 << 22 asks for 500 ms between two commands: 12 frames (200
        // ms) are too few, 36 (600 ms) are enough. 16 << 16 asks for a longer hold: 20 frames send
        // nothing, 40 do.
        Uint limits;
        int heldFrames, framesBetween, sent;
    };
    for (auto [limits, held, between, sent] : {Case{0, 1, 1, 2},
                                               {500u << 22, 1, 12, 1},
                                               {500u << 22, 1, 36, 2},
                                               {16 << 16, 20, 1, 0},
                                               {16 << 16, 40, 1, 2}}) {
        Show(Item({Head(1, 9 << 13 | 4), limits}));
        Heard heard;
        layouts->Command.Connect(*layouts, [&](IOrvelUICommand cmd) { heard.emplace_back(cmd.Id, cmd.Param); });
        for (int i = 0; i < 2; ++i) Press({}, held), Release(), Frames(between);
        // Neither a finger lifted 200 to the side, off the item, nor a long press while
        // interaction is disabled may add a command; the count below therefore comes from the two
        // taps alone.
        Press(), Release({200, 0});
        shell->EnableInteract = false;
        Press({}, 60), Release();
        shell->EnableInteract = true;
        EXPECT_EQ(heard, Heard(sent, {9, 4}));
    }
}

TEST_F(Behaviours, AParameterOfZeroIsThatOfTheCustomItem) {
    // Id 2 with parameter 0; the second item sets the low bits to 3. Only the zero is replaced by
    // the custom item's 7, so the taps give {2, 7} and {2, 3}. The text's word has no parameter
    // either and ends in 7.
    const Uint command = Head(1, 2 << 13 | 0x1000);
    Install(
        {}, Custom(7),
        Item({command, 0}) + "," + Item({command | 3, 0}, {150, 0}) + "," + TextItem({Head(9, 1 << 11 | 0x100), 0}));
    const auto dialog = OpenProbe();
    Tap(), Tap({150, 0});
    EXPECT_EQ(dialog->heard, (Heard{{2, 7}, {2, 3}}));
    EXPECT_EQ(dialog->Items[0]->ChildItems[2]->Text()->text, "A\n7");
}

TEST_F(Behaviours, WhatIsDraggedSendsOnADestinationAndGlidesHomeElsewhere) {
    // The template's item is what can be dragged, with command 2 and no parameter of its own. The
    // item at 200 has the same type of record with the bit 0x200000, which makes it a destination,
    // and a highlight as its second record.
    Install({}, Custom(5) + "," + Item({Head(25, 0x200000), 0, Head(26, 1 << 16 | 1), 0}, {200, 0}),
            Item({Head(25, 2 << 12), 1 << 24}));
    const auto dialog = OpenProbe();
    const auto piece = dialog->Items[0]->ChildItems[0];
    const auto light = dialog->Items[1]->node->Get<ItemSprite>();
    bool isDragging = false;
    shell->IsDragging.Connect(*shell, [&](bool on) { isDragging = on; });

    Press(), Move({-200, 0});
    EXPECT_EQ(piece->ScreenPosition(), (Middle + Vec2{-200, 0}));
    // While it is dragged the piece is lifted from order 10 to 20, above the other items.
    EXPECT_TRUE(isDragging && piece->SortingOrder() == 20);
    Release({-200, 0});
    Frames(2);
    // The piece is still on its way home after two frames and is pressed where it is just then.
    // Home must stay the place from the layout, not the point where it was caught.
    Press(piece->ScreenPosition() - Middle), Move({0, 300}), Seconds(0.2), Release({0, 300}), Seconds(0.2);
    EXPECT_EQ(piece->ScreenPosition(), Middle) << "caught on its way";
    // A cancelled touch ends over the destination and still sends nothing.
    Press(), Move({200, 0}), The<engine::Input>().Cancel(), Seconds(0.2);
    EXPECT_EQ(dialog->heard, Heard());

    Press(), Move({200, 0}), Frames(10);
    EXPECT_GT(light->additive, 0);
    Release({200, 0}), Frames();
    // The 5 is the parameter of the custom item. After a hit the piece is home within one frame,
    // without the glide, and the destination's light is out.
    EXPECT_EQ(dialog->heard, (Heard{{2, 5}}));
    EXPECT_TRUE(piece->ScreenPosition() == Middle && piece->SortingOrder() == 10 && light->additive == 0);

    // The dialog's flag is the condition of the drag: while it is false a press starts none.
    dialog->flag->Set(false);
    Press();
    EXPECT_FALSE(isDragging);
    Release();
    dialog->flag->Set(true);
    Press();
    // Closing in the middle of a touch has to announce the end of the drag itself, since the
    // finger is lifted only afterwards.
    dialog->Close();
    EXPECT_FALSE(isDragging);
    Release();
}

TEST_F(Behaviours, TapsToggleAPanelAndARestingFingerShowsATooltip) {
    Install(
        Panel(1, "P",
              Item({Head(4, 2 << 16)}) + "," + Item({Head(28, 1023 << 11 | 1123), 3u << 22 | 200 << 12, 0}, {200, 0})) +
        "," + Panel(2, "Sub", "") + "," + Panel(3, "Tip", Item({}, {}, 1, "square", R"("canTouch":false)", 7)));
    Go(layouts->OpenPanel("P"));
    for (const bool isOpen : {true, false, true}) {
        Tap();
        EXPECT_EQ(bool(layouts->FindPanel("Sub")), isOpen);
    }
    // 5 frames (83 ms) are too short; 20 frames suffice, but only if the finger strays by no more
    // than 3.
    for (auto [frames, strays, shows] : {std::tuple{5, 0.f, false}, {20, 4.f, false}, {20, 3.f, true}}) {
        Press({200, 0}), Move({200 + strays, 0}), Frames(frames);
        const auto tip = layouts->FindPanel("Tip");
        ASSERT_EQ(bool(tip), shows);
        // Measured from the item, not from the strayed finger: 200 + 0 and 0 + 100 give the place
        // of the tip's lower left corner (anchor 7), and half of its 100 x 100 picture is added to
        // both.
        if (tip) EXPECT_EQ(tip->Items[0]->ScreenPosition(), (Middle + Vec2{250, 150}));
        Release({200, 0}), Seconds(1);
        EXPECT_FALSE(layouts->FindPanel("Tip"));
    }
}

TEST_F(Behaviours, ABounceKeepsItsTouchBoxAndSparesTexts) {
    // The first item alone has the record, yet its neighbour shrinks as well; 128 gives half the
    // size.
    const auto panel = Show(Item({Head(2, 100 << 13 | 128 << 5 | 8)}) + "," + Item({}, {300, 0}) + "," + TextItem({}));
    const auto scales = [&] {
        std::vector<int> percent;
        for (auto& item : panel->Items) percent.push_back(int(item->node->LocalScale().x * 100));
        return percent;
    };
    Frames(3);
    // At half size the picture reaches only 25 from its middle, so a finger at 45 lies outside it.
    // The press holds because the touch box does not shrink along.
    Press({45, 45}, 20);
    EXPECT_EQ(scales(), (std::vector{50, 50, 100}));
    Release({45, 45}), Seconds(0.2);
    EXPECT_EQ(scales(), (std::vector{100, 100, 100}));
}

TEST_F(Behaviours, ItemsComeAndGoInTheirOwnTime) {
    const auto panel =
        Show(Item({Head(6, 1023 << 11 | 823), 200u << 23 | 100 << 12 | 2}) + "," +
             Item({Head(18, 2 << 15 | 2 << 8 | 2), Head(14), 0x200000 | 400 << 10, Head(15), 100 << 10}) + "," +
             Item({Head(24, 800 << 7), Head(3, 100 << 13 | 1), 0}));
    const auto slides = panel->Items[0], grows = panel->Items[1], spins = panel->Items[2];
    Frames(5);
    // 83 ms: still within the delay, at 540 - 200.
    EXPECT_EQ(slides->ScreenPosition().y, 340);
    Frames(7);
    // 200 ms: half of the slide, half of the growth and a quarter turn.
    EXPECT_NEAR(slides->ScreenPosition().y, 440, 1);
    EXPECT_NEAR(grows->node->LocalScale().x, 0.5, 0.01);
    EXPECT_NEAR(spins->node->LocalRotation().Euler().z, 90, 1);
    EXPECT_EQ(spins->node->Get<ItemSprite>()->color.a, 1) << "it fades only out";
    Frames(15);
    // After 27 frames (450 ms) the longest entrance, that of 400 ms, is over, and only then has
    // the panel started.
    EXPECT_TRUE(panel->DidStart.Value() && slides->ScreenPosition().y == 540 && grows->node->LocalScale().x == 1);
    Go(layouts->ClosePanel(panel));
    Frames(12);
    // Closing runs the slide again with its delay, so 200 ms later it is halfway out, while the
    // shorter effects are done. 21 frames (350 ms) outlast its 300 ms.
    EXPECT_NEAR(slides->ScreenPosition().y, 440, 1);
    EXPECT_TRUE(grows->node->LocalScale().x == 0 && spins->node->Get<ItemSprite>()->color.a == 0);
    Frames(9);
    EXPECT_TRUE(panel->DidFinish.Value());
}

TEST_F(Behaviours, AnAnimationThatIsCutShortLeavesItsTarget) {
    const auto item = Show(Item())->Items[0];
    const auto picture = item->node->Get<ItemSprite>();
    picture->color.a = 0;
    Signal<> complete;
    // The target of 1.5 is cut to 1: half of the 500 ms gives 0.5, not 0.75.
    auto fade = OrvelUI_Animations::FadeTo(picture, nullptr, 1.5, 500);
    const auto scale = OrvelUI_Animations::ScaleTo(item, &complete, {3, 3, 3}, 500);
    Frames(15);
    EXPECT_NEAR(picture->color.a, 0.5, 0.01);
    // Two ways to cut an animation short, cancelling its task and emitting its signal. Both jump
    // to the end value rather than stop where they are.
    fade.Cancel();
    complete.Emit();
    Frames();
    EXPECT_TRUE(picture->color.a == 1 && scale.Done() && item->node->LocalScale().x == 3);
}

TEST_F(Behaviours, SortingOrderComesBeforeDepthAndDepthBeforeTheLayoutsOrder) {
    const auto tinted = [](Uint red, int nearer, int order) {
        // Depth and order are stored with 255 and 2047 added, so that negative ones fit: order -1
        // becomes 2046.
        return Item({Head(17, red << 14), 2047 << 13, Head(8, Uint(255 + nearer) << 13 | Uint(2047 + order) << 1)});
    };
    // With all equal the later item wins. One step nearer beats that, and an order of 1 beats a
    // depth of -100.
    for (auto [nearer, order, isInFront] : {std::tuple{0, 0, false}, {1, 0, true}, {-100, 1, true}, {100, -1, false}}) {
        const auto panel = Show(tinted(255, nearer, order) + "," + tinted(0, 0, 0));
        Press();
        // The touch and the picture must agree on which item is in front; otherwise a tap would go
        // to something hidden. The red of 0x40 is the picture's own under a full tint.
        EXPECT_EQ(Pointer::Hit(), panel->Items[isInFront ? 0 : 1]);
        EXPECT_EQ(RedAt({}), isInFront ? 0x40 : 0);
        Release();
    }
}

TEST_F(Behaviours, AHighlightFollowsItsCondition) {
    Install({}, Item({Head(26, 1 << 16 | 1 << 6), 0}));
    const auto dialog = OpenProbe();
    Seconds(0.7);
    // The glow is added to the picture's own red: 64 + 48 = 112.
    EXPECT_NEAR(RedAt({}), 0x40 + 48, 3);
    dialog->flag->Set(false);
    Frames();
    EXPECT_EQ(RedAt({}), 0x40);
}

TEST_F(Behaviours, MasksCutWhatIsMaskedInTheirRange) {
    Install({}, Item({Head(19)}) + "," +
                    Item({Head(18, 3 << 15 | 3 << 8 | 2), Head(8, 255 << 13 | 2046 << 1)}, {40, 0}) + "," +
                    Item({Head(19)}, {110, 0}));
    const auto dialog = OpenProbe();
    dialog->Items[1]->node->Get<ItemSprite>()->color = {0, 0, 0, 1};
    dialog->Items[1]->IsMasked = true;
    // The masks are 100 wide and stand at 0 and 110, so 55 falls into the gap between 50 and 60
    // and is cut; 70 lies in the second mask.
    EXPECT_EQ(std::tuple(RedAt({-30, 0}), RedAt({30, 0}), RedAt({55, 0}), RedAt({70, 0})),
              std::tuple(0x40, 0, 0x40, 0));

    const auto triangle = std::make_shared<engine::Picture>(100, 100);  // its right angle lies below on the right
    for (int y = 0; y < 100; ++y)
        for (int x = 99 - y; x < 100; ++x) triangle->Row(y)[x] = 0xFF000000;
    dialog->Items[0]->node->Get<ItemSprite>()->Show(LayoutSprite(triangle));
    // The mask's opaque pixels count, not its rectangle: {10, 20} is column 60 of row 30, which is
    // opaque only from column 69; {10, -20} is in row 70, opaque from column 29.
    EXPECT_EQ(std::tuple(RedAt({10, 20}), RedAt({10, -20}), RedAt({30, -20})), std::tuple(0x40, 0, 0));
}

TEST_F(Behaviours, WhatCoversTheScreenFollowsTheWindow) {
    Install({}, Item({Head(13), 1023 << 13}));
    const auto dialog = OpenProbe();
    The<engine::Screen>().Set({1920, 1440}, 160);
    // This point is above the old height of 1080, so it is hit only if the item has grown with the
    // window.
    const auto hit = The<engine::Pointers>().Hit({10, 1430});
    EXPECT_EQ(hit, dialog->Items[0]->node);
    // With the item out of the way the same point belongs to the dialog's background, which must
    // have grown too and answers with command 7.
    hit->SetActive(false);
    The<engine::Input>().Press({10, 1430}), Frames();
    The<engine::Input>().Release({10, 1430}), Frames();
    EXPECT_EQ(dialog->heard, (Heard{{7, 0}})) << "the dark background";
}

TEST_F(Behaviours, AScreenColourAndAWiderBoxTakeTouchesAndADecorationGoesToTheScreensCorner) {
    const auto panel = Show(Item({Head(13), 1023 << 13}) + "," + Item({Head(12, 0x3FFFFF), 0xFFE00200}));
    // 90 is beyond the picture's edge at 50 but within the widened box; 900 is left to the colour
    // that fills the screen. The scale below stays 1, so the box grew and not the item.
    for (auto [x, index] : {std::pair{90.f, 1}, {900.f, 0}}) {
        Press({x, 0});
        EXPECT_EQ(Pointer::Hit(), panel->Items[index]);
        Release();
    }
    EXPECT_EQ(panel->Items[1]->node->LocalScale().x, 1);
    Install({}, Item({Head(20)}, {}, 1, "square", R"("canTouch":false)", 3));
    // The corner of the screen, 1920 - 50 and 1080 - 50, although the item belongs to a dialog of
    // 600 x 400.
    EXPECT_EQ(OpenProbe()->Items[0]->ScreenPosition(), (Vec2{1870, 1030}));
}

TEST_F(Behaviours, ATextsBoxHangsOnItsAlignmentAndPresetsIgnoreItsColours) {
    const auto styled = [&](Uint style) {
        // The fourth word is the colour as red, green, blue and alpha, a full green. Style 5 takes
        // it, the preset 30 leaves it aside.
        return Show(TextItem({Head(10, style << 11 | 40 << 4), 200 << 19 | 100 << 7 | 31 << 1, 0, 0x00FF00FF, 0}))
            ->Items[0];
    };
    EXPECT_EQ(styled(5)->Text()->color, (Color{0, 1, 0, 1}));
    const auto item = styled(30);
    EXPECT_EQ(item->Text()->color, Color{});
    EXPECT_EQ(item->Text()->alignment, engine::Align::UpperLeft);
    // The box of 200 x 100 hangs by its upper left corner, so its middle is half a width to the
    // right and half a height down.
    EXPECT_EQ(item->ScreenPosition(), (Middle + Vec2{100, -50}));
    EXPECT_EQ(item->Text()->characterSpacing, 0.01f);
}

TEST_F(Behaviours, BoundItemsFollowTheirValues) {
    // Both items ask for the dialog's flag, which starts as true. With 0x800 the item is hidden
    // while it is true; with 0x400 the item stays visible and only its touch box is off while it
    // is false.
    const Uint condition = Head(22, 1 << 14);
    Install({}, Item({condition | 0x800}) + "," + Item({condition | 0x400}) + "," + Item({Head(27, 1 << 7)}) + "," +
                    Item({Head(23, 1 << 7)}) + "," + TextItem({Head(9, 2 << 11 | 0x600), 0}) + "," +
                    TextItem({Head(9, 2 << 11 | 0x200), 0}) + "," + TextItem({Head(9, 8 << 11 | 0x100), 0}));
    const auto dialog = OpenProbe();
    EXPECT_EQ(Complained("INNER_IMG behaviour is deprecated") + Complained("Unrecognized string id: 8"), 2);
    const auto& items = dialog->Items;
    EXPECT_FALSE(items[0]->node->IsActive());
    dialog->flag->Set(false);
    EXPECT_TRUE(items[0]->node->IsActive() && items[1]->node->IsActive() &&
                !items[1]->node->Get<TouchBox>()->IsEnabled());

    const auto wide = LayoutSprite(std::make_shared<engine::Picture>(300, 20));
    dialog->sprite->Set(wide);
    // The touch box takes the size of the new picture, so a bound item can be touched wherever it
    // is drawn.
    EXPECT_EQ(items[2]->node->Get<TouchBox>()->size, (Vec2{300, 20}));
    EXPECT_EQ(items[3]->ChildItems.at(0)->node->Get<ItemSprite>()->Shown(), wide);

    VARIABLES::Current().fps.Set(1059.94f);
    // The first two texts name the same string and differ in the bit 0x400, which changes the
    // format. The third has an unknown id and stays empty, hence the space at the end.
    EXPECT_EQ(items[4]->Text()->text + " " + items[5]->Text()->text + " " + items[6]->Text()->text, "10000 1,059.940 ");
    dialog->Close();
    // The value changes once more after the dialog has closed: a binding that outlived its item
    // would run here.
    VARIABLES::Current().fps.Set(1);
}

TEST_F(Behaviours, TheStylerKnowsOneStyleAndTheWaveFollowsTheClock) {
    const auto text = Show(TextItem({}))->Items[0]->Text();
    // Style 2 is unknown and must leave the text as it was; style 1 sets the face colour.
    TextStyler::Apply(2, *text);
    EXPECT_NE(text->FaceColor(), Color{});
    TextStyler::Apply(1, *text);
    EXPECT_EQ(text->FaceColor(), Color{});
    Math::Init();
    Seconds(3.14);
    // The cosine of 3.14 is about -1, which holds only if the clock counts from Init and not from
    // the frames run before.
    EXPECT_NEAR(Math::CosTime(), -1, 0.01);
}
