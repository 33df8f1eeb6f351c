// How the hair and the clothes of a model are meant to swing. These only keep the settings; they move nothing.
#pragma once
#include "engine/scene/Node.h"

namespace engine {

// A part of the body that swinging joints keep out of: a ball, or a cylinder.
class SpringCollider : public Component {
  public:
    float radius = 0.5f;
    bool isFlat = false, isCylinder = false;
    Vec3 pivotShift, cylinderVector{0, 1, 0};
    float cylinderLength = 0;
    DESCRIBED
};

class SpringBone : public Component {
  public:
    Ref<Node> child;  // the next joint
    Vec3 boneAxis{-1, 0, 0}, springForce;
    float radius = 0.05f, stiffnessForce = 0.01f, dragForce = 0.4f, threshold = 0.01f;
    bool hasOwnForces = false, debug = false;
    std::vector<Ref<SpringCollider>> colliders;
    DESCRIBED
};

// On a model's root.
class SpringManager : public Component {
  public:
    std::vector<Ref<SpringBone>> springBones;
    DESCRIBED
};

}  // namespace engine
