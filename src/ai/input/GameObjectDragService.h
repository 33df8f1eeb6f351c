// Lets the player pick a thing up with a long press and carry it over the ground. Its owner sets the layers and the
// callbacks, calls Init, and switches the camera off while something is carried.
#pragma once
#include <functional>

#include "engine/scene/Node.h"

namespace Graywick {

class GameObjectDragService {
  public:
    bool isDragable = true;
    bool isTargetEulerAngle = false;  // what is picked up turns to that angle
    engine::Vec3 targetEulerAngle;
    int groundLayer = 0, unitLayer = 0;
    std::function<void(Node&)> onTouchBegin, onDragBegin, onDrag, onDragEnd;

    void Init();
    bool IsDraging() const { return mDraging; }
    // Whom a long press lifts: whoever the finger came down on, though they have walked on, or else who is there now.
    Ref<Node> Pressed() const { return touched && touched->IsActive() ? touched : UnitUnderTouch(); }
    static bool IsBlockByUI();
    void OnDragBegin(Node& object);
    // As if the finger had been lifted.
    void CancelDrag();
    // The ground under the first touch; where there is none, the last that there was.
    engine::Vec3 GetDragPosition();

  private:
    Ref<Node> UnitUnderTouch() const;
    void OnDrag();

    Scope scope;
    bool mDraging = false;
    Ref<Node> touched, mDragGameObject;
    engine::Vec3 lastGround;
};

}  // namespace Graywick
