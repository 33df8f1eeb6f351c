// Even changes of an item, a step in each frame, in the caller's scope. However one ends (by arriving, by `complete`,
// which may be null, or with its scope), it leaves the item exactly at its target.
#pragma once
#include "layoutui/Utilities.h"

namespace OrvelUI::OrvelUI_Animations {

Task<> FadeTo(Colorable colorable, Signal<>* complete, float targetAlpha, Uint durationMs, Uint delayMs = 0);
Task<> ScaleTo(Ref<IOrvelUIElement> item, Signal<>* complete, Vec3 targetScale, Uint durationMs, Uint delayMs = 0);
// From where it is by the offset.
Task<> MoveTo(Ref<IOrvelUIElement> item, Signal<>* complete, Vec2 offsetPx, Uint durationMs, Uint delayMs = 0);
// Jumps by the offset at once, and comes back.
Task<> MoveFrom(Ref<IOrvelUIElement> item, Signal<>* complete, Vec2 offsetPx, Uint durationMs, Uint delayMs = 0);

}  // namespace OrvelUI::OrvelUI_Animations
