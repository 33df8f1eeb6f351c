// What the deck in force does for the goods of a category, and the way to the deck screen and back.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "master/Enums.h"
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
    void Init(EProductionCategory category, Ref<Nuvo::UI::BaseViewPanel> host, ShowAgain showHostAgain);
    // The same for the materials of the category.
    void InitForMaterials(EProductionCategory category, Ref<Nuvo::UI::BaseViewPanel> host, ShowAgain showHostAgain);
    void OnDeckPanelButton();
    DESCRIBED

  private:
    void Begin(Ref<Nuvo::UI::BaseViewPanel> host, ShowAgain showHostAgain);
    void Add(const std::string& name, const std::string& value, const std::string& iconPath);

    Ref<ProductionDeckEffectItem> effectInfoItem;
    Ref<Node> skillValues, notExecSkill;
    Ref<Nuvo::UI::BaseViewPanel> parentPanel;
    ShowAgain showParentAgain;
};

}  // namespace ZQ
