/*
 * Draws the world as its node sees it: meshes first through a Scenery, then the graphics on top,
 * flat and sorted. Enabling hands the Screen a callback, which draws either onto the screen's
 * painter or into the target picture; both ways and TakePicture end in the same private Draw. The
 * graphics come from a list that is rebuilt when the root's shape changes, while placing, opacity
 * and order are worked out anew at each drawing. The functions for places share PixelSize and
 * HalfHeight, so that pixels and world points convert back and forth consistently.
 */
#include "engine/world/Camera.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Painter.h"
#include "engine/canvas/Raster.h"
#include "engine/core/Clock.h"
#include "engine/scene/World.h"
#include "engine/world/Scenery.h"
#include "engine/world/effects/ImageEffect.h"

namespace engine {

DESCRIBE_LAYOUT(Camera, Component,
                FIELDS(orthographicSize, order, cullingMask, background, orthographic, fieldOfView, nearClipPlane,
                       farClipPlane),
                ACTIONS())

Camera::Camera() = default;
Camera::~Camera() = default;

// A tagged camera wins even when its mask is 0 or it has a target; those two conditions rule out
// only the untagged ones.
Ref<Camera> Camera::Main() {
    auto& world = The<World>();
    if (auto tagged = world.FindTagged("MainCamera"))
        if (auto camera = tagged->Get<Camera>()) return camera;
    for (auto& camera : world.Root().GetAllInChildren<Camera>())
        if (camera->cullingMask != 0 && !camera->target) return camera;  // one that sees nothing only measures
    return nullptr;
}

void Camera::OnEnable() {
    // The target is tested at each call, so SetTarget works without adding the layer again. The
    // callback holds `this`, which is why OnDisable has to disconnect it.
    layer = The<Screen>().AddLayer(*this, order, [this](Painter& painter) { target ? DrawTarget() : Draw(painter); });
}

void Camera::OnDisable() {
    layer.Disconnect();
    scenery = nullptr;
}

// ---- places ----

Vec2 Camera::PixelSize() const { return target ? target->Size() : The<Screen>().Size(); }

// With perspective it grows with depth: 60 degrees at depth 10 give 10 * tan(30°), about 5.77. The
// least value keeps the divisions in ToScreen finite at depth 0.
float Camera::HalfHeight(float depth) const {
    const float half = orthographic ? orthographicSize : depth * std::tan(fieldOfView * Degree / 2);
    return std::abs(half) > 1e-4f ? half : 1e-4f;
}

// Takes the size as a parameter because a painter may differ from PixelSize, as in TakePicture.
// With a height of 1080 and an orthographicSize of 5.4 one unit becomes 540 / 5.4 = 100 pixels.
Vec2 Camera::Project(Vec3 world, Vec2 screen) const {
    const Vec3 d = node->Rotation().Inverse() * (world - node->Position());
    return screen * 0.5f + Vec2{d.x, d.y} * (screen.y / 2 / std::max(orthographicSize, 1e-4f));
}

Vec2 Camera::ToScreen(Vec3 world) const {
    const Vec3 d = node->Rotation().Inverse() * (world - node->Position());
    return PixelSize() * 0.5f + Vec2{d.x, d.y} * (PixelSize().y / 2 / HalfHeight(d.z));
}

Vec2 Camera::ToViewport(Vec3 world) const { return ToScreen(world) * Vec2{1 / PixelSize().x, 1 / PixelSize().y}; }

// Undoes ToScreen for a known depth, so both must go on using the same HalfHeight.
Vec3 Camera::ToWorldAtDepth(Vec2 pixel, float depth) const {
    const Vec2 d = (pixel - PixelSize() * 0.5f) * (HalfHeight(depth) * 2 / PixelSize().y);
    return node->Position() + node->Rotation() * Vec3{d.x, d.y, depth};
}

Ray Camera::ToRay(Vec2 pixel) const {
    // Without perspective all rays are parallel. With it, the 10 is arbitrary: half the height
    // grows in step with depth, so another positive depth gives the same direction.
    const Vec3 along = orthographic ? Forward(*node) : (ToWorldAtDepth(pixel, 10) - node->Position()).Unit();
    return {ToWorldAtDepth(pixel, nearClipPlane), along};
}

Vec3 Camera::ToWorld(Vec2 pixel, float z) const {
    const Ray ray = ToRay(pixel);
    // A ray that runs along the plane has no meeting point, so its start is returned instead.
    return std::abs(ray.along.z) > 1e-4f ? ray.At((z - ray.from.z) / ray.along.z) : ray.from;
}

// ---- drawing ----

void Camera::Gather() {
    Node& root = The<World>().Root();
    // The list holds plain pointers and is good only as long as the shape stays the same.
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
        // Takes back the graphics of this node that were already added, and returning here also
        // leaves out everything below it.
        if (dynamic_cast<Canvas*>(c.get())) return known.resize(first);  // it draws itself
        if (auto* group = dynamic_cast<CanvasGroup*>(c.get())) groups.push_back(group);
        if (auto* graphic = dynamic_cast<Graphic*>(c.get()))
            known.push_back({graphic, &at, dynamic_cast<Sorted*>(graphic), {}});
    }
    // Done after the loop, since a group may come later among the components than the graphic it
    // fades.
    for (auto i = first; i < known.size(); ++i) known[i].groups = groups;
    for (auto& child : at.Children())
        if (child->IsActive()) Gather(*child, groups);
}

void Camera::Draw(Painter& painter) {
    if (!scenery) scenery = std::make_unique<Scenery>();
    ImageEffect::Paint(*node, painter, background,
                       [this](Painter& onto) { Draw(onto, *scenery, The<Clock>().IsStepped()); });
}

void Camera::Draw(Painter& painter, Scenery& meshes, bool atOnce) {
    const Box all{{}, painter.Size()};
    painter.Place({}, 1, all, 1);
    painter.Pale({}, 0);
    const bool hasMeshes =
        meshes.Draw(*this, all.size, atOnce ? stage::Stage::Pace::AtOnce : stage::Stage::Pace::Spread);
    // The fill is left out only when there are meshes and the background is opaque. It has to come
    // before the meshes are painted, or it would cover them.
    if (!hasMeshes || background.a < 1) painter.Fill(all, background);
    if (hasMeshes) meshes.Paint(painter);
    DrawGraphics(painter);
}

void Camera::DrawGraphics(Painter& painter) {
    Gather();
    const Vec2 screen = painter.Size();
    seen.clear();
    for (auto& k : known) {
        // The clamp keeps the shift within the 32 bits. A mask of 5 sees layers 0 and 2.
        if (!(cullingMask >> std::clamp(k.node->layer, 0, 31) & 1)) continue;
        float alpha = 1;
        // Nested groups multiply: two of 0.5 leave 0.25, and a single 0 drops the graphic.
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
    // Lower orders are painted first, and within one order the farther ones. Being stable, the
    // sort leaves equals in the order of the tree.
    std::stable_sort(seen.begin(), seen.end(), [](const Seen& a, const Seen& b) {
        return a.order != b.order ? a.order < b.order : a.distance > b.distance;
    });
    const Box all{{}, screen};
    const float unit = screen.y / 2 / std::max(orthographicSize, 1e-4f);
    for (auto& s : seen) {
        painter.Place(s.placing, s.alpha, all, unit);
        const Rect* rect = s.node->GetRect();
        Guarded("Paint", s.graphic->scope.state, [&] { s.graphic->Paint(painter, rect ? rect->Local() : Box{}); });
    }
}

PicturePtr Camera::TakePicture(int width, int height) {
    Painter painter({float(width), float(height)});
    // A Scenery of its own leaves the one used for the screen untouched.
    Scenery meshes;
    ImageEffect::Paint(*node, painter, background, [&](Painter& onto) { Draw(onto, meshes, true); });
    Raster raster(std::make_shared<Picture>(width, height));
    raster.Draw(painter, background.WithAlpha(0));
    return raster.Target();
}

void Camera::SetTarget(PicturePtr picture) {
    target = std::move(picture);
    // Target and raster are set and cleared together; DrawTarget relies on having both.
    targetRaster = target ? std::make_unique<Raster>(target) : nullptr;
}

void Camera::DrawTarget() {
    Painter painter(target->Size());
    Draw(painter);
    // A background that is partly clear starts from nothing here, because Draw has already filled
    // it in; otherwise it would count twice.
    targetRaster->Draw(painter, background.WithAlpha(background.a >= 1 ? 1 : 0));
}

}  // namespace engine
