/*
 * Looks up the node's rectangle on each call and adds one where it is missing.
 */
#include "ui/widgets/UIComponent.h"

namespace Nuvo::UI {

DESCRIBE_LAYOUT(UIComponent, Component, FIELDS(), ACTIONS())

engine::Rect& UIComponent::rectTransform() {
    if (auto* rect = node->GetRect()) return *rect;
    return *node->Add<engine::Rect>();
}

}  // namespace Nuvo::UI
