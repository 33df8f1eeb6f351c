// A bubble of the town's panel. It floats with a finished material in it; a copy of it flies to the hub's item box.
#pragma once
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/core/Tween.h"
#include "production/ProductionService.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ {

class IconPlace;

class TownBubble final : public Nuvo::UI::UIComponent {
  public:
    const Production& Info() const { return m_info; }
    bool IsUsed() const { return bool(m_info); }

    // Shows it; `isInitAnim` lets it float.
    void Setup(Production record, bool isInitAnim);
    // Hides it.
    void ResetMaterial();
    // Takes over its material, and stands hidden where it is seen. It takes no touches.
    void TakePlaceOf(const TownBubble& other);
    // Stars, the flight, and the burst at its end.
    engine::Tween PlayEffect();
    DESCRIBED

  private:
    void InitAnim();
    engine::Tween FlyTo(Ref<Node> target);
    void SetStars(float alpha);

    Ref<IconPlace> m_matetialIcon;
    Ref<engine::CanvasGroup> m_iconCanvasGroup;
    Ref<engine::Image> m_bubble;
    std::vector<Ref<engine::Image>> m_stars;
    Production m_info;
    engine::Tween floatAnimation;
};

}  // namespace ZQ
