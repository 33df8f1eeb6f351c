// Merges answer files of the game server one after the other and prints the player's state after each:
//
//     tool_answers system_info.json player-signIn.json --wait 90 game-production-getGoods.json
//
// --wait lets that many seconds pass on the game's clock; productions that end meanwhile say so.
#include <cstdio>
#include <cstring>

#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/core/Loop.h"
#include "frame/lists/BaseExtensions.h"
#include "frame/time/GameTime.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "protocol/GameModel.h"
#include "protocol/Hooks.h"

using engine::Format;
using ZQ::API::ZQGameModel;

namespace {

void Print(const std::string& line) { std::puts(line.c_str()); }

// A production makes either a material or something from a recipe, and a material id other than 0
// decides which. If the master data has no such entry, a general word is printed instead.
std::string NameOf(const ZQ::PlayerProductionInfo& production) {
    if (production.MMaterialId) {
        auto material = production.MMaterial();
        return material ? Localized(material->name) : "a material";
    }
    auto recipe = production.MRecipe();
    return recipe ? Localized(recipe->name) : "something";
}

// How a list changed: the one taken before an answer still holds what it held.
template <class T>
void PrintChange(const char* what, const Records<T>& before, const Records<T>& now) {
    if (before == now) return;
    // A list that is not there at all is told apart from an empty one: "none" and not 0.
    auto amount = [](const Records<T>& list) { return list ? std::to_string(list.size()) : "none"; };
    Print(Format("  {0}: {1} -> {2}", what, amount(before), amount(now)));
}

void PrintPlayer(const ZQ::API::ZQPlayerInfo& player) {
    Print(Format("  {0}, friend id {1}, rank {2}, {3} experience", player.Name.empty() ? "no name yet" : player.Name,
                 player.FriendId, player.Rank, player.Exp));
    Print(Format("  {0:N0} coins, {1:N0} diamonds and {2:N0} free ones", player.Coin, player.Diamond,
                 player.FreeDiamond));
}

void PrintProductions(const ZQ::API::ZQUpdateInformation& state) {
    for (auto& production : state.PlayerProductionInfo) {
        // Seconds until the end on the game's clock. With 90 left, a --wait 90 brings this to 0,
        // and the production then waits to be collected.
        const std::int64_t left = production->EndAt - GameEngine::GameTime::Timestamp();
        const std::string when =
            left > 0 ? BaseExtensions::HMSString({double(left)}) + " left" : std::string("waits to be collected");
        Print(Format("  production {0}: {1} x {2}, {3}", production->ID, production->Count, NameOf(*production), when));
    }
}

void Merge(ZQGameModel& model, const std::string& path) {
    const engine::FileContent file = engine::ReadFile(path);
    // Ends the whole run: main prints the message and returns 1, and the files after this one are
    // not merged.
    if (file.state != engine::FileState::There) throw std::runtime_error("cannot read " + path);
    Print("== " + path);
    // Taken before Parse, which changes the state in place; there would be nothing to compare with
    // afterwards.
    const ZQ::API::ZQUpdateInformation before = *model.UpdateInfo;
    model.Parse(file.text);
    // The lines below read the state, and so does the next Merge when it takes its copy, so a run
    // cannot go on without it.
    if (!model.UpdateInfo) throw std::runtime_error(path + " clears the player's state");
    // A refusal does not stop the run. Whatever state came with it is printed as usual.
    if (model.ApiInfo && model.ApiInfo->IsError()) Print(Format("  refused with code {0}", model.ApiInfo->ErrorCode));
    const auto& now = *model.UpdateInfo;
    if (now.Player) PrintPlayer(*now.Player);
    PrintChange("goods", before.PlayerGoodsBox, now.PlayerGoodsBox);
    PrintChange("materials", before.PlayerMaterial, now.PlayerMaterial);
    PrintChange("recipes", before.PlayerRecipe, now.PlayerRecipe);
    PrintChange("cards", before.PlayerCard, now.PlayerCard);
    PrintChange("presents", before.PlayerPresent, now.PlayerPresent);
    PrintChange("productions", before.PlayerProductionInfo, now.PlayerProductionInfo);
    PrintProductions(now);
}

void Wait(double seconds) {
    Print(Format("-- {0} seconds pass", seconds));
    // Quarter seconds, so that productions end along the way and not all in one leap: 90 seconds
    // are 360 frames. A time between two steps is rounded up, 1.1 to 1.25, and zero lets no frame
    // run.
    for (double passed = 0; passed < seconds; passed += 0.25) engine::The<engine::Loop>().Frame(0.25);
}

}  // namespace

int main(int count, char** words) {
    engine::App app;
    // From here the clock stands at the present moment and moves only with the frames of Wait, so
    // reading files costs no game time.
    engine::The<engine::Clock>().Step(engine::The<engine::Clock>().Utc());
    // Must come before the answers, since the names of materials and recipes are looked up in
    // these tables.
    MasterDataManage::InitAllCSV(true);
    engine::The<ProtocolHooks>().DidFinishProduction = [](auto production) {
        Print(Format("  * production {0} is done: {1}", production->ID, NameOf(*production)));
    };
    auto& model = ZQGameModel::Create();
    // Gives the model an empty state, because Merge copies the state before it parses the first
    // file.
    model.Parse(R"({"UpdateInfo":{}})");
    try {
        // The word after --wait is used up with it. A --wait at the very end has no number to
        // follow and is taken for a file name.
        for (int i = 1; i < count; ++i)
            if (std::strcmp(words[i], "--wait") == 0 && i + 1 < count)
                Wait(std::atof(words[++i]));
            else
                Merge(model, words[i]);
    } catch (const std::exception& e) {
        std::fprintf(stderr, "%s\n", e.what());
        return 1;
    }
}
