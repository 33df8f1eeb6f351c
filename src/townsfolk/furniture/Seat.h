// One place on a chair, a sofa or a bed. Its node hangs half a unit above the cushion and looks the way from which a
// character comes.
#pragma once
#include "engine/scene/Node.h"

namespace ZQ {

class UsableFurniture;

class Seat : public Component {
  public:
    static constexpr float BEFORE_SIT_DOWN_FORWARD = 1, BEFORE_SIT_DOWN_FORWARD_1 = 0.4f;
    static constexpr float SHIRI_HEIGHT = 0.5f, FLOOR_HEIGHT = 0.041f;

    Ref<UsableFurniture> furniture;
    Ref<Node> targetUnit;  // who has booked it

    // On the floor: where a character stands before it sits down, and where it backs to.
    engine::Vec3 BeforeSitDownPos() const { return Ahead(BEFORE_SIT_DOWN_FORWARD); }
    engine::Vec3 BeforeSitDownPos1() const { return Ahead(BEFORE_SIT_DOWN_FORWARD_1); }
    // On the cushion.
    engine::Vec3 SeatPos() const { return node->Position() - engine::Vec3{0, SHIRI_HEIGHT, 0}; }
    float SeatHeight() const { return SeatPos().y; }
    engine::Vec3 GetForceSeatPos() const { return SeatPos() - BeforeSitDownPos1() + BeforeSitDownPos(); }

    // There is room to stand in front of it.
    bool IsSitDownable() const;
    void SitUp() { targetUnit = nullptr; }
    DESCRIBED

  private:
    engine::Vec3 Ahead(float distance) const;
};

}  // namespace ZQ
