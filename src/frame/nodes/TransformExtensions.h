// Moves, turns and scales nodes by single axes. What is not named stays as it is:
//
//     SetPosition(node, {.y = 5});
//     AddLocalEulerAngles(node, {.z = 90});
#pragma once
#include <optional>
#include <string>

#include "engine/scene/Node.h"

namespace Nuvo::ExstensionForTransform {

struct Axes {
    std::optional<float> x = {}, y = {}, z = {};
};

// In the world, and relative to the parent. Angles are in degrees.
void SetPosition(Node& node, Axes to);
void SetLocalPosition(Node& node, Axes to);
void SetLocalScale(Node& node, Axes to);
void SetEulerAngles(Node& node, Axes to);
void SetLocalEulerAngles(Node& node, Axes to);
void AddPosition(Node& node, engine::Vec3 by);
void AddLocalPosition(Node& node, engine::Vec3 by);
void AddLocalScale(Node& node, engine::Vec3 by);
void AddEulerAngles(Node& node, engine::Vec3 by);
void AddLocalEulerAngles(Node& node, engine::Vec3 by);

// The local angle about z, above -180 and up to 180.
float InspectorLocalAngle(const Node& node);
// Turns the node's upward side to that point; the other one only tells the angles.
void LookAt2D(Node& node, engine::Vec3 target);
engine::Vec3 LookAt2DToVec2(const Node& node, engine::Vec3 target);

// The square of their distance.
inline float DistancePow2(engine::Vec2 a, engine::Vec2 b) {
    return (a.x - b.x) * (a.x - b.x) + (a.y - b.y) * (a.y - b.y);
}

// Of the children; `recursive` of all that is below them too.
void ResetChildPositions(Node& node, bool recursive);
void SetChildLayers(Node& node, int layer, bool recursive);

}  // namespace Nuvo::ExstensionForTransform

namespace Graywick::Utility::ComponentExtension {

// No move, no turn and no scale of its own.
void ResetLocal(Node& node);
// "a/b": the way down from the ancestor to the node, or from the top when the ancestor is not above it.
std::string GetPath(const Node& ancestor, const Node& node);
// On the node that such a path leads to; none when there is no such node.
template <class T>
Ref<T> Find(const Node& from, std::string_view path) {
    const auto found = from.Find(path);
    return found ? found->Get<T>() : nullptr;
}

}  // namespace Graywick::Utility::ComponentExtension
