// Walks a simple character between the children of the scene's node "points", or to one point that it is sent to.
#pragma once
#include <functional>

#include "engine/navigation/NavMeshAgent.h"
#include "engine/scene/Node.h"

namespace ZQ {

class RandomWalk : public Component {
  public:
    float speed = 1;
    bool startStandingStill = false;

    void init();
    void switchPoint();
    void startWalking();
    void stopWalking();
    // Its owner starts the walk. Once there, it calls back in every frame until it is told something else.
    void pointDirct(engine::Vec3 point, std::function<void()> callback);
    void pointDirctEnd() { pointDirect = false; }

    void OnCreate() override { ShowWalking(true); }
    void OnUpdate() override;
    DESCRIBED

  private:
    void ShowWalking(bool isWalking);

    Ref<engine::NavMeshAgent> agent;
    std::optional<engine::Vec3> current;
    std::function<void()> onClosedInDirection;
    bool pointDirect = false;
};

// Keeps a flat walker turned to the camera, with the side outwards to which it walks.
class LookCamera : public Component {
  public:
    void OnUpdate() override;
    DESCRIBED

  private:
    float faceDirection = 1;
};

}  // namespace ZQ
