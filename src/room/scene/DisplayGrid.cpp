/*
 * Draws a grid as one flat mesh of thin strips and shows it by switching its node on and off, with
 * a fade of the mesh's tint between. Create leaves the grid hidden and without lines, so SetSize
 * must run before a fade has anything to show.
 */
#include "room/scene/DisplayGrid.h"

#include "engine/world/MeshBuilder.h"

namespace ZQ::Room {

using engine::Vec2;

DESCRIBE_LAYOUT(DisplayGrid, Component, FIELDS(), ACTIONS())

Ref<DisplayGrid> DisplayGrid::Create(Node& parent) {
    const auto grid = parent.AddChild("DisplayGrid").Add<DisplayGrid>();
    grid->lines = grid->node->Add<engine::MeshRenderer>();
    grid->lines->OwnMaterial().shader = engine::Shader::Veil;
    grid->Hide();
    return grid;
}

void DisplayGrid::SetSize(Vec2 size, Vec2 spacing) {
    constexpr float lift = 0.005f, sink = -0.04f;
    // A spacing of 1 gives 0.025 + 0.004 = 0.029; from 1.04 on the cap of 0.03 holds.
    const float half = std::min(0.03f, spacing.x / 40 + 0.004f);
    engine::MeshBuilder builder;
    builder.Lit(0, 0).Paint(engine::Rgb(0x7A4A38, 0.32f), 1);
    const auto strip = [&](Vec2 a, Vec2 b) {  // walls are seen from below
        builder.Quad({a.x, lift, a.y}, {b.x, lift, a.y}, {b.x, lift, b.y}, {a.x, lift, b.y});
        builder.Quad({a.x, sink, b.y}, {b.x, sink, b.y}, {b.x, sink, a.y}, {a.x, sink, a.y});
    };
    // The added half keeps the line at the far edge even when the sums have rounded x slightly
    // above size.x.
    for (float x = 0; x < size.x + half; x += spacing.x) strip({x - half, 0}, {x + half, size.y});
    for (float z = 0; z < size.y + half; z += spacing.y) strip({0, z - half}, {size.x, z + half});
    lines->SetMesh(builder.Take());
}

void DisplayGrid::DoFade(bool isShow) {
    fade.Kill();
    // Without this, hiding a hidden grid would switch it on and flash it at full tint.
    if (!isShow && !IsShown()) return;
    node->SetActive(true);
    const auto set = [this, isShow](float t) { lines->tint.a = isShow ? t : 1 - t; };
    set(0);
    fade = engine::Tween::Of(*this, 0.5, set).OnComplete([this, isShow] { node->SetActive(isShow); });
}

void DisplayGrid::Hide() {
    fade.Kill();
    node->SetActive(false);
}

}  // namespace ZQ::Room
