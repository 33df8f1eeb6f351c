// An actor that lives in fixed-point numbers alone, the component that shows it, and the small records beside them.
#pragma once
#include "ai/pathfinding/fixed/FixedPointMoveAgent.h"
#include "engine/scene/Node.h"
#include "townsfolk/unit/UnitAttribute.h"

namespace Graywick::AI {

struct ActorCore {
    UnitAttribute unitAttribute;
    std::shared_ptr<PathFinding::FixedPoint::FixedPointMoveAgent> fixedPointMoveAgent;
    std::shared_ptr<PathFinding::FixedPoint::FixedPointTransform> transform;
};

class ActorViever : public Component {
  public:
    void Init(std::shared_ptr<const ActorCore> actorCore) { mActorCore = std::move(actorCore); }
    // In pixels, by the main camera.
    engine::Vec2 ScreenPosition() const;
    bool IsInScreen() const;

    void OnUpdate() override;
    DESCRIBED

  private:
    std::shared_ptr<const ActorCore> mActorCore;
};

// Who does what to whom, and where.
struct StatusInfo {
    int casterId = 0, actionId = -1, status = 1, targetId = 0;
    engine::Vec3 position, forward;
};

class UnitDataModel : public Component {
  public:
    Math::FixedPoint::FixedPointVector3 targetPosition;
    DESCRIBED
};

// Only a mark, for a unit's widgets.
class BaseUnitUI : public Component {
    DESCRIBED
};

}  // namespace Graywick::AI
