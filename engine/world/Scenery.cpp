/*
 * Flattens the node tree into lists of branches, renderers and lights, has a stage draw what one
 * camera sees of them, and copies the result to the screen. The lists outlive the frame and are
 * built anew only when the shape of the tree changes; places and visible things are worked out at
 * each collection. Paint uses the stage, so it may only follow a Draw that returned true. Once the
 * screen is complete, LookForCover tells the next Draw whether the picture may wait.
 */
#include "engine/world/Scenery.h"

#include "engine/canvas/Painter.h"
#include "engine/scene/World.h"
#include "engine/world/Camera.h"
#include "engine/world/Light.h"
#include "engine/world/MeshRenderer.h"

namespace engine {

void Scenery::Gather(Node& node, std::size_t parent, Whole* above) {
    const std::size_t branch = branches.size(), before = shown.size();
    // The branch goes in before its children, so a parent has a lower index than what hangs on it.
    // Collect relies on that.
    branches.push_back({&node, parent, {}});
    Whole own;
    bool isCanvas = false;
    for (auto& c : node.Components()) {
        isCanvas = isCanvas || dynamic_cast<Canvas*>(c.get());
        if (auto* light = dynamic_cast<Light*>(c.get())) lights.push_back(light);
        auto* renderer = dynamic_cast<MeshRenderer*>(c.get());
        if (!renderer) continue;
        // A joined renderer goes on with the whole above it; any other starts its own, which the
        // nodes below then inherit.
        if (!above || !renderer->joined) above = &(own = {renderer->InstanceId()});
        if (!renderer->seamless) above->firstPart = above->parts;
        // The last triangle's part counts as the highest. With firstPart 3 and a last part of 2,
        // parts becomes 6, where the next renderer that is not seamless begins.
        if (const auto& mesh = renderer->model.mesh; mesh && !mesh->triangles.empty())
            above->parts = std::max(above->parts, above->firstPart + mesh->triangles.back().part + 1);
        shown.push_back({renderer, branch, above->id, above->firstPart});
    }
    for (auto& child : node.Children())
        if (child->IsActive() && !isCanvas) Gather(*child, branch, above);
    // Without a renderer here or below, nothing refers to these branches.
    if (shown.size() == before) branches.resize(branch);
}

void Scenery::Collect(int layers) {
    if (Node& root = The<World>().Root(); std::exchange(shape, root.Shape()) != root.Shape()) {
        branches.clear();
        shown.clear();
        lights.clear();
        Gather(root, 0, nullptr);
    }
    // One pass is enough, as parents come first. The root names itself as its parent, hence the
    // special case.
    for (Branch& b : branches)
        b.place = &b == branches.data() ? LocalMatrix(*b.node) : branches[b.parent].place * LocalMatrix(*b.node);
    things.clear();
    // Layers 5 has bits 0 and 2 set: a node on layer 2 is taken, one on layer 1 is not.
    for (const auto& [r, branch, whole, firstPart] : shown)
        if (r->model.mesh && r->IsActive() && layers >> std::clamp(r->node->layer, 0, 31) & 1)
            things.push_back({r->InstanceId(), r->model.mesh.get(), r->model.materials, branches[branch].place, r->tint,
                              r->casts, whole, firstPart});
}

Lighting Scenery::LightOn(int layers) const {
    for (const Light* light : lights)
        if (light->IsActive() && light->cullingMask & layers) return light->Now();
    return {};
}

bool Scenery::Draw(const Camera& camera, Vec2 pixels, stage::Stage::Pace pace) {
    const int width = int(pixels.x), height = int(pixels.y);
    const bool isKept = stage && stage->width == width && stage->height == height;
    // The flag is used up here, so each wait needs a new sighting of a cover.
    if (std::exchange(isCovered, false) && isKept && pace == stage::Stage::Pace::Spread) return true;
    if (camera.cullingMask) Collect(camera.cullingMask);
    // With an empty mask nothing was collected, and `things` may still be those of an earlier
    // call.
    if (!camera.cullingMask || things.empty() || width <= 0 || height <= 0) {
        stage = nullptr;
        return false;
    }
    if (!isKept) stage = std::make_unique<stage::Stage>(width, height, The<Crew>());
    // Pixels for one unit: a height of 720 and a size of 5 give 360 / 5 = 72.
    const float zoom = pixels.y / 2 / std::max(camera.orthographicSize, 1e-4f);
    const auto view = stage::View::Around(camera.node->Position(), camera.node->Rotation(), zoom, width, height);
    stage->Draw({things, view, LightOn(camera.cullingMask), Picture::ToPixel(camera.background)}, pace);
    return true;
}

void Scenery::Paint(Painter& painter) {
    // The stage counts from the top, the painter from the bottom: in a height of 720, a piece 100
    // high at top 0 goes to 620.
    for (const auto& [from, left, top] : stage->Pieces()) {
        const Vec2 size{float(from.Width()), float(from.Height())};
        painter.Draw(stage->Ring(), {{float(from.left), float(from.top)}, size},
                     {{float(left), float(stage->height - top) - size.y}, size}, {});
    }
    painted = &painter, batchesBelow = painter.Batches().size();
    if (!std::exchange(isWatching, true))
        The<Screen>().AddLayer(scope, INT32_MAX, [this](Painter& screen) { LookForCover(screen); });
}

void Scenery::LookForCover(const Painter& screen) {
    // Fewer batches than were noted means that the note no longer fits this list.
    if (std::exchange(painted, nullptr) != &screen || batchesBelow > screen.Batches().size()) return;
    const Vec2 size = screen.Size();
    auto isAll = [size](auto& a) {
        return a.left <= 0 && a.top <= 0 && float(a.right) >= size.x && float(a.bottom) >= size.y;
    };
    // Only what was painted after the world can hide it. Both the batch and a single opaque quad
    // in it must reach all four edges.
    for (const Batch& batch : std::span(screen.Batches()).subspan(batchesBelow)) {
        if (!isAll(batch) || (batch.picture && !batch.picture->isOpaque)) continue;
        for (const Quad& quad : std::span(screen.Quads()).subspan(batch.first, batch.end - batch.first))
            isCovered = isCovered || (quad.turn < 0 && quad.color >> 24 == 255 && isAll(quad));
    }
}

}  // namespace engine
