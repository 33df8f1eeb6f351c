// A draw of ten new cards, from the bottle to the last card, drawn without a display. Prints the longest frame.
#include <cstdio>
#include <ctime>

#include "content/Res.h"
#include "engine/canvas/Input.h"
#include "engine/canvas/Renderer.h"
#include "engine/canvas/Widgets.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/World.h"
#include "engine/world/Parts.h"
#include "gacha/Register.h"
#include "gacha/draw/GachaDataController.h"
#include "master/MasterDataManage.h"
#include "ui/Register.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"
#include "ui/texts/LocalizeText.h"

using namespace engine;

namespace {

// Milliseconds that this thread has worked, so that a busy machine changes little.
double Worked() {
    timespec time;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

struct Game {
    Game() {
        auto& types = The<ComponentTypes>();
        AddWidgets(types);
        AddWorldParts(types);
        types.Add<LocalizeText>();
        Nuvo::Res::Install();
        MasterDataManage::InitAllCSV(true);
        RegisterUi();
        RegisterGacha();
        PanelController::Init();
    }
    double Frame() {
        const double start = Worked();
        The<Loop>().Frame(1.0 / 60);
        painter.Start(Screen::Design);
        The<Screen>().Draw(painter);
        renderer.Draw(painter);
        return Worked() - start;
    }
    Painter painter{Screen::Design};
    Renderer renderer{1920, 1080};
};

// Every look is among them, the great entrance too.
void HandOverCards() {
    auto& cards = ZQ::GachaDataController::Instance().GetCardInfoList;
    for (const int id : {1, 9, 2, 16, 3, 10, 4, 17, 5, 11}) cards.emplace_back(id, id == 17).isNew = true;
}

}  // namespace

int main() {
    App app;
    Game game;
    Scope scope;
    InScope in(scope);
    DialogController::Simple::Show("あけますか？");  // the game has been showing texts for a while
    for (int i = 0; i < 60; ++i) game.Frame();
    HandOverCards();
    const auto loading = The<Scenes>().Load("GachaAnimation", SceneMode::Single);
    while (!loading.Done()) game.Frame();
    for (int i = 0; i < 30; ++i) game.Frame();  // behind the loading screen

    const auto skip = The<World>().Root().FindDeep("SkipBtn");
    std::vector<double> frames;
    for (bool hasOpened = false; !hasOpened || skip->IsActiveSelf(); hasOpened |= skip->IsActiveSelf()) {
        if (frames.size() == 400) The<Input>().Press({960, 400});
        if (frames.size() == 402) The<Input>().Release({960, 400});
        if (frames.size() > 6000) return std::fprintf(stderr, "the draw did not end\n"), 1;
        frames.push_back(game.Frame());
        if (frames.back() > 16) std::fprintf(stderr, "%.1f ms at %.2f s\n", frames.back(), double(frames.size()) / 60);
    }

    const auto longest = std::ranges::max_element(frames) - frames.begin();
    std::ranges::sort(frames);
    std::fprintf(stderr,
                 "%zu frames; half of them under %.1f ms, 99 of 100 under %.1f ms, the longest %.1f ms at %.1f s\n",
                 frames.size(), frames[frames.size() / 2], frames[frames.size() * 99 / 100], frames.back(),
                 double(longest) / 60);
    std::printf("gacha_longest_frame_ms %.1f\n", frames.back());
}
