/*
 * Holds the player's state as answers bring it, and keeps the lists made from it in step. The
 * setters of decks, boxes and story memory replace the source and at once rebuild what depends on
 * it; productions are merged with the old list instead. A setter that is given none changes
 * nothing, so an answer without that part leaves the earlier state. Code that changes a source
 * without its setter has to call the matching partition or refresh method itself.
 */
#include "protocol/UpdateInformation.h"

#include <array>

#include "engine/core/App.h"
#include "frame/lists/BaseExtensions.h"
#include "frame/log/GDebug.h"
#include "frame/time/GameTime.h"
#include "protocol/APIExtension.h"

namespace ZQ::API {

DESCRIBE(ZQUpdateInformation, LastFortuneTime, FriendRequests, PushInfo, PlayerFriendApplies, PlayerFriendBeApplies,
         PlayerFriends, PlayerFriendBlocklist, PlayerFriendBeVisitedAttentionList,
         PlayerFriendBeVisitedAttentionHelpList, Flags, LoginBonusInfo, Layout, PlayerTask, TutorialStateList,
         (PlayerCardDeck, SetPlayerCardDeck), Player, PlayerCard, PlayerCardDivine, PlayerMagicCard, PlayerGoodsBox,
         (PlayerMaterialBox, SetPlayerMaterialBox), (PlayerProductionInfo, SetPlayerProductionInfo), PlayerCharacter,
         PlayerCharacterClothes, PlayerRoomBuilding, PlayerRoomFloor, (PlayerStoryMemory, SetPlayerStoryMemory),
         PlayerAchievementCount, PlayerAchievementDaily, PlayerAchievementWeek, PlayerAchievementStatus,
         (PlayerSundriesBox, SetPlayerSundriesBox), PlayerPresent, LogReceivedPresent, SysNotification, PlayerEventStep,
         PlayerShareBox, PlayerShareCookingInfo)

ZQUpdateInformation::ZQUpdateInformation() {
    struct Constructions {
        int count = 0;
    };
    // The count is kept outside the object, so it covers all constructions. A second one is only
    // logged, not prevented.
    if (++engine::The<Constructions>().count > 1) GDebug::Info.Log("ZQ Update Information created more than once!");
}

DateTime ZQUpdateInformation::LastFortuneDatetime() const {
    return GameEngine::GameTime::TimestampToDateTime(LastFortuneTime);
}

Records<PlayerTaskInfo> ZQUpdateInformation::PlayerPlayTask() const {
    // A copy of the list, so PlayerTask keeps its order and its received tasks. The tasks
    // themselves are shared with it.
    std::vector<std::shared_ptr<PlayerTaskInfo>> tasks = *PlayerTask;
    std::erase_if(tasks, [](auto& task) {
        // Received tasks are dropped, and so are failed ones with IsShowWhenFailed set; a failed
        // task without it stays.
        return task->Status == ETaskStatus::Received || (task->Status == ETaskStatus::Fail && task->IsShowWhenFailed);
    });
    // Tasks with the same StartAt keep the order in which the server listed them.
    std::stable_sort(tasks.begin(), tasks.end(), [](auto& a, auto& b) { return a->StartAt < b->StartAt; });
    return tasks;
}

// ---- decks ----

void ZQUpdateInformation::SetPlayerCardDeck(Records<PlayerDeckInfo> decks) {
    if (!decks) return;
    PlayerCardDeck = std::move(decks);
    DeckPartition();
}

void ZQUpdateInformation::DeckPartition() {
    std::vector<std::shared_ptr<PlayerDeckInfo>> town;
    // Cleared first, or a kind of deck that the new list lacks would keep its old deck.
    PlayerAppealDeck = PlayerEventDeck = nullptr;
    for (auto& deck : PlayerCardDeck) {
        if (deck->DeckType == EDeckType::Town) town.push_back(deck);
        // The first appeal deck and the first event deck count, later ones are passed over; town
        // decks are all kept, in their order.
        if (deck->DeckType == EDeckType::Appeal && !PlayerAppealDeck) PlayerAppealDeck = deck;
        if (deck->DeckType == EDeckType::Event && !PlayerEventDeck) PlayerEventDeck = deck;
    }
    PlayerTownDeck = std::move(town);
}

// ---- boxes ----

void ZQUpdateInformation::SetPlayerMaterialBox(Records<PlayerMaterialBoxInfo> box) {
    if (!box) return;
    PlayerMaterialBox = std::move(box);
    MaterialBoxPartition();
}

void ZQUpdateInformation::MaterialBoxPartition() {
    std::vector<std::shared_ptr<PlayerMaterialInfo>> materials;
    std::vector<std::shared_ptr<PlayerRecipeInfo>> recipes;
    // Summed in 64 bits, since several stacks can exceed an int: two of 2000000000 make
    // 4000000000, which is cut to 2147483647 below.
    std::array<std::int64_t, 4> amounts{};  // by category
    // Serves both lists: the element type of the list decides whether the entry becomes a material
    // or a recipe.
    auto add = [&amounts](auto& list, const PlayerMaterialBoxInfo& entry) {
        using View = typename std::decay_t<decltype(list)>::value_type::element_type;
        auto& view = list.emplace_back(std::make_shared<View>(entry));
        const auto category = std::size_t(view->Category());
        // An entry of a category beyond the array stays in its list but is not counted. A negative
        // one becomes a huge number and fails the test as well.
        if (category < amounts.size()) amounts[category] += entry.Count;
    };
    for (auto& entry : PlayerMaterialBox) {
        // Entries that are neither materials nor recipes remain in PlayerMaterialBox alone.
        if (entry->MResourceId == EResourceType::Material) add(materials, *entry);
        if (entry->MResourceId == EResourceType::Recipe) add(recipes, *entry);
    }
    PlayerMaterial = std::move(materials);
    PlayerRecipe = std::move(recipes);
    auto amount = [&amounts](EProductionCategory category) {
        return int(std::clamp<std::int64_t>(amounts[std::size_t(category)], INT32_MIN, INT32_MAX));
    };
    // Materials and recipes of a category count together, as both went through add.
    PlayerMaterialBoxAmount = {amount(EProductionCategory::Cooking), amount(EProductionCategory::Furniture),
                               amount(EProductionCategory::Costume)};
}

void ZQUpdateInformation::SetPlayerSundriesBox(Records<PlayerSundriesBoxInfo> box) {
    if (!box) return;
    PlayerSundriesBox = std::move(box);
    SundriesPartition();
}

void ZQUpdateInformation::SundriesPartition() {
    std::vector<std::shared_ptr<PlayerEffectItemInfo>> effects;
    std::vector<std::shared_ptr<PlayerCostumeTicketInfo>> costumeTickets;
    std::vector<std::shared_ptr<PlayerGachaTicketInfo>> gachaTickets;
    for (auto& entry : PlayerSundriesBox) switch (entry->MResourceId) {
            case EResourceType::Effect:
                effects.push_back(std::make_shared<PlayerEffectItemInfo>(*entry));
                break;
            case EResourceType::CostumeTicket:
                costumeTickets.push_back(std::make_shared<PlayerCostumeTicketInfo>(*entry));
                break;
            case EResourceType::GachaTicket:
                gachaTickets.push_back(std::make_shared<PlayerGachaTicketInfo>(*entry));
                break;
            // Other kinds stay in PlayerSundriesBox and get no list of their own.
            default:
                break;
        }
    // Each rebuild makes new objects, so a pointer kept from an earlier list is not the one listed
    // now.
    PlayerEffectItem = std::move(effects);
    PlayerCostumeTicket = std::move(costumeTickets);
    PlayerGachaTicket = std::move(gachaTickets);
}

// ---- productions ----

void ZQUpdateInformation::SetPlayerProductionInfo(Records<ZQ::PlayerProductionInfo> productions) {
    // The old list goes into the result here, unlike in the other setters, which drop it.
    if (productions) PlayerProductionInfo = BaseExtensions::CompareAndUpdate(PlayerProductionInfo, productions);
}

// ---- stories ----

void ZQUpdateInformation::SetPlayerStoryMemory(std::shared_ptr<PlayerStoryMemoryInfo> memory) {
    if (!memory) return;
    PlayerStoryMemory = std::move(memory);
    RefreshStoryIds();
}

void ZQUpdateInformation::RefreshStoryIds() {
    // Shared by both calls below, so an id is taken once, where it first appears. Read "1,2" and
    // open "2,3" give 1, 2 as read, 3 as unread and 1, 2, 3 as held.
    std::unordered_set<int> known;
    auto newOnes = [&known](std::initializer_list<std::string_view> texts) {
        std::vector<int> ids;
        for (auto text : texts)
            for (int id : Utility::APIExtension::ToIntList(text))
                if (known.insert(id).second) ids.push_back(id);
        return ids;
    };
    // PlayerStoryMemory must not be null here; SetPlayerStoryMemory sees to that before it calls.
    const auto& memory = *PlayerStoryMemory;
    // The read stories have to come before the open ones, or a story that is in both would count
    // as unread.
    auto hold = newOnes({memory.ReadCardMStoryIds, memory.ReadMainMStoryIds, memory.ReadSubMStoryIds});
    // Copied, not moved, because the open ids are still to be added to hold.
    ReadStoryIds = hold;
    const auto open = newOnes({memory.OpenCardMStoryIds, memory.OpenMainMStoryIds, memory.OpenSubMStoryIds});
    UnReadStoryIds = open;
    hold.insert(hold.end(), open.begin(), open.end());
    HoldStoryIds = std::move(hold);
}

}  // namespace ZQ::API
