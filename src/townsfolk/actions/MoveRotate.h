// Turns a thing to a new direction, a step in each frame. A character treads on the spot meanwhile.
#pragma once
#include <functional>

#include "engine/scene/Node.h"

namespace ZQ {

class MoveRotate {
  public:
    MoveRotate(Node& turned, engine::Vec3 eulerAngles, std::function<void()> finishCallBack = nullptr);
    // Upright, whatever the point's height is.
    static MoveRotate Towards(Node& turned, engine::Vec3 point);

    // True while it is turning. The callback runs in the call after the one that has reached the end.
    bool Rotate(float rotateDuration);
    bool IsStop() const { return isStop; }

  private:
    Ref<Node> mGO;
    engine::Quat startQuaternion, endQuaternion;
    std::function<void()> finishCallBack;
    float t = 0;
    bool isStop = false;
};

}  // namespace ZQ
