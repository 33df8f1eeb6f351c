/*
 * Emits the desktop's resize signal once, with a fixed size, when the component starts.
 */
#include "ai/scene/ScreenSize.h"

#include "engine/device/Desktop.h"

namespace Graywick::PathFinding {

DESCRIBE_LAYOUT(ScreenSize, Component, FIELDS(), ACTIONS())

void ScreenSize::OnStart() { engine::The<engine::Desktop>().resize.Emit({960, 540}); }

}  // namespace Graywick::PathFinding
