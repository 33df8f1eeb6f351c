// A production as the dialogs that are laid out from data know it.
#pragma once
#include "engine/core/Task.h"
#include "frame/time/Date.h"

namespace ZQ {

struct ProductionInfo {
    int Id = 0, MRecipeId = 0;
    std::int64_t StartAt = 0, CompleteAt = 0, LastHelpedAt = 0;

    int m_recipe_id() const { return MRecipeId; }
    DateTime StartDatetime() const;
    DateTime CompleteDatetime() const;
    DateTime LastHelpedDatetime() const;
    std::int64_t RemainingTime() const;  // in steps of 100 nanoseconds; negative after the end
    bool IsFinished() const { return RemainingTime() < 0; }
    // Counts down by itself from the time that remains now, and ends with "できたよ!".
    Task<> RemainingTimeDisplay(std::function<void(const std::string&)> show) const;
};

}  // namespace ZQ
