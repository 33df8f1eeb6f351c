// Sparkles under every finger: a small burst for a tap, a trail behind a swipe. They lie over everything and take no
// touches.
#pragma once
#include <map>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Input.h"

namespace ZQ {

class TapAndSwipe {
  public:
    TapAndSwipe();

    // A movie plays, or something is dragged. The trails end at once.
    void StopEffect();
    void StartEffect() { isStopEffect = false; }

    Scope scope;

  private:
    void Follow(const engine::InputFrame& frame);
    void Tap(engine::Vec2 pixel);
    void Trail(const engine::Touch& touch);
    void Release(int finger);
    Ref<Node> Spawn(const char* path, engine::Vec2 pixel);
    void Place(Node& effect, engine::Vec2 pixel);

    Ref<engine::Canvas> canvas;
    std::map<int, Ref<Node>> trails;  // by finger
    bool isStopEffect = false;
};

}  // namespace ZQ
