// Where an item takes touches: a box around its middle, at first as large as its picture.
#pragma once
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Pointer.h"
#include "layoutui/Measures.h"

namespace OrvelUI {

class TouchBox : public engine::HitArea, public engine::DownHandler, public engine::ClickHandler {
  public:
    Vec2 size;

    void OnFilled() override { size = node->GetRect()->Size(); }
    bool Hits(engine::Box, Vec2 local) override;
    void OnPointerDown(engine::PointerEvent& event) override;
    void OnPointerClick(engine::PointerEvent& event) override;
};

}  // namespace OrvelUI
