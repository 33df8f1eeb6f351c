// Lists show what they should, however they are scrolled: the cells are looked at, not the list's own numbers.
#include "engine/canvas/Pointer.h"
#include "engine/canvas/Widgets.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "support/TestApp.h"
#include "ui/Hooks.h"
#include "ui/Register.h"
#include "ui/lists/SnapScrollView.h"
#include "ui/lists/TableView.h"
#include "ui/lists/Unfolding.h"
#include "ui/lists/VariableTableView.h"

using namespace engine;
using namespace Nuvo::UI;

namespace {

// The number is also the place in the list, so a cell that shows it tells which row it stands for.
struct Entry : ITableViewCellData {
    explicit Entry(int n) : number(n) {}
    int number;
};
struct EntryCell : Component, ITableViewCellDelegate {
    void tableViewCell(int index, const CellData& data) override { shown = static_cast<Entry&>(*data).number; }
    // No row has -1, so a cell that was never filled can be told from row 0.
    int shown = -1;
    DESCRIBED
};
DESCRIBE_LAYOUT(EntryCell, Component, FIELDS(), ACTIONS())

std::vector<std::shared_ptr<Entry>> Entries(int count) {
    std::vector<std::shared_ptr<Entry>> all;
    for (int i = 0; i < count; ++i) all.push_back(std::make_shared<Entry>(i));
    return all;
}

struct ListsApp : TestApp {
    ListsApp() {
        AddWidgets(The<ComponentTypes>());
        // The layout names EntryCell, so the type has to be known before Make reads it.
        The<ComponentTypes>().Add<EntryCell>();
        RegisterUi();
    }
    // A view of 300 x 300 with cells of 100 x 100.
    template <class T>
    Ref<T> Make(const std::string& fields, const std::string& cell = "[100, 100]") {
        // The component is named after T, so one layout serves each kind of list. Extra fields are
        // put behind itemSize with a comma, which is left out when there are none, as the text
        // would not be valid JSON otherwise.
        const std::string document =
            R"({ "Canvas": {}, "children": [ { "name": "List", "size": [300, 300], "HitArea": {}, ")" +
            std::string(T::Describe().name) + R"(": { "content": "Content", "m_ItemPrototype": "Cell", "itemSize": )" +
            cell + (fields.empty() ? fields : ", " + fields) +
            R"( }, "children": [ { "name": "Content", "anchor": "top left", "size": [300, 300],
                                         "children": [ { "name": "Cell", "size": [100, 100], "EntryCell": {} } ] } ] } ] })";
        The<Templates>().Read("Prefabs/Test/List", document);
        auto list = The<Templates>().Instantiate("Prefabs/Test/List", The<World>().Root())->template GetInChildren<T>();
        // A fatal googletest check can't be used in a function that returns a value, so this one
        // just records the failure.
        EXPECT_TRUE(list);
        return list;
    }
};

// The numbers that can be seen in the list, in the order in which they stand: "3 4 5".
std::string Seen(const ScrollView& list) {
    const Box view = list.viewport->Local();
    std::vector<std::tuple<int, int, int>> cells;
    for (auto& cell : list.content->node->GetAllInChildren<EntryCell>()) {
        const Vec2 at = list.content->LocalPosition() + cell->node->GetRect()->LocalPosition();
        // Positions are the middles of cells. A middle may lie up to 45 outside the view, so a
        // cell of 100 counts if at least 5 of it can be seen. Scrolled by 160, row 1 has its
        // middle 10 above the edge and counts; scrolled by 200 it would be 50 above and does not.
        if (at.x < view.min.x - 45 || at.x > view.Max().x + 45 || at.y < view.min.y - 45 || at.y > view.Max().y + 45)
            continue;
        // Up is positive, so the sign is turned to sort from top to bottom, then from left to
        // right. Rounding keeps cells of one line together despite small differences.
        cells.emplace_back(-std::lround(at.y), std::lround(at.x), cell->shown);
    }
    std::sort(cells.begin(), cells.end());
    std::string all;
    for (auto& [y, x, shown] : cells) all += (all.empty() ? "" : " ") + std::to_string(shown);
    return all;
}

struct Scrolled {
    const char* name;
    std::string fields;
    int count;
    float position;  // how far the list is scrolled
    std::string seen;
};

TEST(TableView, ShowsTheRowsOfItsPlaceHoweverItGotThere) {
    // Gaps make each row 150 high, and the margin adds 30: at 15'030 row 100 is at the top, row
    // 101 is 150 below, and row 102 would begin at 300, outside. The grid has three to a line, so
    // 200 skips two lines and begins with 6. To the right there are two to a column, so 1000 skips
    // ten columns and begins with 20. The loop of four, 200 before its start, shows 2 and 3 before
    // 0.
    const Scrolled cases[] = {
        {"a list at its start", "", 10, 0, "0 1 2"},
        {"a little further", "", 10, 160, "1 2 3 4"},
        {"its end", "", 10, 700, "7 8 9"},
        {"far down a long one", "", 10000, 654'300, "6543 6544 6545"},
        {"gaps and margins", R"("m_Spacing": [0, 50], "m_Padding": [0, 0, 0, 30])", 1000, 15'030, "100 101"},
        {"a grid", R"("m_ConstraintCountFitter": true)", 100, 200, "6 7 8 9 10 11 12 13 14"},
        {"a grid that goes to the right", R"("m_ConstraintCount": 2, "m_Direction": "Horizontal")", 50, 1000,
         "20 22 24 21 23 25"},
        {"beyond the start of a loop", R"("m_Type": "InfinityLoop", "movementType": "Unrestricted")", 4, -200, "2 3 0"},
        {"less than a view", "", 2, 0, "0 1"},
        {"nothing", "", 0, 0, ""},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        ListsApp app;
        auto list = app.Make<TableView>(c.fields);
        list->SetData(Entries(c.count), true);
        app.Frames(2);
        // Hidden cells are counted too. The number must be the same after all the scrolling, which
        // shows that cells are used again and do not pile up.
        const auto cells = list->content->node->GetAllInChildren<EntryCell>(Inactive::Include).size();
        list->contentAnchoredPosition(-c.position);  // in one jump
        app.Frames();
        EXPECT_EQ(Seen(*list), c.seen);
        list->Refresh(false);  // where it stands
        app.Frames();
        EXPECT_EQ(Seen(*list), c.seen);
        // Steps of 37 don't fit into cells of 100, so the list also stops at places where rows are
        // cut off.
        for (float at = c.position; at > 0; at -= 37) {  // slowly back, and there again
            list->contentAnchoredPosition(-at);
            app.Frames();
        }
        // A list that is scrolled very far makes just the way back in small steps; the jump below
        // brings it to its place again.
        for (float at = 0; at < c.position && c.position < 20'000; at += 37) {
            list->contentAnchoredPosition(-at);
            app.Frames();
        }
        list->contentAnchoredPosition(-c.position);
        app.Frames();
        EXPECT_EQ(Seen(*list), c.seen);
        EXPECT_EQ(list->content->node->GetAllInChildren<EntryCell>(Inactive::Include).size(), cells);
        list->SetData(Entries(c.count), true);
        app.Frames();
        // Filling with true goes back to the start, whatever place the list had before.
        EXPECT_EQ(list->contentAnchoredPosition(), 0);
        EXPECT_TRUE(app.reports.empty()) << app.reports.front();
    }
}

TEST(TableView, FollowsTheSizeOfItsView) {
    ListsApp app;
    auto list = app.Make<TableView>(R"("m_ConstraintCount": 2)");
    list->content->SetAnchors({0, 1}, {1, 1});  // as broad as the view
    list->content->SetPivot({0.5f, 1});
    list->SetData(Entries(40), true);
    app.Frames(2);
    EXPECT_EQ(Seen(*list), "0 1 2 3 4 5");
    for (const Vec2 size : {Vec2{500, 700}, Vec2{220, 300}}) {
        list->node->GetRect()->SetSize(size);
        app.Frames(2);
        // Two columns of 100 make 200. The content keeps this width in a broader view as well as
        // in a narrower one, although its anchors follow the view.
        EXPECT_EQ(list->content->Size().x, 200);
        // A height of 700 holds seven lines of two, that is 0 to 13; a height of 300 holds three
        // lines.
        EXPECT_EQ(Seen(*list), size.y > 300 ? "0 1 2 3 4 5 6 7 8 9 10 11 12 13" : "0 1 2 3 4 5");
    }
    list->node->GetRect()->SetSize({220, 700});
    app.Frames(2);
    list->contentAnchoredPosition(-1300);
    app.Frames();
    EXPECT_EQ(Seen(*list), "26 27 28 29 30 31 32 33 34 35 36 37 38 39");
}

TEST(TableView, StaysWhereItIsWhenItIsFilledAgain) {
    ListsApp app;
    auto list = app.Make<TableView>("");
    list->SetData(Entries(40), true);
    app.Frames(2);
    list->contentAnchoredPosition(-3000);
    // With 39 rows the place at 3000 still exists and is kept. Ten rows end at 1000, so the list
    // goes back to 700 and shows the last three. Two rows don't fill the view, so it stands at the
    // start.
    for (auto [count, seen] : {std::pair{39, "30 31 32"}, {10, "7 8 9"}, {2, "0 1"}}) {
        list->SetData(Entries(count), false);
        app.Frames();
        EXPECT_EQ(Seen(*list), seen);
    }
}

TEST(Unfolding, ARowComesIntoSight) {
    struct Case {
        float at;
        int row;
        float height, to;
    };
    // The view is 300 high. At 250 it reaches to 550: row 3 lies within and nothing moves, row 5
    // ends at 600 and needs 300, row 2 begins at 200 and needs 200. Row 4, unfolded to 250, ends
    // at 650 and needs 350. Unfolded to 900 it can't fit, so its top at 400 counts. The last row
    // at the end of the list stays as it is.
    for (auto& c : {Case{250, 3, 100, 250},
                    {250, 5, 100, 300},
                    {250, 2, 100, 200},
                    {250, 4, 250, 350},
                    {250, 4, 900, 400},
                    {1700, 19, 100, 1700}}) {
        ListsApp app;
        auto list = app.Make<TableView>("");
        list->SetData(Entries(20), true);
        app.Frames(2);
        list->contentAnchoredPosition(-c.at);
        app.Frames();
        for (auto& cell : list->content->node->GetAllInChildren<EntryCell>()) {
            if (cell->shown != c.row) continue;
            Rect& row = *cell->node->GetRect();
            // The position is the middle of the row, so 50 more is its upper edge. This edge is
            // kept while the row grows downwards: row 4 has its middle at -450 and its top at
            // -400, and with a height of 250 the middle goes to -525.
            const float top = row.AnchoredPosition().y + 50;
            row.SetSize({100, c.height});
            row.SetAnchoredPosition({50, top - c.height / 2});
            BringIntoSight(row);
        }
        EXPECT_EQ(list->content->AnchoredPosition().y, c.to) << c.row << " " << c.height;
    }
}

TEST(TableView, OnlyAListThatIsLongEnoughScrolls) {
    ListsApp app;
    auto list = app.Make<TableView>("");
    app.Frames(2);
    // Three rows of 100 fill the view of 300 exactly, so there is nothing to scroll. The fourth
    // makes it too long.
    list->SetData(Entries(3), true);
    EXPECT_FALSE(list->vertical);
    list->SetData(Entries(4), true);
    EXPECT_TRUE(list->vertical);
    // While lists are held, even one that is far too long must not scroll.
    The<UiHooks>().areListsHeld = [] { return true; };
    list->SetData(Entries(40), true);
    EXPECT_FALSE(list->vertical);
}

// ---- rows of many sizes ----

struct Line : IVariableTableViewCellData {
    explicit Line(int n) : number(n) {}
    int number;
};
struct LineCell : Component, IVariableTableViewCellDelegate {
    void tableViewCell(int, const VariableCellData& data) override { shown = static_cast<Line&>(*data).number; }
    int shown = -1;
    DESCRIBED
};
// Gives rows 0, 3, 6 and so on a height of 250 and the others 40, so no single height fits the
// whole list.
struct LineSizes : Component, IVariableTableViewDelegate {
    Vec2 variableTableView(VariableTableView&, int index) override { return {300, index % 3 == 0 ? 250.0f : 40.0f}; }
    DESCRIBED
};
DESCRIBE_LAYOUT(LineCell, Component, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(LineSizes, Component, FIELDS(), ACTIONS())

TEST(VariableTableView, LeavesNoGapBetweenRowsOfAnySize) {
    ListsApp app;
    The<ComponentTypes>().Add<LineCell, LineSizes>();
    The<Templates>().Read("Prefabs/Test/Lines", R"({ "Canvas": {}, "children": [ { "name": "List", "size": [300, 300],
        "HitArea": {}, "LineSizes": {},
        "VariableTableView": { "content": "Content", "itemPrototype": "Cell", "delegatePrototype": "List", "m_Spacing": [0, 10] },
        "children": [ { "name": "Content", "anchor": "top left", "size": [300, 300],
            "children": [ { "name": "Cell", "size": [300, 100], "LineCell": {} } ] } ] } ] })");
    auto list =
        The<Templates>().Instantiate("Prefabs/Test/Lines", The<World>().Root())->GetInChildren<VariableTableView>();
    std::vector<std::shared_ptr<Line>> rows;
    for (int i = 0; i < 30; ++i) rows.push_back(std::make_shared<Line>(i));
    list->SetData(rows, true);
    // Three rows with their gaps take 250 + 40 + 40 + 30 = 360. Thirty rows are ten such groups,
    // without the gap after the last one: 3590.
    EXPECT_EQ(list->content->Size().y, 10 * 360 - 10);
    // The content ends at 3590 and the view is 300 high, so 3290 is the last place. Seventy steps
    // of 47 reach it exactly.
    for (float at = 0; at <= 3290; at += 47) {
        list->content->SetAnchoredPosition({0, at});
        app.Frames();
        // Where the current row begins, measured from the top of the content and added up from the
        // sizes alone, without asking the list.
        float begin = 0;
        for (int i = 0; i < 30; ++i) {
            const float size = i % 3 == 0 ? 250 : 40;
            bool isShown = false;
            // It is not enough that some cell has the number: its middle must lie where the sizes
            // put it, at -125 for row 0.
            for (auto& cell : list->content->node->GetAllInChildren<LineCell>())
                isShown =
                    isShown || (cell->shown == i && cell->node->GetRect()->AnchoredPosition().y == -begin - size / 2);
            // A row may be missing if it lies wholly outside: it ends at or above the upper edge,
            // or begins at or below the lower one.
            EXPECT_TRUE(isShown || begin + size <= at || begin >= at + 300) << i << " at " << at;
            begin += size + 10;
        }
    }
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();
}

TEST(Lists, ShowRowsThatCameEarlyAndKeepTheirHandlesLargeAtRest) {
    ListsApp app;
    The<ComponentTypes>().Add<LineCell, LineSizes>();
    The<Templates>().Read("Prefabs/Test/Lines", R"({ "Canvas": {}, "children": [ { "name": "List", "size": [300, 300],
        "active": false, "LineSizes": {},
        "VariableTableView": { "content": "Content", "itemPrototype": "Cell", "delegatePrototype": "List" },
        "children": [ { "name": "Content", "anchor": "top left", "size": [300, 300],
            "children": [ { "name": "Cell", "size": [300, 100], "LineCell": {} } ] } ] } ] })");
    const auto root = The<Templates>().Instantiate("Prefabs/Test/Lines", The<World>().Root());
    const auto variable = root->Find("List")->Get<VariableTableView>();
    const auto even = app.Make<TableView>("");
    for (ScrollView* list : std::initializer_list<ScrollView*>{variable.Get(), even.Get()}) {
        Node& bar = root->AddChild("Bar");
        bar.Add<Rect>();
        list->verticalScrollbar = bar.Add<ScrollBar>();
    }
    // The rows come while the list is inactive and must show once it is switched on. All of them
    // are the same object, since here their number matters and not what they hold.
    variable->SetData(std::vector(200, std::make_shared<Line>(7)), true);
    even->SetData(Entries(200), true);
    variable->node->SetActive(true);
    app.Frames(5);
    // Without gaps the rows begin at 0, 250 and 290, and the fourth at 330, below the view of 300.
    // Three cells are therefore enough.
    EXPECT_EQ(variable->content->node->GetAllInChildren<LineCell>().size(), 3u);
    EXPECT_EQ(variable->content->AnchoredPosition(), Vec2());
    EXPECT_FLOAT_EQ(variable->verticalScrollbar->Size(), 0.1f);
    // By its share of the content, 300 of 20'000, the handle would be just 0.015 long. It is kept
    // at 0.1.
    EXPECT_FLOAT_EQ(even->verticalScrollbar->Size(), 0.1f);
}

// ---- pages ----

void Pull(ListsApp& app, ScrollView& list, float by) {
    // Drags by the given way within one frame and lets go in the next. A negative way pulls to the
    // left, towards the next page. The events go straight to the list, so nothing else can catch
    // them.
    PointerEvent event;
    event.position = Canvas::Where(*list.viewport->node)({0, 0});
    list.OnPointerBeginDrag(event);
    // The way is given in units of the canvas, but events carry places on the screen, hence the
    // scale.
    event.position.x += by * Canvas::Of(*list.node)->Scale();
    list.OnPointerDrag(event);
    app.Frames();
    list.OnPointerEndDrag(event);
}

TEST(SnapScrollView, TurnsPages) {
    struct Turn {
        const char* name;
        std::string type;
        int count, from;
        std::function<void(ListsApp&, SnapScrollView&)> how;
        std::string seen;
        int turns;
    };
    auto pull = [](float by) { return [by](ListsApp& app, SnapScrollView& list) { Pull(app, list, by); }; };
    auto set = [](int page) { return [page](ListsApp&, SnapScrollView& list) { list.SetIndex(page); }; };
    // The sum may lie before the first or after the last page, as when a button is pressed at the
    // end. The list has to stop there or go round.
    auto step = [](int by) {
        return [by](ListsApp&, SnapScrollView& list) { list.CurrentIndex(list.CurrentIndex() + by); };
    };
    auto wheel = [](float lines) {
        return [lines](ListsApp& app, SnapScrollView& list) {
            PointerEvent event;
            event.wheel = {0, lines};
            // Five events in five frames are still one turn of the wheel and may turn no more than
            // one page.
            for (int i = 0; i < 5; ++i) list.OnPointerWheel(event), app.Frames();
        };
    };
    // A page is 300 wide, so a pull has to pass 150 to turn it: 160 does, 140 goes back. The
    // number of turns counts how often the list tells of its index, not how many pages it went: a
    // pull or step that ends on the same page still counts as one, while a jump to the current
    // page counts as none.
    const Turn cases[] = {
        {"the wheel, however fast", "InfinityLoop", 4, 0, wheel(-1), "1", 1},
        {"the wheel at the end", "Normal", 5, 4, wheel(-1), "4", 0},
        {"two fingers at rest on a touchpad", "Normal", 5, 0, wheel(-0.01f), "0", 0},
        {"one swipe on a touchpad, with a frame that takes long", "Normal", 5, 0,
         [](ListsApp&, SnapScrollView& list) {
             PointerEvent event;
             event.wheel = {0.4f, 0.1f};
             // The events go on for 45 frames, and one frame takes 0.3 seconds. That pause lies
             // within the swipe and must not make the rest of it count as a second one.
             for (int i = 0; i < 45; ++i) list.OnPointerWheel(event), The<Loop>().Frame(i == 25 ? 0.3 : 1.0 / 60);
         },
         "1", 1},
        {"a quick second swipe", "InfinityLoop", 4, 0,
         [](ListsApp& app, SnapScrollView& list) {
             list.CurrentIndex(1);
             // Just two frames later the page is still moving. The second swipe must count from
             // page 1, where the list is going, and end on 2.
             app.Frames(2);
             Pull(app, list, -160);
         },
         "2", 2},
        {"a pull to the next page", "Normal", 5, 2, pull(-160), "3", 1},
        {"too short a pull", "Normal", 5, 2, pull(-140), "2", 1},
        {"a jump", "Normal", 5, 0, set(4), "4", 1},
        {"a step beyond the end", "Normal", 5, 4, step(1), "4", 1},
        {"after the last page comes the first", "InfinityLoop", 4, 3, pull(-200), "0", 1},
        {"before the first page comes the last", "InfinityLoop", 4, 0, pull(200), "3", 1},
        {"a button in a loop", "InfinityLoop", 4, 1, step(-1), "0", 1},
        {"a jump in a loop is one step", "InfinityLoop", 8, 2, set(5), "5", 1},
        {"a jump to where it is", "InfinityLoop", 8, 2, set(2), "2", 0},
        {"a loop of one page", "InfinityLoop", 1, 0, pull(-200), "0", 1},
        {"a finger takes the page while it moves", "InfinityLoop", 4, 0,
         [](ListsApp& app, SnapScrollView& list) {
             list.CurrentIndex(1);
             app.Frames(5);
             // The pull is longer than a page and begins while the list is on its way to page 1,
             // yet it leads one page further and not two.
             Pull(app, list, -400);
         },
         "2", 2},
    };
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        ListsApp app;
        // Each cell is as large as the view, so exactly one page is seen when the list is at rest.
        auto list = app.Make<SnapScrollView>(
            R"("m_Direction": "Horizontal", "scrollSpeed": 0.2, "m_Type": ")" + c.type + "\"", "[300, 300]");
        app.Frames();
        list->SetData(Entries(c.count));
        list->InitializeIndex(c.from);
        EXPECT_EQ(Seen(*list), std::to_string(c.from));  // at once
        app.Frames(3);
        int turns = 0;
        // Connected after the first page is set, so just the turns of the case itself are counted.
        list->OnIndexChanged.Connect(app.services.Get<World>().Root(), [&] { ++turns; });
        c.how(app, *list);
        // Time for the movement to end, so that a single page is in sight and IsMove is false
        // again.
        app.Seconds(0.5);
        EXPECT_EQ(Seen(*list), c.seen);
        EXPECT_EQ(turns, c.turns);
        EXPECT_FALSE(list->IsMove);
        EXPECT_TRUE(app.reports.empty()) << app.reports.front();
    }
}

}  // namespace
