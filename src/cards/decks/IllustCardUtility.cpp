/*
 * Answers questions about the player's cards, decks and skills from the player state and the
 * master rows, and keeps no state of its own. Several deck queries start from TownDeckList, and
 * the skill queries for the deck in force pass through EffectTownDeck and SkillsOf. ExecDeckEffect
 * alone goes further and sends a request.
 */
#include "cards/decks/IllustCardUtility.h"

#include <set>

#include "cards/decks/DeckEffect.h"
#include "cards/decks/ECardSkillExtension.h"
#include "cards/divination/CardService.h"
#include "content/Hooks.h"
#include "content/PlayerState.h"
#include "master/PlayerRows.h"
#include "master/RowsBy.h"
#include "protocol/TimeUtility.h"
#include "protocol/requests/Requests.h"

namespace ZQ::IllustCard {

using Lumeria::IMaster::IMasterDataManager;

// ---- cards ----

std::vector<Row<MCard>> IllustCardUtility::GetViewCardList() {
    // Read once, so that all cards are measured against the same moment.
    const auto now = GameEngine::GameTime::Utc::Now();
    return IMasterDataManager::GetList<MCard>(
        [now](const MCard& card) { return TimeUtility::IsRange(card.view_start_at, "", now); });
}

int IllustCardUtility::GetKindCount() {
    // The set counts cards that share an MId once.
    std::set<int> kinds;
    for (auto& card : PlayerState().PlayerCard) kinds.insert(card->MId);
    return int(kinds.size());
}

static bool IsOwned(int mCardId) { return CardService::ToCardInfo(mCardId) != nullptr; }

// An empty list gives true here but false in IsHaveAnyOne.
bool IllustCardUtility::IsHave(const std::vector<int>& mCardIds) { return std::ranges::all_of(mCardIds, IsOwned); }

bool IllustCardUtility::IsHaveAnyOne(const std::vector<int>& mCardIds) {
    return std::ranges::any_of(mCardIds, IsOwned);
}

std::vector<int> IllustCardUtility::GetPlayerTitleIds() {
    // Titles shared by several cards appear once, in ascending order.
    std::set<int> ids;
    for (auto& card : PlayerState().PlayerCard)
        if (const auto row = IMasterDataManager::Get<MCard>(card->MId))
            if (IMasterDataManager::Get<MPlayerTitle>(row->m_player_title_id)) ids.insert(row->m_player_title_id);
    return {ids.begin(), ids.end()};
}

static void AddTasksOf(const PlayerCardInfo& card, std::vector<int>& tasks) {
    const auto row = IMasterDataManager::Get<MCard>(card.MId);
    if (!row) return;
    const auto& isClear = engine::The<ContentHooks>().IsClearTask;
    bool isPreviousClear = false;
    // Goes up the levels and adds at most two tasks: that of level 1, and the first later one that
    // is passed but not cleared. If 1 is cleared and 2 is not, a card at level 3 adds both and
    // stops.
    for (auto& base : Sorted(RowsBy<MCardBase>(row->m_card_base_group_id), &MCardBase::level)) {
        if (base->m_task_id <= 0) continue;
        if (base->level == 1) {
            tasks.push_back(base->m_task_id);
            isPreviousClear = isClear(base->m_task_id);
            continue;
        }
        // Nothing further is offered until the task of level 1 is cleared.
        if (!isPreviousClear) return;
        // A level is passed once the card is above it, or stands on it with its training at the
        // maximum.
        const bool isPassed =
            card.TrainingLevel > base->level || (card.TrainingLevel == base->level && card.IsMaxTraining());
        if (isPassed && !isClear(base->m_task_id)) return tasks.push_back(base->m_task_id);
    }
}

std::vector<int> IllustCardUtility::TaskIds() {
    std::vector<int> tasks;
    for (auto& card : PlayerState().PlayerCard) AddTasksOf(*card, tasks);
    return tasks;
}

// ---- decks ----

std::vector<Deck> IllustCardUtility::TownDeckList() {
    // Sorts a copy, so the player state keeps its order. The position in this list is also the
    // deck's tab in DeckPanel.
    auto decks = *PlayerState().PlayerTownDeck;
    std::ranges::stable_sort(decks, {}, &PlayerDeckInfo::ID);
    return decks;
}

Deck IllustCardUtility::AppealDeck() { return PlayerState().PlayerAppealDeck; }
Deck IllustCardUtility::EventDeck() { return PlayerState().PlayerEventDeck; }

Deck IllustCardUtility::EffectTownDeck() {
    // Should several be in force, the one with the lowest ID is taken.
    for (auto& deck : TownDeckList())
        if (deck->Status() == EDeckStatus::Effect) return deck;
    return nullptr;
}

std::vector<Deck> IllustCardUtility::CoolDownTownDeck() {
    auto decks = TownDeckList();
    std::erase_if(decks, [](auto& deck) { return deck->Status() != EDeckStatus::CoolDown; });
    return decks;
}

// Skips ids of 0 or below and lists a card used in several decks once, where it first appears.
std::vector<int> IllustCardUtility::TownDeckUsedCardIdList() {
    std::vector<int> ids;
    for (auto& deck : TownDeckList())
        for (int id : deck->MCardIdAry)
            if (id > 0 && std::ranges::find(ids, id) == ids.end()) ids.push_back(id);
    return ids;
}

// Unlike the town list, this keeps the slots as they stand, zeros and repeats included; a missing
// deck gives an empty list.
static std::vector<int> SlotsOf(const Deck& deck) { return deck ? *deck->MCardIdAry : std::vector<int>(); }

std::vector<int> IllustCardUtility::AppealDeckUsedCardIdList() { return SlotsOf(AppealDeck()); }
std::vector<int> IllustCardUtility::EventDeckUsedCardIdList() { return SlotsOf(EventDeck()); }

// ---- skills ----

std::vector<MCardSkillInfo> IllustCardUtility::SkillsOf(const PlayerDeckInfo& deck) {
    // Cards that are not found and skills without a row are left out, so callers may dereference
    // mCardSkill unchecked.
    std::vector<MCardSkillInfo> skills;
    for (int mCardId : deck.MCardIdAry)
        if (const auto card = CardService::ToCardInfo(mCardId))
            for (auto& skill : card->CardSkillList())
                if (skill.mCardSkill) skills.push_back(skill);
    return skills;
}

std::map<ECardSkill, int> IllustCardUtility::EffectTownDeckSkills(int eventGroupId, int cluster) {
    std::map<ECardSkill, int> sums;
    const auto deck = EffectTownDeck();
    if (!deck) return sums;
    // Each kind starts at 0, so an empty map means that no deck is in force, not that its skills
    // add up to nothing.
    for (auto kind : ECardSkillExtension::All) sums[kind] = 0;
    for (auto& info : SkillsOf(*deck)) {
        const MCardSkill& skill = *info.mCardSkill;
        // The event group must match exactly, while cluster 0 counts for each cluster. Values of 5
        // in cluster 0 and 3 in cluster 2 give 8 for cluster 2, but 5 for cluster 1.
        if (skill.m_event_group_id == eventGroupId && (skill.cluster == 0 || skill.cluster == cluster))
            sums[skill.skill_target] += skill.effect_value;
    }
    return sums;
}

std::optional<std::vector<MCardSkillInfo>> IllustCardUtility::EffectTownDeckSkillList(int) {
    const auto deck = EffectTownDeck();
    // No value means no deck in force; an empty list means a deck without skills.
    return deck ? std::optional(SkillsOf(*deck)) : std::nullopt;
}

auto IllustCardUtility::ExecDeckEffect() -> EXEC_DECKEFFECT_RESULT {
    using enum EXEC_DECKEFFECT_RESULT;
    const auto decks = TownDeckList();
    if (decks.empty()) return NOTSET;
    // Only the town deck with the lowest ID is considered, even if another one would be ready.
    const auto& deck = *decks.front();
    if (deck.Status() == EDeckStatus::Effect) return EXECUTION;
    if (deck.Status() == EDeckStatus::CoolDown) return COOLDOWN;
    if (!deck.HasSetUpCard()) return NOTSET;
    API::ZQApiLogic::Get<API::DeckActivateSkills>(DeckEffect::Announce)->Send(deck.ID);
    // Says that the request was sent, not that the server agreed; Announce is handed over as its
    // callback.
    return SUCCESS;
}

}  // namespace ZQ::IllustCard
