// The small parts that many screens share.
#include "engine/canvas/Widgets.h"
#include "engine/scene/World.h"
#include "support/TestApp.h"
#include "ui/texts/Ellipsis.h"
#include "ui/widgets/DTController.h"
#include "ui/widgets/DragButton.h"
#include "ui/widgets/RangeSlider.h"
#include "ui/widgets/SegmentController.h"
#include "ui/widgets/TouchAreas.h"
#include "ui/widgets/UIDisable.h"
#include "ui/widgets/UIGridLayout.h"
#include "ui/widgets/ZQInputField.h"

using namespace engine;
using namespace Nuvo::UI;

namespace {

struct WidgetsApp : TestApp {
    Node& root = The<World>().Root().AddChild("Canvas");
    WidgetsApp() {
        root.Add<Rect>();
        root.Add<Canvas>();
    }
    // Adds a component whose fields a layout would fill.
    template <class T>
    Ref<T> Add(std::map<std::string, std::string> fields = {}) {
        Node& node = AddRect(root, "Part").node->AddChild("Inner");
        node.Add<Rect>();
        // The fields are filled inside the callback handed to Add, not once it has returned. A
        // failed ASSERT leaves only this callback: the remaining fields stay unset, but the
        // component is still made.
        auto made = node.Add(classOf<T>, [&](Component& c) {
            for (auto& [name, text] : fields) {
                // Field offsets count from the address that Described() gives, which need not be
                // that of the Component itself.
                void* owner = c.Described();
                const Field* field = FindField(c.Type(), owner, name);
                ASSERT_TRUE(field && ReadText(*field->type, static_cast<char*>(owner) + field->offset, text)) << name;
            }
        });
        // Null if the node made something other than a T.
        return dynamic_cast<T*>(made.Get());
    }
};

TEST(DTController, PlaysItsStepsInOrder) {
    WidgetsApp app;
    std::string journal;
    // The inner function keeps a reference to the journal, which must therefore outlive the steps,
    // and a copy of the pointer to the text.
    auto note = [&](const char* what) { return [&journal, what] { journal += what; }; };
    auto steps = app.Add<DTController>();
    // Resets first, so each part of the test starts from the same list: a at once, b when the half
    // second is over, then c and the end.
    auto fill = [&] {
        steps->Reset();
        steps->Add(note("a"));
        steps->AddDelay(0.5, note("b"));
        steps->Add(note("c"));
        steps->OnComplete(note("!"));
        steps->Play();
    };
    fill();
    // Still inside the pause: b belongs to its end, not to its beginning.
    app.Seconds(0.4);
    EXPECT_EQ(journal, "a");
    app.Seconds(1);
    EXPECT_EQ(journal, "abc!");

    journal.clear();
    fill();
    app.Seconds(0.2);
    steps->Next();  // the pause is cut short, and still tells its end
    app.Frames(10);
    EXPECT_EQ(journal, "abc!");

    journal.clear();
    fill();
    app.Seconds(0.2);
    // Reset drops the waiting steps and the callback for the end as well, so the Play after it has
    // nothing to tell and only the a from before remains.
    steps->Reset();
    steps->Play();
    app.Seconds(1);
    EXPECT_EQ(journal, "a");
}

TEST(SegmentController, OneSegmentIsOnAndLockedOnesStayOff) {
    WidgetsApp app;
    Node& bar = app.root.AddChild("Bar");
    std::vector<Ref<SegmentBtn>> buttons;
    for (int i = 0; i < 4; ++i) {
        Node& node = bar.AddChild("Segment");
        node.Add<Rect>();
        node.Add<Image>();
        buttons.push_back(node.Add<SegmentBtn>());
    }
    // Locked before the controller is made, so it meets the lock from the start.
    buttons[2]->isLock = true;
    auto made = bar.Add(classOf<SegmentController>, [&](Component& c) {
        void* owner = c.Described();
        // Btns is written straight through its offset. Nothing checks the cast, so it must name
        // exactly the type that the field is declared with.
        const Field* field = FindField(c.Type(), owner, "Btns");
        *reinterpret_cast<std::vector<Ref<SegmentBtn>>*>(static_cast<char*>(owner) + field->offset) = buttons;
        owner = c.Described();
        // Lets ShiftSelectedSegment go on from the last segment to the first.
        const Field* loop = FindField(c.Type(), owner, "LoopIndex");
        ReadText(*loop->type, static_cast<char*>(owner) + loop->offset, "true");
    });
    auto* tabs = dynamic_cast<SegmentController*>(made.Get());
    std::string journal;
    tabs->OnEvent = [&](int i) { journal += std::to_string(i); };
    // Draws the bar with one sign for each button. The checks append the journal, so ".x..01"
    // means that the second is on and that 0 and then 1 were told.
    auto on = [&] {
        std::string all;
        for (auto& b : buttons) all += b->isOn() ? 'x' : '.';
        return all;
    };
    tabs->SelectedFirst(true);
    EXPECT_EQ(on() + journal, "x...0");
    buttons[1]->onClick.Invoke();
    EXPECT_EQ(on() + journal, ".x..01");
    // Choosing the segment that is already on tells nothing a second time.
    buttons[1]->onClick.Invoke();
    EXPECT_EQ(on() + journal, ".x..01");
    buttons[2]->onClick.Invoke();  // tells that it was wanted, and no more
    EXPECT_EQ(on() + journal, ".x..012");
    buttons[3]->onClick.Invoke();
    // From 3 one step further wraps round to 0, which is told like a click.
    tabs->ShiftSelectedSegment(1);
    EXPECT_EQ(on() + journal, "x...01230");
}

TEST(ManufactureOrderIconButton, OnlyADragToTheRightIsItsOwn) {
    struct Way {
        Vec2 by;
        int events;
        bool scrolls;
    };
    // To be the button's own, a drag must go right, far enough, and more sideways than up or down:
    // 100 by 50 does. The others go left, stop at 60, or climb 90 against 80, and are left to the
    // list.
    for (const Way& way : {Way{{100, 50}, 1, false}, {{-100, 0}, 0, true}, {{60, 0}, 0, true}, {{80, 90}, 0, true}}) {
        WidgetsApp app;
        Node& list = *AddRect(app.root, "List").node;
        auto scroll = list.Add<ScrollView>();
        scroll->content->SetSizeDelta({0, 5000});
        scroll->content->SetAnchoredPosition({0, 1000});
        Node& node = scroll->content->node->AddChild("Button");
        node.Add<Rect>();
        auto button = node.Add<ManufactureOrderIconButton>();
        int events = 0;
        button->OnDragEvent.AddListener(*button, [&] { ++events; });
        PointerEvent event;
        event.pressed = &node;
        button->OnPointerBeginDrag(event);
        // The finger arrives in four equal steps, as in a real drag, so a button that fired on
        // each step past its limit would count more than one event.
        for (int i = 1; i <= 4; ++i) {
            event.position = way.by * (float(i) / 4);
            button->OnPointerDrag(event);
        }
        EXPECT_EQ(events, way.events);
        // The right side is true for all four ways: each time the event ends up pressed on the
        // list's node, with the finger's position unchanged.
        EXPECT_EQ(event.position == way.by && event.pressed == scroll->node, way.scrolls || way.events == 1);
        button->OnPointerEndDrag(event);
        // The end of the drag has to reach the list too, or it would go on believing that it is
        // being dragged.
        EXPECT_FALSE(scroll->IsDragging());
        // Only the last way moves the content. The first has a height of 50 as well, but the
        // button kept that drag for itself.
        EXPECT_EQ(scroll->content->AnchoredPosition().y == 1000, !way.scrolls || way.by.y == 0);
    }
}

TEST(ShowAndHideMenu, ATapSwitchesItAndTheEndOfADragDoesNot) {
    WidgetsApp app;
    Node& menu = app.root.AddChild("Menu");
    Node& area = *AddRect(app.root, "Area").node;
    // Stretched over the whole canvas, so the touches at 300, 300 land on it.
    area.GetRect()->Stretch();
    area.Add<HitArea>();
    area.Add(classOf<ShowAndHideMenu>, [&](Component& c) {
        void* owner = c.Described();
        const Field* canvas = FindField(c.Type(), owner, "_canvas");
        // The field refers to a node, so it is bound to one through its type instead of being read
        // from text.
        canvas->type->bind(static_cast<char*>(owner) + canvas->offset, &menu);
    });
    // Each row starts from what the one before left: a tap hides the menu, a drag of 200 leaves it
    // hidden, and a shift of 5 is still a tap and shows it again.
    for (const auto& [way, isShown] : {std::pair{0.f, false}, {200.f, false}, {5.f, true}}) {
        The<Input>().Press({300, 300}), app.Frames();
        The<Input>().Move({300 + way, 300}), app.Frames();
        The<Input>().Release({300 + way, 300}), app.Frames();
        EXPECT_EQ(menu.IsActive(), isShown) << way;
    }
}

TEST(RangeSlider, StaysInItsRange) {
    WidgetsApp app;
    auto slider = app.Add<RangeSlider>({{"maxValue", "10"}, {"m_RangeMin", "2"}, {"m_RangeMax", "5"}});
    // The range from 2 to 5 is narrower than the slider: 7 is held at 5, 1 is raised to 2, and 4
    // passes.
    for (auto [input, value] : {std::pair{7, 5}, {1, 2}, {4, 4}}) {
        slider->SetValue(float(input));
        EXPECT_EQ(slider->Value(), float(value));
    }
    // While the range is held, values outside it are accepted, here 7 although the range ends at
    // 5.
    slider->isRangeHold(true);
    slider->SetValue(7);
    EXPECT_EQ(slider->Value(), 7);
}

TEST(UIDisable, ColoursComeBackAsTheyWere) {
    WidgetsApp app;
    Node& part = *AddRect(app.root, "Part").node;
    auto image = AddImage(part, "Image", Look::None);
    image->color = {0.5f, 0.12f, 1, 0.7f};
    auto disable = part.Add<ZQ::UIDisable>();
    disable->SetInteractable(false);
    // Asked twice on purpose: darkening again would take red below 0.3, and remembering the dark
    // colour as the original would spoil the way back.
    disable->SetInteractable(false);
    EXPECT_FLOAT_EQ(image->color.r, 0.3f);
    disable->SetInteractable(true);
    EXPECT_EQ(image->color.ToHex(), Color({0.5f, 0.12f, 1, 0.7f}).ToHex());
}

TEST(UIGridLayout, WrapsByCountOrRoom) {
    struct Grid {
        std::map<std::string, std::string> fields;
        std::vector<Vec2> places;  // of the upper left corners, downward
    };
    // In 110 by 90 there is room for two cells of 50 by 40 each way. The first grid still gets its
    // three columns, 150 wide. The last asks for three rows, which would need 120, and wraps after
    // two.
    const Grid cases[] = {
        {{{"m_Column", "3"}, {"m_IsSizeFitter", "true"}}, {{0, 0}, {50, 0}, {100, 0}, {0, 40}}},
        {{}, {{0, 0}, {50, 0}, {0, 40}, {50, 40}}},
        {{{"m_StartAxis", "Vertical"}, {"m_Row", "3"}}, {{0, 0}, {0, 40}, {50, 0}, {50, 40}}},
    };
    for (auto& c : cases) {
        WidgetsApp app;
        auto grid = app.Add<UIGridLayout>(c.fields);
        grid->node->GetRect()->SetSizeDelta({110, 90});
        for (int i = 0; i < 5; ++i) {
            auto& cell = AddRect(*grid->node, "Cell");
            cell.SetAnchors({0, 0}, {0, 0});
            cell.SetSizeDelta({50, 40});
            cell.node->SetActive(i != 1);  // takes no place
        }
        grid->Refresh();
        std::vector<Vec2> places;
        for (auto& child : grid->node->Children())
            if (child->IsActiveSelf()) {
                const Vec2 at = child->GetRect()->AnchoredPosition();
                // Anchored positions grow upward, so the second row lies at -40 and is turned to
                // 40 here.
                places.push_back({at.x, -at.y});
            }
        EXPECT_EQ(places, c.places);
    }
}

TEST(Texts, LimitsCountAsTheServerDoes) {
    using ZQ::StringUtility::ToEllipsis;
    EXPECT_EQ(ToEllipsis("abcdef", 4), "abcd…");
    // Exactly at the limit nothing is cut and no dots are added. Letters are counted, not their
    // bytes.
    EXPECT_EQ(ToEllipsis("しおかぜ", 4), "しおかぜ");
    // The emoji counts as two, which makes four in all. A cut after two would fall inside it, so
    // it goes as a whole.
    EXPECT_EQ(ToEllipsis("a😀b", 2), "a…");  // never half a letter
    EXPECT_EQ(ToEllipsis("abc", 0), "");

    WidgetsApp app;
    auto field = app.Add<ZQ::ZQInputField>();
    field->SetCharacterLimit(4);
    field->Activate();
    // Two letters leave room for two more. The emoji is not taken, although it would just fit, and
    // of the last four letters the first two are kept.
    for (const char* typed : {"しお", "😀", "かぜの町"}) {
        The<Input>().Type(typed);
        app.Frames(2);
    }
    EXPECT_EQ(field->Text(), "しおかぜ");
}

}  // namespace
