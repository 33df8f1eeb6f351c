// A chest with 200 rewards is opened, scrolled and closed, drawn without a display. Prints the longest frame.
#include <cstdio>
#include <ctime>

#include "content/Res.h"
#include "content/ResUtility.h"
#include "engine/canvas/Renderer.h"
#include "engine/canvas/Widgets.h"
#include "engine/scene/World.h"
#include "engine/world/Parts.h"
#include "master/MasterDataManage.h"
#include "ui/Register.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"
#include "ui/resources/RewardDialog.h"
#include "ui/texts/LocalizeText.h"

using namespace engine;

namespace {

// Milliseconds that this thread has worked, so that a busy machine changes nothing.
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
        PanelController::Init();
    }
    // Without the drawing alone, which a phone leaves to its graphics chip.
    double Frame() {
        const double start = Worked();
        The<Loop>().Frame(1.0 / 60);
        painter.Start(Screen::Design);
        The<Screen>().Draw(painter);
        renderer.Draw(painter);
        const double first = Worked();
        renderer.Draw(painter);
        return first - start - (Worked() - first);
    }
    double Longest(
        int frames, const std::function<void(int)>& each = [](int) {}) {
        double longest = 0;
        for (int i = 0; i < frames; ++i) {
            each(i);
            longest = std::max(longest, Frame());
        }
        return longest;
    }
    Painter painter{Screen::Design};
    Renderer renderer{1920, 1080};
};

ZQ::RewardDialog::Rewards Treasure() {
    using ZQ::EResourceType;
    std::vector<ZQ::ResIcon::Data> treasure;
    for (auto type : {EResourceType::Goods, EResourceType::Material, EResourceType::Recipe, EResourceType::MagicCard})
        for (const int id : ZQ::ResId::Get(type)) treasure.push_back(std::make_shared<ZQ::ResIconData>(type, id, 3));
    while (treasure.size() < 200) treasure.push_back(treasure[treasure.size() / 2]);
    treasure.resize(200);
    return treasure;
}

}  // namespace

int main() {
    App app;
    Game game;
    DialogController::Simple::Show("?");  // the game has been running for a while
    game.Longest(60);
    PanelController::Return();
    game.Longest(60);
    ZQ::RewardDialog::Show(Treasure());
    const double opening = game.Longest(180);
    auto scroll = The<World>().Find<ScrollView>();
    const double scrolling = game.Longest(120, [&](int i) { scroll->SetNormalizedPosition({0, 1 - float(i) / 119}); });
    std::fprintf(stderr, "%zu icons; longest frame while opening %.1f ms, while scrolling %.1f ms\n",
                 The<World>().Root().GetAllInChildren<ZQ::ResIcon>().size(), opening, scrolling);
    std::printf("icons_longest_frame_ms %.1f\n", std::max(opening, scrolling));
}
