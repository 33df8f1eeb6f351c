/*
 * Works out what each card of a draw meant for the player, and whether the draw can be offered
 * again. The constructor replays the gained cards over those held before and stores one set of
 * marks per copy. RollCards and HasConverted read these marks later, while CanRepeat weighs the
 * stored statuses against the gacha's row and its dates. The repeat check and the name need a cost
 * row that is not null.
 */
#include "gacha/draw/GachaAnswer.h"

#include "content/CardLookups.h"
#include "content/GachaLookups.h"
#include "engine/core/Random.h"
#include "frame/log/GDebug.h"
#include "gacha/draw/GachaService.h"
#include "master/IConfig.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "protocol/TimeUtility.h"

namespace ZQ {

Row<MGacha> GachaOf(const MGachaCost& cost) {
    const auto settings = CsvClassExtensions::MGachaSettings(cost);
    return settings ? CsvClassExtensions::MGacha(*settings) : nullptr;
}

std::string GachaNameOf(const MGachaCost& cost) {
    const auto gacha = GachaOf(cost);
    return gacha ? Localized(gacha->name) : "";
}

// A card that the tables don't know has no ceiling.
static int HighestLevel(int mCardId) {
    const auto card = MasterDataManage::Get<MCard>(mCardId);
    const auto highest = card ? CsvClassExtensions::MaxUpperLevelCard(*card) : nullptr;
    return highest ? highest->level : std::numeric_limits<int>::max();
}

// With a ceiling of 4 and a card held at 3, the first copy is a limit break (level 4, UpLimitCount
// 3). A second copy in the same draw finds 4 < 4 false, so it counts as converted and the level
// stays 4.
GachaAnswer::GachaAnswer(Row<MGachaCost> paid, const API::ZQAPIInformation& answer, const CardSnapshot& before)
    : cost(std::move(paid)), statuses(answer.GachaStatus), hasBonus(answer.GachaBonusRewardFlag) {
    std::map<int, int> levels;  // by card; 0 for one that the player does not have
    for (auto& card : before.cards) levels.try_emplace(card.MId, card.UpperLevel);
    for (auto& change : answer.ResourceChange) {
        if (!change || change->GetResType != int(EResourceType::IllustCard)) continue;
        // A reference into the map, so that the raised level is seen by the next copy of the same
        // card. A card not held is inserted with 0, which marks it as new.
        int& level = levels[change->GetResId];
        const int highest = HighestLevel(change->GetResId);
        IconSetting setting{.IsNew = level == 0, .IsUpperLimit = level > 0 && level < highest};
        level = std::min(level + 1, highest);
        setting.UpLimitCount = level - 1;
        copies.push_back({change->GetResId, setting});
    }
}

static bool RollRarityUp() {
    constexpr float gachaPumoProbability = 4000, MAX_RATE = 10000;
    const float gachaRate = ClientConfig("GachaPumoAnimaProbability").ToFloat(gachaPumoProbability);
    const float probabilityRate = engine::The<engine::Random>().Range(0.0f, MAX_RATE);
    GDebug::LogFormat("probabilityRate {0} :: gachaRate {1}", probabilityRate, gachaRate);
    // The rate is a share of 10000: at 4000 a roll of 2500 passes and one of 7000 fails.
    return gachaRate >= probabilityRate;
}

std::vector<GetCardInfo> GachaAnswer::RollCards() const {
    std::vector<GetCardInfo> cards;
    for (auto& copy : copies) {
        GetCardInfo& card = cards.emplace_back(copy.mCardId, false);
        // The roll is made for SSR cards alone. Another call rolls again and may differ, so
        // callers keep the list.
        card.isRarityUp = card.rarity == EGachaRarity::SSR && RollRarityUp();
        card.isNew = copy.setting.IsNew;
    }
    return cards;
}

bool GachaAnswer::CanRepeat() const {
    const auto gacha = GachaOf(*cost);
    if (!gacha || gacha->gacha_type == EGachaType::Stepup || !TimeUtility::IsRange(gacha->start_at, gacha->end_at))
        return false;
    const auto status = std::ranges::find_if(statuses, [&](auto& s) { return s && s->MGachaId == gacha->id; });
    // No status means no counted draws, so the limit and the discount are not looked at.
    if (status == statuses.end()) return true;
    if (gacha->limit_count > 0 && (*status)->TotalCount >= gacha->limit_count) return false;
    return !cost->is_disable_discount_end || GachaService::Instance().CanUseDiscount(*cost);
}

bool GachaAnswer::HasConverted() const {
    return std::ranges::any_of(copies, [](auto& copy) { return copy.setting.IsConverted(); });
}

std::string GachaAnswer::GachaName() const { return GachaNameOf(*cost); }

}  // namespace ZQ
