/*
 * Translates between places and scene names through one table, and finds what lies under the
 * pointer by a ray from the main camera. Both questions about a click use the same ray and differ
 * only in the part of the hit that they return.
 */
#include "frame/CommonStatics.h"

#include "engine/canvas/Input.h"
#include "engine/world/Camera.h"
#include "engine/world/Collider.h"
#include "engine/world/MeshRenderer.h"
#include "frame/Platform.h"

using namespace engine;

// The position in this table is the value of PlaceEnum, and both directions rely on it. A new
// place must be added at the same position in both.
static constexpr std::string_view sceneNames[] = {"", "START", "NELIAROOM", "STREET", "REVANE"};

std::string CommonStatics::getSceneNameOfPlace(PlaceEnum place) {
    return std::string(std::size_t(place) < std::size(sceneNames) ? sceneNames[int(place)] : "");
}

CommonStatics::PlaceEnum CommonStatics::getPlaceOfSceneName(std::string_view sceneName) {
    const auto found = std::ranges::find(sceneNames, sceneName);
    return found == std::end(sceneNames) ? PlaceEnum::NONE : PlaceEnum(found - sceneNames);
}

static std::optional<RayHit> Pick(int layer) {
    const auto camera = Camera::Main();
    // Without a main camera the answer is the same as for a ray that hits nothing.
    if (!camera) return std::nullopt;
    // The mask has one bit per layer, so layer 5 gives 32. The & 31 keeps the shift within the
    // width of the number, since a longer shift is undefined; layer 33 counts as 1.
    return Raycast(camera->ToRay(The<Input>().Now().pointer), int(1u << (layer & 31)));
}

Ref<Node> CommonStatics::GetClickedObject(int layer) {
    const auto hit = Pick(layer);
    return hit ? hit->node : nullptr;
}

std::optional<Vec3> CommonStatics::GetClickedGrobalPosition(int layer) {
    const auto hit = Pick(layer);
    return hit ? std::optional(hit->point) : std::nullopt;
}

Bounds CommonStatics::getMeshBounds(const Node& object) {
    Bounds all;
    for (auto& renderer : object.GetAllInChildren<MeshRenderer>())
        if (const auto& mesh = renderer->model.mesh)
            all = all.With({renderer->node->Position(), mesh->LocalBounds().extents});
    return all;
}

std::string CommonConstant::PLATFORM() {
    using Nuvo::EPlatform;
    constexpr EPlatform target = Nuvo::Platform::DeployTarget;
    // None and Editor have no folder name of their own here and use that of StandardOSX.
    return NameOf(target == EPlatform::None || target == EPlatform::Editor ? EPlatform::StandardOSX : target);
}
