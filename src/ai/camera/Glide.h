// What leads a camera by itself sets off and arrives gently. Place, turn and zoom share one curve, so that those which
// run together keep step, and what is looked at goes a straight way across the picture.
#pragma once
#include "engine/core/Tween.h"

namespace Graywick::CameraControl {

template <class O>
engine::Tween Glide(const O& owner, double seconds, std::function<void(float)> set) {
    return engine::Tween::Of(owner, seconds, std::move(set)).SetEase(engine::Ease::InOutSine);
}

}  // namespace Graywick::CameraControl
