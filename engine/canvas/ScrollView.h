// Shows a part of a larger content that can be dragged and thrown. Lists derive from it.
#pragma once
#include "engine/canvas/ScrollBar.h"

namespace engine {

enum class Movement { Unrestricted, Elastic, Clamped };
DESCRIBED_ENUM(Movement)

class ScrollView : public Component,
                   public CatchHandler,
                   public BeginDragHandler,
                   public DragHandler,
                   public EndDragHandler,
                   public WheelHandler {
  public:
    // The viewport is the content's parent unless it is set.
    Ref<Rect> content, viewport;
    bool horizontal = false, vertical = true;
    Movement movementType = Movement::Elastic;
    float elasticity = 0.1f;  // about how many seconds it takes to spring back
    bool inertia = true;
    float decelerationRate = 0.135f;  // what is left of the speed after a second
    float scrollSensitivity = 120;    // units for a line of the wheel; a swipe on a touchpad sends some thirty
    Ref<ScrollBar> horizontalScrollbar, verticalScrollbar;
    // The normalised position, whenever the content has moved.
    Event<Vec2> onValueChanged;

    Vec2 velocity;  // units a second
    void StopMovement() { velocity = {}; }
    bool IsDragging() const { return dragging; }
    // 0,0: the content's lower left corner is seen; 1,1: its upper right one.
    Vec2 NormalizedPosition() const;
    void SetNormalizedPosition(Vec2 position);

    void OnCreate() override;
    void OnDisable() override;
    void OnLateUpdate() override;
    void OnPointerCatch(PointerEvent& event) override;
    void OnPointerBeginDrag(PointerEvent& event) override;
    void OnPointerDrag(PointerEvent& event) override;
    void OnPointerEndDrag(PointerEvent& event) override;
    void OnPointerWheel(PointerEvent& event) override;
    DESCRIBED

  protected:
    virtual void SetContentPosition(Vec2 anchored);

  private:
    struct Bounds {  // along one axis, in the viewport's units
        float viewFrom, viewTo, from, to;
        // How far the content has to move to lie within its bounds.
        float Back() const { return from > viewFrom ? viewFrom - from : to < viewTo ? viewTo - to : 0; }
        float Hidden() const { return (to - from) - (viewTo - viewFrom); }
    };
    Bounds Along(int axis) const;
    bool Moves(int axis) const { return axis ? vertical : horizontal; }
    Ref<ScrollView> OuterFor(const PointerEvent& event) const;
    void Furnish();
    void Glide(int axis, float seconds);
    void Shift(int axis, float by);
    void Tell();
    void ShowBar(const Ref<ScrollBar>& bar, int axis);

    bool dragging = false, telling = false;
    Vec2 held, start;  // where the finger took it, and where the content was then
    Vec2 last, lastNormal{-1, -1};
};

}  // namespace engine
