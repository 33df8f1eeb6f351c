/*
 * Keeps the labels, avatar and experience gauge in step with the player's data. OnStart subscribes
 * to name, avatar, rank and experience, and each change redraws its own parts. Experience goes
 * through updateExpGauge, which writes the remaining amount and moves the gauge. A rank goes
 * through FollowRank, which compares it with highestRank to tell a real rise from the first value
 * and then starts the celebration.
 */
#include "startup/profile/AvatarController.h"

#include "content/PlayerState.h"
#include "frame/Bounded.h"
#include "frame/Run.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "progression/rank/RankUpDC.h"
#include "protocol/UserService.h"

namespace ZQ {

DESCRIBE_LAYOUT(AvatarController, Nuvo::UI::UIComponent,
                FIELDS(nameText, rankText, RemainExpText, avaterIconBase, avaterIconPattern, avatarImage, gaugeSlider),
                ACTIONS())

static Row<MPlayerRank> RowOf(int rank) {
    return MasterDataManage::Get<MPlayerRank>([rank](const MPlayerRank& row) { return row.rank == rank; });
}

void AvatarController::OnStart() {
    auto& user = UserService::Instance();
    user.ObservableName().Observe(*this, [this](const std::string& name) {
        if (nameText) nameText->text = name;
    });
    user.ObservableAvatar().Observe(*this, [this](EPlayerAvatar avatar) {
        AvaterLayers{avaterIconBase, avaterIconPattern, avatarImage}.Show(avatar);
    });
    user.ObservableRank().Observe(*this, [this](const Row<MPlayerRank>& row) { FollowRank(row); });
    user.ObservableExp().Observe(*this, [this](int exp) { updateExpGauge(exp, true); });
}

// ---- the gauge ----

// How much of the rank is done, from 0 to 1.
static float progressPct(int rank, int exp) {
    const auto row = RowOf(rank);
    if (!row) {
        if (rank < 1)
            GDebug::Warning.LogFormat("Invalid rank: {0}", rank);
        else
            GDebug::Error.LogFormat("Unrecognized rank id: {0}", rank);
        return 0;
    }
    // A row's exp is what the rank needs: 30 of 120 gives 0.25. A rank that needs nothing gives 0,
    // which also avoids dividing by zero.
    if (row->exp >= exp) return row->exp < 1 ? 0 : float(exp) / float(row->exp);
    GDebug::Warning.LogFormat("Exp is outside specified rank range: {0}, {1} ({2})", rank, exp, row->exp);
    return 1;
}

// A movement begins where the last one has come to. The highest rank is always full.
void AvatarController::updateExpGauge(int exp, bool animate) {
    const int rank = PlayerProfile().Rank;
    // Done before the slider is checked, so a layout without a gauge still gets its text.
    setNextRankRequiredExp(rank, exp);
    if (!gaugeSlider) return;
    // The running movement must stop first, or both would set the slider in turn. The new one
    // starts from the slider's present value.
    gaugeSliderTw.Kill();
    // A rank without a successor in the table is the highest. The sum is made in 64 bits, so the
    // largest int cannot overflow before Bounded brings it back to range.
    const bool isHighest = !MasterDataManage::Get<MPlayerRank>(Bounded(std::int64_t(rank) + 1));
    const float target = isHighest ? 1 : progressPct(rank, exp);
    if (isHighest || !animate) return gaugeSlider->SetValue(target);
    gaugeSliderTw = engine::Tween::Of<AvatarController, float>(*this, GAUGE_UPDATE_SPEED, gaugeSlider->Value(), target,
                                                               [this](float value) { gaugeSlider->SetValue(value); });
}

void AvatarController::setNextRankRequiredExp(int rank, int exp) {
    if (!RemainExpText) return;
    // Cleared first, so an unknown rank leaves the label empty rather than showing the amount for
    // an earlier one.
    RemainExpText->text.clear();
    const auto row = RowOf(rank);
    if (!row) return GDebug::Error.LogFormat("Unrecognized rank : {0}", rank);
    // Needing 120 and having 30 shows 90. Experience beyond the need shows 0, not a negative
    // number.
    RemainExpText->text = RowOf(Bounded(std::int64_t(rank) + 1))
                              ? Localized("NextRankRequiredExp", std::max<std::int64_t>(0, row->exp - exp))
                              : Localized("MaxPlayerRankExp");
}

// ---- a new rank ----

// The first rank that is known is no rise.
void AvatarController::FollowRank(const Row<MPlayerRank>& row) {
    if (rankText) rankText->text = std::to_string(row ? row->rank : 0);
    // A rank that is repeated or lower than the highest seen changes only the label and is not
    // celebrated again.
    if (!row || row->rank <= highestRank) return;
    updateExpGauge(PlayerProfile().Exp, true);
    // highestRank starts at 0, so a first rank of 5 gives before = 0 and ends here. A later 6
    // gives before = 5 and celebrates 5 to 6. The new value is stored before Celebrate is called.
    const int before = std::exchange(highestRank, row->rank);
    if (before < 1) return;
    RankUpDC::Instance().Celebrate(before, row->rank);
    // Uses the rank of the row that has just arrived, while updateExpGauge takes the rank from
    // PlayerProfile.
    setNextRankRequiredExp(row->rank, PlayerProfile().Exp);
}

}  // namespace ZQ
