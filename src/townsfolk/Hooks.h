// What the characters ask of the room, a later feature. Without a room they are in the player's own, empty one.
#pragma once
#include <functional>
#include <optional>
#include <vector>

#include "engine/core/App.h"
#include "engine/core/Math.h"
#include "engine/core/Signal.h"
#include "protocol/TownRecords.h"

namespace ZQ {

class UsableFurniture;

struct TownsfolkHooks {
    using Furnitures = std::vector<Ref<UsableFurniture>>;

    // A friend's room is shown; the one of the friend who is no player.
    std::function<bool()> isViewMode = [] { return false; }, isNpc = [] { return false; };
    // What the characters wear in a room that is visited.
    std::function<Records<PlayerCostumeInfo>()> hostsCostumes = [] { return Records<PlayerCostumeInfo>(); };
    // The row of the floor that is shown. It reaches from the origin along x and z.
    std::function<int()> roomFloorId = [] { return 1; };
    // None where there is no room, or before it is furnished.
    std::function<std::optional<Furnitures>()> placedFurnitures = [] { return std::nullopt; };

    // A character was set down, and the camera may follow the fingers again.
    std::function<void()> enableCameraControll = [] {};
    std::function<void()> toggleToFittingMode = [] {};

    // The player has called other characters. The room's character controller listens.
    Signal<const std::vector<int>&> selectionRegistered;
};

}  // namespace ZQ
