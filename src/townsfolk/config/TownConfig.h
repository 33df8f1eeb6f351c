// The town's facilities, and where its characters stand when it opens.
#pragma once
#include "townsfolk/config/Placements.h"

namespace ZQ::Config {

struct FunctionTownBuildingEntity {
    std::string objectName, buildingName;
    std::string category;  // the name of an EProductionCategory
    bool isSelectable = false;
    DESCRIBED
};

struct WayPointEntity {
    int id = 0;
    engine::Vec3 position;
    std::string description;
    DESCRIBED
};

struct TownConfig {
    // Read on first use.
    static const TownConfig& Single();
    // The first of that name, or none.
    const FunctionTownBuildingEntity* GetFunctionBuilding(std::string_view objectName) const;

    std::vector<FunctionTownBuildingEntity> buildings;
    CharacterForSceneConfig characters;
    std::vector<WayPointEntity> wayPoints;
    DESCRIBED
};

}  // namespace ZQ::Config
