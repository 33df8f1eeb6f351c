// Countdowns in whole seconds, for texts on screens. They go on while the game stands still.
#pragma once
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <functional>

#include "engine/core/Tween.h"
#include "frame/time/GameTime.h"

namespace Nuvo::VZ::TweenUtility::DOUtility {

// Hands the seconds that are left to the callback in every frame, from `seconds` down to 0. The owner's end ends it.
template <class O>
engine::Tween DOTimer(const O& owner, std::int64_t seconds, std::function<void(std::int64_t)> callback) {
    auto set = [seconds, callback = std::move(callback)](float t) {
        if (callback) callback(std::int64_t(std::ceil(double(seconds) * (1 - double(t)))));
    };
    return engine::Tween::Of(owner, double(seconds), set).SetTime(engine::TimeKind::Unscaled);
}

// Until the game clock shows that timestamp.
template <class O>
engine::Tween DOEndTimer(const O& owner, std::int64_t endAt, std::function<void(std::int64_t)> callback) {
    const std::int64_t left = endAt - GameEngine::GameTime::Timestamp();
    return DOTimer(owner, std::max<std::int64_t>(0, left), std::move(callback));
}

}  // namespace Nuvo::VZ::TweenUtility::DOUtility
