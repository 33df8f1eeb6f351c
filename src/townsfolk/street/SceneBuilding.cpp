/*
 * Holds scene layout helpers that run from the update loop, and one component that keeps its node
 * across scenes. Setting load asks for one run: the next update takes the flag back before it
 * works, so the job is not repeated in every frame.
 */
#include "townsfolk/street/SceneBuilding.h"

#include "ai/scene/Layers.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Scenes.h"
#include "engine/world/Collider.h"
#include "frame/log/GDebug.h"

namespace ZQ {

using namespace engine;

DESCRIBE_LAYOUT(CreateCharacterPositions, Component, FIELDS(load), ACTIONS())
DESCRIBE_LAYOUT(SetBuildings, Component, FIELDS(load), ACTIONS())
DESCRIBE_LAYOUT(CrossSceneObj, Component, FIELDS(), ACTIONS())

void CreateCharacterPositions::OnUpdate() {
    if (!std::exchange(load, false)) return;
    const auto text = [](Vec3 v) { return Format("({0:F1}, {1:F1}, {2:F1})", v.x, v.y, v.z); };
    for (auto& child : node->Children()) GDebug::Log(text(child->Position()) + "||" + text(child->Rotation().Euler()));
}

// The town is a later folder, so its class is known by name only.
void SetBuildings::OnUpdate() {
    if (!std::exchange(load, false)) return;
    // If no such class is found, the boxes still get their layer, and no component is added.
    const auto* building = The<ComponentTypes>().Find("TownBuilding");
    for (auto& box : node->GetAllInChildren<BoxCollider>()) {
        Node& house = *box->node;
        house.layer = SceneLayer::Building;
        // A node with several boxes, or a second run, gets no second building. The class must
        // match exactly; a derived one does not count.
        if (building && std::ranges::none_of(house.Components(), [=](auto& c) { return &c->Class() == building; }))
            house.Add(*building);
    }
}

void CrossSceneObj::OnStart() { The<Scenes>().Keep(*node); }

}  // namespace ZQ
