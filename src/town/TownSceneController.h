// The root of the town's interface, by which screens outside the scene reach its panel and its effect.
#pragma once
#include "frame/single/DataController.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ {

class TownPanel;
namespace Town {
class TownCardAndBirthdayEffectController;
}

class TownSceneController final : public Nuvo::UI::UIComponent {
  public:
    Ref<Town::TownCardAndBirthdayEffectController> EffectController() const { return m_effectController; }
    Ref<ZQ::TownPanel> TownPanel() const { return m_townPanel; }

    void OnStart() override;
    DESCRIBED

  private:
    Ref<Town::TownCardAndBirthdayEffectController> m_effectController;
    Ref<ZQ::TownPanel> m_townPanel;
    Ref<Node> m_effectParent;
};

class TownManager : public Nuvo::DataController<TownManager> {
  public:
    Ref<TownSceneController> TownScene;  // none while the player is elsewhere
};

}  // namespace ZQ
