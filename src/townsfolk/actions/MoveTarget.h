// Where a character goes next. Each answer is none when there is nowhere to go.
#pragma once
#include <optional>

#include "townsfolk/unit/UnitCore.h"

namespace ZQ {

class UsableFurniture;

class MoveTarget {
  public:
    using Target = std::optional<engine::Vec3>;
    explicit MoveTarget(UnitCore& unit) : mUnitCore(unit) {}
    virtual ~MoveTarget() = default;

    virtual Target GetMoveTargetPos() = 0;
    // These two book the place and hand it to the unit.
    virtual Target GetSitDownTargetPos() { return {}; }
    virtual Target GetBedTargetPos() { return {}; }
    // It stands in front of the seat that it has booked.
    bool IsSitDownable() const;

  protected:
    Ref<UnitCore> mUnitCore;
};

// To a free spot of the floor, or to a piece of furniture.
class MoveTargetAtRoom : public MoveTarget {
  public:
    explicit MoveTargetAtRoom(UnitCore& unit);
    Target GetMoveTargetPos() override;
    Target GetSitDownTargetPos() override;
    Target GetBedTargetPos() override;

    // Anywhere in the area that can be walked on.
    static engine::Vec3 RandomPos(const Node& pinchArea);

  private:
    Ref<UsableFurniture> furniture;  // the last one that it thought of; the next walk goes elsewhere
    Ref<Node> pinchAreaGo;
};

// From way point to way point of one path.
class MoveTargetAtTown : public MoveTarget {
  public:
    using MoveTarget::MoveTarget;
    Target GetMoveTargetPos() override;

  private:
    std::size_t mCurrentWayPointIndex = 0;
};

}  // namespace ZQ
