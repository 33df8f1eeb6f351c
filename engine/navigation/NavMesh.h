// The ground that can be walked on: The<NavMesh>(). It is built while the game runs, and anew whenever things have
// moved.
#pragma once
#include <memory>
#include <optional>

#include "engine/core/Signal.h"
#include "engine/navigation/NavSource.h"

class dtNavMesh;
class dtNavMeshQuery;

namespace engine {

class NavMesh {
  public:
    // Takes the place of the ground that was there. Agents keep their destinations.
    void Build(const NavSources& sources, const NavBounds& bounds, const NavSettings& settings = {});
    void Clear() { Use(nullptr); }
    bool IsEmpty() const { return !polygons; }

    // However far away they are; none without ground.
    std::optional<Vec3> Nearest(Vec3 point) const;
    // The same, where there is room for a head too.
    std::optional<Vec3> NearestRoomy(Vec3 point) const;
    std::optional<Vec3> NearestEdge(Vec3 point) const;

    Signal<> changed;

  private:
    friend class Crowd;
    struct Place {
        unsigned polygon;
        Vec3 point;
    };
    std::optional<Place> Locate(Vec3 point, unsigned short without = 0) const;
    void Use(std::shared_ptr<dtNavMesh> baked);

    std::shared_ptr<dtNavMesh> polygons;
    std::shared_ptr<dtNavMeshQuery> query;
};

}  // namespace engine
