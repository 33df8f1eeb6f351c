// What the ground that can be walked on is made of, and for whom.
#pragma once
#include <array>
#include <vector>

#include "engine/core/Math.h"

namespace engine {

// Both kinds of source lie in the world. One that is not walkable keeps walkers out of the place it takes.
struct NavBox {
    Vec3 center, size;
    Quat rotation;
    bool isWalkable = false;
};

struct NavTriangles {
    std::vector<Vec3> corners;  // three for each
    bool isWalkable = false;
};

struct NavSources {
    std::vector<NavBox> boxes;
    std::vector<NavTriangles> meshes;
};

// What lies outside is left out.
struct NavBounds {
    Vec3 center, size;
};

struct NavSettings {
    float agentRadius = 0.3f;  // kept clear of walls and edges
    float agentHeight = 1.5f, agentClimb = 0.4f;
    float agentSlope = 45;   // degrees
    float cellSize = 0.15f;  // the finest; wide grounds get larger cells
    // So much is kept clear of boxes that reach up to a head, where there is room for that.
    float neckHeight = 1.05f, headRadius = 0.6f;
};

}  // namespace engine
