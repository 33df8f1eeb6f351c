/*
 * Works out the state of cards, decks and skills from the server's numbers and the master tables.
 * A card's costs and pictures come through Master(), which is built from its id and levels and
 * then kept. A deck's setters turn the server's texts into arrays, and its status follows from
 * comparing two end times with the game's clock. Init puts a skill back to its beginning.
 */
#include "protocol/CardRecords.h"

#include "frame/log/GDebug.h"
#include "frame/time/GameTime.h"
#include "master/MasterDataManage.h"
#include "master/PlayerRows.h"
#include "protocol/APIExtension.h"
#include "protocol/tutorial/TutorialManager.h"

DESCRIBE(PlayerCardInfo, ID, MId, IsFavourite, TrainingExp, TrainingStep, TrainingLevel, UpperLevel, CreatedAt)
DESCRIBE(PlayerDeckInfo, ID, CoolDownAt, EffectEndAt, DeckType, MCardIdAry, MShowLevelAry, (MIds, SetMIds),
         (ShowUpperLevel, SetShowUpperLevel))
DESCRIBE(PlayerMagicCardInfo, ID, MMagicCardId, MagicCardType, CreatedAt)
DESCRIBE(PlayerSkillInfo, MId, Lv, TotalExp, RateOfUp)

// ---- cards ----

std::shared_ptr<PlayerCardInfo> PlayerCardInfo::CreateModel(int mCardId) {
    auto card = std::make_shared<PlayerCardInfo>();
    card->MId = mCardId;
    // MId must be set by now, because this call builds and keeps the master data, here for levels
    // of 0.
    card->TrainingStep = card->Master().GetStage(0, 1);
    return card;
}

const MCardInfo& PlayerCardInfo::Master() const {
    // The levels are read only at this moment. After changing MId, UpperLevel or TrainingLevel
    // call RefreshMaster, and don't hold on to the returned reference across that call.
    if (!master) master = std::make_shared<MCardInfo>(MId, UpperLevel, TrainingLevel);
    return *master;
}

const MCardInfo::Costs& PlayerCardInfo::CostsOfLevel() const {
    // A lasting empty list, so that a reference can be returned for a level without costs as well.
    static const MCardInfo::Costs none;
    auto costs = Master().TrainingCosts.find(TrainingLevel);
    return costs == Master().TrainingCosts.end() ? none : costs->second;
}

int PlayerCardInfo::MaxTrainingCost() const {
    int sum = 0;
    // Steps that cost 10, 20 and 30 give 60. A level without costs gives 0, which IsMaxTraining
    // takes as complete from a TrainingExp of 0.
    for (auto& cost : CostsOfLevel()) sum += cost->value;
    return sum;
}

bool PlayerCardInfo::IsTrainingFinish() const {
    auto& highest = Master().MaxUpperLevelCardBase;
    return highest && highest->level == TrainingLevel && IsMaxTraining();
}

int PlayerCardInfo::GetTrainingCostByStep(int step) const {
    auto& costs = CostsOfLevel();
    // Only the exact step counts. currentTrainingCost asks for the step after TrainingStep, so
    // after the last step this logs an error and gives 0.
    for (auto& cost : costs)
        if (cost->step == step) return cost->value;
    if (costs.empty())
        GDebug::Error.LogFormat("Not Data level : {0}", TrainingLevel);
    else
        GDebug::Error.LogFormat("Not Data MCardTrainingStepCost.step : {0}", step);
    return 0;
}

int PlayerCardInfo::GetTrainingTotalCostByStep(int step) const {
    auto& costs = CostsOfLevel();
    int sum = 0;
    bool any = false;
    // Adds up all steps up to this one, whatever their order in the list: with costs of 10, 20 and
    // 30, step 2 gives 30. A step beyond the last gives the full sum without an error.
    for (auto& cost : costs)
        if (cost->step <= step) any = true, sum += cost->value;
    if (costs.empty())
        GDebug::Error.LogFormat("Not Data level : {0}", TrainingLevel);
    else if (!any)
        GDebug::Error.LogFormat("Not Data MCardTrainingStepCost.step : {0}", step);
    return sum;
}

std::vector<int> PlayerCardInfo::GetIllustCardLevelList() const {
    auto levels = Master().GetIllustChangeLevels(TrainingLevel);
    // Level 1 and the levels already passed always stay. At level 5 with unfinished training, 1,
    // 3, 5 becomes 1, 3; once it is finished, nothing is removed.
    std::erase_if(levels, [this](int level) { return level != 1 && level >= TrainingLevel && !IsMaxTraining(); });
    return levels;
}

// ---- decks ----

// An empty piece stands for an empty position, as 0 does.
static List<int> Positions(std::string_view text) {
    std::vector<int> positions;
    while (!text.empty()) {
        const std::size_t comma = text.find(',');
        positions.push_back(ZQ::API::Utility::APIExtension::ToInt(text.substr(0, comma)));
        if (comma == text.npos) break;
        text.remove_prefix(comma + 1);
        // A comma at the end opens one more position, which the loop would miss: "7," gives 7 and
        // 0. An empty text gives no positions at all.
        if (text.empty()) positions.push_back(0);
    }
    return positions;
}

void PlayerDeckInfo::SetMIds(std::string text) {
    // Text and array must agree, so change the cards through this setter; writing MIds alone
    // leaves MCardIdAry as it was.
    MIds = std::move(text);
    MCardIdAry = Positions(MIds);
}
void PlayerDeckInfo::SetShowUpperLevel(std::string text) {
    ShowUpperLevel = std::move(text);
    MShowLevelAry = Positions(ShowUpperLevel);
}

bool PlayerDeckInfo::HasSetUpCard() const {
    return std::any_of(MCardIdAry.begin(), MCardIdAry.end(), [](int id) { return id > 0; });
}

EDeckStatus PlayerDeckInfo::Status() const {
    const std::int64_t now = GameEngine::GameTime::Timestamp();
    // The effect goes before the rest, and the end second still counts. With EffectEndAt 100 and
    // CoolDownAt 160, the deck is in effect up to 100, rests from 101 to 160 and is free at 161.
    // The tutorial step overrides both times.
    if (ZQ::Tutorial::TutorialManager::IsInDeckEffectTutorialStep() || EffectEndAt >= now) return EDeckStatus::Effect;
    return CoolDownAt >= now ? EDeckStatus::CoolDown : EDeckStatus::None;
}

// ---- skills ----

void PlayerSkillInfo::Init(int mId) {
    auto skill = MasterDataManage::Get<ZQ::MSkill>(mId);
    if (!skill) return GDebug::Error.LogFormat("Error ! MSkill MId {0}", mId);
    const int group = skill->m_skill_rank_group_id;
    // The rank group needs at least one row too. Both checks stand before the assignment, which
    // sets level, experience and rate to 0.
    if (!MasterDataManage::Get<ZQ::MSkillRank>([group](const ZQ::MSkillRank& rank) { return rank.group_id == group; }))
        return GDebug::Error.LogFormat("Error ! mSkillRank {0}", group);
    *this = {.MId = mId};
}
