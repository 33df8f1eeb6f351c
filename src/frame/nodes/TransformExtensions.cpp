/*
 * Reads a node's vector, changes it and writes it back: the Set functions replace the named axes,
 * the Add functions add a whole vector. Turns go through Euler angles and back to a quaternion.
 * The rest walks the tree, down over children or up over parents.
 */
#include "frame/nodes/TransformExtensions.h"

#include "engine/scene/World.h"

using engine::Quat;
using engine::Vec3;

namespace Nuvo::ExstensionForTransform {

// From {1, 2, 3} and {.y = 5} comes {1, 5, 3}.
static Vec3 With(Vec3 v, Axes to) { return {to.x.value_or(v.x), to.y.value_or(v.y), to.z.value_or(v.z)}; }

void SetPosition(Node& n, Axes to) { n.SetPosition(With(n.Position(), to)); }
void SetLocalPosition(Node& n, Axes to) { n.SetLocalPosition(With(n.LocalPosition(), to)); }
void SetLocalScale(Node& n, Axes to) { n.SetLocalScale(With(n.LocalScale(), to)); }
void SetEulerAngles(Node& n, Axes to) { n.SetRotation(Quat::Euler(With(n.Rotation().Euler(), to))); }
void SetLocalEulerAngles(Node& n, Axes to) { n.SetLocalRotation(Quat::Euler(With(n.LocalRotation().Euler(), to))); }

void AddPosition(Node& n, Vec3 by) { n.SetPosition(n.Position() + by); }
void AddLocalPosition(Node& n, Vec3 by) { n.SetLocalPosition(n.LocalPosition() + by); }
void AddLocalScale(Node& n, Vec3 by) { n.SetLocalScale(n.LocalScale() + by); }
void AddEulerAngles(Node& n, Vec3 by) { n.SetRotation(Quat::Euler(n.Rotation().Euler() + by)); }
void AddLocalEulerAngles(Node& n, Vec3 by) { n.SetLocalRotation(Quat::Euler(n.LocalRotation().Euler() + by)); }

float InspectorLocalAngle(const Node& n) {
    const float z = n.LocalRotation().Euler().z;
    // 270 becomes -90, while 180 stays 180.
    return z > 180 ? z - 360 : z;
}

// Both directions are reversed, down and away from the target, which gives the same turn: a target
// straight above needs none.
static Quat Looking(const Node& n, Vec3 target) { return Quat::Between({0, -1, 0}, n.Position() - target); }
void LookAt2D(Node& n, Vec3 target) { n.SetRotation(Looking(n, target)); }
Vec3 LookAt2DToVec2(const Node& n, Vec3 target) { return Looking(n, target).Euler(); }

void ResetChildPositions(Node& n, bool recursive) {
    for (auto& child : n.Children()) {
        // This is the world position, so children land on the world's origin, not on their parent.
        // Each is moved before its own children, so that it cannot carry them off afterwards.
        child->SetPosition({});
        if (recursive) ResetChildPositions(*child, true);
    }
}

void SetChildLayers(Node& n, int layer, bool recursive) {
    for (auto& child : n.Children()) {
        child->layer = layer;
        if (recursive) SetChildLayers(*child, layer, true);
    }
}

}  // namespace Nuvo::ExstensionForTransform

namespace Graywick::Utility::ComponentExtension {

void ResetLocal(Node& n) {
    n.SetLocalScale({1, 1, 1});
    n.SetLocalRotation({});
    n.SetLocalPosition({});
}

std::string GetPath(const Node& ancestor, const Node& node) {
    std::string path = node.name;
    const Node* const top = &engine::The<engine::World>().Root();
    // For c below b below a, the ancestor a gives "b/c": neither the ancestor's name nor the
    // root's is included.
    for (const Node* n = node.Parent(); n && n != &ancestor && n != top; n = n->Parent()) path = n->name + '/' + path;
    return path;
}

}  // namespace Graywick::Utility::ComponentExtension
