/*
 * Pairs up two moves that come towards each other. The list of moves is shared by all checks: a
 * constructor adds its move, and OnUpdate searches the list at intervals of frames. Once a partner
 * is found, each unit gets a Meet that names the other, and a JHMeetMoveAction replaces each move.
 */
#include "townsfolk/actions/JHCheckMeet.h"

#include "ai/scene/Framer.h"
#include "townsfolk/actions/JHMoveAction.h"
#include "townsfolk/actions/MeetActions.h"
#include "townsfolk/config/InGameConfig.h"

namespace ZQ {

using Config::InGameConfig;
using Graywick::SceneControl::Framer;

namespace {

struct MeetCandidates {
    std::vector<Ref<JHMoveAction>> moves;
};

// The town's moves that are under way, the oldest first.
std::vector<Ref<JHMoveAction>>& Candidates() {
    auto& moves = engine::The<MeetCandidates>().moves;
    // No move takes itself off the list, so each access first drops those that are gone or ending.
    std::erase_if(moves, [](auto& move) { return !move || move->IsDying(); });
    return moves;
}

}  // namespace

JHCheckMeet::JHCheckMeet(JHMoveAction& moveAction)
    : selfMoveAction(moveAction), mNextMeetCheckFrame(Framer::CurrentFrame() + InGameConfig::Single().meetInterval) {
    moveAction.Unit()->isBusy = false;
    Candidates().push_back(moveAction);
}

void JHCheckMeet::OnUpdate() {
    if (Framer::CurrentFrame() <= mNextMeetCheckFrame) return;
    mNextMeetCheckFrame = Framer::CurrentFrame() + InGameConfig::Single().meetCheckInterval;
    const auto partner = CheckMeetUnit();
    if (!partner || partner->Unit()->meet || selfMoveAction.Unit()->meet) return;
    AddMeetAction(selfMoveAction, *partner);
    AddMeetAction(*partner, selfMoveAction);
}

Ref<JHMoveAction> JHCheckMeet::CheckMeetUnit() const {
    for (auto& other : Candidates())
        if (other != &selfMoveAction && CheckMeetable(*other)) return other;
    return nullptr;
}

// One who stands has no direction, and so comes nobody's way.
bool JHCheckMeet::CheckMeetable(const JHMoveAction& other) const {
    const engine::Vec3 own = selfMoveAction.GetVelocity().Unit(), theirs = other.GetVelocity().Unit();
    // Directions at right angles give a product of 0 and still pass; two going the same way give 1
    // and fail.
    if (other.Unit()->isBusy || own == engine::Vec3() || theirs == engine::Vec3() || Dot(own, theirs) > 0) return false;
    const float distance = (other.node->Position() - selfMoveAction.node->Position()).Length();
    const auto& config = InGameConfig::Single();
    return distance > config.meetCheckMinDistance && distance < config.meetCheckMaxDistance;
}

void JHCheckMeet::AddMeetAction(JHMoveAction& move, const JHMoveAction& partner) {
    // The kind of move is noted before the move is destroyed, so that JHMeetStep::Resume can take
    // it up again.
    move.Unit()->Meet(Graywick::AI::Meet{.mUnitCore = partner.Unit(), .mLastLogicAction = move.eLogicAction});
    move.Destroy();
    // With this step on the node, the move's OnDestroy only frees the agent and does not halt the
    // unit.
    move.node->Add<JHMeetMoveAction>();
}

}  // namespace ZQ
