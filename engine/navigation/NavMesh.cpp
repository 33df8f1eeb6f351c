/*
 * Holds the baked polygons and finds the points on them that lie nearest to a given one. Build
 * bakes new ground and hands it to Use, which swaps mesh and query together before it tells the
 * listeners. The lookups go through Locate and give nothing while there is no ground.
 */
#include "engine/navigation/NavMesh.h"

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
    // Without ground the query stays uninitialised; Locate returns before it would use it.
    if (polygons) query->init(polygons.get(), SearchNodes);
    changed.Emit();
}

// Looks close by first, because most points that are asked for lie on the ground.
std::optional<NavMesh::Place> NavMesh::Locate(Vec3 point, unsigned short without) const {
    if (!polygons || !std::isfinite(point.Length())) return {};
    dtQueryFilter wanted;
    wanted.setExcludeFlags(without);
    constexpr Vec3 around{1, 1, 1};
    Place nearest{};
    // The box reaches 1 each way, so its corners are about 1.73 off. A hit farther than 1 is not
    // trusted, since something nearer may lie just outside the box.
    query->findNearestPoly(&point.x, &around.x, &wanted, &nearest.polygon, &nearest.point.x);
    if (nearest.polygon && (nearest.point - point).Length() <= around.x) return nearest;

    // The library's own search would take as long as its reach is wide.
    const dtMeshTile* tile = std::as_const(*polygons).getTile(0);
    nearest = {};
    // Only tile 0 is walked; ground in further tiles would not be found here.
    for (int i = 0; i < tile->header->polyCount; ++i) {
        if (tile->polys[i].flags & without) continue;
        Place place{polygons->getPolyRefBase(tile) | unsigned(i)};
        query->closestPointOnPoly(place.polygon, &point.x, &place.point.x, nullptr);
        if (!nearest.polygon || (place.point - point).Length() < (nearest.point - point).Length()) nearest = place;
    }
    return nearest.polygon ? std::optional(nearest) : std::nullopt;
}

std::optional<Vec3> NavMesh::Nearest(Vec3 point) const {
    const auto place = Locate(point);
    return place ? std::optional(place->point) : std::nullopt;
}

std::optional<Vec3> NavMesh::NearestRoomy(Vec3 point) const {
    const auto place = Locate(point, TightFlag);
    return place ? std::optional(place->point) : Nearest(point);
}

std::optional<Vec3> NavMesh::NearestEdge(Vec3 point) const {
    const auto place = Locate(point);
    if (!place) return {};
    constexpr float Reach = 1000;
    const dtQueryFilter all;
    float distance = Reach;
    Vec3 edge, normal;
    // With no edge in reach the distance comes back as Reach itself, hence the strict comparison
    // below.
    query->findDistanceToWall(place->polygon, &place->point.x, Reach, &all, &distance, &edge.x, &normal.x);
    return distance < Reach ? std::optional(edge) : std::nullopt;
}

}  // namespace engine
