/*
 * Turns stamps into targets and times, and hands them to the character, which does the moving.
 * Prepare finds the place, from the grid, a marked position or a chair, and Act converts
 * milliseconds to seconds and starts the motion. The eased move stores its curve in EEasing, which
 * the Act of the grid move passes on. Sitting down is a sequence of its own that awaits each step.
 */
#include "story/drama/commands/MoveCommands.h"

#include <numbers>

#include "frame/log/GDebug.h"
#include "story/drama/character/MotionTables.h"

namespace ZQ::Story {

using engine::Ease;
using engine::Vec3;

// Codes 1 to 31 are the enum shifted by one, so 1 gives the first value and 31 gives InOutBounce.
// Codes 32 to 35 pick from flashes, 33 being InQuad. Anything else, such as 0 or 36, is Linear.
Ease EaseOfCode(int code) {
    constexpr int Linear = 1, InOutBounce = 31, Flash = 32;
    constexpr Ease flashes[] = {Ease::Linear, Ease::InQuad, Ease::OutQuad, Ease::InOutQuad};  // a single flash each
    // Stops the build if a value is added or removed ahead of InOutBounce, which would shift the
    // codes. A change of order among the earlier values would not show here.
    static_assert(int(Ease::InOutBounce) == InOutBounce - Linear);
    if (code >= Linear && code <= InOutBounce) return Ease(code - Linear);
    return code >= Flash && code < Flash + int(std::size(flashes)) ? flashes[code - Flash] : Ease::Linear;
}

void Story_MovecharacterBehaviour::Prepare() {
    // Two kinds of stamp come through here, and the type decides which name is logged.
    GDebug::Trace.Log(Stamp().Type == Story_BitstampType::MOVE_CHARACTER ? "Story_MovecharacterBehaviour.Init()"
                                                                         : "Story_MovecharactereasingBehaviour.Init()");
    target = Engine().GetStoryGridPosition(Stamp().horizontal, Stamp().vertical);
}

Task<> Story_MovecharacterBehaviour::Act() {
    const MoveStyle style = Stamp().isRun ? MoveStyle::Run : MoveStyle::Walk;
    return character->MoveTo(target, style, FromMs(Stamp().delay), FromMs(Stamp().duration), {}, EEasing);
}

void Story_MovecharactereasingBehaviour::ApplyStamp() {
    // The cast holds only because this command is given stamps of the easing kind.
    EEasing = EaseOfCode(static_cast<const Story_MovecharactereasingBitstamp&>(Stamp()).easing);
}

void Story_MovecharacterpointBehaviour::Prepare() {
    GDebug::Log("Story_MovecharcterBehaviour.Init()");
    target = Engine().GetStoryPosition(Stamp().position);
}

Task<> Story_MovecharacterpointBehaviour::Act() {
    return character->MoveTo(target, MoveStyle::Walk, FromMs(Stamp().delay), FromMs(Stamp().duration));
}

void Story_PumoflyBehaviour::Prepare() {
    target = Engine().GetStoryGridPosition(Stamp().horizontal, Stamp().vertical);
    // The height comes from the stamp and replaces the one of the grid, so it has to be set after
    // the lookup.
    target.y = Stamp().y;
}

Task<> Story_PumoflyBehaviour::Act() {
    return character->MoveTo(target, MoveStyle::Walk, FromMs(Stamp().delay), FromMs(Stamp().duration));
}

Task<> Story_RotatecharacterBehaviour::Act() {
    return character->RotateTo(float(Stamp().rotation), FromMs(Stamp().delay), FromMs(Stamp().duration));
}

void Story_SitchairBehaviour::Prepare() {
    chair = Engine().GetChair(Stamp().chairId);
    if (!chair) GDebug::Warning.LogFormat("chair with id {0} not found.", Stamp().chairId);
}

Task<> Story_SitchairBehaviour::Act() {
    constexpr double SeatShift = 2;
    // Already warned about in Prepare.
    if (!chair) co_return;
    const Vec3 seat = chair->Position(), ahead = chair->Rotation() * Vec3{0, 0, 1};
    // An instant seat takes the time out of the walk and the turn, but the delay still applies.
    const double delay = FromMs(Stamp().delay), time = Stamp().instant ? 0 : 1;
    // The walk goes to height 0 below the seat; the seat's real height is used only in the last
    // step.
    co_await character->MoveTo({seat.x, 0, seat.z}, MoveStyle::Walk, delay, time);
    // The chair's forward direction as a heading in degrees: (0, 0, 1) gives 0 and (1, 0, 0) gives
    // 90.
    co_await character->RotateTo(std::atan2(ahead.x, ahead.z) * 180 / std::numbers::pi_v<float>, 0, time);
    // A character of unknown gender takes the female form, since only IsMale is asked.
    co_await character->PlayMotion(MotionTables::IsMale(Stamp().character)
                                       ? EStoryCharacterMotion::SIT_CHAIR_ACTION_MALE
                                       : EStoryCharacterMotion::SIT_CHAIR_ACTION_FEMALE);
    co_await character->ShitMotionAssist(false, seat, delay, SeatShift);
}

}  // namespace ZQ::Story
