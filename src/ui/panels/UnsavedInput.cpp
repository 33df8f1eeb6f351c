/*
 * Looks up each recorded screen's panel in its layer and tests it by cast; without a PanelRoot the
 * answer is false.
 */
#include "ui/panels/UnsavedInput.h"

#include "engine/scene/World.h"
#include "ui/panels/PanelRoot.h"

namespace Nuvo::UI {

bool UnsavedInput::IsAnywhere() {
    const auto root = engine::The<engine::World>().Find<PanelRoot>();
    return root && std::ranges::any_of(root->stack.Records(), [&](auto& record) {
               return dynamic_cast<UnsavedInput*>(root->Layer(record.m_Type->layer).Get(record.m_Type).Get());
           });
}

}  // namespace Nuvo::UI
