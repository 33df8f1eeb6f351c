// The whole game with a drama on its stage, and a reader who taps.
#pragma once
#include <filesystem>
#include <unistd.h>

#include "app/Game.h"
#include "content/Res.h"
#include "engine/canvas/Input.h"
#include "engine/canvas/Label.h"
#include "engine/scene/World.h"
#include "engine/world/Animator.h"
#include "engine/world/Camera.h"
#include "story/drama/StoryEngine.h"
#include "story/drama/character/IStoryCharacter.h"
#include "story/drama/panel/Fukidashi.h"
#include "support/TestApp.h"
#include "tools/drama/StoryCompiler.h"
#include "ui/panels/PanelController.h"

using engine::The;
using engine::Vec3;
using namespace ZQ;

struct Theatre : TestApp {
    static constexpr double Step = 0.05;

    Theatre() {
        // The made content, with room for the tests' own dramas.
        std::string& made = The<engine::Folders>().made;
        engine::MakeFolders(folder + "/Json/Story");
        for (auto& entry : std::filesystem::directory_iterator(std::filesystem::absolute(made)))
            std::filesystem::create_symlink(entry, folder / entry.path().filename());
        made = folder;
        game.Start("Blank");
        PanelController::Init();
        Wait(1);
        reports.clear();
    }
    ~Theatre() { std::filesystem::remove_all(folder); }

    // Ends once the first node has started; false when the drama is refused.
    bool Open(const std::string& storyId) {
        finishes = 0;
        const engine::InScope in(The<engine::Loop>().scope);
        auto start = StoryEngine::Activate(
            storyId, [this] { ++finishes; }, [this] { ++errors; });
        return Until([&] { return start.Done(); }) && start.Result();
    }
    bool OpenFile(const std::string& json) {
        const std::string storyId = "test" + std::to_string(++files);
        engine::WriteFile(folder + "/Json/Story/" + storyId + ".json", json);
        return Open(storyId);
    }
    // With Marnie, Fluffin and Otto, unless the script says otherwise.
    bool Play(const std::string& nodes, const std::string& area = "OSTREL_M") {
        return OpenFile(drama::CompileStory("area " + area +
                                            "\ntime MORNING\ncast Marnie 1\ncast Fluffin 2\ncast Otto 3\n" + nodes));
    }

    bool Until(const std::function<bool()>& isSo, double seconds = 30) {
        for (; !isSo() && seconds > Step / 2; seconds -= Step) The<engine::Loop>().Frame(Step);
        return isSo();
    }
    void Wait(double seconds) {
        Until([] { return false; }, seconds);
    }
    bool Ends(double within = 30) {
        return Until([this] { return finishes > 0; }, within);
    }
    // Until the last node is over; the music's fade is not counted.
    double Lasts() {
        const double from = The<engine::Clock>().Scaled();
        EXPECT_TRUE(Ends());
        return The<engine::Clock>().Scaled() - from - 0.5;
    }
    // Takes two frames, and then so long.
    void Tap(double then = 0.25, engine::Vec2 at = {900, 200}) {
        The<engine::Input>().Press(at);
        Wait(Step);
        The<engine::Input>().Release(at);
        Wait(Step + then);
    }

    static Ref<Node> Named(const std::string& name) { return The<engine::World>().FindNamed(name); }
    static Ref<Node> Figure(int id = 1) {
        return StoryEngine::Instance()->GetStoryCharacter(ECharacter(id))->GetGameObject();
    }
    static std::string StateOf(int id = 1) { return Figure(id)->Get<engine::Animator>()->StateName(); }
    // What can be read in the balloons, each in brackets.
    static std::string Said() {
        std::string all;
        for (auto& balloon : The<engine::World>().Root().GetAllInChildren<Fukidashi>()) {
            const auto label = balloon->node->GetInChildren<engine::Label>();
            all += "[" + label->text.substr(0, std::size_t(label->maxVisible)) + "]";
        }
        return all;
    }
    bool WasReported(const std::string& text) const {
        return std::ranges::any_of(reports, [&](auto& line) { return line.find(text) != line.npos; });
    }

    Game game;
    int finishes = 0, errors = 0, files = 0;
    const std::string folder = std::filesystem::temp_directory_path() / ("dramas-" + std::to_string(getpid()));
};
