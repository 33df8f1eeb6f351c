// What the protocol calls in features above it. They fill these in when the app starts; until then nothing happens.
#pragma once
#include <functional>

#include "engine/core/Signal.h"
#include "protocol/Records.h"

struct MissionClearInfo;
namespace ZQ {
class PlayerProductionInfo;
}

struct ProtocolHooks {
    // After each answer was merged, in this order.
    std::function<void()> UpdateGachaData = [] {};
    std::function<void()> UpdateProductionData = [] {};
    std::function<void()> RefreshMainMenu = [] {};
    // Look-ups that were built from the player's goods are out of date.
    std::function<void()> DiscardGoodsCaches = [] {};

    std::function<void(std::shared_ptr<ZQ::PlayerProductionInfo>)> DidFinishProduction = [](auto) {};
    std::function<void(const Records<MissionClearInfo>&)> ClearMissionCache = [](auto&) {};

    // A new game day has begun: a dialog whose only button starts the game again.
    std::function<void()> ShowNextDayDialog = [] {};

    // The player left the game for another application, or came back. The app tells.
    Signal<bool> FocusChanged;
};
