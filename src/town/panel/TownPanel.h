// What lies between the town and the hub: the signs of the facilities, and for each category a row of bubbles with the
// materials that are ready.
#pragma once
#include "master/Enums.h"
#include "town/panel/TownFacility.h"

namespace ZQ {

class TownBubbleManager;

class TownPanel final : public Nuvo::UI::UIComponent {
  public:
    void Init();
    // The rows follow the player's list. Nothing before Init.
    void Refresh();
    void OnDestroy() override;
    DESCRIBED

  private:
    Task<> tapFacility(EFacilityType type);
    Task<> openManufacturePanel(EProductionCategory category);
    // The hub's book stays open while bubbles are on their way into it.
    void CountAnimations(int more);

    std::vector<Ref<TownFacility>> m_facilityList;
    std::vector<Ref<TownBubbleManager>> m_bubbleMngList;
    Ref<Node> m_bubble;  // the template
    bool didInit = false;
    int animationCount = 0;
};

}  // namespace ZQ
