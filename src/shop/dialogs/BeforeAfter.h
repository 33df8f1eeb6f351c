// A line with an amount before and after a purchase.
#pragma once
#include "engine/canvas/Label.h"

namespace ZQ::Shop {

class BeforeAfter : public Component {
  public:
    void Show(int before, int after) {
        nowValue->text = std::to_string(before);
        resultValue->text = after < 0 ? engine::Format("<color=#E8604C>{0}</color>", after) : std::to_string(after);
    }
    DESCRIBED

  private:
    Ref<engine::Label> nowValue, resultValue;
};

}  // namespace ZQ::Shop
