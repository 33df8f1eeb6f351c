#include "layoutui/items/TouchBox.h"

#include "layoutui/LayoutEngine.h"

namespace OrvelUI {

bool TouchBox::Hits(engine::Box, Vec2 local) {
    // To what is scaled to nothing, every pixel is its middle.
    const auto placing = engine::Canvas::Where(*node);
    return placing.ax * placing.by != placing.ay * placing.bx && engine::Box{size * -0.5f, size}.Contains(local);
}

void TouchBox::OnPointerDown(engine::PointerEvent& event) {
    if (Pointer::Is(event)) LayoutEngine::Current().Monitor().Press(node->Get<OrvelUI_Item>());
}

void TouchBox::OnPointerClick(engine::PointerEvent& event) {
    if (Pointer::Is(event)) LayoutEngine::Current().Monitor().Click();
}

}  // namespace OrvelUI
