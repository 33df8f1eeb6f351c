/*
 * Numbers meshes so that no two share a stamp, and measures bounds only when asked, keeping them
 * until the stamp changes.
 */
#include "engine/world/Mesh.h"

#include <atomic>

namespace engine {

static std::atomic<std::uint64_t> stamps;

Mesh::Unique::Unique() : number(++stamps) {}

Mesh::Unique& Mesh::Unique::operator=(const Unique&) {
    number = ++stamps;
    return *this;
}

const Bounds& Mesh::LocalBounds() const {
    // Stamps begin at 1, so a measured of 0 means not measured yet.
    if (measured == Stamp()) return bounds;
    measured = Stamp();
    Vec3 min = vertices.empty() ? Vec3{} : vertices[0].at, max = min;
    for (const Vertex& v : vertices) {
        min = {std::min(min.x, v.at.x), std::min(min.y, v.at.y), std::min(min.z, v.at.z)};
        max = {std::max(max.x, v.at.x), std::max(max.y, v.at.y), std::max(max.z, v.at.z)};
    }
    return bounds = Bounds::Between(min, max);
}

}  // namespace engine
