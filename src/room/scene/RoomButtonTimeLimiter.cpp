/*
 * Puts long presses through the ButtonController that buttons use, so both share one record of the
 * last press and one delay.
 */
#include "room/scene/RoomButtonTimeLimiter.h"

#include "ui/widgets/Buttons.h"

namespace ZQ::Room {

using Nuvo::UI::ButtonController;

DESCRIBE_LAYOUT(RoomButtonTimeLimiter, Component, FIELDS(waitTime), ACTIONS())

bool RoomButtonTimeLimiter::MayLongPress() const { return ButtonController::Instance().CanBtnDelayOver(waitTime); }

void RoomButtonTimeLimiter::WaitForTime() {
    ButtonController::Instance().SetBtnClickCache();
    ButtonController::Instance().NextLongDelay = true;
}

}  // namespace ZQ::Room
