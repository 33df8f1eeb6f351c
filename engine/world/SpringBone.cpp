#include "engine/world/SpringBone.h"

namespace engine {

DESCRIBE_LAYOUT(SpringCollider, Component,
                FIELDS(radius, isFlat, isCylinder, pivotShift, cylinderVector, cylinderLength), ACTIONS())
DESCRIBE_LAYOUT(SpringBone, Component,
                FIELDS(child, boneAxis, springForce, radius, stiffnessForce, dragForce, threshold, hasOwnForces, debug,
                       colliders),
                ACTIONS())
DESCRIBE_LAYOUT(SpringManager, Component, FIELDS(springBones), ACTIONS())

}  // namespace engine
