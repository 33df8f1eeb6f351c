// A walker of the street scene: it walks and rests by turns, can be sent to a point, and can be carried.
#pragma once
#include "townsfolk/street/RandomWalk.h"

namespace ZQ {

class SimpleAvator : public Component {
  public:
    enum class actState { idle, walking };
    actState state = actState::walking;
    float idleTimeOut = 4, walkingTimeOut = 15;

    void startDrag();
    // It falls, and walks on from where it lands.
    void endDrag();
    void pointDirct(engine::Vec3 point, std::function<void()> callback);
    void pointDirectEnd();
    void clearVelocity();

    void OnStart() override;
    void OnUpdate() override;
    DESCRIBED

  private:
    void Become(actState next);
    void Fall(float seconds);

    Ref<RandomWalk> randomWalk;
    float elapse = 0;
    bool onDirect = false;
    bool isDraged = false;              // until it is down again
    std::optional<float> fallingSpeed;  // since it was let go
};

}  // namespace ZQ
