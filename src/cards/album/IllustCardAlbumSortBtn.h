// Lets a button blush while the pointer is over it.
#pragma once
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Pointer.h"

namespace ZQ::IllustCardAlbum {

class IllustCardAlbumSortBtn : public Component, public engine::EnterHandler, public engine::ExitHandler {
  public:
    void OnPointerEnter(engine::PointerEvent&) override { Tint({1, 0.8f, 0.8f, 1}); }
    void OnPointerExit(engine::PointerEvent&) override { Tint({}); }
    DESCRIBED

  private:
    void Tint(engine::Color color) {
        if (const auto graphic = node->Get<engine::Graphic>()) graphic->color = color;
    }
};

}  // namespace ZQ::IllustCardAlbum
