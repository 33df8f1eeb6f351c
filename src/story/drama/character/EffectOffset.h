// Where an effect stands beside its character.
#pragma once
#include "engine/world/Camera.h"

namespace ZQ::Story {

// Canvas units as a way through the world, along the camera's axes: 100 are one unit at the design's zoom.
inline engine::Vec3 EffectOffset(const engine::Camera& camera, engine::Vec2 screenOffset) {
    constexpr float DesignSize = 5.4f;
    const float scale = camera.orthographicSize / DesignSize / 100;
    return camera.node->Rotation() * engine::Vec3{screenOffset.x * scale, screenOffset.y * scale, 0};
}

}  // namespace ZQ::Story
