// Turns a character by sideways drags, in three manners. The room uses the third.
#pragma once
#include "ai/input/EventData.h"
#include "engine/scene/Node.h"

namespace Graywick::Utility {

class NeliaRotateBase {
  public:
    virtual ~NeliaRotateBase() = default;
    void Rotate(const EventData& drag) { Drag(drag.currentTouch->touch.delta.x * characterDragSpeed); }
    // One frame.
    virtual void Rotate() = 0;

    Ref<Node> rotateTarget;
    float characterDragSpeed = 0.2f;  // degrees to a pixel

  protected:
    virtual void Drag(float degrees) = 0;
    void Turn(float degrees);
    // In the fitting view, and not while the costume is changed.
    static bool MayTurn();
};

// Spins on, and slows down.
class NeliaRotateVer1 : public NeliaRotateBase {
  public:
    using NeliaRotateBase::Rotate;
    void Rotate() override;

  private:
    void Drag(float degrees) override;
    float mCurrentSpeed = 0;
};

// Eases through the angle that was dragged.
class NeliaRotateVer2 : public NeliaRotateBase {
  public:
    using NeliaRotateBase::Rotate;
    void Rotate() override;

  private:
    void Drag(float degrees) override;
    float mTargetRotateX = 0;
};

// Eases too; a drag against the spin counts three times, and what is left drains faster once the finger is off.
class NeliaRotateVer3 : public NeliaRotateBase {
  public:
    using NeliaRotateBase::Rotate;
    void Rotate() override;
    float maxSpeed = 571;  // degrees a second

  private:
    void Drag(float degrees) override;
    float mRemainAngle = 0;
    bool mIsDrag = false;
};

}  // namespace Graywick::Utility
