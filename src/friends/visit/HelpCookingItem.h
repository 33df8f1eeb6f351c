// One place on a friend's stove: empty, or a dish that counts down.
#pragma once
#include "production/slots/SlotWidget.h"

namespace ZQ::Friend {

class HelpCookingItem final : public SlotWidget {
  public:
    // A dish whose recipe the tables don't know leaves the place empty.
    void Set(const Production& production);
    // Shows the dish as done when a help takes off all the time that it has left.
    void Shorten();
    DESCRIBED

  private:
    void ShowState() override;

    Ref<Node> Frame, ProductionCategoryWatermark;
};

}  // namespace ZQ::Friend
