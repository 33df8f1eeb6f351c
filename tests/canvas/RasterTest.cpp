// A raster draws only what has changed, and its picture looks as if it had drawn everything.
#include <random>

#include "engine/canvas/Raster.h"
#include "engine/media/Fonts.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

// Draws a handful of overlapping pictures and rectangles again and again into a raster that is
// kept, and compares it with one that starts empty. Draw turns the list shown into painter calls,
// so a test changes an entry of the list and draws again. Where only the cost matters,
// ChangedPixels adds up the areas that the last drawing reports as changed. The painter test at
// the end stands alone and measures a large circle by the sum of its alpha.
struct RasterTest : testing::Test {
    struct Shown {
        PicturePtr picture;
        Vec2 at, size;
        float turn = 0;
        Color color;
    };
    PicturePtr Noise(int side, Picture::Pixel opacity) {
        auto picture = std::make_shared<Picture>(side, side);
        for (int y = 0; y < side; ++y)
            for (int x = 0; x < side; ++x) picture->Row(y)[x] = Picture::Pixel(random()) | opacity << 24;
        picture->isOpaque = opacity == 255;
        return picture;
    }
    void Draw(Raster& raster) {
        Painter painter({300, 200});
        // Later entries lie on top. One without a picture is a plain rectangle in its colour.
        for (auto& [picture, at, size, turn, color] : shown) {
            painter.Put(at, turn);
            picture ? painter.Draw(*picture, {{}, picture->Size()}, {{}, size}, color)
                    : painter.Fill({{}, size}, color);
        }
        raster.Draw(painter, {0.2f, 0.3f, 0.4f});
    }
    int ChangedPixels() {
        int count = 0;
        for (auto& run : kept.Changes()) count += run.area.Width() * run.area.Height();
        return count;
    }

    TestApp app;
    // A fixed seed makes each run the same. It has to stand before shown, whose pictures are
    // filled from it while the members are built.
    std::mt19937 random{3};
    std::vector<Shown> shown = {{Noise(200, 255), {0, 0}, {200, 200}},
                                {Noise(16, 0), {150, 30}, {90, 70}},
                                {nullptr, {20, 120}, {50, 40}, 0, {1, 0, 0, 0.5f}},
                                {Noise(32, 0), {220, 100}, {40, 40}, 30},
                                {Noise(8, 255), {64, 8}, {100, 100}}};
    Raster kept{std::make_shared<Picture>(300, 200)};
};

TEST_F(RasterTest, WhatIsKeptLooksAsIfItHadJustBeenDrawn) {
    const auto any = [&]() -> Shown& { return shown[random() % shown.size()]; };
    const std::function<void()> changes[] = {[&] {
                                                 any().at += {7, -3};
                                             },
                                             [&] { any().color.a = float(random() % 3) / 2; },
                                             [&] { std::swap(any(), any()); }, [&] { any().size.x += 5; },
                                             [&] {
                                                 // The entry may be the plain rectangle. The smallest
                                                 // picture is 8 by 8, so this pixel exists in each;
                                                 // its colour is turned round, its alpha stays, and
                                                 // only that one pixel is reported.
                                                 if (const auto picture = any().picture)
                                                     picture->Row(5)[6] ^= 0xffffff, picture->Changed(6, 5, 7, 6);
                                             }};
    for (int step = 0; step < 60; ++step) {
        // The five kinds of change take turns, twelve times each, and add up over the steps.
        changes[step % 5]();
        Raster fresh(std::make_shared<Picture>(300, 200));
        // The kept raster has the picture of the step before to build on, the fresh one has
        // nothing.
        Draw(kept), Draw(fresh);
        int most = 0;  // a turned picture is counted from where the drawing begins, which may round otherwise
        for (int y = 0; y < 200; ++y)
            for (int x = 0; x < 300; ++x)
                for (int shift : {0, 8, 16, 24})
                    most = std::max(most, std::abs(int(kept.Target()->Row(y)[x] >> shift & 255) -
                                                   int(fresh.Target()->Row(y)[x] >> shift & 255)));
        // Up to 2 of 255 in each channel is put down to rounding.
        ASSERT_LE(most, 2) << step;
    }
}

TEST_F(RasterTest, WhatStaysOrIsHiddenCostsNothing) {
    Draw(kept), Draw(kept);
    EXPECT_EQ(ChangedPixels(), 0);
    // Rows 140 to 144 from the top of a 200 high picture are 56 to 60 from below, inside the last
    // entry, which covers 64 to 164 across and 8 to 108 up.
    shown[0].picture->Changed(100, 140, 104, 144);  // behind the opaque one
    Draw(kept);
    EXPECT_EQ(ChangedPixels(), 0);
    shown[0].picture->Changed(4, 4, 8, 8);
    Draw(kept);
    // The change of 4 by 4 pixels is in plain sight and costs one block of 32 by 32.
    EXPECT_EQ(ChangedPixels(), 32 * 32);
}

// Such as the curtain at a change of scene.
TEST(Painter, ALargeCircleIsRoundAndTakesNoRoomFromTheLetters) {
    TestApp app;
    for (const float r : {130.f, 200.f, 331.f}) {
        Painter painter({700, 700});
        // The radius is far more than the square allows, so it must be cut to half a side, which
        // leaves a circle of radius r.
        painter.Panel({{20, 20}, {2 * r, 2 * r}}, {.color = Color{}, .radius = 4000}, Color{});
        Raster raster{std::make_shared<Picture>(700, 700)};
        // On a clear background the alpha of a pixel is the share of it that the circle covers.
        raster.Draw(painter, {0, 0, 0, 0});
        double covered = 0;
        for (int y = 0; y < 700; ++y)
            for (int x = 0; x < 700; ++x) covered += (raster.Target()->Row(y)[x] >> 24) / 255.0;
        // The sum has to be the area of the circle: about 125664 for r = 200, give or take 20.
        EXPECT_NEAR(covered, 3.14159 * r * r, r / 10);
    }
    // Nothing was drawn by way of the font pages, not even for the smallest circle.
    EXPECT_EQ(The<Fonts>().pages.Count(), 0u);
}

}  // namespace
