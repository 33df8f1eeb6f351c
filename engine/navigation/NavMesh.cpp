#include "engine/navigation/NavMesh.h"

#include <DetourCommon.h>
#include <DetourNavMeshQuery.h>

#include "engine/navigation/Baking.h"

namespace engine {

void NavMesh::Build(const NavSources& sources, const NavBounds& bounds, const NavSettings& settings) {
    Use(Bake(sources, bounds, settings));
}

void NavMesh::Use(std::shared_ptr<dtNavMesh> baked) {
    constexpr int SearchNodes = 2048;
    polygons = std::move(baked);
    query.reset(dtAllocNavMeshQuery(), dtFreeNavMeshQuery);
    if (polygons) query->init(polygons.get(), SearchNodes);
    changed.Emit();
}

// Looks close by first, because most points that are asked for lie on the ground.
std::optional<NavMesh::Place> NavMesh::Locate(Vec3 point) const {
    if (!polygons || !std::isfinite(point.Length())) return {};
    const dtQueryFilter all;
    for (float reach : {1.f, 1e6f}) {
        const Vec3 around{reach, reach, reach};
        Place place{};
        query->findNearestPoly(&point.x, &around.x, &all, &place.polygon, &place.point.x);
        if (place.polygon && (place.point - point).Length() <= reach) return place;
    }
    return {};
}

std::optional<Vec3> NavMesh::Nearest(Vec3 point) const {
    const auto place = Locate(point);
    return place ? std::optional(place->point) : std::nullopt;
}

std::optional<Vec3> NavMesh::NearestEdge(Vec3 point) const {
    const auto place = Locate(point);
    if (!place) return {};
    constexpr float Reach = 1000;
    const dtQueryFilter all;
    float distance = Reach;
    Vec3 edge, normal;
    query->findDistanceToWall(place->polygon, &place->point.x, Reach, &all, &distance, &edge.x, &normal.x);
    return distance < Reach ? std::optional(edge) : std::nullopt;
}

}  // namespace engine
