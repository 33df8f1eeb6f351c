/*
 * Turns the angles that a clip writes into `pose` into rotations of the model's nodes, once a
 * frame in OnLateUpdate. Each time the pose is taken and emptied, given the idle's manner, blended
 * from `before` while `flow` is under 1, and kept in `shown` for Show to draw. Entering an
 * animator state starts the blend anew from whatever is shown at that moment.
 */
#include "townsfolk/figure/Figure.h"

#include "townsfolk/animation/JHUnitAnimation.h"

namespace ZQ {

using namespace engine;

DESCRIBE(Pose, leftArm, rightArm, leftLeg, rightLeg, leftOut, rightOut, nod, look, tilt, lean, spin, sway, height,
         ahead)
DESCRIBE_LAYOUT(Figure, Component, FIELDS(pose), ACTIONS())

static constexpr float FlowSeconds = 0.22f;
// At ease the arms hang clear of the clothes, and the face is lifted towards a camera that looks down.
static constexpr float ArmsOut = 17, ChinUp = 12;

static Pose Between(Pose from, const Pose& to, float t) {
    // Brings the old spin within half a turn of the new one, so that the figure turns the short
    // way: from 350 to 10 it starts at -10.
    from.spin = to.spin + std::remainder(from.spin - to.spin, 360.f);
    for (auto joint :
         {&Pose::leftArm, &Pose::rightArm, &Pose::leftLeg, &Pose::rightLeg, &Pose::leftOut, &Pose::rightOut, &Pose::nod,
          &Pose::look, &Pose::tilt, &Pose::lean, &Pose::spin, &Pose::sway, &Pose::height, &Pose::ahead})
        from.*joint = Mix(from.*joint, to.*joint, t);
    return from;
}

void Figure::OnEnable() {
    animator = node->GetOrAdd<Animator>();
    trunk = node->Find("model");
    head = trunk->Find("head");
    leftArm = trunk->Find("leftArm"), rightArm = trunk->Find("rightArm");
    leftLeg = trunk->Find("leftLeg"), rightLeg = trunk->Find("rightLeg");
    flow = 1;
    // One who has only just appeared has no pose to come from.
    entering = animator->stateEntered.Connect(*this, [this, since = The<Clock>().Frame()](auto&) {
        // Taken from what is shown, even halfway through a blend, so that a quick change of state
        // makes no jump.
        before = shown;
        flow = The<Clock>().Frame() > since ? 0 : 1;
    });
}

// Its way of standing, as the idle has drawn it: with the hands behind its back, or dreaming.
void Figure::AddManner(Pose& to) const {
    const float patient = animator->GetFloat("idle_X"), dreamy = animator->GetFloat("idle_Y");
    const float swing = std::sin(float(animator->NormalizedTime()) * 6.2832f);
    to.leftArm += -32 * patient + 28 * dreamy, to.rightArm += -32 * patient + 28 * dreamy;
    to.leftOut -= 12 * (patient + dreamy), to.rightOut -= 12 * (patient + dreamy);
    to.lean += 2.5f * swing * patient;
    to.tilt += 8 * dreamy, to.sway += 3 * swing * dreamy;
}

void Figure::OnLateUpdate() {
    // Emptied for the next frame; otherwise a joint that the next clip does not name would keep
    // its old angle.
    Pose wanted = std::exchange(pose, {});
    if (animator->IsName(JHUnitAnimation::StandIdle)) AddManner(wanted);
    flow = std::min(flow + float(The<Clock>().Delta()) / FlowSeconds, 1.f);
    shown = flow < 1 ? Between(before, wanted, Evaluate(Ease::InOutQuad, flow)) : wanted;
    Show();
}

void Figure::Show() const {
    const Pose& p = shown;
    // The pose's lengths are for a figure about 1 high, so they grow with the model's scale.
    trunk->SetLocalPosition(Vec3{0, p.height, p.ahead} * trunk->LocalScale().y);
    trunk->SetLocalRotation(Quat::Euler({p.lean, p.spin, -p.sway}));
    head->SetLocalRotation(Quat::Euler({p.nod - ChinUp, p.look, -p.tilt}));
    leftArm->SetLocalRotation(Quat::Euler({-p.leftArm, 0, -ArmsOut - p.leftOut}));
    rightArm->SetLocalRotation(Quat::Euler({-p.rightArm, 0, ArmsOut + p.rightOut}));
    leftLeg->SetLocalRotation(Quat::Euler({-p.leftLeg, 0, 0}));
    rightLeg->SetLocalRotation(Quat::Euler({-p.rightLeg, 0, 0}));
}

}  // namespace ZQ
