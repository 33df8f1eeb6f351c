// What production asks of later features. Without cooking together, such a dish is treated like any other.
#pragma once
#include "engine/core/App.h"
#include "production/ProductionService.h"
#include "ui/panels/ParentPanel.h"

namespace ZQ {

struct ProductionHooks {
    // Opens the dialog about a dish that is being cooked with a friend. It closes itself when the dish has been
    // hurried, or the friend has left.
    std::function<void(const Production&)> showPairCookingCheck;
    // Around the request that collects such a dish; the second only when it has succeeded.
    std::function<void(const Production&)> beforePairCookingCollected = [](const Production&) {};
    std::function<Task<>()> afterPairCookingCollected = [] { return engine::Finished<>(); };
    // What the dialog shows when such a dish has been collected.
    std::function<std::shared_ptr<Nuvo::UI::BaseChildData>(const Production&)> pairCookingResult;

    // A picture from the atlas of the layout document; none while no document is loaded.
    std::function<engine::SpritePtr(const std::string& name)> atlasSprite = [](auto&) { return nullptr; };
};

}  // namespace ZQ
