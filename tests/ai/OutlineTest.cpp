#include "ai/SceneApp.h"
#include "ai/camera/PuMoOutline.h"
#include "engine/world/MeshBuilder.h"

// A ball that fills the picture equally at each zoom, and the dark pixels that cross its middle row.
TEST(MascotOutline, IsEquallyWideAtEveryZoom) {
    const auto darkPixels = [](float size, bool isOutlined) {
        SceneApp app;
        app.lens->orthographicSize = size;
        app.lens->background = engine::Rgb(0xFFFFFF);
        engine::MeshBuilder ball;
        ball.Ball({size / 2, size / 2, size / 2});
        Node& mascot = app.scene.AddChild("Mascot");
        mascot.AddChild("Body").Add<engine::MeshRenderer>()->SetMesh(ball.Take());
        if (isOutlined) mascot.Add<ZQ::PuMoOutline>();
        app.Seconds(0.5);
        const auto picture = app.lens->TakePicture(2400, 2400);
        int dark = 0;
        for (int x = 0; x < 2400; ++x) dark += (picture->Row(1200)[x] >> 8 & 255) < 130;
        return dark;
    };
    const int near = darkPixels(2, true);
    EXPECT_GE(near, darkPixels(2, false) + 5);
    EXPECT_NEAR(darkPixels(20, true), near, 2);
}
