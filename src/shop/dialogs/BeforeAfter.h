// A line with an amount before and after a purchase.
#pragma once
#include "engine/canvas/Label.h"

namespace ZQ::Shop {

class BeforeAfter : public Component {
  public:
    void Show(int before, int after) {
        nowValue->text = engine::Format("{0:N0}", before);
        resultValue->text = engine::Format(after < 0 ? "<color=#E8604C>{0:N0}</color>" : "{0:N0}", after);
    }
    DESCRIBED

  private:
    Ref<engine::Label> nowValue, resultValue;
};

}  // namespace ZQ::Shop
