// Where the room's characters stand when it opens.
#pragma once
#include "townsfolk/config/Placements.h"

namespace ZQ::Config {

struct RoomConfig {
    // Read on first use.
    static const RoomConfig& Single();

    TransformEntity sceneTransform;
    std::string floorRendererPath;
    std::vector<std::string> wallRendererPaths;
    CharacterForSceneConfig characters;
    DESCRIBED
};

}  // namespace ZQ::Config
