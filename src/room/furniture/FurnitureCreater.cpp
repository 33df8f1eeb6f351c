/*
 * Builds a box from whole-number dimensions and a unit, giving the node, its two collider children
 * and the visible cube the same size and centre. Load reuses children that exist and overwrites
 * their values, so it can be run again after the dimensions change.
 */
#include "room/furniture/FurnitureCreater.h"

#include "engine/world/Collider.h"
#include "frame/log/GDebug.h"

using engine::Vec3;

DESCRIBE_LAYOUT(FurnitureCreater, Component, FIELDS(load, x, z, y, unit), ACTIONS(Load))

// Made where the template lacks it.
static Node& Child(Node& parent, const std::string& name) {
    const auto found = parent.Find(name);
    return found ? *found : parent.AddChild(name);
}

void FurnitureCreater::Load() {
    // Raised by half its height, the box stands on the node's origin: x 2, y 3, z 1 at unit 0.5
    // give a size of {1, 1.5, 0.5} and a centre of {0, 0.75, 0}.
    const Vec3 size = Vec3{float(x), float(y), float(z)} * unit, center{0, size.y / 2, 0};
    const auto part = [this](const std::string& groupName, const std::string& name) -> Node& {
        Node& group = Child(*node, groupName);
        group.SetLocalPosition({});
        group.SetLocalRotation({});
        return Child(group, name);
    };
    Node& collider = part("colliders", "collider0");
    collider.layer = 0;
    for (Node* boxed : {&*node, &collider, &part("unwalkables", "unwalkable")}) {
        const auto box = boxed->GetOrAdd<engine::BoxCollider>();
        box->center = center;
        box->size = size;
    }
    Node& cube = part("meshRenderers", "Cube");
    cube.SetLocalScale(size);
    cube.SetLocalPosition(center);
    node->name = engine::Format("temp_{0}x{1}x{2}", x, z, y);
}

void FurnitureCreater::OnUpdate() {
    // The flag is cleared as it is read, so one request shapes the box once.
    if (std::exchange(load, false)) Load();
}
