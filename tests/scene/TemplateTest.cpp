// Documents become templates, templates become copies, and whatever does not fit is said with its place.
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Event.h"
#include "engine/scene/Rect.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

std::string journal;

// Documents give these by name, so "Gold" is read and "Silver" is refused.
enum class Look { Plain, Gold };
DESCRIBED_ENUM(Look)
DESCRIBE_ENUM(Look, Plain, Gold)

struct Knob : Component {
    Event<> onClick;
    Event<float> onChange;
    DESCRIBED
};
DESCRIBE_LAYOUT(Knob, Component, FIELDS(onClick, onChange), ACTIONS())

struct Row {
    Look look{};
    Color color;
    Ref<Knob> knob;
    DESCRIBED
};
// The order counts: a row written as a list is read in it, so ["Plain", [0, 1, 0]] sets look and
// color and leaves knob alone.
DESCRIBE(Row, look, color, knob)

struct Base : Component {
    float speed = 1;
    void OnReturn() { journal += "return;"; }
    DESCRIBED
};
// Panel takes over what is described here, so a document can set speed and bind OnReturn under the
// name Panel.
DESCRIBE_LAYOUT(Base, Component, FIELDS(speed), ACTIONS(OnReturn))

struct Panel : Base {
    void OnCreate() override { journal += "create " + shown + ";"; }
    void OnBuy(int count) { journal += "buy " + std::to_string(count) + ";"; }
    void OnSlide(float v) { journal += "slide " + WriteText(typeOf<float>, &v) + ";"; }
    void OnPick(Ref<Knob> picked) { journal += "pick " + picked->node->name + ";"; }
    // Keeps shown in step with title. As shown is not a described field, the text that OnCreate
    // writes proves that the title came in through this method.
    void SetTitle(std::string t) {
        title = t;
        shown = "<" + t + ">";
    }

    std::string title, shown;
    std::int64_t price = 0;
    bool big = false;
    Vec2 offset;
    std::vector<Row> rows;
    std::vector<int> numbers;
    std::shared_ptr<Row> shared;
    // Left out of the document, a reference is looked up by its own name: buy finds the node Buy,
    // and head finds Head.
    Ref<Knob> buy, other;
    Ref<Node> head, cell;
    DESCRIBED
};
// A pair names a field and the method that writes it, so title is set with SetTitle, both from a
// document and in a copy.
DESCRIBE_LAYOUT(Panel, Base,
                FIELDS((title, SetTitle), price, big, offset, rows, numbers, shared, buy, other, head, cell),
                ACTIONS(OnBuy, OnSlide, OnPick))

struct TemplateTest : testing::Test {
    TemplateTest() {
        journal.clear();
        // Component names in documents are looked up among the registered types, so this must come
        // before the first template is read.
        The<ComponentTypes>().Add<Knob, Base, Panel>();
        templates.read = [this](const std::string& path) {
            auto found = files.find(path);
            // A path that is not in the map gives a default FileContent, which stands for no
            // document.
            return found == files.end() ? FileContent{} : FileContent{FileState::There, found->second};
        };
    }
    TestApp app;
    Templates& templates = The<Templates>();
    Node& root = The<World>().Root();
    std::map<std::string, std::string> files;
};

// Covers the forms a document may use: a price beyond 32 bits, one row as an object and one as a
// list, node paths that start at the panel, an event with one action or a list of them, and a
// nested template with a change to one of its inner nodes. An action is given by its name, with a
// value in brackets or with its component in front.
const char* const shop = R"json({
    "Panel": {
        "title": "Shop", "price": 5000000000, "big": true, "speed": 2.5, "offset": [3, 4],
        "rows": [{ "look": "Gold", "color": "#ff0000", "knob": "Head/Other" }, ["Plain", [0, 1, 0]]],
        "numbers": [1, 2], "shared": { "knob": "Buy" }, "cell": "Cells/Cell"
    },
    "children": [
        { "name": "Head", "anchor": "top wide", "size": [0, 80], "tag": "T", "children": [
            { "name": "Other", "Knob": { "onClick": ["OnPick", "OnPick(Buy)", "Panel.OnReturn"] } } ] },
        { "name": "Buy", "anchor": "bottom right", "size": [300, 90], "position": [-40, 40],
          "Knob": { "onClick": "OnBuy(3)", "onChange": "OnSlide" } },
        { "name": "Hidden", "active": false, "template": "Cells/Cell", "margin": 10,
          "change": { "Deep/Knob": { "active": false } } }
    ]
})json";

TEST_F(TemplateTest, FillsAndCopies) {
    files["Shop/Panel"] = shop;
    // The innermost node has no name of its own and gets that of its component, so its path is
    // Deep/Knob.
    files["Cells/Cell"] = R"({ "children": [ { "name": "Deep", "children": [ { "Knob": {} } ] } ] })";
    // The ending is dropped, so this finds the document kept as Shop/Panel.
    auto original = templates.Get("Shop/Panel.prefab");
    ASSERT_TRUE(original);
    EXPECT_EQ(journal, "");  // a template itself never runs

    // Twice the same, each leading into itself, also as the copy of a copy.
    auto first = templates.Instantiate("Shop/Panel", root);
    // Copies a live copy, not the template. References inside it must lead to the new nodes, which
    // the loop checks by looking them up from each copy's own root.
    auto second = Instantiate(*first, root);
    EXPECT_EQ(journal, "create <Shop>;create <Shop>;");
    for (auto node : {first, second}) {
        journal.clear();
        auto panel = node->Get<Panel>();
        EXPECT_EQ(panel->price, 5'000'000'000);
        EXPECT_TRUE(panel->big);
        EXPECT_EQ(panel->speed, 2.5f);
        EXPECT_EQ(panel->offset, (Vec2{3, 4}));
        EXPECT_EQ(panel->numbers, (std::vector{1, 2}));
        ASSERT_EQ(panel->rows.size(), 2u);
        EXPECT_EQ(panel->rows[0].look, Look::Gold);
        EXPECT_EQ(panel->rows[0].color, (Color{1, 0, 0}));
        EXPECT_EQ(panel->rows[1].color, (Color{0, 1, 0}));
        EXPECT_EQ(panel->rows[0].knob, node->Find("Head/Other")->Get<Knob>());
        EXPECT_EQ(panel->buy, node->Find("Buy")->Get<Knob>());  // by its own name
        EXPECT_EQ(panel->head, node->Find("Head"));
        EXPECT_EQ(panel->shared->knob, panel->buy);
        // Cells/Cell is no node in the panel, so the reference leads to the template itself and is
        // the same in both copies.
        EXPECT_EQ(panel->cell, templates.Get("Cells/Cell"));
        EXPECT_EQ(panel->head->tag, "T");

        // OnPick without a value gets the knob that was clicked, and OnPick(Buy) the named one.
        // The onClick of Buy carries the fixed 3, while onChange hands on the 0.5 it is called
        // with.
        panel->rows[0].knob->onClick.Invoke();
        panel->buy->onClick.Invoke();
        panel->buy->onChange.Invoke(0.5f);
        EXPECT_EQ(journal, "pick Other;pick Buy;return;buy 3;slide 0.5;");

        auto hidden = node->Find("Hidden");
        EXPECT_FALSE(hidden->IsActive());
        EXPECT_FALSE(hidden->Find("Deep/Knob")->IsActiveSelf());
    }
    // What a shared pointer holds is copied too, so the two panels don't write into one row.
    EXPECT_NE(first->Get<Panel>()->shared, second->Get<Panel>()->shared);
    // The change in the shop document was made to its own copy of the cell, and the template stays
    // as it was.
    EXPECT_TRUE(templates.Get("Cells/Cell")->Find("Deep/Knob")->IsActiveSelf());
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();
}

TEST_F(TemplateTest, PlacesRectangles) {
    root.Add<Rect>()->SetSizeDelta({1000, 500});
    // The parent spans -500 to 500 and -250 to 250, with y upwards, and a box is its lower left
    // corner and its size. For "top left" with position 10, -20 and size 100, 60, the left edge is
    // -500 + 10 = -490 and the lower one 250 - 20 - 60 = 170. The margin 1, 2, 3, 4 means left,
    // bottom, right, top, so the width is 1000 - 1 - 3 = 996 and the height 500 - 2 - 4 = 494.
    const struct {
        const char* words;
        Box box;  // in the parent, from its middle
    } cases[] = {
        {R"("active": true)", {{-500, -250}, {1000, 500}}},
        {R"("size": [100, 60])", {{-50, -30}, {100, 60}}},
        {R"("position": [10, 0])", {{-40, -50}, {100, 100}}},
        {R"("anchor": "top left", "size": [100, 60], "position": [10, -20])", {{-490, 170}, {100, 60}}},
        {R"("anchor": "bottom wide", "size": [-20, 60])", {{-490, -250}, {980, 60}}},
        {R"("anchor": "fill", "margin": [1, 2, 3, 4])", {{-499, -248}, {996, 494}}},
        {R"("anchor": "tall right", "margin": 10, "size": [50])", {{450, -240}, {50, 480}}},
        {R"("anchor": [0.5, 0, 1, 1])", {{0, -250}, {500, 500}}},
        {R"("anchor": "left", "pivot": [0.5, 0.5])", {{-550, -50}, {100, 100}}},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.words);
        // Reads the text directly under a name, without the file map, and replaces the Place of
        // the previous case.
        templates.Read("Place", "{" + std::string(c.words) + "}");
        auto* rect = templates.Instantiate("Place", root)->GetRect();
        const Box local = rect->Local();
        // The local box counts from the pivot, so the position is added to measure from the
        // parent's middle. With "left" and a pivot of 0.5, the centre lies on the edge: -500 - 50
        // = -550.
        const Vec2 min = rect->LocalPosition() + local.min;
        EXPECT_NEAR(min.x, c.box.min.x, 0.01);
        EXPECT_NEAR(min.y, c.box.min.y, 0.01);
        EXPECT_NEAR(local.size.x, c.box.size.x, 0.01);
        EXPECT_NEAR(local.size.y, c.box.size.y, 0.01);
    }
    auto place =
        templates.Read("Place", R"({ "world": true, "position": [1, 2, 3], "scale": 2, "rotation": [0, 90, 0] })");
    EXPECT_FALSE(place->GetRect());
    // The turn by 90 degrees around y takes 0, 0, 1 to the x axis, the scale makes it 2 long, and
    // the position adds 1, which gives 3.
    EXPECT_NEAR(place->ToWorld({0, 0, 1}).x, 3, 1e-4);
    EXPECT_TRUE(app.reports.empty());
}

TEST_F(TemplateTest, SaysWhatIsWrongWhere) {
    // Line and column count from 1 and point at the value, not at its key: in the first document
    // the key prize starts at column 14 and its value 1 stands at 23. For a list with too many
    // members it is the opening bracket.
    const struct {
        const char *document, *report;
    } cases[] = {
        {R"json({ "Panel": { "prize": 1 } })json", "T.json:1:23: Panel has no field prize"},
        {R"json({ "Panel": { "price": "much" } })json", "T.json:1:23: Panel.price can't be \"much\""},
        {R"json({ "Panel": { "big": [1] } })json", "T.json:1:21: Panel.big can't be [1]"},
        {R"json({ "Panel": { "rows": 3 } })json", "T.json:1:22: Panel.rows is a list"},
        {R"json({ "Panel": { "rows": [{}, { "look": "Silver" }] } })json",
         "T.json:1:37: Panel.rows[1].look can't be \"Silver\""},
        {R"json({ "Panel": { "rows": [{ "looks": 1 }] } })json", "T.json:1:34: Panel.rows[0] has no member looks"},
        {R"json({ "Panel": { "offset": [1, 2, 3] } })json", "T.json:1:24: Panel.offset has only 2 members"},
        {R"json({ "Panel": { "head": "Neck" } })json", "T.json:1:22: Panel.head: no node Neck"},
        {R"json({ "Panel": { "buy": "." } })json", "T.json:1:21: Panel.buy: . has no fitting component"},
        {R"json({ "Penal": {} })json", "T.json:1:12: unknown component Penal"},
        {R"json({ "sise": [1, 2] })json", "T.json:1:11: a node has no sise"},
        {R"json({ "anchor": "up" })json", "T.json:1:13: no anchor: up"},
        {R"json({ "Panel": {}, "Knob": { "onClick": "OnSell" } })json",
         "T.json:1:37: Knob.onClick: nothing above has OnSell"},
        {R"json({ "Panel": {}, "Knob": { "onClick": "OnBuy" } })json",
         "T.json:1:37: Knob.onClick: OnBuy needs a value in brackets"},
        {R"json({ "Panel": {}, "Knob": { "onClick": "OnBuy(all)" } })json",
         "T.json:1:37: Knob.onClick: OnBuy does not take all"},
        {R"json({ "children": [ { "template": "T" } ] })json", "the template T is a part of itself"},
        {R"json({ "template": "Gone/Away" })json", "no template Gone/Away"},
        {R"json({ "change": { "Arm": {} } })json", "T.json:1:22: the template has no node Arm"},
        {R"json({ "Panel": })json", "T.json: "},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.document);
        app.reports.clear();
        files["T"] = c.document;
        // Forgets the templates made so far, so that Get reads the new text under the same name T.
        templates.Forget();
        templates.Get("T");
        ASSERT_FALSE(app.reports.empty());
        // Compares the beginning only, so the last case leaves the wording of the syntax error
        // open.
        EXPECT_TRUE(app.reports.front().starts_with(c.report)) << app.reports.front();
    }
}

TEST_F(TemplateTest, LaysOutWhatHasNoDocument) {
    // Called when a path has no document but a component for it is known, by the last part of the
    // path or by the class that is given. It builds the children that a document would have
    // described.
    templates.layOut = [](Node& node, Component& component) { node.AddChild(component.Type().name); };
    EXPECT_TRUE(templates.Instantiate("Prefabs/Any/Panel", root)->Find("Panel"));
    // Frame is no registered component, so the class is handed over.
    EXPECT_TRUE(templates.Instantiate("Prefabs/Any/Frame", root, &classOf<Panel>)->Get<Panel>());
    // With neither a document nor a component the result is empty, and this is the one call here
    // that leaves a report.
    EXPECT_FALSE(templates.Instantiate("Prefabs/Any/Nothing", root));
    EXPECT_EQ(app.reports, std::vector<std::string>{"no template Prefabs/Any/Nothing"});
}

TEST_F(TemplateTest, InactiveCopiesSleep) {
    Node& off = root.AddChild("off");
    off.SetActive(false);
    // Writes the field directly and leaves shown empty. That the journal ends with <x> shows that
    // copying set the title through SetTitle.
    off.Add<Panel>()->title = "x";
    auto copy = Instantiate(off, root);
    app.Frames();
    EXPECT_EQ(journal, "");
    // The copy took over the inactive state. OnCreate comes within this call, without waiting for
    // a frame.
    copy->SetActive(true);
    EXPECT_EQ(journal, "create <x>;");
}

}  // namespace
