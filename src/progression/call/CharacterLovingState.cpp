/*
 * Fills one gauge from the ranks that LovingUtility looks up. InitSetUpGauge puts the present
 * state up without animation, while PlayRise walks the ladder from the rank the old points belong
 * to up to the one reached now. For a completed rank it waits for the bar and then for the reward
 * dialog before it goes on. Both set the text, lock and slider range through ShowRank before they
 * hand points to UpdateGauge, and both turn to ShowLastRank when the ladder has ended.
 */
#include "progression/call/CharacterLovingState.h"

#include <algorithm>

#include "frame/log/GDebug.h"
#include "progression/affection/LovingUtility.h"
#include "progression/call/GiftDialogs.h"
#include "townsfolk/call/CharacterCallDataController.h"

namespace ZQ::Character::Call {

DESCRIBE_LAYOUT(CharacterLovingState, Nuvo::UI::UIComponent, FIELDS(Gauge), ACTIONS())

void CharacterLovingState::ShowRank(int mCharacterId, const MLovingCharacterRank& row) {
    Gauge->SetLovingRankTxt(std::to_string(row.rank));
    Gauge->SetLockIcon(LovingUtility::IsCheckUnLockCharacter(mCharacterId, row.id));
    // The slider works in absolute points, not in points since the last rank: with a lower end of
    // 100 and a total_point of 250, a value of 175 stands halfway.
    Gauge->GaugeSlide->minValue = float(LovingUtility::GetPrevLovingRankPoint(mCharacterId, row.rank));
    Gauge->GaugeSlide->maxValue = float(row.total_point);
    GDebug::LogFormat("this.prevLovingRankPoint  {0} :: this.nowLovingRankPoint {1}", Gauge->GaugeSlide->minValue,
                      row.total_point);
}

void CharacterLovingState::ShowLastRank(int mCharacterId) {
    GDebug::Important.Log("setLastCharacterLovingGauge");
    // Needs a ladder with at least one row.
    const auto last = LovingUtility::Ladder(mCharacterId).back();
    ShowRank(mCharacterId, *last);
    // Comes after ShowRank, which has just set the icon from the row.
    Gauge->SetLockIcon(true);
    Gauge->UpdateGauge(last->total_point, last->total_point, false);
}

void CharacterLovingState::InitSetUpGauge(int mCharacterId) {
    const auto record = LovingUtility::FindPlayerCharacter(mCharacterId);
    if (!record) {
        Gauge->SetLovingRankTxt("1");
        Gauge->SetLockIcon(LovingUtility::IsNotPlayerCharacterUnlock(mCharacterId));
        return Gauge->UpdateGauge(0, 0, false);
    }
    if (LovingUtility::IsLastCharacterLovingRank(mCharacterId)) return ShowLastRank(mCharacterId);
    const auto row = LovingUtility::GetMLovingCharacterRank(mCharacterId);
    if (!row) return GDebug::Error.LogFormat("Error! Null MLovingCharacterRank {0}", mCharacterId);
    GDebug::LogFormat("this.prevLovingRank {0} :: this.mCharacterId {1}", row->rank, mCharacterId);
    ShowRank(mCharacterId, *row);
    Gauge->UpdateGauge(record->TotalPoint, row->total_point, false);
}

Task<> CharacterLovingState::PlayRise(int mCharacterId, int prevTotalPoint) {
    // Leaves before the record is dereferenced below.
    if (!LovingUtility::IsPlayerCharacter(mCharacterId)) co_return;
    if (LovingUtility::IsLastCharacterLovingRank(mCharacterId)) co_return ShowLastRank(mCharacterId);
    const int total = LovingUtility::FindPlayerCharacter(mCharacterId)->TotalPoint;
    const auto first = LovingUtility::GetPrevPresentLovingRank(mCharacterId, prevTotalPoint);
    const auto reached = LovingUtility::GetMLovingCharacterRank(mCharacterId);
    if (!first || !reached) co_return GDebug::Error.LogFormat("Error! Null prevLovingRank {0}", prevTotalPoint);
    GDebug::LogFormat("lovingCharaRank.id  {0} :: prevPresentLovingRank.id {1}", reached->id, first->id);
    GDebug::LogFormat("rankUpCnt {0}", reached->id - first->id);
    GDebug::LogFormat("initLovingRankUp prevLovingRank {0}", first->rank);
    for (const auto& row : LovingUtility::Ladder(mCharacterId)) {
        // Ids stand for the order of the ranks. With a first id of 11 and a reached id of 13, row
        // 10 is skipped, 11 and 12 fill up and give their rewards, and 13 stops at the player's
        // total.
        if (row->id < first->id) continue;
        ShowRank(mCharacterId, *row);
        Gauge->PrevValue = float(prevTotalPoint);  // the bar of a later rank begins at its own lower end
        co_await engine::FromCallback([&](engine::Callback<> filled) {
            // Hooked on before UpdateGauge starts the bar, so that a bar that finishes at once
            // still resumes the coroutine.
            Gauge->OnFinish.Once(*this, filled);
            // A total of 300 fills a rank that ends at 250 only to 250; the next row takes the
            // rest.
            Gauge->UpdateGauge(std::min<std::int64_t>(total, row->total_point), row->total_point, true);
        });
        GDebug::Log("RewardRankUp");
        // Breaks before the reward: the reached rank is not complete yet, and a rank that shows
        // the lock icon gives nothing.
        if (row->id >= reached->id || LovingUtility::IsCheckUnLockCharacter(mCharacterId, row->id)) break;
        auto& risen = CharacterCallDataController::Instance().LovingEffectMId;
        // Enters the character once, however many ranks the loop completes.
        if (!std::ranges::count(risen, mCharacterId)) risen.push_back(mCharacterId);
        GDebug::LogFormat("loopLovingCnt {0} :: this.rankUpCount {1} :: this.prevLovingRank {2}", row->id - first->id,
                          reached->id - first->id, row->rank);
        co_await CharacterCallGiveReward::OnShowReward(row->m_loving_character_reward_group_id);
    }
}

}  // namespace ZQ::Character::Call
