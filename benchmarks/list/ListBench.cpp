// A table of 10,000 rows scrolls beside one of 100. Prints how much of the main thread a frame takes of the long one,
// as a multiple of the short one.
#include <cstdio>
#include <ctime>

#include "engine/canvas/Painter.h"
#include "engine/canvas/Widgets.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "ui/Register.h"
#include "ui/lists/TableView.h"

using namespace engine;
using Nuvo::UI::TableView;

namespace {

struct RowData : Nuvo::UI::ITableViewCellData {
    explicit RowData(int n) : number(n) {}
    int number;
};
struct RowCell : Component, Nuvo::UI::ITableViewCellDelegate {
    void tableViewCell(int, const Nuvo::UI::CellData& data) override {
        // The cast is unchecked and relies on Scroll filling the table with RowData alone.
        const int number = static_cast<RowData&>(*data).number;
        // Both texts depend on the last two digits alone: rows 99 and 9,999 both show 99 and the
        // price 93. So the long table has no more different texts to lay out than the short one,
        // and the ratio tells of the rows.
        title->text = "りんごのパイ " + std::to_string(number % 100);
        price->text = std::to_string(number * 7 % 100);
    }
    Ref<Label> title, price;
    DESCRIBED
};
DESCRIBE_LAYOUT(RowCell, Component, FIELDS(title, price), ACTIONS())

constexpr const char* Layout = R"({
    "Canvas": {},
    "children": [ { "name": "List", "HitArea": {},
        "TableView": { "content": "Content", "m_ItemPrototype": "Cell", "itemSize": [1800, 120], "m_Spacing": [0, 10] },
        "children": [ { "name": "View", "Mask": {}, "children": [ { "name": "Content", "anchor": "top left", "size": [1800, 0],
            "children": [ { "name": "Cell", "size": [1800, 120], "Image": { "look": "Card" }, "RowCell": {},
                "children": [
                    { "name": "Title", "anchor": "left", "size": [900, 80], "Label": { "look": "Heading" } },
                    { "name": "Price", "anchor": "right", "size": [200, 80], "Label": { "look": "Number" } }
                ] } ] } ] } ] } ]
})";

// Processor time of all threads of the process; time spent waiting does not count.
double Milliseconds() {
    timespec now{};
    clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &now);
    return double(now.tv_sec) * 1e3 + double(now.tv_nsec) / 1e6;
}

// Milliseconds for a frame while it scrolls down and up again.
double Scroll(int rows) {
    App app;
    The<Clock>().Step(0);
    // The types are registered before the layout that names them is read and instantiated.
    AddWidgets(The<ComponentTypes>());
    The<ComponentTypes>().Add<RowCell>();
    RegisterUi();
    The<Templates>().Read("Prefabs/Bench/List", Layout);
    auto list = The<Templates>().Instantiate("Prefabs/Bench/List", The<World>().Root())->GetInChildren<TableView>();
    std::vector<std::shared_ptr<RowData>> data;
    for (int i = 0; i < rows; ++i) data.push_back(std::make_shared<RowData>(i));
    list->SetData(data, true);

    Painter painter(Screen::Design);
    // Rows lie 130 apart, 120 high with a gap of 10, so at 47 a frame a new one comes up about
    // every third frame. The direction turns before a step would leave the range between 0 and
    // content less viewport.
    float at = 0, speed = 47;
    auto frame = [&] {
        if (at + speed < 0 || at + speed > list->contentSize() - list->viewportSize()) speed = -speed;
        at += speed;
        list->contentAnchoredPosition(-at);
        The<Loop>().Frame(1.0 / 60);
        painter.Start(Screen::Design);
        The<Screen>().Draw(painter);
    };
    // Ten seconds of scrolling before the clock starts, so that cells and letters needed at first
    // are not counted in the average.
    for (int i = 0; i < 600; ++i) frame();
    const double start = Milliseconds();
    constexpr int Count = 2000;
    for (int i = 0; i < Count; ++i) frame();
    return (Milliseconds() - start) / Count;
}

}  // namespace

int main() {
    double few = 1e9, many = 1e9;
    for (int i = 0; i < 5; ++i) {  // by turns, so that a busy machine slows both
        // The smallest of five runs is the one least disturbed. A ratio near 1 means that a
        // frame's cost does not grow with the number of rows.
        few = std::min(few, Scroll(100));
        many = std::min(many, Scroll(10'000));
    }
    std::fprintf(stderr, "a frame: 100 rows %.4f ms, 10,000 rows %.4f ms\n", few, many);
    std::printf("list_10000_to_100 %.3f\n", many / few);
}
