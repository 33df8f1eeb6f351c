// Lets the hair and the clothes of a model swing. A joint points at the next one, which lags behind when the model
// starts, stops or turns, swings past its place of rest and keeps out of the body. Forces are lengths of the bone in a
// 60th of a second, so that a model of any size swings alike.
#pragma once
#include "engine/scene/Node.h"

namespace engine {

// A part of the body that swinging joints keep out of: a ball, or a cylinder. They can jump through one that
// is thinner than they swing.
class SpringCollider : public Component {
  public:
    float radius = 0.5f;
    bool isFlat = false, isCylinder = false;  // a cylinder that is not flat has round ends
    Vec3 pivotShift, cylinderVector{0, 1, 0};
    float cylinderLength = 0;

    // Turns the tip of a bone about its joint, until a ball there does not touch.
    Vec3 PushOut(Vec3 tip, Vec3 joint, float ballRadius) const;
    DESCRIBED
};

class SpringBone : public Component {
  public:
    Ref<Node> child;                           // the next joint
    Vec3 boneAxis{-1, 0, 0};                   // where it lies, seen from this one; zero: just where its node is
    Vec3 springForce;                          // always pulls: a wind, a weight
    float radius = 0.05f;                      // of the next joint, for the body
    float stiffnessForce = 0.01f;              // share of the way back to its rest
    float dragForce = 0.4f;                    // share of its swing that is lost
    float threshold = 0.003f;                  // a swing that is smaller is not shown
    bool hasOwnForces = false, debug = false;  // otherwise the manager's, where it has any; `debug` is of no effect
    float farthest = 0.35f;                    // in lengths; it gets slower on the way there
    std::vector<Ref<SpringCollider>> colliders;

    void OnCreate() override;
    void OnEnable() override { Hang(); }
    void OnDisable() override { Hang(); }
    // At rest, at once.
    void Hang();
    void Swing(float stiffness, float drag);
    DESCRIBED

  private:
    void Step(Vec3 move, float time, float stiffness, float drag);

    Vec3 rest;                // the angles of its node
    bool isSwinging = false;  // its node is turned by it: whoever copies that finds the angles of rest here
    Vec3 place;               // of the next joint, at rest
    Vec3 pace;                // of that place, in lengths
    Vec3 lag, speed;          // of the next joint, in lengths: how far it is from there, how fast it moves
};

// On a model's root, after whatever poses the model.
class SpringManager : public Component {
  public:
    std::vector<Ref<SpringBone>> springBones;  // each before those that hang on it; when there are none, all below
    float stiffnessForce = 0, dragForce = 0;   // for the bones that have no forces of their own

    void OnStart() override;
    void OnLateUpdate() override;
    void OnDisable() override;
    DESCRIBED
};

}  // namespace engine
