// The tools of developers, where their scripts cannot look.
#include "app/Game.h"
#include "debug/profiler/ZQDebugProfiler.h"
#include "debug/scenes/DataDemos.h"
#include "debug/scenes/SoundTest.h"
#include "debug/scenes/display/DisplayModel.h"
#include "engine/canvas/Input.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "engine/world/Animator.h"
#include "engine/world/Camera.h"
#include "engine/world/MeshRenderer.h"
#include "frame/log/GDebug.h"
#include "support/TestApp.h"
#include "ui/panels/PanelController.h"

using engine::The;

namespace {

// The game is a member and TestApp the base, so the game is destroyed first, while the app it runs
// in is still there. The few frames let the scene come up before a test looks for its nodes.
struct ToolsApp : TestApp {
    explicit ToolsApp(const std::string& scene) {
        game.Start(scene);
        PanelController::Init();
        Frames(5);
    }
    Game game;
};

}  // namespace

TEST(DebugTools, TheConsoleKeepsTheLastLinesCutShortAndListensOnlyWhileItIsShown) {
    ToolsApp app("Blank");
    PanelController::Toggle<ZQ::ZQDebugProfiler>(true);
    app.Seconds(0.5);
    const auto profiler = PanelController::Get<ZQ::ZQDebugProfiler>();
    // Lets a frame pass before it looks, so that lines just logged or cleared have reached the
    // node. Hidden labels count too, or rows that are merely switched off would go unnoticed.
    const auto lines = [&] {
        app.Frames();
        return profiler->node->FindDeep("Content")->GetAllInChildren<engine::Label>(engine::Inactive::Include);
    };
    // Throws away what the start has logged, so the count begins at nothing.
    profiler->OnClearConsole();
    for (int i = 1; i <= 50; ++i) GDebug::Error.LogFormat("{0}", i);
    // The 51st line, so "1" falls out and "2" becomes the first. It is cut to 1000 characters,
    // counted as such and not as bytes: the first one takes three bytes in UTF-8 but leaves room
    // for 999 more.
    GDebug::Error.Log("町" + std::string(1200, 'a'));
    ASSERT_EQ(lines().size(), 50u);
    EXPECT_EQ(lines().front()->text, "2");
    EXPECT_EQ(lines().back()->text, "町" + std::string(999, 'a'));

    PanelController::Toggle<ZQ::ZQDebugProfiler>(false);
    app.Seconds(0.5);
    // Emptied after hiding, so that a single line written by a console that still listens would
    // show.
    profiler->OnClearConsole();
    GDebug::Error.Log("unheard");
    EXPECT_TRUE(lines().empty());
}

TEST(DebugTools, EachMotionOnDisplayHasANameAndAClipThatItsFigureKnows) {
    using namespace Display;
    ToolsApp app("CharacterDisplay");
    const auto clips = The<engine::Scenes>().Active().Get<ModelAnimationClipDisplay>();
    EXPECT_EQ(DisplayAnimationNameService::GetModelTypeNameList(EDisplayModel::LIRENE).size(), 38u);
    EXPECT_EQ(DisplayAnimationNameService::GetModelTypeNameList(EDisplayModel::BRELLON).size(), 34u);
    // MAX is the end and no figure itself, so the loop stops before it. Types added ahead of it
    // are tested without a change here.
    for (auto type = EDisplayModel(); type != EDisplayModel::MAX; type = EDisplayModel(int(type) + 1)) {
        SCOPED_TRACE(engine::NameOf(type));
        const auto list = clips->GetAnimationList(type);
        EXPECT_EQ(list.size(), DisplayAnimationNameService::GetModelTypeNameList(type).size());
        // The clips are compared with those of a figure really created for the type, because a
        // name in the list alone doesn't prove that the figure can play it.
        const auto animator = DisplayModel::Create(type, 0)->node->GetInChildren<engine::Animator>();
        for (auto& clip : list) EXPECT_TRUE(animator->controller.FindClip(clip)) << clip;
    }
}

TEST(DebugTools, APinchOnTheDisplayStopsAtItsBoundsAndBeginsAnewWithoutAJump) {
    ToolsApp app("CharacterDisplay");
    auto& input = The<engine::Input>();
    // The first finger rests at 500 and the second goes from one distance to the other. Both are
    // lifted at the end, so each call is a gesture of its own, while the camera's size carries
    // over to the next.
    const auto pinch = [&](float from, float to) {
        input.Press({500, 900}), input.Press({500 + from, 900}, 1), app.Frames(2);
        input.Move({500 + to, 900}, 1), app.Frames(2);
        input.Release({500, 900}), input.Release({500 + to, 900}, 1), app.Frames(2);
        return engine::Camera::Main()->orthographicSize;
    };
    // Closing the fingers zooms out to the bound of 7. Opening them by 100 then takes off 0.5. The
    // last pinch begins at a distance of 50, though the one before ended at 600; its 900 would
    // take off 4.5 and leave 2, so it stops at the bound of 3.
    EXPECT_FLOAT_EQ(pinch(950, 50), 7);
    EXPECT_FLOAT_EQ(pinch(500, 600), 6.5f);
    EXPECT_FLOAT_EQ(pinch(50, 950), 3);
}

TEST(DebugTools, TheBatchingTrialDrawsItsFiguresWithFewerMeshes) {
    // Key and button are tried in separate apps, since figures already combined would leave the
    // second way nothing to do.
    for (const bool byKey : {true, false}) {
        ToolsApp app("TestBatching");
        const auto row = The<engine::Scenes>().Active().FindDeep("Row");
        // Counts what is really drawn: renderers that are switched off or have no mesh are left
        // out, so originals that stay behind disabled after combining do not matter.
        const auto drawn = [&] {
            std::pair<int, std::size_t> meshesAndTriangles;
            for (auto& renderer : row->GetAllInChildren<engine::MeshRenderer>())
                if (renderer->IsEnabled() && renderer->model.mesh) {
                    ++meshesAndTriangles.first;
                    meshesAndTriangles.second += renderer->model.mesh->triangles.size();
                }
            return meshesAndTriangles;
        };
        const auto before = drawn();
        if (byKey)
            The<engine::Input>().Type("c");
        else
            The<engine::Scenes>().Active().FindDeep("Combine")->Get<engine::Button>()->Press();
        app.Frames(3);
        EXPECT_LT(drawn().first, before.first) << byKey;
        // Fewer meshes alone could also mean lost figures. The same number of triangles shows that
        // none are missing and none are drawn twice.
        EXPECT_EQ(drawn().second, before.second) << byKey;
    }
}

TEST(DebugTools, EverySoundOfTheTableHasItsFilesAndItsCue) {
    using Checker = Demo::QH::SoundFileChecker;
    ToolsApp app("Blank");
    const auto all = Checker::CheckFullSound();
    // Guards the loop below, which would pass on an empty list without checking anything.
    EXPECT_GT(all.size(), 10u);
    for (auto& sound : all) EXPECT_TRUE(sound.isFile && sound.isCueName) << sound.filePath;
    // The counter-proof: a name that is not in the table must give an empty path and both flags
    // false, so the checks above can fail at all.
    const auto unknown = Checker::CheckInfo::Get("no_such_sound");
    EXPECT_TRUE(unknown.filePath.empty() && !unknown.isFile && !unknown.isCueName);
}

TEST(DebugTools, OnlyAddressesAreLoaded) {
    // A scheme alone is not enough, nor is a host without one. Blanks and characters beyond ASCII
    // rule a text out too.
    const std::pair<const char*, bool> cases[] = {{"http://127.0.0.1/a.png?v=1", true},
                                                  {"shttps://a", true},
                                                  {"", false},
                                                  {"127.0.0.1/a.png", false},
                                                  {"http://a b", false},
                                                  {"http://", false},
                                                  {"http://町", false}};
    for (auto& [text, is] : cases) EXPECT_EQ(QH::DemoDownloadImage::DemoDownloader::IsUrl(text), is) << text;
}
