// Goes along with a move through the town and looks out for somebody who comes the other way. Then both stop to meet.
#pragma once
#include <cstdint>

#include "engine/core/Ref.h"

namespace ZQ {

class JHMoveAction;

class JHCheckMeet {
  public:
    // From now on others can meet this move too, for as long as it lasts.
    explicit JHCheckMeet(JHMoveAction& moveAction);
    void OnUpdate();

  private:
    Ref<JHMoveAction> CheckMeetUnit() const;
    bool CheckMeetable(const JHMoveAction& other) const;
    static void AddMeetAction(JHMoveAction& move, const JHMoveAction& partner);

    JHMoveAction& selfMoveAction;
    std::int64_t mNextMeetCheckFrame;
};

}  // namespace ZQ
