// Scenes come and go in order, and some nodes outlive them.
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

std::string journal;

struct Speaker : Component {
    // The scene's name is already the active one while the scene is being filled, although the
    // activeChanged signal comes later. An additive scene does not become active, so the shop's
    // thing is created "in town".
    void OnCreate() override { journal += "create " + node->name + " in " + The<Scenes>().ActiveName() + ";"; }
    void OnDestroy() override { journal += "destroy " + node->name + ";"; }
    // It goes with its scene, the load doesn't.
    Task<> Leave() {
        co_await The<Scenes>().Load("town");
        journal += "never;";
    }
};

TEST(Scenes, ComeAndGoInOrder) {
    journal.clear();
    TestApp app;
    Scenes& scenes = The<Scenes>();
    Node& world = The<World>().Root();
    for (const char* name : {"room", "town", "shop"})
        scenes.Register(name, [name](Node& scene) {
            scene.AddChild(std::string(name) + " thing").Add<Speaker>();
            // Keep moves the node out of its scene to the top of the world, where it is found
            // after the room has gone.
            if (name == std::string("room")) The<Scenes>().Keep(scene.AddChild("music"));
        });
    scenes.activeChanged.Connect(scenes, [](const std::string& name) { journal += "active " + name + ";"; });
    scenes.loaded.Connect(scenes, [](const std::string& name) { journal += "loaded " + name + ";"; });
    // Go needs a current scope for its tasks, and this one stays until the test ends.
    InScope in(scenes.scope);

    auto room = scenes.Load("room");
    EXPECT_FALSE(scenes.IsLoaded("room"));
    app.Frames(3);
    EXPECT_TRUE(room.Done());
    EXPECT_EQ(journal, "create room thing in room;active room;loaded room;");

    journal.clear();
    Go(scenes.Find("room")->Find("room thing")->Get<Speaker>()->Leave());
    // Asked for while the load of town is still going on, this one waits its turn: town is
    // complete before the shop's thing is created.
    Go(scenes.Load("shop", SceneMode::Additive));
    app.Frames(6);
    EXPECT_EQ(journal,
              "destroy room thing;create town thing in town;active town;loaded town;"
              "create shop thing in town;loaded shop;");
    EXPECT_EQ(The<World>().FindNamed("music"), world.Find("music"));
    EXPECT_TRUE(world.Find("music"));
    EXPECT_EQ(&scenes.Active(), scenes.Find("town").Get());

    journal.clear();
    Go(scenes.Unload("shop"));
    // A name that was never loaded is passed over without a report.
    Go(scenes.Unload("gone"));
    app.Frames(6);
    EXPECT_FALSE(scenes.IsLoaded("shop"));
    EXPECT_TRUE(scenes.IsLoaded("town"));

    // Fills scenes that have no registered builder, such as moon.
    scenes.fillEmpty = [](Node& scene) { scene.AddChild("sign"); };
    Go(scenes.Load("moon"));
    app.Frames(3);
    EXPECT_TRUE(world.Find("moon/sign"));
    EXPECT_EQ(journal, "destroy shop thing;destroy town thing;active moon;loaded moon;");
    EXPECT_TRUE(app.reports.empty());
}

}  // namespace
