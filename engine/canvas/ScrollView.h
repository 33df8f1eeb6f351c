// Shows a part of a larger content that can be dragged and thrown. Lists derive from it.
#pragma once
#include "engine/canvas/ScrollBar.h"

namespace engine {

enum class Movement { Unrestricted, Elastic, Clamped };
DESCRIBED_ENUM(Movement)

class ScrollView : public Component,
                   public DownHandler,
                   public BeginDragHandler,
                   public DragHandler,
                   public EndDragHandler,
                   public WheelHandler {
  public:
    Ref<Rect> content, viewport;  // the viewport is the content's parent unless a layout says otherwise
    bool horizontal = false, vertical = true;
    Movement movementType = Movement::Elastic;
    float elasticity = 0.1f;  // seconds that it takes to spring back, about
    bool inertia = true;
    float decelerationRate = 0.135f;  // what is left of the speed after a second
    float scrollSensitivity = 60;     // units for a line of the wheel
    Ref<ScrollBar> horizontalScrollbar, verticalScrollbar;
    // The normalised position, whenever the content has moved.
    Event<Vec2> onValueChanged;

    Vec2 velocity;  // units a second
    void StopMovement() { velocity = {}; }
    bool IsDragging() const { return dragging; }
    // 0,0: the content's lower left corner is seen; 1,1: its upper right one.
    Vec2 NormalizedPosition() const;
    void SetNormalizedPosition(Vec2 position);
    Vec2 ViewportSize() const;

    void OnCreate() override;
    void OnDisable() override;
    void OnLateUpdate() override;
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerBeginDrag(PointerEvent& event) override;
    void OnPointerDrag(PointerEvent& event) override;
    void OnPointerEndDrag(PointerEvent& event) override;
    void OnPointerWheel(PointerEvent& event) override;
    DESCRIBED

  protected:
    virtual void SetContentPosition(Vec2 anchored);

  private:
    // How far the content would have to go back to lie within its bounds, after a move.
    Vec2 Beyond(Vec2 move) const;
    void ShowBars();
    void FollowBars();
    bool dragging = false;
    Vec2 grip, contentStart, last, lastBounds;
};

}  // namespace engine
