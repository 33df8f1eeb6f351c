// The sign of a facility, which opens it. During the first lessons only the one that they need can be tapped. A house
// has no materials of its own, and does what its sign does.
#pragma once
#include "engine/canvas/CanvasGroup.h"
#include "ui/widgets/Buttons.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ {

enum class EFacilityType { None, Cooking, Cooking_Material, Costume, Costume_Material, Furniture, Furniture_Material };
DESCRIBED_ENUM(EFacilityType)

class TownFacility final : public Nuvo::UI::UIComponent {
  public:
    void Setup(std::function<void(EFacilityType)> tapEvent);
    void OnClick();
    void OnUpdate() override;
    DESCRIBED

  private:
    EFacilityType m_facilityType = EFacilityType::None;
    Ref<Node> m_house;
    std::function<void(EFacilityType)> m_tapEvent;
    Ref<engine::CanvasGroup> lessonLock;
};

// Has a wait of its own after the last click.
class TownFacilityButton final : public Nuvo::UI::Nuvo_Button {
  public:
    bool CanClick() const override;
    DESCRIBED

  private:
    float mBtnDelay = 1;
};

}  // namespace ZQ
