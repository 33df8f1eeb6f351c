/*
 * Collects points for one page from a press and emits the page through `due` when the press is
 * over. Down starts the Hold coroutine; Up cancels it and either finishes a long hold or adds a
 * tap and waits for more. A page that is set means points are pending, and Finish clears it.
 */
#include "cards/training/TrainingPress.h"

#include <numbers>

#include "frame/log/GDebug.h"

namespace ZQ::IllustCardAlbum {

DESCRIBE_LAYOUT(TrainingPress, Component, FIELDS(USE_COIN_NUM, SET_PUSH_INTARVAL_TIME, gaugeSound), ACTIONS())

// Seconds: a hold begins point by point, then sweeps over the rest of the page; a tap waits for another.
constexpr double SlowTime = 0.5, SweepTime = 1.5, TapSoundTime = 0.25, TapGatherTime = 0.8;

void TrainingPress::Reset(int coins) {
    if (auto hold = std::exchange(holding, std::nullopt)) hold->Cancel();
    delayedSend.Disconnect();
    page = nullptr;
    coinAmount = coins;
}

void TrainingPress::Down(std::shared_ptr<EnhanceInfoCellData> pressed) {
    // Pressing again within the gather time stops the pending send, so the taps add up to one.
    delayedSend.Disconnect();
    if (holding) return;
    page = std::move(pressed);
    isLongTouchFlag = false;
    holding = Hold();
}

Task<> TrainingPress::Hold() {
    co_await engine::Seconds{SET_PUSH_INTARVAL_TIME / 1000};
    isLongTouchFlag = true;
    gaugeSound->OnPlaySe();
    int start = 0, missing = 0;  // where the sweep begins
    // The slow phase keeps renewing `start` and `missing`, so the sweep goes on from where it
    // ended. With start 20 and missing 80, halfway through the sweep the sine is about 0.707, the
    // target 76, and the frame adds what lacks to 76.
    for (double held = 0;; held += engine::The<engine::Clock>().UnscaledDelta()) {
        int points = USE_COIN_NUM;
        if (held < SlowTime) {
            start = page->CurrentExp.Value() + points;
            missing = page->MissingExp() - points;
        } else if (page->MissingExp() >= 2) {
            const double swept = std::sin(std::min((held - SlowTime) / SweepTime, 1.0) * std::numbers::pi / 2);
            points = int(swept * missing + start) - page->CurrentExp.Value();
        }
        if (!Add(points)) break;
        co_await engine::Frames{1};
    }
    gaugeSound->StopSound();
}

bool TrainingPress::Add(int points) {
    // The smallest limit wins: 5 points with 3 coins and 10 missing add 3 and leave no coins.
    const int added = std::min({points, coinAmount, page->MissingExp()});
    coinAmount -= added;
    page->AddExp(added);
    const bool canAddMore = page->IsEnableEnhance() && coinAmount > 0;
    page->IsGaugeAnimation.Set(canAddMore);
    return canAddMore;
}

void TrainingPress::Up() {
    if (!holding) return GDebug::Log("Stopped BtnDown Process");
    std::exchange(holding, std::nullopt)->Cancel();
    gaugeSound->StopSound();
    if (isLongTouchFlag) return Finish();

    const bool canAddMore = Add(USE_COIN_NUM);
    gaugeSound->OnPlaySe();
    engine::After(*this, TapSoundTime, [this] { gaugeSound->StopSound(); });
    if (canAddMore)
        delayedSend = engine::After(*this, TapGatherTime, [this] { Finish(); });
    else
        Finish();
}

void TrainingPress::OnDisable() {
    // A dying component sends nothing; a disabled one ends its hold as a release would.
    if (holding && !IsDying()) Up();
}

void TrainingPress::Finish() {
    // Cleared before the signal, so listeners already find IsPending false.
    const auto filled = std::exchange(page, nullptr);
    filled->EndExpAnim();
    due.Emit(filled);
}

}  // namespace ZQ::IllustCardAlbum
