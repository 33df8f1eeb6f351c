/*
 * Holds which card is selected and answers the screens' questions about its training. Questions
 * that go through Ask or GetSelectingCard find the record in the player's list by ID, so they see
 * a record that has replaced the selected one. The last section reads the held pointer itself, and
 * so depends on SetIllustCardDetail having been given the newest record. Level and step data come
 * from the card's master.
 */
#include "cards/training/IllustCardEnhanceDataController.h"

#include "content/PlayerState.h"
#include "frame/log/GDebug.h"

namespace ZQ::IllustCardAlbum {

void IllustCardEnhanceDataController::SetIllustCardDetail(Card cardInfo) {
    // A null is reported and the former selection stays.
    if (!cardInfo) return GDebug::Error.Log("Error Null from SetIllustCardDetail()");
    playerCardInfo.Set(std::move(cardInfo));
}

// The match is by ID, not by pointer, because the list may hold a newer object for the same card.
// Null means either that nothing is selected or that the card is not in the list.
auto IllustCardEnhanceDataController::GetSelectingCard() const -> Card {
    if (const Card& selected = playerCardInfo.Value())
        for (auto& card : PlayerState().PlayerCard)
            if (card->ID == selected->ID) return card;
    GDebug::Error.Log("The selected card is not among the player's cards");
    return nullptr;
}

int IllustCardEnhanceDataController::GetMaxUpperLevel() const {
    const Card card = GetSelectingCard();
    return card && card->Master().MaxUpperLevelCardBase ? card->Master().MaxUpperLevelCardBase->level : 1;
}

// ---- what it costs ----

int IllustCardEnhanceDataController::GetMaxStep(int level) const {
    return Ask([level](auto& card) { return card.Master().GetMaxStep(level); }, 1);
}

std::map<int, MCardInfo::Costs> IllustCardEnhanceDataController::GetEnhanceCostInfos() const {
    return Ask([](auto& card) { return card.Master().TrainingCosts; }, std::map<int, MCardInfo::Costs>());
}

int IllustCardEnhanceDataController::GetEnhanceCost(int step) const {
    if (step >= 0) return Ask([step](auto& card) { return card.GetTrainingCostByStep(step); }, 0);
    GDebug::Error.LogFormat("Error Step Id {0}", step);
    return 0;
}

int IllustCardEnhanceDataController::GetEnhanceStepAndEnhanceCost() const {
    const auto threshold = [](auto& card) {
        // Below the maximum this is the running total for the next step: a card at step 2 gets the
        // total for step 3. At the maximum there is no next step, so the full cost stands in.
        return card.IsMaxTraining() ? card.MaxTrainingCost() : card.GetTrainingTotalCostByStep(card.TrainingStep + 1);
    };
    return Ask(threshold, 0);
}

// ---- what it gives ----

std::vector<MCardSkillInfo> IllustCardEnhanceDataController::GetCardSkillLsit() const {
    return Ask(&PlayerCardInfo::CardSkillList, std::vector<MCardSkillInfo>());
}

std::vector<int> IllustCardEnhanceDataController::GetIllustChangeLevelList() const {
    return Ask(&PlayerCardInfo::GetIllustCardLevelList, std::vector<int>());
}

std::map<int, RewardRows> IllustCardEnhanceDataController::RewardsOf(int level) const {
    if (const Card card = GetSelectingCard())
        for (auto& rewards : card->Master().CardRewardList)
            if (rewards.level == level) return rewards.RewardList;
    return {};
}

RewardRows IllustCardEnhanceDataController::GetrCardRewardList(int level, int step) const {
    // The map is a temporary copy, so a step that it lacks adds an empty entry to that copy only,
    // and the answer is an empty list.
    return RewardsOf(level)[step];
}

// ---- of the selected record itself ----

int IllustCardEnhanceDataController::GetSelectingCardRarity() const {
    const Card& card = playerCardInfo.Value();
    return card && card->Master().mCardRarity ? card->Master().mCardRarity->id : 0;
}

void IllustCardEnhanceDataController::SetIllustCardEnhanceExp(int value) {
    if (value < 0) return GDebug::Error.LogFormat("Error value {0}", value);
    // The record is changed in place. The observable itself is not set, so its observers hear
    // nothing of it.
    if (const Card& card = playerCardInfo.Value()) card->TrainingExp = value;
}

bool IllustCardEnhanceDataController::IsChangeImage(int level) const {
    const Card& card = playerCardInfo.Value();
    // Level 1 is where a card starts, so it never counts as a change, even if the list names it.
    return card && level != 1 && std::ranges::count(card->Master().mIllustChangeLevels, level) > 0;
}

bool IsPreviousRead(const MCardStoryInfo& story) { return story.prevStoryId == -1 || HasReadStory(story.prevStoryId); }

std::optional<MCardStoryInfo> IllustCardEnhanceDataController::GetOpenStory(int level) const {
    const Card& card = playerCardInfo.Value();
    if (!card || level == 1) return std::nullopt;
    const auto& stories = card->Master().StoryList;
    const auto story = std::ranges::find(stories, level, &MCardStoryInfo::Level);
    return story != stories.end() && IsPreviousRead(*story) ? std::optional(*story) : std::nullopt;
}

// Both lists are added to, not cleared. With entries for levels 1, 5 and 10, level 5 is compared
// with 1, while level 6 has no entry and adds nothing.
void IllustCardEnhanceDataController::checkSkillOpenOrLevelup(int level, std::vector<MCardSkillInfo>& openSkillInfoList,
                                                              std::vector<SkillRise>& levelupSkillInfoList) const {
    const Card& card = playerCardInfo.Value();
    if (!card || level < 2) return;
    const auto& byLevel = card->Master().CardSkillListByLevel;
    const auto now = byLevel.find(level);
    if (now == byLevel.end()) return;
    // The first entry has none before it, so all its skills count as opened.
    const auto earlier = now == byLevel.begin() ? std::vector<MCardSkillInfo>() : std::prev(now)->second;
    const auto kindOf = [](const MCardSkillInfo& skill) {
        return skill.mCardSkill ? skill.mCardSkill->skill_target : ECardSkill::None;
    };
    for (auto& skill : now->second) {
        // Skills are paired by target, not by id. No partner means opened, a partner with another
        // id means raised, and the same id means no change.
        const auto before = std::ranges::find(earlier, kindOf(skill), kindOf);
        if (before == earlier.end())
            openSkillInfoList.push_back(skill);
        else if (before->MCardSkillId != skill.MCardSkillId)
            levelupSkillInfoList.emplace_back(*before, skill);
    }
}

}  // namespace ZQ::IllustCardAlbum
