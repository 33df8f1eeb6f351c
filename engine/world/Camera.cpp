#include "engine/world/Camera.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Painter.h"
#include "engine/canvas/Renderer.h"
#include "engine/scene/World.h"

namespace engine {

DESCRIBE_LAYOUT(Camera, Component, FIELDS(orthographicSize, order, cullingMask, background), ACTIONS())

Ref<Camera> Camera::Main() {
    auto& world = The<World>();
    if (auto tagged = world.FindTagged("MainCamera"))
        if (auto camera = tagged->Get<Camera>()) return camera;
    for (auto& camera : world.Root().GetAllInChildren<Camera>())
        if (camera->cullingMask != 0) return camera;  // one that sees nothing only measures
    return nullptr;
}

void Camera::OnEnable() {
    layer = The<Screen>().AddLayer(*this, order, [this](Painter& painter) { Draw(painter); });
}

Vec2 Camera::Project(Vec3 world, Vec2 screen) const {
    const Vec3 d = node->Rotation().Inverse() * (world - node->Position());
    return screen * 0.5f + Vec2{d.x, d.y} * (screen.y / 2 / std::max(orthographicSize, 1e-4f));
}

Vec2 Camera::ToScreen(Vec3 world) const { return Project(world, The<Screen>().Size()); }

Vec3 Camera::ToWorld(Vec2 pixel, float z) const {
    const Vec2 screen = The<Screen>().Size();
    const Vec2 d = (pixel - screen * 0.5f) * (orthographicSize * 2 / screen.y);
    const Quat turn = node->Rotation();
    const Vec3 from = node->Position() + turn * Vec3{d.x, d.y, 0}, ahead = turn * Vec3{0, 0, 1};
    return std::abs(ahead.z) > 1e-4f ? from + ahead * ((z - from.z) / ahead.z) : from;
}

void Camera::Gather() {
    Node& root = The<World>().Root();
    if (shape == root.Shape()) return;
    known.clear();
    Gather(root, {});
    shape = root.Shape();
}

void Camera::Gather(Node& at, const std::vector<CanvasGroup*>& above) {
    std::vector<CanvasGroup*> groups = above;
    const auto first = known.size();
    for (auto& c : at.Components()) {
        if (!c->IsActive()) continue;
        if (dynamic_cast<Canvas*>(c.get())) return known.resize(first);  // it draws itself
        if (auto* group = dynamic_cast<CanvasGroup*>(c.get())) groups.push_back(group);
        if (auto* graphic = dynamic_cast<Graphic*>(c.get()))
            known.push_back({graphic, &at, dynamic_cast<Sorted*>(graphic), {}});
    }
    for (auto i = first; i < known.size(); ++i) known[i].groups = groups;
    for (auto& child : at.Children())
        if (child->IsActive()) Gather(*child, groups);
}

void Camera::Draw(Painter& painter) {
    Gather();
    const Vec2 screen = painter.Size();
    seen.clear();
    for (auto& k : known) {
        if (!(cullingMask >> std::clamp(k.node->layer, 0, 31) & 1)) continue;
        float alpha = 1;
        for (auto* group : k.groups) alpha *= std::clamp(group->alpha, 0.0f, 1.0f);
        if (alpha <= 0) continue;
        const Vec3 at = k.node->Position();
        const Vec2 origin = Project(at, screen);
        const Vec2 x = Project(k.node->ToWorld({1, 0, 0}), screen) - origin;
        const Vec2 y = Project(k.node->ToWorld({0, 1, 0}), screen) - origin;
        const float distance = (node->Rotation().Inverse() * (at - node->Position())).z;
        seen.push_back(
            {k.graphic, k.node, k.sorted ? k.sorted->sortingOrder : 0, distance, {x.x, x.y, y.x, y.y, origin}, alpha});
    }
    std::stable_sort(seen.begin(), seen.end(), [](const Seen& a, const Seen& b) {
        return a.order != b.order ? a.order < b.order : a.distance > b.distance;
    });
    const Box all{{}, screen};
    const float unit = screen.y / 2 / std::max(orthographicSize, 1e-4f);
    painter.Place({}, 1, all, 1);
    painter.Pale({}, 0);
    if (background.a > 0) painter.Fill(all, background);
    for (auto& s : seen) {
        painter.Place(s.placing, s.alpha, all, unit);
        const Rect* rect = s.node->GetRect();
        Guarded("Paint", s.graphic->scope.state, [&] { s.graphic->Paint(painter, rect ? rect->Local() : Box{}); });
    }
}

PicturePtr Camera::TakePicture(int width, int height) {
    Painter painter({float(width), float(height)});
    Draw(painter);
    Renderer renderer(width, height);
    renderer.Draw(painter, background);
    return renderer.Read();
}

}  // namespace engine
