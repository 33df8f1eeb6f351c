// Plays a round without a screen: signs up or in, cooks a dish, lets the game server's clock run until it is done,
// collects it and buys a slot. It keeps player and server in a folder, so that the next round goes on with both:
//
//     tool_client [FOLDER]
#include <cstdio>

#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "frame/Application.h"
#include "frame/Run.h"
#include "frame/records/PersistentUserAuthInfo.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "master/RecipeRows.h"
#include "protocol/GameModel.h"
#include "protocol/Hooks.h"
#include "protocol/UserService.h"
#include "protocol/requests/Requests.h"
#include "standin/server/Server.h"

using namespace ZQ::API;
using engine::Format;

namespace {

void Say(const std::string& line) { std::puts(line.c_str()); }

const ZQUpdateInformation& State() { return *ZQGameModel::GetInstance()->UpdateInfo; }

// Any status but OK ends the whole round: the exception leaves the coroutine that waited for the
// reply, passes through those awaiting it, and comes out at round.Result() in main, which prints
// it and returns 1.
void Check(EResponseStatus status, const char* what) {
    if (status != EResponseStatus::OK) throw std::runtime_error(std::string("the server refused to ") + what);
}

Task<> SignIn() {
    Check(co_await Send<SystemInfoLogic>(), "answer");
    // An empty Uuid in the saved sign-in data means that nobody has signed up from this folder
    // yet. It is read before the sign-up because the greeting below still has to tell the two
    // cases apart.
    const bool isNew = ZQ::PersistentUserAuthInfo::DB().Uuid.empty();
    if (isNew) Check(co_await Send<SignUpAPI>(), "take a new player");
    Check(co_await Send<SignInAPI>(), "let the player in");
    Say(Format("{0} {1}, with {2:N0} coins and {3} experience", isNew ? "A new player:" : "Back again: player",
               State().Player->FriendId, State().Player->Coin, State().Player->Exp));
}

// Collects all that is being made, once the server's clock has come that far.
Task<> Collect(standin::Server* server) {
    for (auto& production : State().PlayerProductionInfo) {
        // A production with a material id makes a material and has no recipe to look up; the null
        // recipe also picks the words of the message.
        const auto recipe = production->MMaterialId ? nullptr : production->MRecipe();
        // Ten million ticks make a second. The division drops the fraction, so 12.7 seconds give
        // 12, and the clock is then moved by 13 to be past the end. A negative rest is long done
        // and leaves the clock alone.
        const std::int64_t left = production->RemainingTime() / 10'000'000;
        Say(Format("Being made: {0}, {1} seconds to go", recipe ? Localized(recipe->name) : "a material", left));
        if (left >= 0) server->Command("clock +" + std::to_string(left + 1));
        if (production->MMaterialId)
            Check(co_await Send<GetMaterialApiLogic>(production->ID), "hand the material over");
        else
            Check(co_await Send<GetGoodsApiLogic>(production->ID), "hand the dish over");
    }
}

// The first dish that the player has a recipe for; making it uses the recipe up.
ZQ::Row<ZQ::MGoodsRecipe> ChooseDish() {
    // Gives null when no dish fits, which Cook takes as the end of cooking and not as an error.
    return MasterDataManage::Get<ZQ::MGoodsRecipe>([](const ZQ::MGoodsRecipe& dish) {
        return std::any_of(State().PlayerRecipe.begin(), State().PlayerRecipe.end(), [&](auto& held) {
            // All four must hold for the same held recipe: with one sheet in hand, a dish that
            // uses up two is passed over, as is one whose rank is above the player's.
            return held->MId == dish.m_recipe_id && held->Count >= dish.recipe_amount &&
                   held->Category() == ZQ::EProductionCategory::Cooking && dish.unlock_at_rank <= State().Player->Rank;
        });
    });
}

// Works in a fixed order: finish what is under way, choose a dish, make the materials that are
// short, then cook and collect. The choice comes after the first Collect, so it sees what that has
// brought in.
Task<> Cook(standin::Server* server) {
    co_await Collect(server);  // what a round that was cut off has left
    const auto dish = ChooseDish();
    if (!dish) {
        Say("No recipe is left to cook from");
        co_return;
    }
    const int group = dish->m_goods_recipe_ingredient_group_id;
    for (auto& ingredient : MasterDataManage::GetList<ZQ::MGoodsRecipeIngredient>(
             [group](const ZQ::MGoodsRecipeIngredient& row) { return row.group_id == group; })) {
        // Null when the player holds none of it, which counts as too little. Ingredients that are
        // not materials are skipped whatever this finds.
        const auto held = ZQ::UserService::Instance().FindInfoForMaterial(ingredient->res_id);
        if (ingredient->res_type != ZQ::EResourceType::Material || (held && held->Count >= ingredient->res_amount))
            continue;
        Check(co_await Send<ProductionMaterialApiLogic>(ingredient->res_id), "make a material");
        // The material must be handed over before the dish that needs it is asked for.
        co_await Collect(server);
    }
    Check(co_await Send<ProductionCookingApiLogic>(dish->id), "cook");
    co_await Collect(server);
    Say(Format("Collected. Experience is now {0}", State().Player->Exp));
}

// Having no room or too little money is a normal end, so the round still succeeds; only a refusal
// by the server throws. Price and slot count are read before the purchase because the last message
// shows both.
Task<> BuySlot() {
    const auto price = ZQ::UserService::Instance().GetExpandCost(ZQ::EProductionCategory::Cooking, false);
    const int slots = State().Player->CookingGrid;
    if (slots >= ZQSystemParameter::Parameter()->ProductionGridMaxGoodsCooking) {
        Say("There is no room for another slot");
        co_return;
    }
    // A missing price is tested first, so that it is never dereferenced.
    if (!price || *price > ZQ::UserService::Instance().TotalCurrencyAmount()) {
        Say("Another slot is too dear");
        co_return;
    }
    Check(co_await Send<ExpandSlotApiLogic>(ZQ::EProductionCategory::Cooking, false), "sell a slot");
    Say(Format("Bought a slot for {0} diamonds: {1} -> {2}", *price, slots, State().Player->CookingGrid));
}

// Signing in has to come first, since the other two steps read the player's state.
Task<> Play(standin::Server* server) {
    co_await SignIn();
    co_await Cook(server);
    co_await BuySlot();
}

}  // namespace

int main(int count, char** words) {
    engine::App app;
    engine::The<engine::Clock>().Step(engine::The<engine::Clock>().Utc());
    const std::string folder = count > 1 ? words[1] : "build/client";
    engine::MakeFolders(folder);
    engine::The<engine::Folders>().data = folder;
    MasterDataManage::InitAllCSV(true);
    standin::Server server(
        {.tables = "resources/MasterCsvs", .players = folder + "/players.json", .tutorialDone = true});
    engine::The<Application>().server = server.Address();
    // Nobody is there to answer, so the question is printed and its last button pressed at once.
    // This relies on a question having at least one button.
    engine::The<ProtocolHooks>().AskAboutError = [](ErrorQuestion question) {
        Say("! " + question.title + ": " + question.msg);
        question.onPressed();
        question.buttons.back().press();
    };

    engine::InScope run(Run::Current().scope);
    ZQGameModel::Create();
    ZQ::UserService::Instance().Init();
    // The coroutine needs frames to get on: each turn of the loop below stands for a sixtieth of a
    // second, until the round is done or has failed.
    auto round = Play(&server);
    while (!round.Done()) engine::The<engine::Loop>().Frame(1.0 / 60);
    try {
        round.Result();
    } catch (const std::exception& e) {
        std::fprintf(stderr, "%s\n", e.what());
        return 1;
    }
}
