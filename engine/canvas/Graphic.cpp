/*
 * Adds a joining graphic to the canvas's list, in the order the tree is walked.
 */
#include "engine/canvas/Graphic.h"

namespace engine {

DESCRIBE_LAYOUT(Graphic, Component, FIELDS(color, raycastTarget), ACTIONS())
DESCRIBE_LAYOUT(HitArea, Graphic, FIELDS(), ACTIONS())

void Graphic::Join(Canvas& canvas, Placed&) { Graphics(canvas).push_back(this); }

}  // namespace engine
