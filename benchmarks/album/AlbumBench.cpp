// The album with 2,000 cards, all of them the player's: opening it, turning its pages, and filtering. Prints
// milliseconds of the main thread, without the drawing of pixels, which is left to the graphics chip.
#include <sstream>

#include "benchmarks/Bench.h"
#include "cards/Register.h"
#include "cards/album/IllustCardAlbumPanel.h"
#include "cards/album/IllustCardAlbumSortDataController.h"
#include "cards/filter/IllustCardFilterDataController.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Painter.h"
#include "protocol/GameModel.h"
#include "ui/Hooks.h"
#include "ui/dialogs/DialogController.h"

using namespace engine;
using namespace ZQ::IllustCardAlbum;

namespace {

constexpr int Cards = 2000, Pictures = 60;

// A longer one, whose cards share the levels of the real ones.
void WriteCards(const std::string& tables) {
    std::string table = "id,number,series,m_card_rarity_id,m_card_base_group_id\n";
    for (int id = 1; id <= Cards; ++id)
        table += Format("{0},{1},{2},{3},{4}\n", id, id * 7 % Cards, id % 3 + 1, id / 3 % 3 + 1, id % Pictures + 1);
    WriteFile(tables + "m_zq_card.csv", table);
}

void OwnAll() {
    std::ostringstream answer;
    answer << R"({"ApiInfo":{},"UpdateInfo":{"PlayerCard":[)";
    for (int id = 1; id <= Cards; ++id)
        answer << (id > 1 ? "," : "") << R"({"ID":)" << id << R"(,"MId":)" << id
               << R"(,"UpperLevel":5,"TrainingLevel":)" << id % 5 + 1 << "}";
    ZQ::API::ZQGameModel::Create();
    GameEngine::API::Model::ModelBase::Parse(answer.str() + "]}}");
}

struct Game {
    Game() {
        The<Clock>().Step(1'700'000'000);
        LoadTables(WriteCards);
        OwnAll();
        RegisterScreens({RegisterCards});
        The<UiHooks>().header = nullptr;
        PanelController::Init();
        DialogController::Simple::Show("0123456789");  // the game has been running for a while
        Play(60);
        PanelController::Return();
        Play(60);
    }

    struct Frames {
        double sum = 0, longest = 0;
    };
    // What is done first counts to the first frame.
    Frames Play(
        int count, const std::function<void()>& first = [] {}) {
        Frames frames;
        for (int i = 0; i < count; ++i) {
            const double start = Worked();
            if (i == 0) first();
            The<Loop>().Frame(1.0 / 60);
            painter.Start(Screen::Design);
            The<Screen>().Draw(painter);
            const double took = Worked() - start;
            frames.sum += took;
            frames.longest = std::max(frames.longest, took);
        }
        return frames;
    }

    App app;
    Painter painter{Screen::Design};
};

}  // namespace

int main() {
    Game game;
    // All that the first half second takes more than one in which nothing happens.
    const double opening = game.Play(30, [] { PanelController::Show<IllustCardAlbumPanel>(); }).sum;
    game.Play(60);
    const double idle = game.Play(30).sum;
    auto& album = IllustCardAlbumSortDataController::Instance();
    if (album.mCardList.size() != Cards) return std::puts("the album did not open"), 1;

    const auto next = PanelController::Get<IllustCardAlbumPanel>()->node->FindDeep("rightSlideBtn")->Get<Button>();
    double turning = 0;
    for (int page = 0; page < 10; ++page) turning = std::max(turning, game.Play(60, [&] { next->Press(); }).longest);

    using namespace ZQ::IllustCard::Filter;
    double filtering = 0;
    for (auto toggle : {EFilterToggle::Sr_Plus, EFilterToggle::Ssr, EFilterToggle::Craft, EFilterToggle::Vessic}) {
        const auto filter = [&] {
            IllustCardFilterDataController::Set(ECacheKey::IllsutCard, toggle, true);
            album.CallbackFilterIds(IllustCardFilterDataController::GetFilterDataIds(ECacheKey::IllsutCard));
        };
        filtering = std::max(filtering, game.Play(30, filter).longest);
    }
    std::printf("album_open_ms %.1f\nalbum_turn_longest_frame_ms %.1f\nalbum_filter_ms %.1f\n", opening - idle, turning,
                filtering);
}
