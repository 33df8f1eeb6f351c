// Panels, dialogs, pools and lists.
#include "LayoutApp.h"
#include "engine/world/Camera.h"
#include "layoutui/items/ItemText.h"
#include "layoutui/items/ScrollViewContentInjector.h"

using Engine = LayoutApp;

// 300 ms each way. Panels with such an item need time to open and close, which lets a case step in
// halfway; a second word of 0 would fade only out.
static const std::vector<Uint> FadesBothWays{Head(3, 300 << 13), 0x80000000};

TEST_F(Engine, APicturesCornerLiesAtItsAnchor) {
    // Anchors count in rows from the upper left, 1 to 9. The picture is 100 wide, so its middle is
    // 50 from the edges; 0 means no anchor and puts the middle itself at the origin.
    for (auto [anchor, middle] : {std::pair{1, Vec2{50, 1030}}, {5, Middle}, {9, {1870, 50}}, {0, {0, 0}}})
        EXPECT_EQ(Show(Item({}, {}, 1, "square", R"("canTouch":true)", anchor))->Items[0]->ScreenPosition(), middle);
    Install({}, Item({}, {}, 4, "square", R"("sliceData":{"w":200,"h":100})", 1));
    // In a dialog the anchor is the corner of its own space of 600 x 400, at -300 and 200; half of
    // the 200 x 100 slice is added.
    EXPECT_EQ(OpenProbe()->Items[0]->ScreenPosition(), (Middle + Vec2{-300 + 100, 200 - 50}));
}

TEST_F(Engine, APanelTakesNoTouchesUntilItStandsAndGoesAfterItsChildren) {
    Install(Panel(1, "P", Item(FadesBothWays)) + "," + Panel(2, "Child", Item(FadesBothWays)));
    const auto opening = layouts->OpenPanel(1u);
    Seconds(0.2);
    // 200 ms into a fade of 300: the input is still locked.
    EXPECT_FALSE(opening.Done() || shell->canInteract());
    // A panel that is already opening is not opened twice; the second call gives null and leaves
    // the first undisturbed.
    EXPECT_FALSE(layouts->OpenPanel("P").Result());
    EXPECT_EQ(Complained("already"), 2);
    Go(layouts->OpenPanel("Child", "P"));
    Seconds(0.4);
    EXPECT_TRUE(opening.Done() && shell->canInteract());

    const auto parent = layouts->FindPanel("P"), child = layouts->FindPanel("Child");
    const auto closing = layouts->ClosePanel(parent);
    Seconds(0.4);
    // The two fades run one after the other: after 0.4 s the child's 300 ms are over and the
    // parent's are not, after 0.8 s both are.
    EXPECT_TRUE(child->DidFinish.Value() && !parent->DidFinish.Value());
    Seconds(0.4);
    EXPECT_TRUE(closing.Done() && parent->DidFinish.Value() && shell->canInteract());
}

TEST_F(Engine, APanelThatIsClosedWhileItOpensDoesNotTakeItsSuccessorAlong) {
    const auto first = Show(Item(FadesBothWays));
    // Closed before it stands. The first panel still has to finish on its own while another of the
    // same name opens, so its end must remove that very panel and not whichever is found under
    // "P".
    Go(layouts->ClosePanel("P"));
    EXPECT_EQ(Complained("is still opening"), 1);
    Go(layouts->OpenPanel("P"));
    Seconds(1);
    EXPECT_TRUE(first->DidFinish.Value());
    ASSERT_TRUE(layouts->FindPanel("P"));
    EXPECT_TRUE(layouts->FindPanel("P")->DidStart.Value());
}

TEST_F(Engine, WhoeverWaitsForAPanelEndsWithTheWholeLayout) {
    Show(Item(FadesBothWays));
    Seconds(1);
    auto closing = layouts->ClosePanel("P");
    Seconds(0.1);
    // Unloaded 100 ms into a closing of 300. The waiting task ends with an error instead of
    // waiting for frames that no longer come.
    LayoutEngine::Unload();
    Seconds(0.1);
    EXPECT_THROW(closing.Result(), engine::CutOffError);
}

TEST_F(Engine, WhatFailsToOpenOrCloseLocksNothing) {
    // The list asks for data 4, for which nobody has registered an injector. It fails after the
    // item before it has been made, so that one must be given back.
    Install(Panel(1, "P", Item() + "," + Item({}, {}, 6, "list", R"("scrollData":{"dataId":4})")));
    EXPECT_THROW(layouts->OpenPanel("P").Result(), std::out_of_range);
    EXPECT_THROW(layouts->OpenPanel(9u).Result(), std::out_of_range);
    // The failed opening has left no panel "P" behind that could be closed.
    EXPECT_THROW(layouts->ClosePanel("P").Result(), std::out_of_range);
    EXPECT_THROW(layouts->CreateDialog<Probe>(ZQ::ZQDialog::MISSION_LIST), std::out_of_range);
    // Unlike the kind above, this one can be created without data; only opening it fails, with
    // false and not with an exception.
    EXPECT_FALSE(layouts->CreateDialog<Probe>(ZQ::ZQDialog::ITEM_BOX)->Open().Result());
    EXPECT_EQ(Complained("dialog data named ITEM_BOX not found") + Complained("has no layout"), 2);
    EXPECT_TRUE(shell->canInteract());
    EXPECT_FALSE(layouts->TopmostDialog());
    EXPECT_TRUE(layouts->node->GetAllInChildren<OrvelUI_Item>().empty());
}

TEST_F(Engine, ATemplateThatHoldsItselfFailsOnlyItsOwnPanel) {
    const auto custom = Item({}, {}, 5, "custom", R"("customData":{"id":100})");
    // Template 100 contains an item that stands for template 100, so building it would go on
    // forever if the nesting were not stopped.
    Install(Panel(1, "P", custom) + "," + Panel(2, "Other", Item()), {}, Item() + "," + custom);
    EXPECT_THROW(layouts->OpenPanel("P").Result(), std::runtime_error);
    EXPECT_TRUE(layouts->node->GetAllInChildren<OrvelUI_Item>().empty());
    EXPECT_EQ(layouts->OpenPanel("Other").Result()->Items.size(), 1u);
}

TEST_F(Engine, PanelsThatWereOpenedUnderEachOtherCloseTogether) {
    Install({});
    Go(layouts->OpenPanel("A", "B"));
    // Now each is the other's child. Closing goes through the children first and has to notice
    // that it has come round.
    Go(layouts->OpenPanel("B", "A"));
    layouts->ClosePanel("A").Result();
    EXPECT_FALSE(layouts->FindPanel("A") || layouts->FindPanel("B"));
}

TEST_F(Engine, AnItemRestsBeforeItIsLentAgainAndComesBackAsNew) {
    // Style, size, spacing and a turn of 90 degrees are set here so that the checks below can see
    // each of them undone.
    const auto styled =
        Show(TextItem({Head(10, 5 << 11 | 90 << 4), 0, 140 << 19, 0xFF0000FF, 0, Head(16, 90 << 13)}))->Items[0];
    EXPECT_EQ(styled->Text()->PlainText(), "A\nB");
    Go(layouts->ClosePanel("P"));
    // Just returned, the item is not lent yet; that takes 0.3 s. Texts and other items are kept
    // apart, so Consign does not give it out even then.
    EXPECT_NE(layouts->ConsignText(), styled);
    Seconds(0.31);
    EXPECT_NE(layouts->Consign(), styled);
    ASSERT_EQ(layouts->ConsignText(), styled);
    EXPECT_EQ(styled->Text()->characterSpacing, 0);
    EXPECT_NE(styled->Text()->fontSize, 90);
    EXPECT_EQ(styled->node->LocalRotation(), engine::Quat{});
}

TEST_F(Engine, DialogsStackLiftTheHeaderAndCloseOnlyFromTheTop) {
    Install(Panel(1, "HEADER", Item({}, {800, 400})), Item({Head(1, 3 << 13 | 0x1000), 0}));
    const auto header = layouts->OpenPanel("HEADER").Result()->Items[0];
    std::vector<bool> told;
    shell->IsDialogOpen.Connect(*shell, [&](bool open) { told.push_back(open); });
    int headerTaps = 0, closings = 0;
    header->OnActivate.Connect(*header, [&] { ++headerTaps; });
    const auto lower = OpenProbe(), upper = OpenProbe();
    upper->SetCloseCallback([&] { ++closings; });
    // The header is lifted above the dialogs and their dark background, which would otherwise take
    // its touches.
    EXPECT_EQ(header->SortingOrder(), 20);
    // The upper dialog's item, the background beside the dialogs, and the header. The lower dialog
    // hears none of them.
    for (const Vec2 at : {Vec2{}, {-800, 0}, {800, 400}}) Tap(at);
    EXPECT_EQ(upper->heard, (Heard{{3, 0}, {7, 0}}));
    EXPECT_EQ(headerTaps, 1);

    lower->Close();
    EXPECT_EQ(Complained("not on top of the stack"), 1);
    upper->Close();
    Tap();
    EXPECT_EQ(lower->heard, (Heard{{3, 0}}));
    lower->Close();
    EXPECT_EQ(std::pair(header->SortingOrder(), header->Depth()), std::pair(0, 0.f));
    // One call for each change of the stack: two openings, then the upper's closing with the lower
    // still open, then the last closing. The refused one in between tells nothing.
    EXPECT_EQ(told, (std::vector{true, true, true, false}));
    EXPECT_EQ(closings, 1);
}

TEST_F(Engine, TheSceneIsKeptFromAPressOnAnItemUntilAFrameAfterIt) {
    Show(Item());
    const auto scene = The<engine::World>().Root().Add<OrvelUISceneController>();
    scene->StartOrvelUI();
    Press();
    Release();
    // The finger is already up, but the scene runs in the same frame and would take the release
    // for a tap of its own.
    EXPECT_TRUE(scene->ShouldBlockSceneInput());
    Frames();
    EXPECT_FALSE(scene->ShouldBlockSceneInput());
    OpenProbe();
    // An open dialog blocks the scene without any touch, and that must not survive the unloading
    // of the layout.
    EXPECT_TRUE(scene->ShouldBlockSceneInput());
    LayoutEngine::Unload();
    Frames();
    EXPECT_FALSE(scene->ShouldBlockSceneInput());
}

TEST_F(Engine, APinnedItemMovesAsItsTargetIsSeenTo) {
    const auto item = Show(Item())->Items[0];
    Node &eye = The<engine::World>().Root().AddChild("Eye"), &target = The<engine::World>().Root().AddChild("Chair");
    eye.tag = "MainCamera";
    const auto camera = eye.Add<engine::Camera>();
    target.SetPosition({1, 0, 10});
    item->PlaceOver(target);
    item->PinTo(target);
    // Moved after pinning, so the item has to follow by itself, through the camera that is tagged
    // as the main one.
    target.SetPosition({2, -1, 10});
    Frames();
    EXPECT_LT((item->ScreenPosition() - camera->ToScreen(target.Position())).Length(), 0.01);
    EXPECT_GT(item->ScreenPosition().x, Middle.x + 10);
    target.Destroy();
    // The target is gone while the item is still pinned to it; the next frames must bear that.
    Frames(2);
}

// A window of 432 x 432, whose content begins at -200, 200, with squares in rows of two.
struct LayoutLists : LayoutApp {
    void Fill(int cells) {
        Install(Panel(1, "P", Item({}, {}, 6, "list", R"("scrollData":{"w":432,"h":432,"dataId":4})")), {},
                Item({Head(1), 0}));
        // Has to come between Install and the opening: a list whose data has no injector makes its
        // panel fail.
        layouts->RegisterScrollDataInjector(4, [=, this](OrvelUI_ScrollView& view) {
            list = view;
            // Gaps of 25.5, two cells in a row. The fractions are there to show where lengths are
            // cut to whole pixels.
            ScrollViewContentInjector injector({0, 0}, {25.5, 25.5}, 2, 150);
            for (int i = 0; i < cells; ++i)
                injector.Inject(layouts->FindTemplateData("COMMON_BUTTON")->Items, view, {100.6f, 100.4f}, nullptr);
        });
        layouts->Command.Connect(*layouts, [this](IOrvelUICommand) { ++taps; });
        Go(layouts->OpenPanel("P"));
    }
    Ref<OrvelUI_ScrollView> list;
    int taps = 0;
};

TEST_F(LayoutLists, CellsLieInRowsAndAreTouchedOnlyInTheWindow) {
    Fill(20);
    const auto& cells = list->node->Find("SCROLL VIEW/SCROLL VIEW CONTENT")->Children();
    // The step is 100 + 25 = 125, as cell and gap are cut before they are added; 126 would mean
    // that the sum was cut. The first middle uses the uncut size: -200 + 50.3 and 200 - 50.2.
    for (auto [index, corner] : {std::pair{0, Vec2{0, 0}}, {1, {125, 0}}, {2, {0, -125}}})
        EXPECT_LT((Flat(cells[index]->LocalPosition()) - corner - Vec2{-149.7f, 149.8f}).Length(), 0.01) << index;
    // The fourth row has its middle at 150 - 3 * 125 = -225 and reaches from -275 to -175. The
    // window ends at -216, so the second tap hits a part of the cell that is cut off.
    Tap({-150, -200});
    Tap({-150, -240});  // on the same cell
    EXPECT_EQ(taps, 1);
}

TEST_F(LayoutLists, ItResistsBeyondItsEndAndSpringsBack) {
    Fill(20);
    Press({-150, 150});
    Move({-150, 100});
    EXPECT_FLOAT_EQ(list->Offset(), -50);
    Move({-150, 80});
    // Already beyond the end, 20 more count only as 11. The way back counts in full: -61 + 31 =
    // -30.
    EXPECT_FLOAT_EQ(list->Offset(), -61);
    Move({-150, 111});
    EXPECT_FLOAT_EQ(list->Offset(), -30);
    Frames();
    Release({-150, 111});
    // Each frame leaves four fifths of the distance: 30, 24, 19.2, 15.36.
    for (const float offset : {-24.f, -19.2f, -15.36f}) {
        Frames();
        EXPECT_NEAR(list->Offset(), offset, 0.001);
    }
    Seconds(1);
    EXPECT_NEAR(list->Offset(), 0, 1);
    EXPECT_EQ(taps, 0) << "the finger never left its cell";
}

TEST_F(LayoutLists, AThrownOneRunsOnAndAShortOneStands) {
    // Ten rows run on to 250 after a pull of only 50. Four cells make two rows, lower than the
    // window of 432, and go back to 0.
    for (auto [cells, offset] : {std::pair{20, 250}, {4, 0}}) {
        Fill(cells);
        Press();
        Move({0, 50});
        Release({0, 50});
        Seconds(1);
        EXPECT_NEAR(list->Offset(), offset, 1);
    }
}
