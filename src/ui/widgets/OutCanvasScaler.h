// Lets an element leave the safe area and the design's size, so that backgrounds and shades cover the whole screen.
#pragma once
#include "ui/widgets/UIComponent.h"

namespace Nuvo::UI {

struct OutCanvasScaleUtility {
    using Rect = engine::Rect;
    // The size that has the same share of the whole screen as the element has of the design.
    static engine::Vec2 ToOutSizeDelta(const Rect& rt);
    static engine::Vec2 ToOutScale(const Rect& rt, engine::Vec2 scaleBase = {1, 1});
    // Both sides by one factor: the larger one covers, the smaller one stays inside.
    static engine::Vec2 ToOutScaleAspect(const Rect& rt, bool isMax = true);
    static engine::Vec2 ToOutSizeDeltaAspect(const Rect& rt, bool isMax = true);
    static engine::Vec2 ToOutCanvasSafeAreaPosition(const Rect& rt);
};

class OutCanvasScaler final : public UIComponent {
  public:
    enum class EScaleType { Scale = 0, Pixcel = 1 };  // what of the element grows: its scale or its size
    void OnCreate() override;
    DESCRIBED

  private:
    bool m_IsAspectScale = false, m_IsMax = true;
    EScaleType m_EScaleType = EScaleType::Scale;
};
DESCRIBED_ENUM(OutCanvasScaler::EScaleType)

}  // namespace Nuvo::UI

namespace Nuvo {

// Gives a canvas the scale at which the design fits into the safe area.
class CanvasScalerSetting : public UI::UIComponent {
  public:
    void OnCreate() override { Refresh(); }
    void Refresh();
    DESCRIBED
};

}  // namespace Nuvo
