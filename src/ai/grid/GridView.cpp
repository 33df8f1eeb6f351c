/*
 * Keeps one colour for each cell and turns them into meshes, with up to eight by eight cells to a
 * patch. Painting only stores the colour and marks the patch stale. ApplyColors then rebuilds the
 * stale patches, but only while the cells are shown, and SetAlpha calls it after switching them
 * on. InitGridView must run first, since it makes the node, the box and the colours that the
 * others use.
 */
#include "ai/grid/GridView.h"

#include "engine/world/MeshBuilder.h"

namespace Graywick::AI {

using engine::Vec3;

DESCRIBE_LAYOUT(GridView, Component, FIELDS(), ACTIONS())

// Above a floor and under its rugs; below the plane, where a wall has its face, before the wall's patterns.
static constexpr float lift = 0.006f, sink = -0.045f;
static constexpr double fadeSeconds = 0.5;

void GridView::InitGridView(int xCount, int yCount, float gridSize, int layer, int id) {
    // The parent also holds the collider and, below the cells, the patches, so a second call
    // leaves none of the old ones behind.
    if (cells) cells->Parent()->Destroy();
    mXCount = xCount, mYCount = yCount, mNodeSize = gridSize, gridId = id;
    mColors.assign(std::size_t(xCount * yCount), normalColor);
    // Rounded up, so that a partly filled patch counts too: 20 by 20 cells need 3 by 3 patches.
    patches.assign(std::size_t((xCount + Patch::Size - 1) / Patch::Size * PatchRows()), {});

    engine::Node& grid = node->AddChild("Grid");
    grid.layer = layer;
    boxCollider = grid.Add<engine::BoxCollider>();
    const Vec3 size{gridSize * float(xCount), 0, gridSize * float(yCount)};
    boxCollider->center = size * 0.5f;
    // The box reaches beyond the cells on both axes: 5 by 5 becomes 6 by 10 around the same
    // middle.
    boxCollider->size = {size.x * 1.2f, 0.05f, size.z * 2};
    cells = grid.AddChild("Cells");
    HideGrid();
}

void GridView::SetNodeByLocalPosition(Vec3 pos, Color color) {
    // A plain cast would pull -0.4 to cell 0; floor makes it -1, which is refused.
    const int x = int(std::floor(pos.x / mNodeSize)), z = int(std::floor(pos.z / mNodeSize));
    if (x >= 0 && x < mXCount && z >= 0 && z < mYCount) Paint(x, z, color);
}

void GridView::Paint(int x, int z, Color color) {
    // With 20 rows there are 3 patches to a column, so cell (9, 17) marks patch 1 * 3 + 2 = 5.
    if (std::exchange(mColors[x * mYCount + z], color) != color)
        patches[x / Patch::Size * PatchRows() + z / Patch::Size].isStale = true;
}

void GridView::SetNodeListColorByWorldPosition(const std::vector<Vec3>& positions, Color color) {
    for (const Vec3 position : positions) SetNodeByWorldPosition(position, color);
    ApplyColors();
}

void GridView::ResetNodeColors() {
    for (int x = 0; x < mXCount; ++x)
        for (int z = 0; z < mYCount; ++z) Paint(x, z, normalColor);
    ApplyColors();
}

// What nobody sees is built when it is shown.
void GridView::ApplyColors() {
    // The stale marks stay set while hidden, so nothing painted meanwhile is lost.
    if (!cells || !cells->IsActiveSelf()) return;
    for (int i = 0; i < std::ssize(patches); ++i)
        if (std::exchange(patches[i].isStale, false)) Build(i);
}

// Clear cells are left out, and neighbours of one colour share their quad.
void GridView::Build(int index) {
    // The reverse of the index in Paint: patch 5 of 20 by 20 cells starts at column 8 and row 16,
    // and its rows end at 20.
    const int firstX = index / PatchRows() * Patch::Size, endX = std::min(firstX + Patch::Size, mXCount);
    const int firstZ = index % PatchRows() * Patch::Size, endZ = std::min(firstZ + Patch::Size, mYCount);
    engine::MeshBuilder quads;
    quads.Lit(0, 0);
    for (int x = firstX; x < endX; ++x)
        for (int z = firstZ, end = z; z < endZ; z = end) {
            const Color color = ColorOf(x, z);
            while (end < endZ && ColorOf(x, end) == color) ++end;
            if (color.a == 0) continue;
            const auto at = [&](int i, float y, int k) { return Vec3{float(i) * mNodeSize, y, float(k) * mNodeSize}; };
            quads.Paint(color, 1);
            quads.Quad(at(x, lift, z), at(x + 1, lift, z), at(x + 1, lift, end), at(x, lift, end));
            // The corners run the other way round, so that this quad faces the opposite side.
            quads.Quad(at(x, sink, end), at(x + 1, sink, end), at(x + 1, sink, z), at(x, sink, z));
        }
    auto& renderer = patches[index].renderer;
    if (!renderer) {
        renderer = cells->AddChild("Patch").Add<engine::MeshRenderer>();
        renderer->model.materials = {mMaterial};
    }
    renderer->SetMesh(quads.Take());
}

void GridView::SetAlpha(float alpha) {
    mMaterial->color.a = alpha;
    cells->SetActive(alpha > 0);
    ApplyColors();
}

void GridView::Fade(float to) {
    // The running fade must end before Alpha is read, or two would change it at once.
    tweener.Kill(true);
    if (Alpha() != to)
        tweener = engine::Tween::Of(*this, fadeSeconds,
                                    [this, from = Alpha(), to](float t) { SetAlpha(engine::Mix(from, to, t)); });
}

}  // namespace Graywick::AI
