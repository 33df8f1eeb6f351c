// The behaviours that change how an item is drawn. What they change goes back to the pool with the item's components.
#pragma once
#include "engine/core/Tween.h"
#include "layoutui/behaviours/OrvelUI_Behaviour.h"

namespace OrvelUI {

// Covers the whole screen with a colour, and keeps touches from all that lies below.
class OrvelUI_ScreencolorBehaviour : public BehaviourOf<OrvelUI_ScreencolorBitstamp> {
  public:
    void Init() override;
};

// Tints the picture.
class OrvelUI_SrcolorBehaviour : public BehaviourOf<OrvelUI_SrcolorBitstamp> {
  public:
    void Init() override;
};

// The picture is not drawn: its shape is a window for masked items, in a dialog for those just below its items.
class OrvelUI_MaskBehaviour : public BehaviourOf<OrvelUI_MaskBitstamp> {
  public:
    void Init() override;
    Task<> StartStream() override;
};

// A pulsing light on the picture: while something is dragged over it, while a condition holds, or always.
class OrvelUI_ShaderBehaviour : public BehaviourOf<OrvelUI_ShaderBitstamp> {
  public:
    Task<> StartStream() override;

  private:
    void FollowDrags();
    void toggleShader(bool shouldShow);
    engine::Tween highlight;
    bool isDragging = false, isHovering = false;
};

// The size, spacing, box, alignment and colours of a text.
class OrvelUI_TextstyleBehaviour : public BehaviourOf<OrvelUI_TextstyleBitstamp> {
  public:
    void Init() override;

  private:
    void ApplyColors(ItemText& text) const;
};

}  // namespace OrvelUI
