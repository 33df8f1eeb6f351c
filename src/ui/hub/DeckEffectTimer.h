// The badge of the town deck that is in force, with the time that is left. The hub and the header bar both carry one.
#pragma once
#include "engine/canvas/Label.h"

namespace ZQ {

class DeckEffectTimer : public Component {
  public:
    void OnEnable() override { UpdateTime(); }
    void OnUpdate() override;
    void UpdateTime();
    DESCRIBED

  private:
    Ref<Node> deckBuff;  // a child, so that the timer goes on while it is hidden
    Ref<engine::Label> deckBuffTimerTxt;
    std::int64_t shownAt = 0;
};

}  // namespace ZQ
