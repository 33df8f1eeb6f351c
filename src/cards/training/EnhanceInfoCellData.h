// One level of a card as the training shows it. Its points run ahead of the server's while the player presses.
#pragma once
#include "engine/core/Signal.h"
#include "protocol/cards/MCardInfo.h"
#include "ui/lists/CellGrid.h"

namespace ZQ::IllustCardAlbum {

class IllustCardDetailEnhance;

// Keeps one level's costs, points and state together. The sum of the costs is both the goal and
// the limit for AddExp.
struct EnhanceInfoCellData : Nuvo::UI::ITableViewCellData {
    EnhanceInfoCellData(Ref<IllustCardDetailEnhance> panel, int level, MCardInfo::Costs costs, int exp, bool isComplete,
                        bool isLock)
        : detailPanel(std::move(panel)), Level(level), EnhanceCosts(std::move(costs)), CurrentExp(exp), IsLock(isLock) {
        for (auto& cost : EnhanceCosts) TotalRewardPoint += cost->value;
        // Points do not complete a locked level here, even if its costs add up to 0.
        IsComplete = isComplete || (!isLock && exp >= TotalRewardPoint);
    }

    void UpdateExp(int value) { CurrentExp.Set(value); }
    void AddExp(int value) {
        if (IsComplete) return;
        // Points past the goal are cut off: 90 of 100 plus 20 gives 100. IsComplete is set before
        // CurrentExp, so whoever listens to the points finds it up to date.
        const int exp = std::min(CurrentExp.Value() + value, TotalRewardPoint);
        IsComplete = exp == TotalRewardPoint;
        UpdateExp(exp);
    }
    // A level passed earlier can hold 0 points, so IsComplete is asked before the difference is
    // taken.
    int MissingExp() const { return IsComplete ? 0 : TotalRewardPoint - CurrentExp.Value(); }
    bool IsEnableEnhance() const { return !IsComplete; }
    void StartExpAnim() { IsGaugeAnimation.Set(true); }
    void EndExpAnim() { IsGaugeAnimation.Set(false); }

    Ref<IllustCardDetailEnhance> detailPanel;
    int Level;
    MCardInfo::Costs EnhanceCosts;
    Observable<int> CurrentExp;
    int TotalRewardPoint = 0;
    bool IsLock, IsComplete;
    Observable<bool> IsGaugeAnimation{false};
};

}  // namespace ZQ::IllustCardAlbum
