// Every document below resources/ can be read and names only what there is, and every class can do without one.
#include "app/Game.h"
#include "engine/core/Files.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Templates.h"
#include "engine/world/Animator.h"
#include "support/TestApp.h"

static void ExpectMovable(const engine::Node& root) {
    for (auto& animator : root.GetAllInChildren<engine::Animator>(engine::Inactive::Include))
        for (auto& clip : animator->controller.clips)
            for (auto& track : clip.tracks) {
                const auto moved =
                    track.node.empty() ? engine::Ref<engine::Node>(animator->node) : animator->node->Find(track.node);
                EXPECT_TRUE(moved && engine::Property::Find(*moved, track.field))
                    << root.name << ": " << animator->node->name << " moves " << track.node << ":" << track.field;
            }
}

TEST(Layouts, NameOnlyWhatThereIs) {
    TestApp app;
    Game game;
    game.Start();
    int read = 0;
    for (const std::string folder : {"Prefabs", "Scenes"})
        for (auto& file : engine::ListFiles(engine::The<engine::Folders>().resources + "/" + folder, true))
            if (file.ends_with(".json")) {
                app.reports.clear();
                const auto root = engine::The<engine::Templates>().Get(folder + "/" + file.substr(0, file.size() - 5));
                ASSERT_TRUE(root) << file;
                EXPECT_TRUE(app.reports.empty()) << app.reports.front();
                ExpectMovable(*root);
                ++read;
            }
    EXPECT_GT(read, 1);
}

TEST(Layouts, CanBeLeftOut) {
    TestApp app;
    Game game;
    game.Start();
    app.reports.clear();
    for (auto& [name, type] : engine::The<engine::ComponentTypes>().Types())
        if (type->create) EXPECT_TRUE(engine::The<engine::Templates>().Get("Nowhere/" + name, type)) << name;
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();
}
