// Collecting within the limits of the box, and the limits on how often a material can be made in a day or a week.
#pragma once
#include "production/ProductionService.h"

namespace ZQ {

struct TownProduction {
    // The material productions that fit into the box together, in their order.
    static Productions GetProductionList(const Productions& productionList);
    // Says that no more can be held, and offers the box. The production may be none.
    static void OpenUpperLimitDialog(const Production& production);

    // For an empty list the dialog opens, and neither action runs. The actions belong to the scope that asks.
    static void ReqestGetMaterial(const Productions& productionList, std::function<void()> onSuccess,
                                  std::function<void()> onError = nullptr);
    static void GetMaterial(const Productions& productionList, std::function<void()> onSuccess,
                            std::function<void()> onError = nullptr) {
        ReqestGetMaterial(GetProductionList(productionList), std::move(onSuccess), std::move(onError));
    }

    static bool IsExceededLimit(int mMaterialId);
    // In the day or the week that is running.
    static int GetProductionCount(int mMaterialId);
};

}  // namespace ZQ
