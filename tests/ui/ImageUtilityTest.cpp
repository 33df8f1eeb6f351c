/*
 * Loads pictures into images and raw images and checks which one ends up on the screen. The
 * fixture writes two square pictures, 10 and 20 wide, into a fresh folder, so the width tells
 * which of them is shown. The tests start requests, run frames until the files can have arrived,
 * and then look at the width, at whether the node is active or at what is painted.
 */
#include <cstdlib>

#include "content/Res.h"
#include "engine/canvas/Painter.h"
#include "engine/scene/World.h"
#include "support/TestApp.h"
#include "ui/widgets/ImageUtility.h"

using Nuvo::UI::Utility::ImageUtility;
using Nuvo::UI::Utility::RawImageUtility;

struct ImageUtilityTest : testing::Test {
    ImageUtilityTest() {
        // An array and not a literal, because mkdtemp writes the real name over the X's.
        char name[] = "/tmp/images-XXXXXX";
        engine::The<engine::Folders>().resources = mkdtemp(name);
        Nuvo::Res::Install();
        for (int size : {10, 20}) {
            const std::string file = engine::The<engine::Folders>().resources + "/" + std::to_string(size) + ".png";
            engine::WriteFile(file, engine::Picture(size, size).EncodePng());
        }
        node->Add<engine::Rect>();
        image = node->Add<engine::Image>();
        raw = node->Add<engine::RawImage>();
    }
    // This runs before the members are destroyed, so the app still stands when the folder is
    // looked up.
    ~ImageUtilityTest() override { engine::DeleteFolder(engine::The<engine::Folders>().resources); }
    float Shown() const { return image->Shown() ? image->Shown()->Size().x : 0; }

    // Must stay the first member: members are built in this order, and node already needs the
    // world.
    TestApp app;
    Ref<Node> node = engine::The<engine::World>().Root().AddChild("Image");
    Ref<engine::Image> image;
    Ref<engine::RawImage> raw;
};

TEST_F(ImageUtilityTest, ShowsTheLatestRequestWhicheverAnswersFirst) {
    // Loaded beforehand, so the later request for this picture is answered at once while 10.png is
    // still on its way. When the older one arrives, it must not replace the newer.
    Nuvo::Res::Load<engine::Sprite>("20.png");
    app.Frames(3);
    ImageUtility::LoadAsync(image, "10.png", true);
    ImageUtility::LoadAsync(image, "20.png", true);  // answers at once
    EXPECT_EQ(Shown(), 20);
    app.Frames(10);
    EXPECT_EQ(Shown(), 20);
    EXPECT_EQ(node->GetRect()->Size().x, 20);

    RawImageUtility::LoadAsync(raw, "10.png");
    // The newest request counts even if it finds nothing: 10.png, asked for earlier, must not
    // appear in its place.
    RawImageUtility::LoadAsync(raw, "missing.png");
    app.Frames(10);
    EXPECT_FALSE(raw->Shown());
}

TEST_F(ImageUtilityTest, HidesTheImageUntilThereIsOne) {
    ImageUtility::LoadAsync(image, "10.png", false, true);
    // The node is switched off as soon as the request is made. It comes back with the picture and
    // stays off if there is none.
    EXPECT_FALSE(node->IsActiveSelf());
    app.Frames(10);
    EXPECT_TRUE(node->IsActiveSelf());
    ImageUtility::LoadAsync(image, "missing.png", false, true);
    app.Frames(10);
    EXPECT_FALSE(node->IsActiveSelf());

    const engine::InScope in(engine::The<engine::Loop>().scope);
    auto task = ImageUtility::LoadTask(image, "20.png");
    node->Destroy();
    app.Frames(10);
    EXPECT_TRUE(task.Done()) << "nobody waits for ever when the image is gone";
}

TEST_F(ImageUtilityTest, KeepsTheImageWhileTheSameComesAnew) {
    ImageUtility::LoadAsync(image, "10.png", false, true);
    app.Frames(10);
    // With the cache empty the picture has to be loaded again. The node stays visible all the same
    // because it is the picture it already shows; a different one hides it.
    Nuvo::Res::UnloadCache();  // as a change of scene does
    ImageUtility::LoadAsync(image, "10.png", false, true);
    EXPECT_TRUE(node->IsActiveSelf());
    ImageUtility::LoadAsync(image, "20.png", false, true);
    EXPECT_FALSE(node->IsActiveSelf());
}

TEST_F(ImageUtilityTest, PaintsNothingUntilTheFirstOneHasCome) {
    // Paints into a painter of its own and looks for quads. An image that never had a request
    // paints a plain rectangle, but one that waits for its first picture must not show that as a
    // blank area.
    const auto isPainted = [&] {
        engine::Painter painter({100, 100});
        image->Paint(painter, {{}, {10, 10}});
        return !painter.Quads().empty();
    };
    EXPECT_TRUE(isPainted());  // a plain rectangle
    ImageUtility::LoadAsync(image, "10.png");
    EXPECT_FALSE(isPainted());
    app.Frames(10);
    EXPECT_TRUE(isPainted());
}
