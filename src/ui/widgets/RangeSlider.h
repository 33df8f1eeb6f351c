// A slider of which only a part can be reached, unless it is let go.
#pragma once
#include "engine/canvas/Slider.h"

namespace Nuvo::UI {

class RangeSlider : public engine::Slider {
  public:
    float rangeMin() const { return m_RangeMin; }
    float rangeMax() const { return m_RangeMax; }
    bool isRangeHold() const { return m_IsRangeHold; }
    void rangeMin(float v) { m_RangeMin = v; }
    void rangeMax(float v) { m_RangeMax = v; }
    void isRangeHold(bool on) { m_IsRangeHold = on; }
    void Set(float input, bool sendCallback) override;
    DESCRIBED

  private:
    float m_RangeMin = 0, m_RangeMax = 1;
    bool m_IsRangeHold = false;  // the whole slider can be used
};

}  // namespace Nuvo::UI
