// Thin lines over a floor, a wall or a table's top while the room is edited. They lie in their node's x and z.
#pragma once
#include "engine/core/Tween.h"
#include "engine/world/MeshRenderer.h"

namespace ZQ::Room {

class DisplayGrid : public Component {
  public:
    // Hidden, below that node and in its place.
    static Ref<DisplayGrid> Create(Node& parent);
    void SetSize(engine::Vec2 size, engine::Vec2 spacing);

    // Always from the far end of the fade; what is hidden stays so.
    void DoFade(bool isShow);
    void Hide();
    bool IsShown() const { return node->IsActiveSelf(); }
    DESCRIBED

  private:
    Ref<engine::MeshRenderer> lines;
    engine::Tween fade;
};

}  // namespace ZQ::Room
