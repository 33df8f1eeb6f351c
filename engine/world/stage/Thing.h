// What a stage is asked to show, and from where.
#pragma once
#include <span>

#include "engine/world/Material.h"
#include "engine/world/Mesh.h"

namespace engine::stage {

// Its mesh and materials need to live only while it is drawn.
struct Thing {
    int id = 0;  // the same from picture to picture
    const Mesh* mesh = nullptr;
    std::span<const MaterialPtr> materials;
    Matrix place;
    Color tint;
    bool casts = false;
    int whole = 0, firstPart = 0;  // between parts of the same whole there are only faint lines
};

// A camera without perspective. Its pixels are counted from an origin that stays with the world, so that what was drawn
// before keeps its place among them when the camera moves sideways.
struct View {
    Quat rotation;
    float zoom = 100;       // pixels to a unit
    int left = 0, top = 0;  // of the picture

    static View Around(Vec3 middle, Quat rotation, float zoom, int width, int height) {
        const Vec3 at = rotation.Inverse() * middle * zoom;
        auto pixel = [](float x) { return std::abs(x) < 1e6f ? int(std::lround(x)) : 0; };
        return {rotation, zoom, pixel(at.x - float(width) / 2), pixel(-at.y - float(height) / 2)};
    }
};

}  // namespace engine::stage
