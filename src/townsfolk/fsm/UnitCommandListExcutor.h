// Has a character with a RoomUnitAI act a fixed piece once: it stands, runs to and fro, and shows some expressions.
#pragma once
#include "engine/scene/Node.h"

namespace Graywick::AI {

struct Command {
    int conditionId = 0;  // 0: stand by
    engine::Vec3 targetPos;
    float duration = 0;  // seconds of real time
};

class UnitCommandListExcutor : public Component {
  public:
    // An empty machine in the place of the character's own.
    void InitActingPlayFiniteStateMachine();

    void OnStart() override;
    void OnUpdate() override;
    DESCRIBED

  private:
    void Give(const Command& command, bool isOn);

    std::size_t begun = 0;  // commands; the last one is never ended
    double mNextCommandTime = 0;
};

}  // namespace Graywick::AI
