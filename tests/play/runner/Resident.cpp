/*
 * Plays a day of an account by sending requests without any screen, and turns a refusal into a
 * script error. LiveOneDay goes through the missions: Attempt accepts one, Work does what its
 * condition asks, and HandIn claims it once its status is complete. Work relies on Obtain, which
 * gathers materials or makes goods, and making goes back to Obtain for the ingredients. Waiting
 * time is a shared budget: AwaitProduction takes it from secondsLeft, and below one second nothing
 * new is started. Progress is read back from PlayerState and TaskInfo after the requests.
 */
#include "Resident.h"

#include <algorithm>
#include <set>

#include "Script.h"
#include "content/GoodsLookups.h"
#include "content/OtherLookups.h"
#include "content/PlayerState.h"
#include "content/ResUpperLimit.h"
#include "content/ResUtility.h"
#include "frame/records/PersistentSelectedCharacters.h"
#include "master/GachaRows.h"
#include "master/MasterDataManage.h"
#include "master/RowsBy.h"
#include "master/ShopRows.h"
#include "progression/achievements/AchievementDataController.h"
#include "progression/missions/MissionRewards.h"
#include "progression/missions/MissionUtility.h"
#include "progression/missions/PlayerFacts.h"
#include "protocol/requests/Requests.h"
#include "townsfolk/call/CharacterUtility.h"

using namespace ZQ;
using namespace ZQ::API;
using Mission::MissionUtility;
using Category = EProductionCategory;
using EResourceType::Goods, EResourceType::Material;

template <class TRequest, class... A>
void Resident::Ask(A... args) {
    const engine::InScope in(Run::Current().scope);
    const auto answer = Send<TRequest>(args...);
    // The answer has at most 100 frames to arrive; a late one counts as refused, like one with an
    // error. So callers need no check: when Ask returns, the answer is in and ApiInfo shows no
    // error.
    for (int frames = 0; !answer.Done() && frames < 100; ++frames) client.Frames(1);
    const auto& info = *ZQGameModel::GetInstance()->ApiInfo;
    if (!answer.Done() || info.IsError())
        throw ScriptError(std::string(engine::TypeName<TRequest>()) + " was refused: " + info.DebugMessage);
}

static int Held(EResourceType type, int id) { return ResUtility::GetHaveAmount(type, id); }

// Stops at the first failure. A count of zero or less calls nothing and succeeds, which is what
// goal minus progress gives once a condition is met.
template <class F>
static bool Times(int count, F once) {
    for (int i = 0; i < count; ++i)
        if (!once()) return false;
    return true;
}

// ---- a day ----

void Resident::LiveOneDay(int minutes) {
    secondsLeft = minutes * 60;
    Ask<LoginBonusCrossDay>();
    Collect();
    DrawForFree();
    std::set<int> tried;
    // Handing in a mission may bring up others, so the list is fetched again after a round with a
    // success. The set of tried ids keeps a mission from a second attempt and also ends the loop,
    // since a round without new ids leaves isBusy false.
    for (bool isBusy = true; isBusy;) {
        isBusy = false;
        auto ids = MissionUtility::GetShowTaskIdList(true);
        std::ranges::stable_sort(ids, {}, [](int id) { return MasterDataManage::Get<MTask>(id)->order_index; });
        // Accepted missions go ahead of the sorted ones, since they take up places. If one is in
        // the list already, the tried set skips its second appearance.
        for (const int id : MissionUtility::GetPlayerPlayTaskIds()) ids.insert(ids.begin(), id);
        for (const int id : ids)
            if (tried.insert(id).second) isBusy |= Attempt(id);
    }
    // Work on one mission can complete another that was tried earlier and is still held. The loop
    // above would not look at that one again.
    for (const int id : MissionUtility::GetPlayerPlayTaskIds()) HandIn(id);
    Collect();
}

void Resident::Collect() {
    using Achievement::AchievementDataController, Achievement::ESegment;
    if (!PlayerState().PlayerPresent.empty()) Ask<PresentMultiReciveApiLogic>();
    AchievementDataController::UpdateBadge();
    for (const int id : AchievementDataController::ReceivableIds(ESegment::Daily))
        Ask<AchievementAcceptDailyReward>(id);
    for (const int id : AchievementDataController::ReceivableIds(ESegment::Weekly))
        Ask<AchievementAcceptWeeklyReward>(id);
    for (const int id : AchievementDataController::ReceivableIds(ESegment::Mission)) Ask<AchievementAcceptReward>(id);
}

// What is not done today is kept for tomorrow while a place stays free, and given up otherwise.
bool Resident::Attempt(int mTaskId) {
    if (TaskInfo(mTaskId).Status() == ETaskStatus::Fail) {
        Ask<MissionApi::UpdateIsShowWhenFailed>(mTaskId);
        return false;
    }
    if (!std::ranges::count(MissionUtility::GetPlayerPlayTaskIds(), mTaskId)) {
        // Lack of time bars only missions that are not accepted yet. One that is held still goes
        // to Work, because some conditions are met by a request alone.
        if (secondsLeft < 1) return false;
        Ask<MissionApi::Request>(mTaskId);
    }
    // Each step builds a new TaskInfo, because the requests in between can change the status.
    // Work's result is not looked at: HandIn goes by the status, which may have become complete in
    // other ways too.
    if (TaskInfo(mTaskId).Status() == ETaskStatus::Play) Work(TaskInfo(mTaskId));
    if (HandIn(mTaskId)) return true;
    // With a limit of 3, the third unfinished mission is retired and the two before it are kept,
    // so one place stays free for the next attempt.
    const bool isFull = std::ssize(PlayerState().PlayerPlayTask()) >= ZQSystemParameter::Parameter()->MaxAcceptTask;
    if (isFull && TaskInfo(mTaskId).Status() == ETaskStatus::Play) Ask<MissionApi::Retire>(mTaskId);
    return false;
}

bool Resident::HandIn(int mTaskId) {
    const TaskInfo task(mTaskId);
    if (task.Status() != ETaskStatus::Complete || Mission::MissionRewards::IsNotGetReward(task)) return false;
    Ask<MissionApi::Complete>(mTaskId);
    if (!task.mTask->is_complete_need_receive) Ask<MissionApi::GetReward>(mTaskId);
    // Held as a list of its own, since the requests in the loop go through the same ApiInfo.
    const List<int> stories = ZQGameModel::GetInstance()->ApiInfo->RealRewardStories;
    for (const int story : stories) Ask<StoryReadFinishApi>(story);
    return true;
}

// Gives the first goods in the box that fit and have some left, or 0 when there are none. Place
// takes 0 as a failure.
static int FirstGoods(std::function<bool(const MGoods&)> fits) {
    for (auto& held : PlayerState().PlayerGoodsBox)
        if (held->RemainderCount > 0 && fits(*held->MGoods())) return held->MId;
    return 0;
}

bool Resident::Work(const TaskInfo& task) {
    using enum ETaskConditionType;
    const auto type = task.mClearTaskCondition->condition_type;
    const auto args = CsvClassExtensions::Args(*task.mClearTaskCondition);
    // A new TaskInfo for each reading, so that loops such as the one in produce see the effect of
    // what they have just made.
    const auto count = [&](std::size_t n) { return TaskInfo(task.mTaskId).info->ArgCount()[n]; };
    // The arguments are up to five pairs of id and amount: args[0] and args[1] are pair 0, args[8]
    // and args[9] pair 4. An id of 0 marks an unused pair. The index n also picks the mission's
    // counter for that pair.
    const auto pairs = [&](auto work) {
        for (std::size_t n = 0; n < 5; ++n)
            if (args[2 * n] && !work(n, args[2 * n], args[2 * n + 1])) return false;
        return true;
    };
    // Goes by the mission's counter, not by the box, so goods from before do not help: with 1 of 3
    // counted, production goes on until the counter says 3. An id with an MMaterial row is
    // gathered, another one is made.
    const auto produce = [&](std::size_t n, int id, int need) {
        while (count(n) < need)
            if (!(MasterDataManage::Get<MMaterial>(id) ? Gather(id) : Make(id))) return false;
        return true;
    };
    switch (type) {
        case CreateCookingGoods:
        case CreateFurniture:
        case SpecifiedProduction:
        case ProductionMaterial:
        case SpecifiedProductionMaterialAndGoods:
            return pairs(produce);
        // Here the stock counts, so only what is lacking is produced.
        case DeliveryCookingGoods:
        case DeliveryFurniture:
        case DeliveryMaterial:
            return pairs(
                [&](auto, int id, int need) { return Obtain(type == DeliveryMaterial ? Material : Goods, id, need); });
        case CreateCookingCount:
        case CreateFurnitureCount:
        case CreateCostumeCount:
            // The category comes from the distance to CreateCookingCount, which itself gives 1.
            // The three condition types therefore have to stay consecutive and in the order of the
            // categories.
            return Times(args[0] - count(0),
                         [&] { return MakeAny(Category(int(type) - int(CreateCookingCount) + 1)); });
        case CraftCookingMaterialCount:
        case CraftFurnitureMaterialCount:
        case CraftCostumeMaterialCount:
            return Times(args[0] - count(0), [&] {  // the scarcest
                auto rows = MasterDataManage::GetList<MMaterial>([&](auto& row) {
                    return int(row.category) == int(type) - int(CraftCookingMaterialCount) + 1 &&
                           row.unlock_at_rank <= 1 && row.can_produce && row.m_event_group_id == 0;
                });
                // The stock is compared anew in each round, and the earlier row wins a tie. With 4
                // and 6 held, the first material is gathered until it has more than 6. The
                // category needs at least one row that passes the filter, as min has no result for
                // an empty list.
                return Gather(std::ranges::min(rows, {}, [](auto& row) { return Held(Material, row->id); })->id);
            });
        case CustomizeMyRoom:
            return std::ranges::all_of(Mission::PlayerFacts::Positive(args), [&](int id) { return Place(id); });
        case FurnitureTypeMyRoom:
            return Times(args[1],
                         [&] { return Place(FirstGoods([&](auto& g) { return int(g.furniture_type) == args[0]; })); });
        case TasteFurnitureMyRoom:
            return Times(args[1], [&] {
                return Place(FirstGoods([&](auto& g) {
                    return g.m_goods_taste_id == args[0] && g.furniture_type > EFurnitureType::Wallpaper;
                }));
            });
        case TasteFurnitureFloorMyRoom:
            if (const int id = FirstGoods([&](auto& g) {
                    return g.m_goods_taste_id == args[0] && g.furniture_type == EFurnitureType::Floor;
                }))
                Ask<RoomDressUpFloorApiLogic>(PlayerState().PlayerRoomFloor[0]->ID,
                                              R"([{"MId":)" + std::to_string(id) + R"(,"X":0,"Y":0}])");
            return true;
        case ChangeCostume:
            // MakeAny chooses the costume by itself, so this goes on until the wanted one is held
            // or no further one can be made.
            while (Held(Goods, args[1]) < 1)
                if (!MakeAny(Category::Costume)) return false;
            Ask<ChangeClothingAPI>(args[1], args[0]);
            return true;
        case CallCharacter:  // only those come who are fond enough
            for (const int id : Mission::PlayerFacts::Positive(args))
                while (!CharacterUtility::CanCall(id))
                    if (!Give(id, 0)) return false;
            return PersistentSelectedCharacters::SetSelectedCharactersDataList({args[0], args[1], 0, 0});
        case PresentItemTimesCharacter:
        case PresentItemCountCharacter:
            return Times(args[1] - count(0), [&] { return Give(args[0], 0); });
        // Here args[2] names the gift and args[3] the goal, while the two cases above accept any
        // liked gift and have their goal in args[1].
        case PresentSpecifiedItemCountCharacter:
            return Times(args[3] - count(0), [&] { return Give(args[0], args[2]); });
        case GoodCount:
            Ask<NpcAttentionApi>();
            return true;
        case HelpCooking:
            Ask<NpcHelpApi>();
            return true;
        case VisitFriendRoom:
            Ask<RecommendFriendApi>();
            // The friend comes from the answer to the request just before, so the two cannot
            // change places.
            Ask<ViewRoomApiLogic>(ZQGameModel::GetInstance()->ApiInfo->FriendRecommends[0]->FriendId);
            return true;
        case VisitCharacterRoom:
            MissionUtility::VisitNpcRoom(args[0]);
            return true;
        case DivineWithCard:
            return Divine();
        case ActivateNuvoPhoto:
            return UseDeck();
        case EnhancedCardSpecifiedRarity:
        case EnhancedCardSpecifiedCard:
            if (hasUsedDeck) return false;  // its card rests until tomorrow
            for (auto& card : PlayerState().PlayerCard)
                if (args[0] == (type == EnhancedCardSpecifiedCard ? card->MId : card->Master().mCard->m_card_rarity_id))
                    return Ask<IllustCardTraningApi>(card->ID, 1), true;
            return false;
        case SpecifiedComsumptionBuyItem:
            // Leads from the wanted resource to its shop item and from there, by the group, to the
            // offer that is bought. An item without an offer is passed over.
            for (auto& item : MasterDataManage::GetList<MShopItems>())
                if (int(item->res_type) == args[0] && item->res_id == args[1])
                    if (auto offer = MasterDataManage::Get<MShop>(
                            [&](auto& row) { return row.m_shop_items_group_id == item->group_id; }))
                        return Ask<BuyShopApi>(offer->id), true;
            return false;
        default:  // it comes with everything else
            return false;
    }
}

// ---- making things ----

bool Resident::Obtain(EResourceType type, int id, int amount) {
    // The amount is a level to reach, not a number to add: with 3 held and 5 wanted, it produces
    // until there are 5 or more. Other types than materials and goods cannot be produced, so for
    // them it succeeds only if enough is held already.
    while (Held(type, id) < amount)
        if (!(type == Material ? Gather(id) : type == Goods && Make(id))) return false;
    return true;
}

template <class TRequest>
bool Resident::AwaitProduction() {
    const auto production = PlayerState().PlayerProductionInfo[0];
    // One second more than the production takes, so that its end has passed: from 100 to 160 means
    // waiting 61. The budget may fall below zero this way, as a production that was started is
    // waited for in full.
    const int seconds = int(production->EndAt - production->CreatedAt) + 1;
    secondsLeft -= seconds;
    pass(seconds);
    Ask<TRequest>(production->ID);
    return true;
}

bool Resident::Gather(int mMaterialId) {
    const auto row = MasterDataManage::Get<MMaterial>(mMaterialId);
    // Asks for room for twice the amount of the row, so a production_amount of 5 needs room for
    // 10.
    if (secondsLeft < 1 || !row->can_produce || row->unlock_at_rank > PlayerProfile().Rank ||
        !ResUpperLimit::MaterialBox(row->category, 2 * row->production_amount))
        return false;
    Ask<ProductionMaterialApiLogic>(mMaterialId);
    return AwaitProduction<GetMaterialApiLogic>();
}

template <class TRecipe>
bool Resident::Prepare(const TRecipe& recipe) {
    // These checks come before the ingredients, so no time is spent gathering for a recipe that is
    // barred anyway.
    if (secondsLeft < 1 || recipe.unlock_at_rank > PlayerProfile().Rank || recipe.m_event_group_id != 0 ||
        Held(EResourceType::Recipe, recipe.m_recipe_id) < recipe.recipe_amount)
        return false;
    return std::ranges::all_of(CsvClassExtensions::RequiredMaterials(recipe),
                               [&](const ZQResource& needed) { return Obtain(needed.type, needed.id, needed.amount); });
}

bool Resident::Make(int mGoodsId) {
    const auto recipe = MasterDataManage::Get<MGoodsRecipe>([&](auto& row) { return row.m_goods_id == mGoodsId; });
    if (!recipe || !Prepare(*recipe)) return false;
    // Cooking and furniture are started by different requests but collected by the same one.
    // Costumes have recipes of their own and are started in MakeAny.
    if (MasterDataManage::Get<MGoods>(mGoodsId)->category == Category::Cooking)
        Ask<ProductionCookingApiLogic>(recipe->id);
    else
        Ask<ProductionFurnitureApiLogic>(recipe->id);
    return AwaitProduction<GetGoodsApiLogic>();
}

// The plainest that there is a recipe for.
bool Resident::MakeAny(Category category) {
    if (category == Category::Costume) {
        for (auto& recipe : MasterDataManage::GetList<MCostumeRecipe>()) {
            if (!Prepare(*recipe)) continue;
            Ask<ProductionClothingApiLogic>(recipe->id);
            return AwaitProduction<GetGoodsApiLogic>();
        }
        return false;
    }
    // Tries the recipes in the order of the table. A Make that fails halfway leaves the
    // ingredients it has obtained in the box, where the next recipe can use them.
    for (auto& recipe : MasterDataManage::GetList<MGoodsRecipe>())
        if (recipe->unlock_at_rank <= 1 && CsvClassExtensions::MGoods(*recipe)->category == category &&
            Make(recipe->m_goods_id))
            return true;
    return false;
}

// ---- the rest ----

bool Resident::Place(int mGoodsId) {
    if (mGoodsId == 0 || !Obtain(Goods, mGoodsId, 1)) return false;
    // The pieces form a row by their number: the first is put at 200, and with three in place the
    // next goes to 800.
    const int x = 200 + 200 * int(PlayerState().PlayerRoomBuilding.size());
    Ask<PlaceFurnitureApiLogic>(mGoodsId, PlayerState().PlayerRoomFloor[0]->ID, x, 0, 400, 0, 0);
    return true;
}

// 0 for any that they like: the plainest first.
bool Resident::Give(int mCharacterId, int mGoodsId) {
    const int group = MasterDataManage::Get<MCharacter>(mCharacterId)->m_loving_character_give_item_group_id;
    for (auto& gift : Sorted(RowsBy<MLovingCharacterGiveItem>(group), &MLovingCharacterGiveItem::res_id)) {
        // A wrong gift is skipped before Obtain could spend time on it, and one that cannot be
        // obtained makes way for the next.
        if ((mGoodsId && gift->res_id != mGoodsId) || !Obtain(gift->res_type, gift->res_id, gift->res_amount)) continue;
        Ask<SendGiftCharacterApi>(mCharacterId, gift->id);
        return true;
    }
    return false;
}

void Resident::DrawForFree() {
    for (auto& cost : MasterDataManage::GetList<MGachaCost>()) {
        if (cost->res_type == EResourceType::Coin && cost->discount_reset_type == EGachaDiscountResetType::OnceDaily &&
            cost->discount_after_price == 0)
            Ask<GachaDoApi>(cost->id);
        // Goes on while the tickets cover the price: if a draw takes 3 of 7 tickets, there are two
        // draws and 1 is left.
        while (cost->res_type == EResourceType::GachaTicket && Held(cost->res_type, cost->res_id) >= cost->price)
            Ask<GachaDoApi>(cost->id);
    }
}

bool Resident::Divine() {
    // The flag is set before the requests and not reset in this class, so a Resident divines once
    // in its lifetime.
    if (std::exchange(hasDivined, true)) return false;
    Ask<DivineLogic>();
    Ask<ReceiveDivineLogic>(PlayerState().PlayerCardDivine[0]->ID);
    return true;
}

bool Resident::UseDeck() {
    if (std::exchange(hasUsedDeck, true)) return false;
    const int deck = PlayerState().PlayerTownDeck[0]->ID;
    // The first card fills the first place and 0 leaves the others empty: card 7 gives 7,0,0,0.
    // The deck has to be filled before its skills are activated.
    Ask<UpdateDeckApi>(deck, std::to_string(PlayerState().PlayerCard[0]->ID) + ",0,0,0", "0,0,0,0");
    Ask<DeckActivateSkills>(deck);
    return true;
}
