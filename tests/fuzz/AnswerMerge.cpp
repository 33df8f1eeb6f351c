// Any answer: it is merged whole or not at all, and whatever it held, the player's state can be asked.
#include <cstdlib>

#include "engine/core/App.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/Loop.h"
#include "frame/Run.h"
#include "frame/json/Json.h"
#include "master/MasterDataManage.h"
#include "protocol/GameModel.h"

using GameEngine::GameJson::Json;
using ZQ::API::ZQGameModel;

namespace {

// The state that each input is merged into. Its entries carry IDs, so that an input can touch
// existing ones as well as add new ones. The first production ends 9 seconds after CurrentTime,
// the second has no end.
const char* const before = R"({"ApiInfo":{"ErrorCode":1},"SystemInfo":{"CurrentTime":1800000000,"SystemParameter":{}},
    "UpdateInfo":{"Player":{"Name":"Ann","Coin":5},"PlayerProductionInfo":[{"ID":1,"EndAt":1800000009},{"ID":2}],
    "PlayerCardDeck":[{"ID":1,"DeckType":1,"MIds":"1,2"}],"PlayerStoryMemory":{"ReadMainMStoryIds":"1"}}})";

// The results are thrown away: what counts is that each call returns, whatever values the answer
// has left.
void Ask(const ZQ::API::ZQUpdateInformation& state) {
    for (auto& production : state.PlayerProductionInfo) (void)production->IsFinished();
    for (auto& deck : state.PlayerCardDeck) (void)(deck->Status() == EDeckStatus::None && deck->HasSetUpCard());
    // Reading entry 0 is fine within the loop, which runs only if the list has one.
    for (auto& entry : state.PlayerMaterialBox)
        (void)(entry->CanSell() && entry->Category() == state.PlayerMaterialBox[0]->Category());
    (void)state.PlayerPlayTask();
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static engine::App app;
    // Set up once for the whole process; all inputs share the app, the clock and the master data.
    static const bool isReady = [] {
        engine::The<engine::Reports>().sink = [](engine::Severity, std::string_view) {};
        engine::The<engine::Clock>().Step(1'800'000'000);
        MasterDataManage::InitAllCSV(true);
        return true;
    }();
    (void)isReady;

    auto& model = ZQGameModel::Create();
    model.Parse(before);
    // Written only on the first input. It holds for the later ones because each begins by parsing
    // the same text.
    static const std::string whole = Json::ToJson(model);
    try {
        model.Parse({reinterpret_cast<const char*>(data), size});
        if (model.UpdateInfo) Ask(*model.UpdateInfo);  // an answer can clear it
    } catch (const std::runtime_error&) {
        // A refused answer must leave no trace, so the state has to be written exactly as before.
        // Exceptions of other kinds are not caught and end the process.
        if (Json::ToJson(model) != whole) std::abort();
    }
    Run::Restart();
    engine::The<engine::Loop>().Frame(2);  // what waited for the old run is dropped
    return 0;
}
