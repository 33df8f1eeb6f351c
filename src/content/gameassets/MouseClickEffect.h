// Shows a short effect wherever a finger goes down, through a camera of its own, and keeps a few for the next taps.
#pragma once
#include <deque>

#include "engine/world/Camera.h"

namespace GameEngine::UI {

class MouseClickEffect : public Component {
  public:
    float maxNum = 3;  // hidden ones that are kept
    float lifeTime = 2;
    std::string prefabPath;  // of a built-in template, in the world's units

    // At a pixel.
    void Play(engine::Vec2 pos);

    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;
    DESCRIBED

  private:
    Task<> ShowNew(engine::Vec2 pos);
    void ShowTap(Node& tap, engine::Vec2 pos);
    void HideTap();

    std::deque<Ref<Node>> hideTapList, showTapList;  // the oldest first
    Ref<engine::Camera> tapCamera;
};

}  // namespace GameEngine::UI
