/*
 * Turns a picture into a field of cubes with colliders, by sampling it at even steps and setting a
 * cube where green and blue are both dark. The button, the load flag and CreateSlowly all lead to
 * Build, a coroutine that first removes the cubes of the run before, kept in items.
 */
#include "debug/pathfinding/CreateMapFromImage.h"

#include "ai/pathfinding/float/Grid.h"
#include "content/Res.h"
#include "engine/world/Collider.h"
#include "engine/world/MeshBuilder.h"
#include "engine/world/MeshRenderer.h"
#include "frame/log/GDebug.h"

namespace Graywick::PathFinding::Float {

using engine::Vec3;

DESCRIBE_LAYOUT(CreateMapFromImage, Component,
                FIELDS(texPath, load, btn_create, offsetX, offsetY, gridSize, objectSize, objectOffsetX, objectOffsetY),
                ACTIONS(Create))

void CreateMapFromImage::OnCreate() {
    if (!tex && !texPath.empty()) tex = Nuvo::Res::Load<engine::Picture>(texPath);
    if (btn_create) btn_create->onClick.AddListener(*this, [this] { Create(); });
}

void CreateMapFromImage::OnUpdate() {
    // The flag is lowered as it is read, so setting it once builds once.
    if (std::exchange(load, false)) Create();
}

Task<> CreateMapFromImage::CreateSlowly() {
    co_await Build(0.1);
    GDebug::Log("Done");
}

Task<> CreateMapFromImage::Build(double secondsAColumn) {
    // The old cubes go even if the checks below end the build.
    for (const auto& item : std::exchange(items, {}))
        if (item) item->SetActive(false), item->Destroy();
    // This copy holds the picture while the coroutine waits, even if tex changes meanwhile.
    const auto picture = tex;
    // With a gridSize of 0 or less the samples would never pass the edge of the picture.
    if (!picture || !picture->IsReady() || gridSize <= 0 || offsetX < 0 || offsetY < 0) co_return;
    engine::MeshBuilder builder;
    builder.Paint(engine::Rgb(0xC9A27A)).Box({1, 1, 1});
    const engine::MeshPtr mesh = builder.Take();

    // With offset 56 and step 14, sample 2 is pixel 56 + 28 = 84.
    const auto pixel = [this](int first, int sample) { return first + int(std::lrint(gridSize * float(sample))); };
    for (int x = 0; pixel(offsetX, x) < picture->Width(); ++x) {
        for (int z = 0; pixel(offsetY, z) < picture->Height(); ++z) {
            // z counts from the bottom and rows from the top: at height 200, pixel 30 lies in row
            // 169.
            const auto rgba = picture->Row(picture->Height() - 1 - pixel(offsetY, z))[pixel(offsetX, x)];
            // Below 0.1 means a byte of at most 25. Red is not looked at.
            if (!CompareColor({.g = float(rgba >> 8 & 255) / 255, .b = float(rgba >> 16 & 255) / 255})) continue;
            engine::Node& cube = *items.emplace_back(node->AddChild("Cube"));
            cube.layer = Grid::blockLayer;
            // The offsets are scaled too: (10 + 2) * 1.2 = 14.4.
            cube.SetPosition(Vec3{objectOffsetX + float(x), 0, objectOffsetY + float(z)} * objectSize);
            cube.SetLocalScale({objectSize, 1, objectSize});
            cube.Add<engine::BoxCollider>();
            cube.Add<engine::MeshRenderer>()->SetMesh(mesh);
        }
        co_await engine::Seconds{secondsAColumn, engine::TimeKind::Scaled};
    }
}

void CreateMapFromImage::Slide(engine::Node& item, Vec3 from, Vec3 to) {
    engine::Tween::Of<engine::Node, Vec3>(item, 0.1, from, to, [&item](Vec3 at) {
        item.SetPosition(at);
    }).SetEase(engine::Ease::Linear);
}

}  // namespace Graywick::PathFinding::Float
