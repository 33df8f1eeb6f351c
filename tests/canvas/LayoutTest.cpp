// Where rectangles stand: anchors, groups, grids, fitters, and screens of other shapes.
#include "CanvasApp.h"

using namespace engine;

namespace {

// Compares where rectangles end up with places worked out by hand. Each case is a layout document
// and one string of expected places; Collect walks the shown nodes and writes the same kind of
// string, so one comparison covers a whole tree. The last test leaves layouts aside and checks how
// the canvas itself scales when the screen changes its size.
struct Case {
    const char* name;
    std::string layout;
    const char* places;  // name: left lower corner and size on the canvas, for each node whose name is one letter
};

// Puts the children into a node g of 300 by 100 at the lower left corner of the canvas, so their
// places in the group are also their places on the canvas. Both arguments are pasted into the JSON
// as they are: group has to be one or more whole members, children a list without brackets.
std::string Row(const char* group, const char* children) {
    return std::string(R"({"children":[{"name":"g","anchor":[0,0],"pivot":[0,0],"size":[300,100],)") + group +
           R"(,"children":[)" + children + "]}]}";
}

// Together 120 wide, and 40 high at the highest.
const char* const three = R"({"name":"a","size":[40,20]},{"name":"b","size":[60,40]},{"name":"c","size":[20,20]})";

// Places count from the lower left, while groups fill from the top. In "row", a starts at the
// padding of 5, b at 5 + 40 + 10 = 55, and a stands at 100 - 8 - 20 = 72. At the lower right the
// row starts at 300 - 120 = 180. Sharing the room leaves 300 - 2 * 30 = 240, so 80 for each. In
// the nested case the inner row is 3 + 50 + 50 + 3 = 106 wide, and the column 30 + 5 + 20 = 55
// high, so its lower edge is at 1080 - 55 = 1025.
const Case cases[] = {
    {"anchors",
     R"({"children":[{"name":"a","anchor":"top wide","size":[0,80]},{"name":"b","margin":10},
        {"name":"c","anchor":[0.5,0,1,1]},{"name":"d","anchor":[1,0],"pivot":[1,0],"size":[50,50],"position":[-5,5]}]})",
     "a:0,1000,1920,80 b:10,10,1900,1060 c:960,0,960,1080 d:1865,5,50,50 "},
    {"row", Row(R"("HorizontalGroup":{"spacing":10,"padding":{"left":5,"top":8}})", three),
     "g:0,0,300,100 a:5,72,40,20 b:55,52,60,40 c:125,72,20,20 "},
    {"row, at the lower right", Row(R"("HorizontalGroup":{"childAlignment":"LowerRight"})", three),
     "g:0,0,300,100 a:180,0,40,20 b:220,0,60,40 c:280,0,20,20 "},
    {"column, the first one on top", Row(R"("VerticalGroup":{"childAlignment":"MiddleCenter"})", three),
     "g:0,0,300,100 a:130,70,40,20 b:120,30,60,40 c:140,10,20,20 "},
    {"sharing the room",
     Row(R"("HorizontalGroup":{"childControlWidth":true,"childForceExpandWidth":true,"childControlHeight":true,
          "childForceExpandHeight":true,"spacing":30})",
         three),
     "g:0,0,300,100 a:0,0,80,100 b:110,0,80,100 c:220,0,80,100 "},
    {"one takes what is left",
     Row(R"("HorizontalGroup":{"childControlWidth":true})",
         R"({"name":"a","size":[40,20]},{"name":"b","size":[1,20],"LayoutElement":{"flexible":[1,0]}},
            {"name":"c","size":[20,20],"LayoutElement":{"ignoreLayout":true}})"),
     "g:0,0,300,100 a:0,80,40,20 b:40,80,260,20 c:140,40,20,20 "},
    {"an inactive child takes no room",
     Row(R"("HorizontalGroup":{})", R"({"name":"a","active":false,"size":[40,20]},{"name":"b","size":[60,40]})"),
     "g:0,0,300,100 a:130,40,40,20 b:0,60,60,40 "},
    {"grid, as many as fit", Row(R"("GridGroup":{"cellSize":[140,30],"spacing":[10,5]})", three),
     "g:0,0,300,100 a:0,70,140,30 b:150,70,140,30 c:0,35,140,30 "},
    {"grid, columns of two", Row(R"("GridGroup":{"cellSize":[50,30],"constraintCount":2,"vertical":true})", three),
     "g:0,0,300,100 a:0,70,50,30 b:0,40,50,30 c:50,70,50,30 "},
    {"grid, four in lines of nearly the same length",
     Row(R"("GridGroup":{"cellSize":[50,30],"constraintCount":3,"evenLines":true})",
         R"({"name":"a"},{"name":"b"},{"name":"c"},{"name":"d"})"),
     "g:0,0,300,100 a:0,70,50,30 b:50,70,50,30 c:0,40,50,30 d:50,40,50,30 "},
    {"nested, each as large as its content",
     R"({"children":[{"name":"g","anchor":[0,1],"pivot":[0,1],"size":[10,10],
         "VerticalGroup":{"spacing":5},"SizeFitter":{"horizontal":true},"children":[
            {"name":"a","size":[1,1],"HorizontalGroup":{"padding":{"left":3,"right":3}},"SizeFitter":{"horizontal":true},
             "children":[{"name":"b","size":[50,20]},{"name":"c","size":[50,30]}]},
            {"name":"d","size":[20,20]}]}]})",
     "g:0,1025,106,55 a:0,1050,106,30 b:3,1060,50,20 c:53,1050,50,30 d:0,1025,20,20 "},
};

// Goes from parent to children in their order, which is the order of the expected strings. Nodes
// with longer names are left out, but their children are still visited. Each entry ends with a
// space, the last one too.
void Collect(const Node& node, const Canvas& canvas, std::string& all) {
    if (node.name.size() == 1) {
        const Box box = node.GetRect()->Local();
        // Where leads to screen pixels; dividing by the scale leads back to the units in which
        // layouts are written.
        const Vec2 at = Canvas::Where(node)(box.min) * (1 / canvas.Scale());
        // Rounds to whole units, so small float errors do not matter.
        auto add = [&](float v, char end) { all += std::to_string(int(std::lround(v))) + end; };
        all += node.name + ":";
        add(at.x, ',');
        add(at.y, ',');
        add(box.size.x, ',');
        add(box.size.y, ' ');
    }
    for (auto& child : node.Children()) Collect(*child, canvas, all);
}

TEST(Layout, PutsEverythingInItsPlace) {
    CanvasApp app;
    for (auto& c : cases) {
        SCOPED_TRACE(c.name);
        Node& shown = app.Show(c.layout);
        // The string is built anew for each look, before and after one more frame.
        for (int again : {0, 1}) {  // a second frame moves nothing
            std::string places;
            Collect(shown, *app.canvas, places);
            EXPECT_EQ(places, c.places) << again;
            app.Frames();
        }
    }
    // The message is only put together when the check fails, so front() is not called on an empty
    // list.
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();
}

TEST(Layout, DesignFitsEveryScreen) {
    const struct {
        Vec2 pixels;
        float scale;
        Vec2 units;
    } screens[] = {{{1920, 1080}, 1, {1920, 1080}},
                   {{1280, 720}, 2 / 3.0f, {1920, 1080}},
                   {{2400, 1080}, 1, {2400, 1080}},
                   {{1920, 1440}, 1, {1920, 1440}}};
    CanvasApp app;
    for (auto& s : screens) {
        The<Screen>().Set(s.pixels, 0);
        // Even where the screen is set with 0, the resolution has to be a positive number.
        EXPECT_GT(The<Screen>().Dpi(), 0);
        // The new size is looked at after a frame, when the canvas has had its turn.
        app.Frames();
        EXPECT_FLOAT_EQ(app.canvas->Scale(), s.scale);
        EXPECT_NEAR((app.root->GetRect()->Size() - s.units).Length(), 0, 0.01f);
        // The upper right corner in units has to land on the last pixel: 1920 * 2 / 3 = 1280.
        const Vec2 corner = Canvas::Where(*app.root)(app.root->GetRect()->Local().Max());
        EXPECT_NEAR((corner - s.pixels).Length(), 0, 0.01f);
    }
}

}  // namespace
