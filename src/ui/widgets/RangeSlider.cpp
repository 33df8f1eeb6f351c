/*
 * Pulls the input into the range before the base slider takes it; an upper bound at or beyond
 * maxValue is not applied here.
 */
#include "ui/widgets/RangeSlider.h"

namespace Nuvo::UI {

DESCRIBE_LAYOUT(RangeSlider, engine::Slider, FIELDS(m_RangeMin, m_RangeMax, m_IsRangeHold), ACTIONS())

void RangeSlider::Set(float input, bool sendCallback) {
    if (!m_IsRangeHold) {
        input = input > m_RangeMax && m_RangeMax < maxValue ? m_RangeMax : std::max(input, m_RangeMin);
        m_RangeMax = std::max(m_RangeMax, m_RangeMin);
    }
    Slider::Set(input, sendCallback);
}

}  // namespace Nuvo::UI
