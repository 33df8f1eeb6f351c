// The materials of a category that wait to be collected: what the bubbles over the buildings and those on the panel
// show.
#pragma once
#include "production/ProductionService.h"

namespace ZQ::Town {

// Finished, still listed by the server, and not on its way into the box.
bool IsCollectable(const Production& production);
// In the order of the player's list.
Productions FinishedMaterials(EProductionCategory category);
// Tells of those that are finished now and of each that finishes later, a second afterwards, while the owner lives.
void FollowFinishedMaterials(Component& owner, EProductionCategory category,
                             std::function<void(const Production&)> call);

}  // namespace ZQ::Town
