// A draw of ten new cards, from the bottle to the last card, drawn without a display. Prints the longest frame.
#include "benchmarks/Bench.h"
#include "engine/canvas/Input.h"
#include "engine/scene/Scenes.h"
#include "gacha/Register.h"
#include "gacha/draw/GachaDataController.h"
#include "ui/dialogs/DialogController.h"

using namespace engine;

namespace {

// Every look is among them, the great entrance too.
void HandOverCards() {
    auto& cards = ZQ::GachaDataController::Instance().GetCardInfoList;
    for (const int id : {1, 9, 2, 16, 3, 10, 4, 17, 5, 11}) cards.emplace_back(id, id == 17).isNew = true;
}

}  // namespace

int main() {
    App app;
    MasterDataManage::InitAllCSV(true);
    RegisterScreens({RegisterGacha});
    PanelController::Init();
    FramePlayer play;
    Scope scope;
    InScope in(scope);
    DialogController::Simple::Show("あけますか？");  // the game has been showing texts for a while
    for (int i = 0; i < 60; ++i) play.Drawn();
    HandOverCards();
    const auto loading = The<Scenes>().Load("GachaAnimation", SceneMode::Single);
    while (!loading.Done()) play.Drawn();
    for (int i = 0; i < 30; ++i) play.Drawn();  // behind the loading screen

    const auto skip = The<World>().Root().FindDeep("SkipBtn");
    std::vector<double> frames;
    for (bool hasOpened = false; !hasOpened || skip->IsActiveSelf(); hasOpened |= skip->IsActiveSelf()) {
        if (frames.size() == 400) The<Input>().Press({960, 400});
        if (frames.size() == 402) The<Input>().Release({960, 400});
        if (frames.size() > 6000) return std::fprintf(stderr, "the draw did not end\n"), 1;
        frames.push_back(play.Drawn());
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
