/*
 * Works out how full the bar is from a rank's master row and the points, then sets or animates its
 * width. Progress also records the outcome in result, which the character path sends when its
 * animation ends. The friend path shares the calculation and the bar but sends nothing.
 */
#include "ui/widgets/AffinityGauge.h"

#include "content/PlayerState.h"
#include "engine/scene/Rect.h"
#include "frame/log/GDebug.h"
#include "master/AffectionRows.h"
#include "master/MasterDataManage.h"
#include "protocol/GameModel.h"

namespace ZQ {

DESCRIBE_LAYOUT(AffinityGauge, Nuvo::UI::UIComponent, FIELDS(GAUGE_ZERO, GAUGE_MAX, m_GaugeValue), ACTIONS())
DESCRIBE_LAYOUT(AffinityEffect, Nuvo::UI::UIComponent, FIELDS(STEP_DURATION_TIME, m_Particle), ACTIONS())

template <class TRank>
float AffinityGauge::Progress(int rankId, int exp, int TRank::*unlock) {
    result.IsRankUp = false;
    // Ranks count from 1; a lower id or one without a row shows an empty bar.
    if (rankId < 1) {
        GDebug::Important.LogFormat("Invalid rank: {0}", rankId);
        return 0;
    }
    const auto row = MasterDataManage::Get<TRank>(rankId);
    if (!row) {
        GDebug::Error.LogFormat("Unrecognized rank id: {0}", rankId);
        return 0;
    }
    GDebug::Important.LogFormat("rankid {0}", rankId);
    const int playerRank = PlayerState().Player ? PlayerState().Player->Rank : 0;
    // RemainExp is negative below the threshold: with 100 needed, 30 points give -70 and a bar at
    // 0.3, while 120 give 20 and a full bar.
    result = {.IsRankUp = exp >= row->total_point,
              .IsUnlock = playerRank < (*row).*unlock,
              .RemainExp = int(exp - row->total_point)};
    return result.IsRankUp ? 1 : float(exp) / float(row->total_point);
}

engine::Tween AffinityGauge::Fill(float progress, bool animate) {
    auto* bar = m_GaugeValue->GetRect();
    // Filling starts at the width now shown. With the default limits a progress of 0.5 leads to
    // 116.5.
    const float from = bar->Size().x, to = engine::Mix(GAUGE_ZERO, GAUGE_MAX, progress), height = bar->Size().y;
    GDebug::Important.LogFormat("progressPx {0}", to);
    // The width is set at once, and the caller gets an empty tween.
    if (!animate) return bar->SetSize({to, height}), engine::Tween();
    return engine::Tween::Of(*this, 1.3,
                             [=, value = m_GaugeValue](float t) {
                                 value->GetRect()->SetSize({engine::Mix(from, to, t), height});
                             })
        .SetEase(engine::Ease::OutQuad);
}

void AffinityGauge::UpdateFriendGauge(int rank, int exp, bool animate) {
    Fill(Progress(rank, exp, &MLovingFriend::unlock_at_rank), animate);
}

void AffinityGauge::UpdateExpGaugeInCharacter(int mCharacterId, int exp, bool animate) {
    // The rank from before a gift takes precedence, so the bar fills against that rank; the
    // player's own record is searched only when the hook has none.
    auto rankId = engine::The<AffinityGaugeHooks>().rankBeforeGift(mCharacterId);
    GDebug::Important.Log(rankId ? "Exsit PrevPlayerCharacter" : "Null PrevPlayerCharacter");
    if (!rankId)
        for (auto& character : PlayerState().PlayerCharacter)
            if (character->MCharacterId == mCharacterId) rankId = character->MLovingCharacterRankId;
    // An unknown character leaves the bar as it was and sends no signal.
    if (!rankId) {
        GDebug::Error.LogFormat("Error! Null PlayerCharacter {0}", mCharacterId);
        return;
    }
    auto tween = Fill(Progress(*rankId, exp, &MLovingCharacterRank::unlock_player_rank), animate);
    // result is read when the tween completes, not when it starts.
    if (animate) tween.OnComplete([this] { OnFinishAnimation.Emit(result); });
}

void AffinityEffect::OnStart() {
    if (!m_Particle) return;
    m_Particle->Play();
    engine::After(*this, STEP_DURATION_TIME, [this] {
        // Listeners are told first, while the node has not yet been destroyed.
        OnEnd.Emit();
        node->Destroy();
    });
}

}  // namespace ZQ
