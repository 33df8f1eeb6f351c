// A bar that shows a share of something.
#pragma once
#include "engine/scene/Rect.h"

namespace ZQ {

class Gauge : public Component {
  public:
    // Empty when there is no maximum.
    void Set(double value, double maximum = 1) {
        share = maximum > 0 ? float(std::clamp(value / maximum, 0.0, 1.0)) : 0;
        fill->node->SetActive(share > 0);
        fill->SetAnchors({0, 0}, {share, 1});
    }
    float Share() const { return share; }
    DESCRIBED

  private:
    Ref<engine::Rect> fill;
    float share = 0;
};

}  // namespace ZQ
