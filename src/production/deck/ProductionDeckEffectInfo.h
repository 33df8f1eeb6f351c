// What the deck in force does for the goods or the materials of a category, and the way to the deck screen and back.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "production/slots/SlotLine.h"
#include "ui/panels/BaseViewPanel.h"
#include "ui/widgets/PoolComponent.h"

namespace ZQ {

// One line of it.
class ProductionDeckEffectItem final : public Nuvo::UI::UIComponent {
  public:
    void Init(const std::string& name, const std::string& value, const std::string& iconPath);
    DESCRIBED

  private:
    Ref<engine::Image> skillIconImg;
    Ref<engine::Label> skillNameText, skillValueText;
};

class ProductionDeckEffectInfo final : public Nuvo::UI::PoolComponent {
  public:
    using ShowAgain = std::function<Task<>()>;

    // The deck screen takes the host's place; when the player leaves it, `showHostAgain` runs.
    void Init(SlotLine line, Ref<Nuvo::UI::BaseViewPanel> host, ShowAgain showHostAgain);
    void OnDeckPanelButton();
    // Puts the first town deck in force.
    void OnExecDeckEffectButton();
    void OnCreate() override;
    DESCRIBED

  private:
    void List();
    void AddForGoods();
    void AddForMaterials();
    void Add(const std::string& name, const std::string& value, const std::string& iconPath);

    Ref<ProductionDeckEffectItem> effectInfoItem;
    Ref<Node> skillValues, notExecSkill;
    Ref<Nuvo::UI::BaseViewPanel> parentPanel;
    ShowAgain showParentAgain;
    SlotLine shown;
};

}  // namespace ZQ
