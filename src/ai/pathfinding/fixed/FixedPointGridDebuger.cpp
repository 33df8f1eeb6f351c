/*
 * Builds one mesh with a cube for each node, painted by ColorOf, and hands it to the mesh renderer
 * of the given node, which is added if there is none.
 */
#include "ai/pathfinding/fixed/FixedPointGridDebuger.h"

#include "engine/world/MeshBuilder.h"
#include "engine/world/MeshRenderer.h"

namespace Graywick::PathFinding::FixedPoint {

using engine::Rgb;
using engine::Vec3;

// The first match wins, so a node with a toll is yellow even if it cannot be walked on, and a
// bridge is white whatever else holds.
engine::Color FixedPointGridDebuger::ColorOf(const FixedPointNode& node) const {
    if (node.isBridge()) return Rgb(0xFFFFFF);
    if (node.consumeRoadSizePlus > 0) return Rgb(0xFFEB04);
    if (!node.IsUsable()) return Rgb(0xFF0000);
    const int wanted = mFixedPointGrid.GridSetting().neighborCount;
    // With 8 wanted, a node with 5 links is blue. A wanted count other than 4 or 8 turns the check
    // off.
    return (wanted == 4 || wanted == 8) && std::ssize(node.Links()) < wanted ? Rgb(0x0000FF) : Rgb(0x00FF00);
}

// Without a bottom, and without the rounded edges of the builder's own box: there are thousands.
static void AddCube(engine::MeshBuilder& builder, Vec3 middle, float half) {
    static constexpr engine::Vec2 corners[] = {{-1, -1}, {1, -1}, {1, 1}, {-1, 1}};
    const auto at = [&](int corner, float y) {
        return middle + Vec3{corners[corner % 4].x, y, corners[corner % 4].y} * half;
    };
    builder.Quad(at(0, 1), at(1, 1), at(2, 1), at(3, 1));
    // The last side joins corner 3 to corner 4, which wraps to 0.
    for (int i = 0; i < 4; ++i) builder.Quad(at(i, -1), at(i + 1, -1), at(i + 1, 1), at(i, 1));
}

void FixedPointGridDebuger::DrawDevelopmentView(engine::Node& into) const {
    engine::MeshBuilder builder;
    const float half = 0.15f * mFixedPointGrid.NodeSize().AsFloat();
    for (const auto& node : mFixedPointGrid.NodeList())
        AddCube(builder.Paint(ColorOf(node)), node.pos.ToVector3(), half);
    into.GetOrAdd<engine::MeshRenderer>()->SetMesh(builder.Take());
}

}  // namespace Graywick::PathFinding::FixedPoint
