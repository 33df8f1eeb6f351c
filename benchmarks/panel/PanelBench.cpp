// Opens a dialog and a screen of 300 nodes over a screen that is already there, for the first time and again. Prints
// how many milliseconds of the main thread it takes, beyond what the frames take anyway. Waits and animations don't
// count.
#include "benchmarks/Bench.h"
#include "content/TemplatePaths.h"
#include "engine/canvas/Painter.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Templates.h"
#include "engine/world/PlainLayout.h"
#include "frame/log/GDebug.h"
#include "ui/dialogs/DialogController.h"

using namespace engine;

namespace {

struct Home : Nuvo::UI::ViewPanel {
    DESCRIBED
};
struct Large : Nuvo::UI::ViewPanel {
    DESCRIBED
};
DESCRIBE_LAYOUT(Home, Nuvo::UI::ViewPanel, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(Large, Nuvo::UI::ViewPanel, FIELDS(), ACTIONS())

// 75 cards of four nodes.
std::string ScreenOf300() {
    std::string cards;
    for (int i = 0; i < 75; ++i) {
        const std::string place = std::to_string(i % 15 * 120 - 840) + ", " + std::to_string(i / 15 * 190 - 380);
        cards += std::string(i ? "," : "") + R"({ "name": "Card", "size": [110, 180], "position": [)" + place +
                 R"(], "Image": { "look": "Card" }, "Nuvo_Button": {}, "children": [
                    { "name": "Icon", "margin": [10, 70, 10, 10], "Image": { "look": "Inset" } },
                    { "name": "Title", "anchor": "bottom wide", "size": [0, 34], "position": [0, 34], "Label": { "text": "パイ )" +
                 std::to_string(i) + R"(", "look": "Small" } },
                    { "name": "Price", "anchor": "bottom wide", "size": [0, 34], "Label": { "text": ")" +
                 std::to_string(i * 7) + R"(", "look": "Small" } } ] })";
    }
    return R"({ "Large": { "m_MaskType": "None" }, "children": [)" + cards + "] }";
}

class Game {
  public:
    Game() {
        The<Clock>().Step(0);
        Lumeria::ILog::LogOutput::Current().Level = Lumeria::ILog::LogOutput::Nothing;
        AddWidgets(The<ComponentTypes>());
        The<Templates>().layOut = LayOutPlainly;
        MasterDataManage::InitAllCSV(true);
        RegisterUi();
        ZQ::TemplatePaths::Add<Home>("Bench/Home", true);
        ZQ::TemplatePaths::Add<Large>("Bench/Large", true);
        PanelController::Init();
        PanelController::Show<Home>();
        // The game has shown every letter before.
        AddLabel(The<World>().Root().AddChild("Canvas"), "Text",
                 "0123456789 パイ お知らせ とじる 町の様子が変わりました。");
        for (int i = 0; i < 60; ++i) Frame();
    }
    // What it takes to ask, and what the next frames take longer than those afterwards, with the panel on the screen.
    double Open(const std::function<void()>& ask) {
        const double start = Worked();
        ask();
        double sum = Worked() - start;
        constexpr int Frames = 12;
        for (int i = 0; i < Frames; ++i) sum += Frame();
        for (int i = 0; i < 30; ++i) Frame();
        double idle = 1e9;
        for (int i = 0; i < 30; ++i) idle = std::min(idle, Frame());
        if (PanelController::TransitionPanelCount() != 2) throw std::logic_error("it did not open");
        return sum - Frames * idle;
    }
    double Frame() {
        const double start = Worked();
        The<Loop>().Frame(1.0 / 60);
        painter.Start(Screen::Design);
        The<Screen>().Draw(painter);
        return Worked() - start;
    }
    void Close() {
        PanelController::Return();
        for (int i = 0; i < 60; ++i) Frame();
    }

  private:
    App app;
    Painter painter{Screen::Design};
};

void Measure(const char* name, const std::function<void()>& ask) {
    double first = 1e9, again = 1e9;
    for (int i = 0; i < 5; ++i) {
        Game game;
        The<Templates>().Read("Prefabs/Bench/Large", ScreenOf300());
        first = std::min(first, game.Open(ask));
        game.Close();
        for (int n = 0; n < 3; ++n) {
            again = std::min(again, game.Open(ask));
            game.Close();
        }
    }
    std::printf("%s_first_ms %.3f\n%s_again_ms %.3f\n", name, first, name, again);
}

}  // namespace

int main() {
    Measure("dialog", [] { DialogController::Show("お知らせ", "町の様子が変わりました。"); });
    Measure("screen_300", [] { PanelController::Show<Large>(); });
}
