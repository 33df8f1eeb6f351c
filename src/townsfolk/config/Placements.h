// Where the scene configurations put things and characters.
#pragma once
#include <string>
#include <vector>

#include "engine/core/Math.h"

namespace ZQ::Config {

struct TransformEntity {
    engine::Vec3 position, eulerAngles;
    float scale = 0;
    DESCRIBED
};

struct CharacterEntity {
    int id = 0, charaId = 0, goodsId = 0;
    int speed = 0;  // in hundredths
    int fsmId = 0;
    TransformEntity transform;
    DESCRIBED
};

struct CharacterForSceneConfig {
    CharacterEntity mainCharacter;
    std::vector<CharacterEntity> otherCharacters;
    DESCRIBED
};

}  // namespace ZQ::Config
