/*
 * Gathers the table rows that belong to a card and works out its skills, stories, rewards and
 * picture changes. The MCardInfo constructor does nearly all of this: it finds the rows for the
 * given levels, then walks through all levels of the card to fill the lists. The later questions
 * about steps, pictures and texts read only those lists. A missing row is logged and ends
 * construction early, so fields can be null and lists empty. GetCardInfo wraps such a card at
 * level 1 together with its rarity.
 */
#include "protocol/cards/MCardInfo.h"

#include <set>

#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "master/RowsBy.h"

using namespace ZQ;

// ---- skills, stories, rewards, motions ----

MCardSkillInfo::MCardSkillInfo(int id) : MCardSkillId(id), mCardSkill(MasterDataManage::Get<MCardSkill>(id)) {
    // Without the skill row the target row stays null as well, and the three texts come out empty.
    if (!mCardSkill) {
        GDebug::Error.LogFormat("MCardSkill.id == {0}が存在しません", id);
        return;
    }
    mCardSkillRes = MasterDataManage::Get<MCardSkillTarget>(mCardSkill->skill_target);
    if (!mCardSkillRes) GDebug::Error.LogFormat("MCardSkillTarget.id == {0}が存在しません", id);

    constexpr int Rate = 2;
    value = float(mCardSkill->effect_value);
    // A rate is stored as a whole number and scaled here: 1500 becomes 0.15 for an event skill and
    // 15 for any other target.
    if (mCardSkill->effect_value_type == Rate)
        value = mCardSkill->skill_target == ECardSkill::Event ? value / 10000 : value / 100;
}

std::string MCardSkillInfo::description() const {
    // The name and value texts are formatted first and then inserted into the description, so all
    // three rest on the same value.
    return mCardSkillRes ? Localized(mCardSkillRes->description, BuffName(), BuffValue(), value) : "";
}
std::string MCardSkillInfo::BuffName() const { return mCardSkillRes ? Localized(mCardSkillRes->buff_name, value) : ""; }
std::string MCardSkillInfo::BuffValue() const {
    return mCardSkillRes ? Localized(mCardSkillRes->buff_value, value) : "";
}

// Stops at the first missing row. The task and the achieved flag are set last, so they are not
// filled in for a story without its story or episode row.
MCardStoryInfo::MCardStoryInfo(int storyId, int taskId, bool achievedUpperLevel, int level)
    : mStory(MasterDataManage::Get<MStory>(storyId)), Level(level) {
    if (!mStory) {
        GDebug::Error.LogFormat("Error Story Id {0}", storyId);
        return;
    }
    mEpisode = MasterDataManage::Get<MStoryEpisode>(mStory->m_story_episode_id);
    if (!mEpisode) {
        GDebug::Error.LogFormat("Error Story Id {0}", mStory->m_story_episode_id);
        return;
    }

    // -1 stands for no earlier story: the first chapter, or a gap in the episode. Chapter 3 looks
    // for chapter 2 of the same episode.
    prevStoryId = -1;
    if (mStory->chapter > 1) {
        for (auto& before : RowsBy<MStory, &MStory::m_story_episode_id>(mStory->m_story_episode_id))
            if (before->chapter == mStory->chapter - 1) {
                prevStoryId = before->id;
                break;
            }
    }
    mTask = MasterDataManage::Get<MTask>(taskId);
    IsAchievedUpperLevel = achievedUpperLevel;
}

MCardRewardInfo::MCardRewardInfo(int l, const std::vector<Row<MCardTrainingStepCost>>& stepCosts) : level(l) {
    for (auto& cost : stepCosts) {
        const int group = cost->m_card_training_step_reward_group_id;
        // The first cost row for a step wins; a second one is logged and its rewards are left out.
        if (RewardList.contains(cost->step)) {
            GDebug::Error.LogFormat("Error ! Same Key Has Already been adde :: Key {0} ::Group_Id {1}", cost->step,
                                    group);
            continue;
        }
        RewardList[cost->step] = *RowsBy<MCardTrainingStepReward>(group);
    }
}

MCardMotionInfo::MCardMotionInfo(int id)
    : MCharacterMotionId(id), mCharacterMotion(MasterDataManage::Get<MCharacterMotion>(id)) {
    // The character is reached through the motion, so an unknown motion leaves both null.
    if (mCharacterMotion) mCharacter = MasterDataManage::Get<MCharacter>(mCharacterMotion->m_character_id);
}

// ---- the card ----

static std::vector<MCardSkillInfo> Skills(int first, int second) {
    // An id of 0 is an empty place and is skipped. The ids 0 and 7 give a list with one entry, so
    // the position in the list does not tell which place a skill came from.
    std::vector<MCardSkillInfo> skills;
    if (first) skills.emplace_back(first);
    if (second) skills.emplace_back(second);
    return skills;
}

// The two levels have separate uses: mEnhanceLevel picks mCardBase and decides which stories count
// as achieved, mCurrentUpperLevel picks the current skills.
MCardInfo::MCardInfo(int cardId, int mCurrentUpperLevel, int mEnhanceLevel)
    : mCardId(cardId), mCard(MasterDataManage::Get<MCard>(cardId)) {
    constexpr std::string_view noLevel = "MCard.id : {0}, MCardBase.level : {1} が見つかりません";
    if (!mCard) {
        GDebug::Error.LogFormat("MCard.id == {0}が見つかりません", cardId);
        return;
    }

    // Sorted by id and not by level. The stories and picture levels below are collected in this
    // order.
    GroupBaseCards = Sorted(RowsBy<MCardBase>(mCard->m_card_base_group_id), &MCardBase::id);
    mCardBase = Level(mEnhanceLevel);
    if (!mCardBase) {
        GDebug::Error.LogFormat(noLevel, cardId, mEnhanceLevel);
        return;
    }

    mCardRarity = MasterDataManage::Get<MCardRarity>(mCard->m_card_rarity_id);
    if (!mCardRarity) {
        GDebug::Error.LogFormat("MCard.id : {0}, MCard.m_card_rarity_id : {1} が見つかりません", cardId,
                                mCard->m_card_rarity_id);
        return;
    }

    const auto upper = Level(mCurrentUpperLevel);
    if (!upper) {
        GDebug::Error.LogFormat(noLevel, cardId, mCurrentUpperLevel);
        return;
    }
    mCardSkillList = Skills(upper->m_card_skill_id_1, upper->m_card_skill_id_2);
    mEventCardSkillList = Skills(upper->event_card_skill_1, upper->event_card_skill_2);

    std::set<std::string> pictures;
    for (auto& base : GroupBaseCards) {
        AddLevel(*base);
        AddStory(*base, mEnhanceLevel);
        const std::string& picture = base->illustration_resource_path;
        // Only the first level with a picture counts: pictures a, a, b at levels 1, 2, 3 give 1
        // and 3. The test for empty comes first, so an empty path is not remembered.
        if (!picture.empty() && pictures.insert(picture).second) mIllustChangeLevels.push_back(base->level);
        // Compared by level, since the order by id does not promise that the last row is the
        // highest.
        if (!MaxUpperLevelCardBase || base->level > MaxUpperLevelCardBase->level) MaxUpperLevelCardBase = base;
    }
}

Row<MCardBase> MCardInfo::Level(int level) const {
    for (auto& base : GroupBaseCards)
        if (base->level == level) return base;
    return nullptr;
}

void MCardInfo::AddLevel(const MCardBase& base) {
    const int group = base.m_card_training_step_cost_group_id;
    auto costs = Sorted(RowsBy<MCardTrainingStepCost>(group), &MCardTrainingStepCost::step);
    // A level without costs gets no rewards, costs or skills by level. This also keeps empty lists
    // out of TrainingCosts, which GetMaxStep relies on.
    if (costs.empty()) return GDebug::Error.LogFormat("Not data MCardTrainingStepCost.group_id : {0}", group);
    // Has to come before the next line, which moves the costs away.
    CardRewardList.emplace_back(base.level, costs);
    TrainingCosts.emplace(base.level, std::move(costs));
    CardSkillListByLevel.emplace(base.level, Skills(base.m_card_skill_id_1, base.m_card_skill_id_2));
}

void MCardInfo::AddStory(const MCardBase& base, int enhanceLevel) {
    const int id = base.collection_m_story_id;
    // Several levels can name the same story; it is listed once, with the first of them.
    const bool known = std::any_of(StoryList.begin(), StoryList.end(),
                                   [id](auto& story) { return story.mStory && story.mStory->id == id; });
    // At enhance level 3, stories of levels 1 to 3 are marked as achieved and those above are not.
    if (id > 0 && !known) StoryList.emplace_back(id, base.m_task_id, enhanceLevel >= base.level, base.level);
}

int MCardInfo::GetStage(int exp, int level) const {
    int stage = 0;
    if (auto costs = TrainingCosts.find(level); costs != TrainingCosts.end())
        for (auto& cost : costs->second)
            if (cost->value <= exp) stage = cost->step;
    return stage;
}

int MCardInfo::GetMaxStep(int level) const {
    auto costs = TrainingCosts.find(level);
    // back() needs a list with entries, which AddLevel ensures.
    return costs == TrainingCosts.end() ? 0 : costs->second.back()->step;
}

std::vector<int> MCardInfo::GetIllustChangeLevels(int level) const {
    auto levels = mIllustChangeLevels;
    // A negative level means no limit. From 1, 3, 5 the level 4 leaves 1 and 3.
    if (level >= 0) std::erase_if(levels, [level](int l) { return l > level; });
    return levels;
}

int MCardInfo::GetLastIllustChangeLevel(int level) const {
    const auto levels = GetIllustChangeLevels(level);
    // Takes the last in order of collection, which is the highest only while ids rise with levels.
    // 0 means no picture up to this level.
    return levels.empty() ? 0 : levels.back();
}

static std::string NoLevelText() {
    GDebug::Log("Nothing Level in m_zq_card_base");
    return "";
}
std::string MCardInfo::GetIllustTitleByLevel(int level) const {
    auto base = Level(level);
    return base ? base->title : NoLevelText();
}
std::string MCardInfo::GetIllustFlavorTextByLevel(int level) const {
    auto base = Level(level);
    return base ? base->description : NoLevelText();
}

namespace ZQ {

// An unknown id needs no test here, because the other constructor handles a null row.
GetCardInfo::GetCardInfo(int cardId, bool isUp) : GetCardInfo(MasterDataManage::Get<MCard>(cardId), isUp) {}

GetCardInfo::GetCardInfo(const Row<MCard>& card, bool isUp) {
    if (!card) {
        GDebug::Error.Log("Can't create GetCardInfo: card is null");
        return;
    }
    // The ids of the rarity table are one above the enum values, so id 1 becomes value 0.
    rarity = EGachaRarity(card->m_card_rarity_id - 1);
    mCardInfo = std::make_shared<MCardInfo>(card->id, 1, 1);
    isRarityUp = isUp;
}

}  // namespace ZQ
