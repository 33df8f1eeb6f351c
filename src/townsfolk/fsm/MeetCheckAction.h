// Looks ahead now and then for somebody to meet, and makes the two each other's partners.
#pragma once
#include "ai/pathfinding/fixed/FixedPointGrid.h"
#include "townsfolk/fsm/UnitAction.h"

namespace Graywick::AI::FSM {

class MeetCheckAction : public UnitAction {
  public:
    void OnEnter() override;
    void OnUpdate() override;

    // Free, and neither too near nor too far.
    bool CheckMeetable(const UnitCore& target) const;
    // The other way to a meeting, however far: the two get move targets side by side, halfway along the path grid.
    void CheckMeetUnit();
    // Something that cannot be walked on, beside a node one unit of cost from this one; or else the node itself.
    static PathFinding::FixedPoint::FixedPointNode* GetStartEndNode(PathFinding::FixedPoint::FixedPointNode& node);

  private:
    // The nearest first.
    std::vector<Ref<UnitCore>> UnitsAhead() const;
    void MeetWith(UnitCore& other) const { mUnitCore->Meet(other), other.Meet(mUnitCore); }

    std::int64_t mNextMeetCheckableFrame = 0, mNextMeetCheckFrame = 0;
};

}  // namespace Graywick::AI::FSM
