// The badge of the town deck that is in force, with the time that is left. The hub and the header bar both carry one.
#pragma once
#include "engine/canvas/Label.h"

namespace ZQ {

class DeckEffectTimer : public Component {
  public:
    void OnCreate() override;
    DESCRIBED

  private:
    void Show(std::int64_t secondsLeft);
    Ref<Node> deckBuff;
    Ref<engine::Label> deckBuffTimerTxt;
};

}  // namespace ZQ
