// Triangles with colours at their corners. MeshBuilder and recipes make them from shapes; they can be filled by hand
// too.
#pragma once
#include <memory>
#include <vector>

#include "engine/world/Geometry.h"

namespace engine {

struct Vertex {
    static constexpr float Window = 2;  // a glow: like any surface by day, warm while the lamps are lit

    Vec3 at, normal{0, 1, 0};
    Color color;
    float glow = 0;  // up to 1: as bright as its own colour, whatever the light is
    Vec2 uv;         // in its material's picture, from the upper left corner
};

// Seen from its front, its corners follow each other clockwise. Its back is never drawn.
struct Triangle {
    int a, b, c;
    int part = 0;      // faint lines are drawn where parts meet
    int material = 0;  // in the list of whoever shows the mesh
};

class Mesh {
  public:
    std::vector<Vertex> vertices;
    std::vector<Triangle> triangles;

    // To be called after a change to a mesh that may have been shown or measured.
    void Changed() { stamp = {}; }
    // No other mesh has the same, nor this one after a change.
    std::uint64_t Stamp() const { return stamp.number; }
    const Bounds& LocalBounds() const;

  private:
    struct Unique {
        Unique();
        Unique(const Unique&) : Unique() {}
        Unique& operator=(const Unique&);
        std::uint64_t number;
    };
    Unique stamp;
    mutable Bounds bounds;
    mutable std::uint64_t measured = 0;
};
using MeshPtr = std::shared_ptr<const Mesh>;

}  // namespace engine
