// Poses a model of the townsfolk by the angles of its joints. The clips of its animator write them; what a clip does
// not name is at rest, and one pose flows into the next.
//
// The model has a node "model" with its trunk, and below that "head", "leftArm", "rightArm", "leftLeg" and "rightLeg",
// each standing at its joint.
#pragma once
#include "engine/world/Animator.h"

namespace ZQ {

// Degrees, away from standing at ease.
struct Pose {
    float leftArm = 0, rightArm = 0, leftLeg = 0, rightLeg = 0;  // forwards
    float leftOut = 0, rightOut = 0;                             // the arms, to the side
    float nod = 0, look = 0, tilt = 0;   // the head: down, to its right, onto its right shoulder
    float lean = 0, spin = 0, sway = 0;  // the same for the whole figure
    float height = 0, ahead = 0;         // lengths, where a figure is about 1 high
    DESCRIBED
};

class Figure : public Component {
  public:
    Pose pose;

    void OnEnable() override;
    void OnDisable() override { entering.Disconnect(); }
    void OnLateUpdate() override;
    DESCRIBED

  private:
    void AddManner(Pose& to) const;
    void Show() const;

    Ref<engine::Animator> animator;
    Ref<Node> trunk, head, leftArm, rightArm, leftLeg, rightLeg;
    Pose shown, before;
    float flow = 1;  // from `before` to the clip's pose
    engine::Connection entering;
};

}  // namespace ZQ
