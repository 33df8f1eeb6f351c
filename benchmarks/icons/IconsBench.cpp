// A chest with 200 rewards is opened, scrolled and closed, drawn without a display. Prints the longest frame.
#include "benchmarks/Bench.h"
#include "content/ResUtility.h"
#include "ui/dialogs/DialogController.h"
#include "ui/resources/RewardDialog.h"

using namespace engine;

namespace {

// `each` runs before the frame's clock starts: its own cost is not counted, but the work that it
// causes within the frame is.
double Longest(
    FramePlayer& play, int frames, const std::function<void(int)>& each = [](int) {}) {
    double longest = 0;
    for (int i = 0; i < frames; ++i) {
        each(i);
        longest = std::max(longest, play.Undrawn());
    }
    return longest;
}

// Exactly 200 rewards, whatever the tables hold. Too few are filled up with repeats from the
// middle onwards: 150 entries go on with number 75 twice, then 76 twice. At least one id must
// exist to be repeated.
ZQ::RewardDialog::Rewards Treasure() {
    using ZQ::EResourceType;
    std::vector<ZQ::ResIcon::Data> treasure;
    for (auto type : {EResourceType::Goods, EResourceType::Material, EResourceType::Recipe, EResourceType::MagicCard})
        for (const int id : ZQ::ResId::Get(type)) treasure.push_back(std::make_shared<ZQ::ResIconData>(type, id, 3));
    while (treasure.size() < 200) treasure.push_back(treasure[treasure.size() / 2]);
    // Cuts the list when the tables gave more than 200.
    treasure.resize(200);
    return treasure;
}

}  // namespace

int main() {
    App app;
    MasterDataManage::InitAllCSV(true);
    RegisterScreens();
    PanelController::Init();
    FramePlayer play;
    DialogController::Simple::Show("?");  // the game has been running for a while
    Longest(play, 60);
    PanelController::Return();
    Longest(play, 60);
    ZQ::RewardDialog::Show(Treasure());
    const double opening = Longest(play, 180);
    auto scroll = The<World>().Find<ScrollView>();
    // Goes from 1 at the first frame to exactly 0 at the last, as i ends at 119; the cast keeps
    // the division from being one of whole numbers.
    const double scrolling = Longest(play, 120, [&](int i) { scroll->SetNormalizedPosition({0, 1 - float(i) / 119}); });
    std::fprintf(stderr, "%zu icons; longest frame while opening %.1f ms, while scrolling %.1f ms\n",
                 The<World>().Root().GetAllInChildren<ZQ::ResIcon>().size(), opening, scrolling);
    std::printf("icons_longest_frame_ms %.1f\n", std::max(opening, scrolling));
}
