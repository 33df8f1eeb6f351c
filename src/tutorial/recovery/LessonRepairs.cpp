/*
 * Brings a player's tutorial step and possessions back into agreement. StepOfDeeds moves a
 * reported step forward past what the player has already done, and Run then carries out the deeds
 * that a step takes for granted but the player state lacks. Both walk the same table from top to
 * bottom, so its order matters. The repairs look at the player state first and send requests only
 * for what is missing, one after another, and the first failure stops the run.
 */
#include "tutorial/recovery/LessonRepairs.h"

#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "master/GachaRows.h"
#include "master/GoodsRows.h"
#include "master/MasterDataManage.h"
#include "master/RecipeRows.h"
#include "production/ProductionService.h"
#include "progression/missions/MissionUtility.h"
#include "protocol/UserService.h"
#include "protocol/requests/Requests.h"
#include "protocol/tutorial/TutorialManager.h"
#include "ui/Hooks.h"

namespace ZQ::Tutorial::LessonRepairs {

using namespace API;
using enum ETutorialStep;

namespace {

// Remaining times come in ticks: 25,000,000 of them make the 2.5 seconds of the threshold.
constexpr double RepairDelay = 0.25, FinishThreshold = 2.5, TicksPerSecond = 1e7;
constexpr int CardsBeforeGacha = 5;  // at most

// ---- what the player has ----

template <class T, class F>
bool Has(const Records<T>& records, F matches) {
    return std::any_of(records.begin(), records.end(), [&](auto& record) { return matches(*record); });
}

int RecipeKey() {
    // Gives 0 when no recipe makes the costume.
    const auto row = MasterDataManage::Get<MCostumeRecipe>([](auto& recipe) { return recipe.costume_1 == CostumeId; });
    return row ? row->id : 0;
}

// Of the one draw that the lesson makes.
int GachaCostId() {
    // Goes from the beginner's setting to the cost row that belongs to it; if either is missing
    // the result is 0.
    const auto settings = MasterDataManage::Get<MGachaSettings>(
        [](const MGachaSettings& row) { return row.m_gacha_beginner_deck_group_id > 0; });
    const auto cost = MasterDataManage::Get<MGachaCost>(
        [&](const MGachaCost& row) { return settings && row.m_gacha_setting_id == settings->id; });
    return cost ? cost->id : 0;
}

Production FindProduction(bool isMaterial) {
    // The flag picks both the list and the key that is compared, so a material is never matched by
    // its recipe. Null means that nothing suitable is in production.
    for (auto& found : ProductionService::Instance().CurrentProductionList(EProductionCategory::Costume, isMaterial))
        if (isMaterial ? found->MMaterialId == MaterialId : found->MCostumeRecipeId == RecipeKey()) return found;
    return nullptr;
}

ETaskStatus ChallengeStatus() {
    for (auto& task : PlayerState().PlayerTask)
        if (task->MTaskId == ChallengeId) return task->Status;
    return ETaskStatus::Error;
}

bool IsChallengeOver() {
    // Either sign is enough: a status beyond Complete, or a clear count above 0 even when the task
    // is not in the player's list.
    return ChallengeStatus() > ETaskStatus::Complete || Mission::MissionUtility::ClearCount(ChallengeId) > 0;
}
bool HasMaterial() {
    return Has(PlayerState().PlayerMaterialBox,
               [](auto& held) { return held.MId == MaterialId && held.MResourceId == EResourceType::Material; });
}
bool HasCostume() {
    return Has(PlayerState().PlayerGoodsBox, [](auto& goods) { return goods.MId == CostumeId; });
}
// A costume still in production counts, since its material need not be made again.
bool IsCostumeBegun() { return HasCostume() || FindProduction(false); }
bool IsCostumeWorn() {
    return Has(PlayerState().PlayerCharacterClothes, [](auto& worn) { return worn.MGoodsId == CostumeId; });
}
// Five cards are not yet a sign of the draw; the sixth is.
bool HasDrawn() { return std::ssize(PlayerState().PlayerCard) > CardsBeforeGacha; }
bool HasDeck() {
    return Has(PlayerState().PlayerTownDeck, [](auto& deck) { return deck.HasSetUpCard(); });
}

// ---- the repairs ----

// The hub may be asking the same just now, and the queue would refuse a second one.
template <class TRequest, class... A>
Task<bool> Ask(A... args) {
    // The arguments are taken by value because the coroutine is suspended here before it uses
    // them. Any answer other than OK becomes false, which ends the whole run.
    co_await engine::Seconds{RepairDelay};
    co_await engine::Until([] { return engine::The<UiHooks>().requests() == RequestState::Idle; });
    co_return co_await Send<TRequest>(args...) == EResponseStatus::OK;
}

// Hurried or awaited, and collected.
template <class TCollect>
Task<bool> Finish(Production production) {
    if (!production) {
        GDebug::Editor.Log("Production not found.");
        co_return false;
    }
    const bool isMaterial = production->MMaterialId > 0;
    // Read once, so the choice below rests on the time left at this moment.
    const double seconds = double(production->RemainingTime()) / TicksPerSecond;
    GDebug::Editor.LogFormat("ID: {0}\nMId: {1}\n{2}: {3}\nRemainingTime: {4}\nRemainingTimeF: {5}\nIsFinished: {6}",
                             production->ID, production->MId, isMaterial ? "MMaterialId" : "MCostumeRecipeId",
                             isMaterial ? production->MMaterialId : production->MCostumeRecipeId,
                             production->RemainingTime(), seconds, production->IsFinished());
    GDebug::Editor.Log("prodctionFastFinish");
    // With 2 seconds left it simply waits; with 60 it asks for the fast finish. Either way the
    // product still has to be collected by the request below.
    if (seconds < FinishThreshold)
        co_await engine::Until([&] { return production->IsFinished(); });
    else if (!co_await Ask<FastFinishApiLogic>(production->ID))
        co_return false;
    GDebug::Editor.Log(isMaterial ? "receiveMaterial" : "receiveClothing");
    co_return co_await Ask<TCollect>(production->ID);
}

Task<bool> OrderChallenge() {
    if (ChallengeStatus() > ETaskStatus::Request) co_return true;
    if (!co_await Ask<MissionApi::QueryList>()) co_return false;  // only its answer tells of one that is cleared
    // Checked again after the query, so that a challenge already cleared is not requested a second
    // time.
    co_return IsChallengeOver() || co_await Ask<MissionApi::Request>(ChallengeId);
}

Task<bool> MakeMaterial() {
    // A costume that is owned or in production makes the material unnecessary, even if none is
    // held now.
    if (HasMaterial() || IsCostumeBegun()) co_return true;
    GDebug::Editor.Log("prodctionMaterial");
    // A production already under way is taken over instead of starting a second. It is looked up
    // again afterwards, because a new one appears in the list only after the request; if it is
    // still absent, Finish returns false.
    if (!FindProduction(true) && !co_await Ask<ProductionMaterialApiLogic>(MaterialId)) co_return false;
    co_return co_await Finish<GetMaterialApiLogic>(FindProduction(true));
}

Task<bool> MakeCostume() {
    if (HasCostume()) co_return true;
    GDebug::Editor.Log("prodctionClothing");
    // Starting needs the recipe's id, while collecting goes by the production's own id.
    if (!FindProduction(false) && !co_await Ask<ProductionClothingApiLogic>(RecipeKey())) co_return false;
    co_return co_await Finish<GetGoodsApiLogic>(FindProduction(false));
}

Task<bool> WearCostume() {
    const auto row = MasterDataManage::Get<MGoods>(CostumeId);
    if (IsCostumeWorn()) co_return true;
    // The request needs the character from the goods row, so without that row the repair fails
    // unless the costume is already worn.
    if (!row || !co_await Ask<ChangeClothingAPI>(CostumeId, row->m_character_id)) co_return false;
    // The local costume changes only after the server has accepted it.
    UserService::Instance().ChangeNeliaCostume(CostumeId);
    co_return true;
}

// Handing in may bring the reward at once; then a request for it would be refused.
Task<bool> ReportChallenge() {
    if (IsChallengeOver()) co_return true;
    // Handing in is left out for a status past Play, so a run that broke off between the two
    // requests goes on with the reward.
    if (ChallengeStatus() <= ETaskStatus::Play && !co_await Ask<MissionApi::Complete>(ChallengeId)) co_return false;
    co_return IsChallengeOver() || co_await Ask<MissionApi::GetReward>(ChallengeId);
}

Task<bool> Draw() { co_return HasDrawn() || co_await Ask<GachaDoApi>(GachaCostId()); }

Task<bool> FillDeck() {
    const auto& decks = PlayerState().PlayerTownDeck;
    // With no deck to fill this returns false; with one already set up, true.
    if (HasDeck() || decks.empty()) co_return HasDeck();
    // The first deck gets the lesson's card in its first place, and the other three stay at 0.
    const auto deck = DeckApiUtility::Format(decks[0]->ID, {TutorialManager::DeckIllustrationMId, 0, 0, 0});
    co_return co_await Ask<UpdateTownDeckApi>(deck.deckId, deck.cardIds, deck.showUpperLevel);
}

// One thing the player does in the lessons, with the test that shows it in the player state.
// Without a repair it can move the step forward, but Run passes over it.
struct Deed {
    ETutorialStep lesson;  // it does not count for a player who is not yet this far
    ETutorialStep after;   // the step that follows its tap
    bool (*isBegun)();
    const char* name = nullptr;
    Task<bool> (*repair)() = nullptr;
};

// The rows follow the order of the lessons. StepOfDeeds makes a single pass, so one row can bring
// the step to where the next begins, and later repairs build on earlier ones, as the costume does
// on its material.
constexpr Deed deeds[] = {
    {TS21_ChallengeOrder_Menu, TS21_ChallengeOrder_Close, [] { return ChallengeStatus() > ETaskStatus::Request; },
     "recoveryChallengeOrder", OrderChallenge},
    {TS22_CostumeMaterial_Map, TS22_CostumeMaterial_Receive, [] { return HasMaterial() || FindProduction(true); },
     "recoveryMaterialCreation", MakeMaterial},
    {TS22_CostumeMaterial_Map, TS23_CostumeCreate_Dressup, IsCostumeBegun, "recoveryCostumeClothingCreation",
     MakeCostume},
    {TS22_CostumeMaterial_Map, TS24_CostumeDresup_Exit, IsCostumeWorn, "recoveryCostumeClothingChange", WearCostume},
    {TS22_CostumeMaterial_Map, TS25_ChallengeReport_Close, [] { return ChallengeStatus() >= ETaskStatus::Complete; },
     "recoveryChallengeReport", ReportChallenge},
    {TS25_ChallengeReport_Close, TS31_Gacha_Close, HasDrawn, "recoveryGacha", Draw},
    {TS31_Gacha_Menu, TS32_DeckEffect_Activate, HasDeck, "recoveryDeckSet", FillDeck},
    {TS31_Gacha_Menu, TS32_Deck_Exit,
     [] { return Has(PlayerState().PlayerTownDeck, [](auto& deck) { return deck.EffectEndAt > 0; }); }},
    {TS32_Town_Effect, TS41_UserProfile_Register, [] { return !PlayerProfile().Name.empty(); }},
};

}  // namespace

// The result is never earlier than the reported step. Reported at TS25_ChallengeReport_Close, a
// player who has drawn moves to TS31_Gacha_Close; if a deck is set up too, the next row moves the
// step on to TS32_DeckEffect_Activate.
ETutorialStep StepOfDeeds(ETutorialStep reported) {
    ETutorialStep step = reported;
    for (const Deed& deed : deeds)
        if (step >= deed.lesson && step < deed.after && deed.isBegun()) step = deed.after;
    return step;
}

Task<bool> Run(ETutorialStep step) {
    for (const Deed& deed : deeds) {
        // A deed is due once the step has reached its after value. At TS24_CostumeDresup_Exit the
        // rows up to the costume change are run, while the report is still left to the player.
        if (step < deed.after || !deed.repair) continue;
        GDebug::Editor.LogFormat("{0}: serverStep = {1}({2})", deed.name, int(step), engine::NameOf(step));
        // The isBegun test is not asked here, because begun is not finished: a material still in
        // production has to be collected. Repairs that find their result in place return true, so
        // a run can be repeated after a failure.
        if (!co_await deed.repair()) co_return false;
    }
    co_return true;
}

}  // namespace ZQ::Tutorial::LessonRepairs
