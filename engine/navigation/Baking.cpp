/*
 * Gathers triangles from walkable boxes and from meshes, has Recast turn them into a field of
 * floor cells, cuts the other boxes out of it, and makes the rest a Detour mesh. The steps in Run
 * depend on their order: Measure needs the gathered corners and sets the extent and cell size for
 * all that follows, and Assemble reads the finished polygons. Null comes back when nothing can be
 * walked on, and also when a step fails.
 */
#include "engine/navigation/Baking.h"

#include <DetourNavMesh.h>
#include <DetourNavMeshBuilder.h>
#include <Recast.h>
#include <limits>

#include "engine/core/Log.h"

namespace engine {
namespace {

constexpr float CellHeight = 0.02f;
constexpr float MostCells = 400;  // along one side
constexpr int CornersOfPolygon = 6;

// Frees with the library's own function, on early returns too.
template <class T>
using Held = std::unique_ptr<T, void (*)(T*)>;

std::array<Vec3, 8> CornersOf(const NavBox& box, float leastWidth = 0) {
    const Vec3 half = Vec3{std::max(box.size.x, leastWidth), box.size.y, std::max(box.size.z, leastWidth)} * 0.5f;
    std::array<Vec3, 8> corners;
    // The bits of the index choose the sides: 1 for x, 2 for y, 4 for z. Corner 5 is thus at +x,
    // -y, +z. The table of sides in GatherTriangles relies on this numbering.
    for (std::size_t i = 0; i < 8; ++i)
        corners[i] =
            box.center + box.rotation * (half * Vec3{i & 1 ? 1.f : -1.f, i & 2 ? 1.f : -1.f, i & 4 ? 1.f : -1.f});
    return corners;
}

// The outline of a box as it is seen from above.
std::vector<Vec3> Footprint(std::array<Vec3, 8> points) {
    std::ranges::sort(points, {}, [](Vec3 p) { return std::pair(p.x, p.z); });
    std::vector<Vec3> hull;
    // One pass over the sorted points yields one half of the outline, the pass back the other.
    for (int side = 0; side < 2; ++side) {
        const std::size_t kept = hull.size();
        for (Vec3 p : points) {
            // Drops a corner that does not turn the right way. Zero counts too, so points in line
            // and the doubled corners of an upright box vanish.
            while (hull.size() >= kept + 2 && Cross(hull.back() - hull.end()[-2], p - hull.back()).y <= 0)
                hull.pop_back();
            hull.push_back(p);
        }
        // The last point of each pass begins the other one.
        hull.pop_back();
        std::ranges::reverse(points);
    }
    return hull;
}

class Baker {
  public:
    Baker(const NavSources& s, const NavSettings& n) : sources(s), settings(n) {}

    std::shared_ptr<dtNavMesh> Run(const NavBounds& bounds) {
        GatherTriangles();
        if (!Measure(bounds)) return nullptr;
        if (!FindFloor() || !MakePolygons()) {
            Report(Severity::Error, "the navigation mesh could not be built");
            return nullptr;
        }
        // No polygons is no error, so nothing is logged.
        return polygons->npolys ? Assemble() : nullptr;
    }

  private:
    void Add(Vec3 a, Vec3 b, Vec3 c, bool isWalkable) {
        // The absolute value makes the winding irrelevant. With a slope of 45 degrees the limit is
        // 0.71, so a face tilted by 60, with 0.5, is too steep.
        const bool isLevel = std::abs(Cross(b - a, c - a).Unit().y) >= std::cos(settings.agentSlope * RC_PI / 180);
        corners.insert(corners.end(), {a, b, c});
        // Triangles that cannot be walked on are kept, as they still limit the headroom over the
        // floor beneath.
        areas.push_back(isWalkable && isLevel ? RC_WALKABLE_AREA : RC_NULL_AREA);
    }

    // Of a walkable box only the sides that look upwards count. Other boxes are cut out later, which is faster and
    // leaves no floor inside them.
    void GatherTriangles() {
        // Each row goes round one side, so its corners 0, 1, 2 and 0, 2, 3 make two triangles. The
        // rows stand in the order of `outwards`.
        static constexpr std::size_t sides[6][4] = {{0, 2, 6, 4}, {1, 3, 7, 5}, {0, 1, 5, 4},
                                                    {2, 3, 7, 6}, {0, 1, 3, 2}, {4, 5, 7, 6}};
        static constexpr Vec3 outwards[6] = {{-1, 0, 0}, {1, 0, 0}, {0, -1, 0}, {0, 1, 0}, {0, 0, -1}, {0, 0, 1}};
        for (auto& box : sources.boxes) {
            if (!box.isWalkable) continue;
            const auto at = CornersOf(box);
            for (int i = 0; i < 6; ++i) {
                if ((box.rotation * outwards[i]).y < 0.01f) continue;
                Add(at[sides[i][0]], at[sides[i][1]], at[sides[i][2]], true);
                Add(at[sides[i][0]], at[sides[i][2]], at[sides[i][3]], true);
            }
        }
        for (auto& mesh : sources.meshes)
            for (std::size_t i = 0; i + 2 < mesh.corners.size(); i += 3)
                Add(mesh.corners[i], mesh.corners[i + 1], mesh.corners[i + 2], mesh.isWalkable);
    }

    // The field covers what can be walked on and no more, so a small room in wide bounds costs little.
    bool Measure(const NavBounds& bounds) {
        constexpr float Far = std::numeric_limits<float>::max();
        // Inside out at first: the first walkable corner replaces both, and without one the test
        // below returns false.
        low = {Far, Far, Far}, high = low * -1;
        for (std::size_t i = 0; i < corners.size(); ++i)
            if (areas[i / 3] != RC_NULL_AREA) rcVmin(&low.x, &corners[i].x), rcVmax(&high.x, &corners[i].x);
        const Vec3 least = bounds.center - bounds.size * 0.5f, most = bounds.center + bounds.size * 0.5f;
        rcVmax(&low.x, &least.x), rcVmin(&high.x, &most.x);
        if (low.x >= high.x || low.z >= high.z || low.y > high.y) return false;
        // Must be taken before the next line adds the agent's height.
        isFlat = high.y - low.y < 0.1f;
        low.y -= CellHeight / 2, high.y += settings.agentHeight;
        // Wide ground gets coarser cells: 100 units make them at least 0.25, whatever the settings
        // ask for.
        cell = std::max(settings.cellSize, std::max(high.x - low.x, high.z - low.z) / MostCells);
        return true;
    }

    bool FindFloor() {
        // Headroom rounds up and climb rounds down, so both err on the strict side: a height of
        // 1.75 needs 88 cells, a climb of 0.25 allows 12.
        const int headroom = int(std::ceil(settings.agentHeight / CellHeight));
        const int climb = int(settings.agentClimb / CellHeight);
        int width, depth;
        rcCalcGridSize(&low.x, &high.x, cell, &width, &depth);
        Held<rcHeightfield> solid(rcAllocHeightfield(), rcFreeHeightField);
        if (!rcCreateHeightfield(&context, *solid, width, depth, &low.x, &high.x, cell, CellHeight) ||
            !rcRasterizeTriangles(&context, &corners[0].x, areas.data(), int(areas.size()), *solid, 2))
            return false;
        // The compact field takes over walkable spans only, so those that are too low must lose
        // their mark first.
        rcFilterWalkableLowHeightSpans(&context, headroom, *solid);
        if (!rcBuildCompactHeightfield(&context, headroom, climb, *solid, *floor)) return false;
        // Cut before the erosion, so that the agent's radius is kept from these boxes as well.
        for (auto& box : sources.boxes)
            if (!box.isWalkable) CutOut(box);
        // The small deduction stops a quotient that rounding has lifted just above 3 from costing
        // a fourth cell.
        if (!rcErodeWalkableArea(&context, int(std::ceil(settings.agentRadius / cell - 0.01f)), *floor)) return false;
        for (auto& box : sources.boxes)
            if (!box.isWalkable) MarkTight(box);
        return true;
    }

    void CutOut(const NavBox& box) {
        if (box.size.x <= 0 || box.size.z <= 0) return;
        // The marking tests the middles of cells. With cells of 0.1, a wall 0.04 thick counts as
        // 0.15.
        Mark(CornersOf(box, cell * 1.5f), RC_NULL_AREA);  // a thin wall must not slip between the cells
    }

    // Taken by value, as the box is widened here by the head's radius on every side: with 0.15, a
    // width of 1 becomes 1.3. Floor already cut out stays so, because the marking skips it.
    void MarkTight(NavBox box) {
        if (box.size.x <= 0 || box.size.z <= 0 || box.size.y <= settings.neckHeight) return;
        box.size = box.size + Vec3{2, 0, 2} * settings.headRadius;
        Mark(CornersOf(box), TightArea);
    }

    void Mark(const std::array<Vec3, 8>& at, unsigned char area) {
        const auto [bottom, top] = std::ranges::minmax(at, {}, &Vec3::y);
        const auto outline = Footprint(at);
        if (outline.size() < 3) return;
        // Floor below the box counts as well if an agent on it would reach into the box. For a box
        // from 1 to 2 and a height of 1.8, that is floor from -0.8 to 2.02.
        rcMarkConvexPolyArea(&context, &outline[0].x, int(outline.size()), bottom.y - settings.agentHeight,
                             top.y + CellHeight, area, *floor);
    }

    bool MakePolygons() {
        constexpr int LeastIsland = 16, MergedBelow = 400;  // cells
        Held<rcContourSet> outlines(rcAllocContourSet(), rcFreeContourSet);
        // Regions under 16 cells that stand alone are dropped, and those under 400 are merged into
        // neighbours where possible.
        return rcBuildRegionsMonotone(&context, *floor, 0, LeastIsland, MergedBelow) &&
               rcBuildContours(&context, *floor, 1.1f, 0, *outlines) &&
               (!outlines->nconts || rcBuildPolyMesh(&context, *outlines, CornersOfPolygon, *polygons)) &&
               (isFlat || rcBuildPolyMeshDetail(&context, *polygons, *floor, cell * 6, CellHeight * 3, *heights));
    }

    std::shared_ptr<dtNavMesh> Assemble() {
        // Detour's filters pass over polygons that have no flag. Separate flags let a query leave
        // out tight ground.
        for (int i = 0; i < polygons->npolys; ++i) polygons->flags[i] = polygons->areas[i] == TightArea ? TightFlag : 1;
        dtNavMeshCreateParams tile{};
        tile.verts = polygons->verts, tile.vertCount = polygons->nverts;
        tile.polys = polygons->polys, tile.polyCount = polygons->npolys, tile.nvp = polygons->nvp;
        tile.polyAreas = polygons->areas, tile.polyFlags = polygons->flags;
        // On flat ground these are null, and Detour splits the polygons into triangles itself.
        tile.detailMeshes = heights->meshes;
        tile.detailVerts = heights->verts, tile.detailVertsCount = heights->nverts;
        tile.detailTris = heights->tris, tile.detailTriCount = heights->ntris;
        tile.walkableHeight = settings.agentHeight, tile.walkableRadius = settings.agentRadius;
        tile.walkableClimb = settings.agentClimb;
        rcVcopy(tile.bmin, polygons->bmin), rcVcopy(tile.bmax, polygons->bmax);
        tile.cs = cell, tile.ch = CellHeight;

        unsigned char* data = nullptr;
        int size = 0;
        std::shared_ptr<dtNavMesh> mesh(dtAllocNavMesh(), dtFreeNavMesh);
        if (!dtCreateNavMeshData(&tile, &data, &size)) return nullptr;
        // With this flag the mesh frees the data, but only once init has succeeded; until then it
        // must be freed here.
        if (dtStatusSucceed(mesh->init(data, size, DT_TILE_FREE_DATA))) return mesh;
        dtFree(data);
        return nullptr;
    }

    // Only references, so a Baker must not outlive the arguments of Bake.
    const NavSources& sources;
    const NavSettings& settings;
    rcContext context{false};
    std::vector<Vec3> corners;
    std::vector<unsigned char> areas;  // one for each triangle
    Vec3 low, high;
    float cell = 0;
    bool isFlat = true;
    Held<rcCompactHeightfield> floor{rcAllocCompactHeightfield(), rcFreeCompactHeightfield};
    Held<rcPolyMesh> polygons{rcAllocPolyMesh(), rcFreePolyMesh};
    Held<rcPolyMeshDetail> heights{rcAllocPolyMeshDetail(), rcFreePolyMeshDetail};
};

}  // namespace

std::shared_ptr<dtNavMesh> Bake(const NavSources& sources, const NavBounds& bounds, const NavSettings& settings) {
    return Baker(sources, settings).Run(bounds);
}

}  // namespace engine
