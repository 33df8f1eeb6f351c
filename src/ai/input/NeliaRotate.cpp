/*
 * Separates taking in a drag from turning: Drag only changes a speed or a remaining angle, and the
 * Rotate called each frame pays it out through Turn. While MayTurn refuses, the second and third
 * manner keep their angle, and drags go on adding to it.
 */
#include "ai/input/NeliaRotate.h"

#include "ai/Hooks.h"
#include "frame/log/GDebug.h"
#include "frame/nodes/TransformExtensions.h"

namespace Graywick::Utility {

// A tenth of the angle, and no more than that speed allows in this frame.
static float Step(float angle, float degreesPerSecond) {
    // At 571 degrees a second and a frame of 0.02 seconds this is 11.42: an angle of 50 gives 5,
    // one of 200 gives 11.42 instead of 20.
    const float most = degreesPerSecond * float(engine::The<engine::Clock>().Delta());
    return std::clamp(0.1f * angle, -most, most);
}

void NeliaRotateBase::Turn(float degrees) {
    if (rotateTarget && degrees != 0) Nuvo::ExstensionForTransform::AddEulerAngles(*rotateTarget, {0, -degrees, 0});
}

bool NeliaRotateBase::MayTurn() {
    return engine::The<AiHooks>().isFittingModeToggleEnd() && !engine::The<AiHooks>().isFitting();
}

void NeliaRotateVer1::Drag(float degrees) {
    // A stronger drag the same way takes over at once; others are blended in: 10 and -5 give 7.
    const bool isFaster = mCurrentSpeed >= 0 ? mCurrentSpeed < degrees : degrees < mCurrentSpeed;
    mCurrentSpeed = isFaster ? degrees : 0.8f * mCurrentSpeed + 0.2f * degrees;
}

void NeliaRotateVer1::Rotate() {
    if (std::abs(mCurrentSpeed) > 1) Turn(mCurrentSpeed *= 0.92f);
}

void NeliaRotateVer2::Drag(float degrees) { GDebug::LogFormat("{0}", mTargetRotateX += degrees); }

void NeliaRotateVer2::Rotate() {
    if (!MayTurn()) return;
    GDebug::Log("Rotate");
    const float step = Step(mTargetRotateX, 360);
    Turn(step);
    mTargetRotateX -= step;
}

void NeliaRotateVer3::Drag(float degrees) {
    mIsDrag = true;
    // With 30 left, a drag of -5 leaves 15.
    mRemainAngle += mRemainAngle * degrees >= 0 ? degrees : 3 * degrees;
}

void NeliaRotateVer3::Rotate() {
    if (!MayTurn()) return;
    const float turn = Step(mRemainAngle, maxSpeed);
    // Without a drag since the last turn, more is drained than turned: with 300 left and a frame
    // of 0.02 seconds, 30 goes but the target turns only 11.42.
    mRemainAngle -= mIsDrag ? turn : Step(mRemainAngle, 3 * maxSpeed);
    Turn(turn);
    mIsDrag = false;
}

}  // namespace Graywick::Utility
