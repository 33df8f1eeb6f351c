/*
 * Turns the remaining seconds into an end on the local unscaled clock and counts towards it.
 * Corrections move that end while the loop runs.
 */
#include "protocol/Countdown.h"

#include "frame/lists/BaseExtensions.h"
#include "protocol/GameModel.h"
#include "protocol/Hooks.h"

Task<> CountDown(std::function<std::int64_t()> remainingSeconds, std::function<void(const std::string&)> show,
                 std::string last) {
    const auto& clock = engine::The<engine::Clock>();
    double end = 0;
    const auto correct = [&] { end = clock.Unscaled() + double(remainingSeconds()); };
    // Rounds up, but forgives a tiny delay of the clock: 9.00005 seconds show as 9, not 10.
    const auto left = [&] { return std::ceil(end - clock.Unscaled() - 1e-4); };
    correct();
    if (left() > 0) {
        // The callbacks use locals by reference, so their connections are bound to this block.
        Scope corrections;
        ZQ::API::ZQGameModel::OnUpdateInfo().Connect(corrections, [&](auto&) { correct(); });
        engine::The<ProtocolHooks>().FocusChanged.Connect(corrections, [&](bool) { correct(); });
        for (EachSecond second; left() > 0; co_await second.Next()) show(BaseExtensions::HMSString({left()}));
    }
    show(last);
}
