/*
 * The count lives outside the component, so a new Framer must set it back.
 */
#include "ai/scene/Framer.h"

namespace Graywick::SceneControl {

DESCRIBE_LAYOUT(Framer, Component, FIELDS(), ACTIONS())

void Framer::OnCreate() {
    SimpleSingleComponent::OnCreate();
    engine::The<Count>().mFrame = 0;
}

}  // namespace Graywick::SceneControl
