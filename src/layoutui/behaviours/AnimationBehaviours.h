// The behaviours that move an item: under a finger, as its panel comes and goes, and for ever.
#pragma once
#include "layoutui/Utilities.h"
#include "layoutui/behaviours/OrvelUI_Behaviour.h"

namespace OrvelUI {

// Shrinks while it is held, and grows back. Its touch box keeps its size on the screen.
class OrvelUI_BounceBehaviour : public BehaviourOf<OrvelUI_BounceBitstamp> {
  public:
    void Init() override;
    void OnUpdate() override;

  private:
    Task<> FindTargets();
    void Aim(Node& reference);

    std::vector<Ref<Node>> targets;  // the first one is measured
    float baseScale = 1;
    std::optional<Vec2> baseBoxSize;  // once the item has its place
    bool isShrinking = false;
};

// Fades in at the opening; with `exit` out at the closing instead, with `yoyo` both.
class OrvelUI_FadeBehaviour : public BehaviourOf<OrvelUI_FadeBitstamp> {
  public:
    void Init() override;
    Task<> StartStream() override;
    Task<> StopStream() override;
    void Cleanup() override;

  private:
    Colorable colorable = Ref<ItemSprite>();
};

// Comes from the offset; with `exit` it leaves towards it instead, with `yoyo` both.
class OrvelUI_SlideBehaviour : public BehaviourOf<OrvelUI_SlideBitstamp> {
  public:
    Task<> StartStream() override;
    Task<> StopStream() override;

  private:
    Vec2 Offset() const { return Vec2{float(stamp.x), float(stamp.y)} * ScreenSizeFactor(); }
};

class OrvelUI_ScaleinBehaviour : public BehaviourOf<OrvelUI_ScaleinBitstamp> {
  public:
    void Init() override { target = stamp.toOne ? Vec3{1, 1, 1} : node->LocalScale(); }
    Task<> StartStream() override;

  private:
    Vec3 target;
};

class OrvelUI_ScaleoutBehaviour : public BehaviourOf<OrvelUI_ScaleoutBitstamp> {
  public:
    Task<> StopStream() override;
};

// Turns from the opening on. With a speed of 0 it stands still.
class OrvelUI_SpinBehaviour : public BehaviourOf<OrvelUI_SpinBitstamp> {
  public:
    Task<> StartStream() override;
    void Cleanup() override { node->SetLocalRotation({}); }
};

}  // namespace OrvelUI
