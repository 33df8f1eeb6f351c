// Every document below resources/ can be read and names only what there is, and every class can do without one.
#include "app/Game.h"
#include "engine/core/Files.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Templates.h"
#include "engine/world/Animator.h"
#include "support/TestApp.h"
#include "ui/sound/ControlSounds.h"

// Pictures on a control that take its touches: there it would do its work without a sound.
static std::string MutePlaces(const engine::Node& below, const engine::Node* shown) {
    std::string places;
    for (auto& child : below.Children()) {
        // A child with a click handler of its own is left out together with all that lies below
        // it, because the walk goes no deeper there.
        if (child->Get<engine::ClickHandler>()) continue;
        const auto picture = child->Get<engine::Graphic>();
        // The control's own picture is let off, but its children are still searched. Every name
        // comes with a space before it, so an empty result means that nothing was found.
        if (picture && picture->raycastTarget && child.get() != shown) places += " " + child->name;
        places += MutePlaces(*child, shown);
    }
    return places;
}

static void ExpectToBeHeard(const engine::Node& root) {
    for (auto& sound : root.GetAllInChildren<ZQ::Sound::SoundSe>(engine::Inactive::Include)) {
        const auto control = sound->node->Get<engine::Control>();
        // Stays null without a control or a target graphic. With a control that has none, no
        // picture is let off.
        const engine::Node* shown = control && control->targetGraphic ? control->targetGraphic->node : nullptr;
        if (control) EXPECT_EQ(MutePlaces(*sound->node, shown), "") << root.name << ": " << sound->node->name;
    }
}

static void ExpectMovable(const engine::Node& root) {
    for (auto& animator : root.GetAllInChildren<engine::Animator>(engine::Inactive::Include))
        for (auto& clip : animator->controller.clips)
            for (auto& track : clip.tracks) {
                // A track without a node name moves the animator's own node; the others are looked
                // up by name from there.
                const auto moved =
                    track.node.empty() ? engine::Ref<engine::Node>(animator->node) : animator->node->Find(track.node);
                // The node is tested first, so that a missing one fails here and is not
                // dereferenced.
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
                // The last five characters are ".json": "Menu.json" in Prefabs is asked for as
                // "Prefabs/Menu".
                const auto root = engine::The<engine::Templates>().Get(folder + "/" + file.substr(0, file.size() - 5));
                // Ends the test at once, since the checks below dereference the root.
                ASSERT_TRUE(root) << file;
                // The message is only put together on failure, so front() is not called on an
                // empty list.
                EXPECT_TRUE(app.reports.empty()) << app.reports.front();
                ExpectMovable(*root);
                ExpectToBeHeard(*root);
                ++read;
            }
    // Without this count the test would also pass if the listing found no documents at all.
    EXPECT_GT(read, 1);
}

TEST(Layouts, CanBeLeftOut) {
    TestApp app;
    Game game;
    game.Start();
    // Drops what the start reported, so that only the templates asked for below count.
    app.reports.clear();
    for (auto& [name, type] : engine::The<engine::ComponentTypes>().Types())
        if (type->create) EXPECT_TRUE(engine::The<engine::Templates>().Get("Nowhere/" + name, type)) << name;
    EXPECT_TRUE(app.reports.empty()) << app.reports.front();
}
