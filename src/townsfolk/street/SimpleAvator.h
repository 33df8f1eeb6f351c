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
    // It lands on the ground below and walks on.
    void endDrag();
    void pointDirct(engine::Vec3 point, std::function<void()> callback);
    void pointDirectEnd();
    void clearVelocity();

    void OnStart() override;
    void OnUpdate() override;
    DESCRIBED

  private:
    void Become(actState next);

    Ref<RandomWalk> randomWalk;
    float elapse = 0;
    bool isDraged = false, onDirect = false;
};

}  // namespace ZQ
