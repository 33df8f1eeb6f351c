// Pictures in and out, and what a canvas really looks like.
#include <ctime>

#include "CanvasApp.h"
#include "engine/canvas/Build.h"
#include "engine/canvas/Renderer.h"

using namespace engine;

namespace {

// Checks pictures first as data, written to PNG and read back, and then as pixels of a drawn
// canvas. Most tests use plain colours, so that a single pixel tells which picture or widget is in
// front at that place. TakePicture draws the screen as it is now, while one test keeps a Renderer
// of its own to see whether it notices later changes. The last test also holds the drawn order
// against the order in which touches are met.
constexpr Picture::Pixel red = 0xff0000ff, green = 0xff00ff00, blue = 0xffff0000;

PicturePtr Checks() {  // red above green
    auto picture = std::make_shared<Picture>(8, 8, red);
    // Row 0 is the top one, so rows 4 to 7 are the lower half.
    for (int y = 4; y < 8; ++y) std::fill_n(picture->Row(y), 8, green);
    return picture;
}

TEST(Picture, SurvivesItsFile) {
    const auto picture = Checks();
    // One pixel with four different bytes, alpha 0x80 among them, would show channels that are
    // swapped or alpha that is lost.
    picture->Row(1)[2] = 0x80123456;
    const std::string png = picture->EncodePng();
    const auto again = Picture::Decode(png);
    ASSERT_TRUE(again);
    for (int y = 0; y < 8; ++y) EXPECT_TRUE(std::equal(again->Row(y), again->Row(y) + 8, picture->Row(y)));
    // A file cut off at any of these places, from nothing to half of it, must give no picture
    // instead of a part of one.
    for (std::size_t size : {std::size_t(0), std::size_t(3), std::size_t(20), png.size() / 2})
        EXPECT_FALSE(Picture::Decode(png.substr(0, size))) << size;
    EXPECT_FALSE(Picture::Decode("\xff\xd8\xff no jpeg"));

    // 8000 x 8000 pixels, which are said to take 256 megabytes.
    const std::string endless =
        std::string("\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\0\x1f\x40\0\0\x1f\x40\b\6\0\0\0\006\361\255\364", 33) +
        std::string("\xf\xff\xff\0IDAT\x78\1", 10) + std::string(400, '\0');
    const std::clock_t start = std::clock();
    EXPECT_FALSE(Picture::Decode(endless));
    // The refusal must also be quick, not come after working through all the pixels that the
    // header claims.
    EXPECT_LT(std::clock() - start, CLOCKS_PER_SEC / 2);
}

TEST(Picture, IsSeenOnTheCanvas) {
    CanvasApp app;
    Node& shown = app.Show(R"({"Image":{"color":"#0000ff"},"children":[
        {"name":"cut","anchor":[0,0],"pivot":[0,0],"size":[100,100],"Mask":{},"children":[
            {"name":"p","anchor":[0,0],"pivot":[0,0],"size":[200,200],"RawImage":{}}]},
        {"name":"half","anchor":[0,0],"pivot":[0,0],"size":[100,100],"position":[300,0],
         "Image":{"type":"Filled","fillMethod":"Vertical","fillAmount":0.5}},
        {"name":"round","anchor":[0,0],"pivot":[0,0],"size":[100,100],"position":[500,0],"Image":{"radius":50}}]})");
    const auto picture = Checks();
    shown.Find("cut/p")->Get<RawImage>()->SetPicture(picture);
    shown.Find("half")->Get<Image>()->SetPicture(MakeSprite(picture));
    struct {
        int x, y;  // from the lower left corner
        // The picture is 200 high but the mask shows only its lower 100, which are green; 101 is
        // just outside in both directions. The half picture is filled from below up to 50. At 502,
        // 2 the point is 48 from the middle of the round one both ways, about 68 in all and beyond
        // its radius of 50, so the blue behind is seen.
        Picture::Pixel pixel;
    } const seen[] = {{50, 50, green},  {50, 80, green}, {50, 101, blue},       {101, 50, blue},
                      {350, 25, green}, {350, 75, blue}, {550, 50, 0xffffffff}, {502, 2, blue}};
    auto drawn = TakePicture();
    ASSERT_EQ(drawn->Size(), (Vec2{1920, 1080}));
    // Rows count from the top and the table from the bottom, so y = 0 is row 1079.
    for (auto& s : seen) EXPECT_EQ(drawn->Row(1079 - s.y)[s.x], s.pixel) << s.x << "," << s.y;

    // A renderer that stays sees changes in the picture.
    Renderer renderer(1920, 1080);
    for (auto color : {green, red}) {
        std::fill_n(picture->Row(4), 8, color);
        std::fill_n(picture->Row(5), 8, color);
        std::fill_n(picture->Row(6), 8, color);
        // The first changed row and the number of rows: 4, 5 and 6.
        picture->Changed(4, 3);
        Painter painter(Screen::Design);
        The<Screen>().Draw(painter);
        renderer.Draw(painter);
        // 70 of 200 from below falls into row 5, with a changed row on either side, so blending
        // with a neighbour does not alter the colour.
        EXPECT_EQ(renderer.Read()->Row(1079 - 70)[50], color);
    }
}

TEST(Picture, StaysUntilTheNextHasItsPixels) {
    CanvasApp app;
    const auto image = app.Show(R"({"Image":{}})").Get<Image>();
    const auto next = Picture::DecodeLater(Picture(8, 8, green).EncodePng(), "green");
    image->SetPicture(MakeSprite(std::make_shared<Picture>(8, 8, red)));
    image->SetPicture(MakeSprite(next));
    // The second picture is set but has no pixels yet, so the first has to stay instead of leaving
    // a gap.
    EXPECT_EQ(TakePicture()->Row(540)[960], red);
    while (next->IsComing()) app.Frames();
    EXPECT_EQ(TakePicture()->Row(540)[960], green);
}

// What is seen in front is what a finger meets, also when the order changes later.
TEST(Picture, CanvasesAreTouchedAsTheyAreSeen) {
    CanvasApp app;
    Ref<Canvas> canvases[2];
    for (int i = 0; i < 2; ++i) {
        Node& node = The<World>().Root().AddChild("Canvas");
        canvases[i] = node.Add<Canvas>();
        // Canvas 0 is red and canvas 1 blue, each covering the point that is looked at.
        AddImage(node, "Image", Look::None)->color = i ? Color::Hex("#0000ff") : Color::Hex("#ff0000");
    }
    const struct {
        // The higher order is in front. Among equals it is the one that came to that order last:
        // canvas 1 at the start, as it was added later, but canvas 0 in the last case, where it
        // goes from 1 to 2 and canvas 1 stays at 2.
        int first, second, front;
    } cases[] = {{0, 0, 1}, {1, 0, 0}, {1, 2, 1}, {2, 2, 0}};
    for (auto& c : cases) {
        SCOPED_TRACE(c.first * 10 + c.second);
        canvases[0]->order = c.first;
        canvases[1]->order = c.second;
        app.Frames();
        EXPECT_EQ(TakePicture()->Row(500)[900], c.front ? blue : red);
        // The hit node is the image, whose parent is the canvas node.
        EXPECT_EQ(The<Pointers>().Hit({900, 500})->Parent(), canvases[c.front]->node);
    }
}

}  // namespace
