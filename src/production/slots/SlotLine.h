// One of the six lines of slots: those for the goods of a category, or for its materials. Each answer is read anew from
// the player's state.
#pragma once
#include "content/ZQResource.h"
#include "production/ProductionService.h"

namespace ZQ {

enum class ProductionSlotState { Locked = 0, Open = 1, Current = 2, Finished = 3, Purchasable = 4 };
DESCRIBED_ENUM(ProductionSlotState)

struct SlotLine {
    // No more are laid out, whatever number the server says.
    static constexpr int Most = 100;

    EProductionCategory category = EProductionCategory::None;
    bool isMaterial = false;

    int Unlocked() const;
    int Maximum() const;
    // Those that run, and those that wait to be collected.
    Productions List() const;
    // Of the next slot; none when it is not for sale.
    std::optional<int> Price() const;
    bool HasFreeSlot() const { return int(List().size()) < Unlocked(); }
    bool CanGrow() const { return Unlocked() < Maximum(); }

    // From the first slot on; Current stands for each that holds a production. No production goes without a slot.
    static std::vector<ProductionSlotState> States(int unlocked, int maximum, int productions);
};

// What stands for a production until it is collected. Where chance decides between costumes, that is their pattern.
ZQResource ProductOf(const PlayerProductionInfo& production);

}  // namespace ZQ
