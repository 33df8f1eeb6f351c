// Which widget hears which finger, in which order.
#include "CanvasApp.h"

using namespace engine;

namespace {

// Plays fingers on small layouts and compares who heard what. The components below do nothing but
// write their node's name and the event into this one string, so it holds the order of events
// across all widgets. Squares builds the usual layout, Play turns a short script into presses,
// moves and releases, and the tests compare the journal with the expected one. As the string is
// shared, it has to be cleared before each script whose events are to be read alone.
std::string journal;
// The semicolon closes each entry, so two events can not run together into one.
void Note(const std::string& who, const char* what) { journal += who + " " + what + ";"; }

// A component that takes on several handler interfaces at once; the test components override one
// method for each.
template <class... H>
struct Hearing : Component, H... {};

struct Presser : Hearing<DownHandler, UpHandler, ClickHandler> {
    void OnPointerDown(PointerEvent&) override { Note(node->name, "down"); }
    void OnPointerUp(PointerEvent&) override { Note(node->name, "up"); }
    // Names the node that the finger met as well, which can be a child of the one that hears the
    // click.
    void OnPointerClick(PointerEvent& e) override { Note(node->name, ("click on " + e.hit->name).c_str()); }
    DESCRIBED
};
DESCRIBE_LAYOUT(Presser, Component, FIELDS(), ACTIONS())

struct Dragger : Hearing<BeginDragHandler, DragHandler, EndDragHandler> {
    void OnPointerBeginDrag(PointerEvent&) override { Note(node->name, "begin"); }
    void OnPointerDrag(PointerEvent&) override { Note(node->name, "drag"); }
    void OnPointerEndDrag(PointerEvent&) override { Note(node->name, "end"); }
    DESCRIBED
};
DESCRIBE_LAYOUT(Dragger, Component, FIELDS(), ACTIONS())

struct Passer : Hearing<EnterHandler, ExitHandler> {
    void OnPointerEnter(PointerEvent&) override { Note(node->name, "enter"); }
    void OnPointerExit(PointerEvent&) override { Note(node->name, "exit"); }
    DESCRIBED
};
DESCRIBE_LAYOUT(Passer, Component, FIELDS(), ACTIONS())

struct Destroyer : Hearing<ClickHandler> {
    void OnPointerClick(PointerEvent&) override {
        // Written first, while the node and its name are surely there.
        Note(node->name, "destroys itself");
        node->Destroy();
    }
    DESCRIBED
};
DESCRIBE_LAYOUT(Destroyer, Component, FIELDS(), ACTIONS())

struct Shop : Component {
    void OnBuy(int count) { Note("buy", std::to_string(count).c_str()); }
    DESCRIBED
};
// OnBuy is listed as an action, which lets a layout write "OnBuy(3)" for a button.
DESCRIBE_LAYOUT(Shop, Component, FIELDS(), ACTIONS(OnBuy))

// Two squares of 100 side by side: a has a smaller child, b lies in a list.
std::string Squares(const char* a, const char* inA, const char* b, const char* list = "\"HitArea\":{}") {
    // more is pasted between two commas, so it must hold at least one whole member. That is why
    // the cases pass "tag":"" where a square needs no component.
    auto square = [](const char* name, int x, const char* more, const std::string& inside) {
        return std::string(R"({"name":")") + name + R"(","anchor":[0,0],"pivot":[0,0],"size":[100,100],"position":[)" +
               std::to_string(x) + ",0],\"Image\":{}," + more + ",\"children\":[" + inside + "]}";
    };
    // On the canvas a covers 0 to 100 and its child in covers 20 to 80, so a finger at 90 meets a
    // itself. The list starts at 100 and b at its left edge, so b covers 100 to 200 and sticks out
    // of the list, which is 150 wide.
    return R"({"children":[)" + square("a", 0, a, std::string(R"({"name":"in","margin":20,"Image":{},)") + inA + "}") +
           R"(,{"name":"list","anchor":[0,0],"pivot":[0,0],"size":[150,100],"position":[100,0],)" + list +
           ",\"children\":[" + square("b", 0, b, "") + "]}]}";
}

struct Case {
    const char* name;
    std::string layout;
    const char* fingers;  // "d50,50" down, "m" move, "u" up, "c" cancel, "2" before one: the second finger, " " a frame
    const char* journal;
};

// Some cases hang on distances. In "a drag takes the press away" the move by 10 starts nothing and
// the one by 45 does: b then hears up without a click, and the list hears begin and a first drag
// in the same step. In "who drags itself is still clicked" the finger lets go at 95, above the
// child, so the click is on a. When the finger goes from 50 to 90 it leaves the child only, and a
// hears nothing.
const Case cases[] = {
    {"the nearest one upward hears it", Squares(R"("Presser":{})", R"("tag":"")", R"("Presser":{})"), "d50,50 u50,50",
     "a down;a up;a click on in;"},
    {"all handlers on that node hear it", Squares(R"("Presser":{},"Destroyer":{})", R"("tag":"")", R"("tag":"")"),
     "d50,50 u50,50", "a down;a up;a click on in;a destroys itself;"},
    {"let go elsewhere: no click", Squares(R"("Presser":{})", R"("tag":"")", R"("Presser":{})"),
     "d90,50 m110,50 u110,50", "a down;a up;"},
    {"cancelled: no click", Squares(R"("Presser":{})", R"("tag":"")", R"("tag":"")"), "d50,50 c0,0", "a down;a up;"},
    {"a tap within one frame is still a tap", Squares(R"("Presser":{})", R"("tag":"")", R"("tag":"")"),
     "d50,50u50,50d50,50u50,50    ", "a down;a up;a click on in;a down;a up;a click on in;"},
    {"a drag takes the press away", Squares(R"("tag":"")", R"("tag":"")", R"("Presser":{})", R"("Dragger":{})"),
     "d150,50 m150,60 m150,95 m150,99 u150,99", "b down;b up;list begin;list drag;list drag;list end;"},
    {"who drags itself is still clicked", Squares(R"("Presser":{},"Dragger":{})", R"("tag":"")", R"("tag":"")"),
     "d50,50 m50,95 u50,95", "a down;a begin;a drag;a up;a click on a;a end;"},
    {"two fingers", Squares(R"("Presser":{})", R"("tag":"")", R"("Presser":{})"), "d50,50 2d150,50 u50,50 2u150,50",
     "a down;b down;a up;a click on in;b up;b click on b;"},
    {"neighbours take a quick click each", Squares(R"("Presser":{})", R"("tag":"")", R"("Presser":{})"),
     "d90,50 u90,50 d110,50 u110,50", "a down;a up;a click on a;b down;b up;b click on b;"},
    {"entering and leaving is told all the way up", Squares(R"("Passer":{})", R"("Passer":{})", R"("Passer":{})"),
     "d50,50 m90,50 m110,50 u110,50", "in enter;a enter;in exit;a exit;b enter;b exit;"},
    {"a group lets touches through",
     Squares(R"("Presser":{})", R"("Presser":{},"CanvasGroup":{"blocksRaycasts":false})", R"("tag":"")"),
     "d50,50 u50,50", "a down;a up;a click on a;"},
    {"a mask cuts off",
     R"({"Presser":{},"HitArea":{},"children":[{"name":"m","anchor":[0,0],"pivot":[0,0],"size":[50,50],"Mask":{},
        "children":[{"name":"a","size":[200,200],"Image":{},"Presser":{}}]}]})",
     "d40,40 u40,40 d60,60 u60,60", "a down;a up;a click on a;Test down;Test up;Test click on Test;"},
    {"what cannot be seen still takes the touch",
     Squares(R"("Presser":{})", R"("Presser":{},"CanvasGroup":{"alpha":0})", R"("tag":"")"), "d50,50 u50,50",
     "in down;in up;in click on in;"},
};

// Events without a space between them reach the widgets in the same frame, which is how a tap
// within one frame is written.
void Play(TestApp& app, std::string_view fingers) {
    auto& input = The<Input>();
    int finger = 0;
    for (std::size_t at = 0; at < fingers.size();) {
        const char what = fingers[at++];
        if (what == ' ') {
            app.Frames();
        } else if (what == '2') {
            // Counts for the next command only; after each command the finger is the first one
            // again.
            finger = 1;
        } else {
            Vec2 to;
            int read = 0;
            // %n tells how many characters the two numbers took, so the loop can go on behind
            // them. Each command needs its numbers, also the cancel, which makes no use of them.
            // sscanf reads up to the end of the string, not of the view, so the text behind the
            // view has to end with a zero.
            std::sscanf(fingers.data() + at, "%f,%f%n", &to.x, &to.y, &read);
            at += std::size_t(read);
            if (what == 'd') input.Press(to, finger);
            if (what == 'm') input.Move(to, finger);
            if (what == 'u') input.Release(to, finger);
            if (what == 'c') input.Cancel(finger);
            finger = 0;
        }
    }
    // Lets the last events be handled, whether or not the script ends with a space.
    app.Frames();
}

struct PointerTest : testing::Test {
    // The app is a member and so is built before this body runs. The test components have to be
    // known before the first layout names them.
    PointerTest() {
        journal.clear();
        The<ComponentTypes>().Add<Presser, Dragger, Passer, Destroyer>();
    }
    CanvasApp app;
};

TEST_F(PointerTest, GoesToTheRightWidget) {
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        app.Show(c.layout);
        app.Seconds(1);  // a click right after that of the last case would be taken for its second half
        // Leaves out what the showing and waiting may have written.
        journal.clear();
        Play(app, c.fingers);
        EXPECT_EQ(journal, c.journal);
    }
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();
}

// The second half of a double click is for what the first one hit.
TEST_F(PointerTest, ADoubleClickHitsNothingThatCameToLieThere) {
    // The tap on a destroys it, and b lies behind it over the whole canvas. A second tap 0.4
    // seconds later at the same place, or 30 away, is taken for the rest of a double click: b
    // hears down and up but no click. After 0.6 seconds, or 100 away, it is a click of its own.
    const struct {
        double pause;
        Vec2 second;
        const char* journal;
    } cases[] = {
        {0.4, {50, 50}, "a destroys itself;b down;b up;"},
        {0.6, {50, 50}, "a destroys itself;b down;b up;b click on b;"},
        {0.4, {80, 50}, "a destroys itself;b down;b up;"},
        {0.4, {150, 50}, "a destroys itself;b down;b up;b click on b;"},
    };
    for (auto& c : cases) {
        app.Show(R"({"children":[{"name":"b","HitArea":{},"Presser":{}},{"name":"a","HitArea":{},"Destroyer":{}}]})");
        app.Seconds(1);
        journal.clear();
        Play(app, "d50,50 u50,50");
        app.Seconds(c.pause);
        app.Tap(c.second);
        EXPECT_EQ(journal, c.journal);
    }
}

TEST_F(PointerTest, AllInputCanBeSwitchedOff) {
    app.Show(Squares(R"("Presser":{})", R"("tag":"")", R"("tag":"")"));
    // The finger stays down, so the input is switched off in the middle of a press.
    Play(app, "d50,50 ");
    EXPECT_TRUE(The<Pointers>().IsOver(0));
    {
        Input::Off first;
        auto second = std::make_unique<Input::Off>();
        // Moving hands the hold on, so destroying the emptied one must not end it or count twice.
        Input::Off moved = std::move(*second);
        second.reset();
        The<Input>().Strike(Key::Back);
        // None of this may be heard, neither the end of the old press nor a whole new tap.
        Play(app, "m60,50 u60,50 d50,50 u50,50");
        EXPECT_FALSE(The<Input>().Pressed(Key::Back));
        EXPECT_TRUE(The<Input>().Touches().empty());
    }
    // The held press is ended with an up, so a does not stay pressed, but it is no click.
    EXPECT_EQ(journal, "a down;a up;");
    // With both holds gone, a tap works as before.
    Play(app, "d50,50 u50,50");
    EXPECT_EQ(journal, "a down;a up;a down;a up;a click on in;");
}

TEST_F(PointerTest, ButtonsKeepWhatTheLayoutBinds) {
    The<ComponentTypes>().Add<Shop>();
    Node& shown = app.Show(R"json({"Shop":{},"children":[
        {"name":"Buy","size":[200,100],"Image":{"look":"Button"},"Button":{"onClick":"OnBuy(3)"}}]})json");
    auto buy = shown.Find("Buy")->Get<Button>();
    buy->onClick.AddListener(*buy, [] { Note("code", "listens"); });
    const Vec2 at = app.MiddleOf(*buy->node);
    app.Tap(at);
    // Takes away what code has added; the binding from the layout stays, and so the second tap
    // still buys.
    buy->onClick.RemoveAllListeners();
    app.Tap(at);
    buy->SetInteractable(false);
    app.Tap(at);
    buy->SetInteractable(true);
    // The button itself can be used again, but a group further up forbids it, and that is enough.
    app.root->GetOrAdd<CanvasGroup>()->interactable = false;
    app.Tap(at);
    // Four taps, two purchases: the last two were refused, first by the button and then by the
    // group.
    EXPECT_EQ(journal, "buy 3;code listens;buy 3;");
}

}  // namespace
