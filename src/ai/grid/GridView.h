// Shows a rectangle of square cells in colours, from both sides, and gives it a flat box for touches. Cells are painted
// one by one, and are seen so after ApplyColors.
#pragma once
#include "engine/core/Tween.h"
#include "engine/world/Collider.h"
#include "engine/world/MeshRenderer.h"

namespace Graywick::AI {

class GridView : public Component {
  public:
    using Color = engine::Color;
    static constexpr Color normalColor{0, 1, 0, 0}, blockColor{1, 0, 0, 0.4f}, disableColor{1, 1, 1, 0};
    static constexpr Color hoverColor{0.41960785f, 0.9098039f, 0.9647059f, 0.35f};

    // Anew: hidden, and every cell in the normal colour.
    void InitGridView(int xCount, int yCount, float gridSize, int layer, int gridId);
    int gridId = 0;

    // A point outside the rectangle paints nothing.
    void SetNodeByLocalPosition(engine::Vec3 pos, Color color);
    void SetNodeByWorldPosition(engine::Vec3 pos, Color color) { SetNodeByLocalPosition(node->ToLocal(pos), color); }
    Color ColorOf(int x, int z) const { return mColors[x * mYCount + z]; }
    void ApplyColors();
    // These apply their colours.
    void SetNodeListColorByWorldPosition(const std::vector<engine::Vec3>& positions, Color color);
    void ResetNodeColors();

    void ShowGrid() { SetAlpha(1); }
    void HideGrid() { SetAlpha(0); }
    void DOShowGrid() { Fade(1); }
    void DOHideGrid() { Fade(0); }
    float Alpha() const { return mMaterial->color.a; }

    Ref<engine::BoxCollider> boxCollider;
    engine::Bounds GetBounds() const { return boxCollider->WorldBounds(); }
    DESCRIBED

  private:
    // A square of cells with a mesh of its own, so that a change has only its own part of the screen drawn again.
    struct Patch {
        static constexpr int Size = 8;
        Ref<engine::MeshRenderer> renderer;
        bool isStale = false;
    };
    int PatchRows() const { return (mYCount + Patch::Size - 1) / Patch::Size; }
    void Paint(int x, int z, Color color);
    void Build(int index);
    void SetAlpha(float alpha);
    void Fade(float to);

    int mXCount = 0, mYCount = 0;
    float mNodeSize = 1;
    std::vector<Color> mColors;
    std::vector<Patch> patches;
    Ref<engine::Node> cells;
    engine::MaterialPtr mMaterial = engine::MakeMaterial({.shader = engine::Shader::Veil});
    engine::Tween tweener;
};

}  // namespace Graywick::AI
