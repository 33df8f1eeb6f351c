/*
 * Pairs units up for a meeting. At intervals counted in frames, a free unit casts a ray ahead and
 * takes the first one hit that is free as well and at a fitting distance. MeetWith then tells both
 * sides, since IsFree reads each unit's own partner. CheckMeetUnit shares the ray and the pairing,
 * but asks for a path between the two instead of a distance.
 */
#include "townsfolk/fsm/MeetCheckAction.h"

#include "ai/pathfinding/PathFindingMananger.h"
#include "ai/pathfinding/fixed/FixedPointMoveAgent.h"
#include "ai/scene/Layers.h"
#include "engine/core/Clock.h"
#include "engine/world/Collider.h"
#include "frame/log/GDebug.h"
#include "townsfolk/config/InGameConfig.h"

namespace Graywick::AI::FSM {

using PathFinding::FixedPoint::FixedPointNode;
using ZQ::Config::InGameConfig;

// Somebody else may have chosen it in this very frame. After a meeting it gets the time to walk on: those who wait
// for a bridge would hold the one on it for ever.
static bool IsFree(const UnitCore& unit) {
    return unit.IsMeetable && !unit.meetUnit && unit.NextMeetTime() <= engine::The<engine::Clock>().Scaled();
}

void MeetCheckAction::OnEnter() {
    UnitAction::OnEnter();
    mUnitCore->IsMeetable = true;
    mNextMeetCheckableFrame = CurrentFrame() + InGameConfig::Single().meetInterval;
}

void MeetCheckAction::OnUpdate() {
    UnitAction::OnUpdate();
    // The later of the two frames counts: the wait since entering, or the one since the last look.
    // A unit that is not free returns before the next look is put off, so it can look as soon as
    // it is free again.
    if (CurrentFrame() <= std::max(mNextMeetCheckableFrame, mNextMeetCheckFrame) || !IsFree(*mUnitCore)) return;
    mNextMeetCheckFrame = CurrentFrame() + InGameConfig::Single().meetCheckInterval;
    for (const auto& other : UnitsAhead())
        if (CheckMeetable(*other)) return MeetWith(*other);
}

std::vector<Ref<UnitCore>> MeetCheckAction::UnitsAhead() const {
    std::vector<Ref<UnitCore>> units;
    const engine::Ray ahead{GO->Position() + engine::Vec3{0, 0.1f, 0}, engine::Forward(*GO)};
    for (const auto& hit : engine::RaycastAll(ahead, SceneLayer::Mask(SceneLayer::Character)))
        if (const auto unit = hit.node->Get<UnitCore>(); unit && unit != mUnitCore) units.push_back(unit);
    return units;
}

bool MeetCheckAction::CheckMeetable(const UnitCore& target) const {
    const float apart = (target.node->Position() - GO->Position()).Length();
    // Both limits are exclusive.
    return mUnitCore != &target && IsFree(target) && apart > InGameConfig::Single().meetCheckMinDistance &&
           apart < InGameConfig::Single().meetCheckMaxDistance;
}

void MeetCheckAction::CheckMeetUnit() {
    const auto units = UnitsAhead();
    GDebug::LogFormat("{0}", units.size());
    for (const auto& other : units) {
        if (!IsFree(*other) || !other->moveAgent || !mUnitCore->moveAgent) continue;
        const auto path = PathFinding::PathFindingMananger::Single().Find(mUnitCore->moveAgent->transform->position,
                                                                          other->moveAgent->transform->position);
        // The targets are the nodes at size / 2 and the one after, so at least 3 are needed: 3
        // nodes give 1 and 2, 6 give 3 and 4. With 2 the second index would be past the end.
        if (path.size() <= 2) continue;
        mUnitCore->moveTargetPos = path[path.size() / 2]->pos.ToVector3();
        other->moveTargetPos = path[path.size() / 2 + 1]->pos.ToVector3();
        return MeetWith(*other);
    }
}

// Searches two links deep and stops at the first hit, so the order of the links decides between
// several.
FixedPointNode* MeetCheckAction::GetStartEndNode(FixedPointNode& node) {
    for (const auto& [beside, consume] : node.Links())
        if (beside->Enable && consume == 1)
            for (const auto& further : beside->Links())
                if (!further.neighbor->IsUsable()) {
                    GDebug::Log(further.neighbor->pos.ToString());
                    return further.neighbor;
                }
    return &node;
}

}  // namespace Graywick::AI::FSM
