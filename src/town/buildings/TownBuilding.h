// A building that the town's configuration names. A bubble floats over it for each finished material of its category;
// where the configuration lets it be selected, a tap brings the camera to it and opens its screens.
#pragma once
#include "engine/core/Tween.h"
#include "production/town/MaterialBubble.h"

namespace ZQ::Town {

class UITownBuilding;

class TownBuilding final : public Component {
  public:
    bool isSelectable = false;
    std::string townBuildingName;
    EProductionCategory Category = EProductionCategory::None;
    std::function<void()> OnSelected;
    Ref<Node> Bubble;  // the template

    // All bubbles anew, from the player's list.
    void RefreshBubble();
    void SetSelected(bool isSelected, bool isSpring);
    void OnSpring();
    // Again and again, a second apart.
    Task<> _Spring();  // NOLINT(bugprone-reserved-identifier)
    // A label with its name, which follows it.
    Ref<UITownBuilding> InitUITownBuilding();

    void OnStart() override;
    void OnUpdate() override;
    DESCRIBED

  private:
    struct Floating {
        Production info;
        Ref<MaterialBubble> bubble;
        int position;
    };
    void addBubble(const Production& info);
    void checkRemoveBubble(const Production& info);
    void FillFreePositions();
    // -1 when all are used.
    int getBubblePositionId() const;
    engine::Vec3 positionForIndex(int index) const;
    Task<> openMaterialsDialog(EProductionCategory category);

    engine::Vec3 mDefaultScale{1, 1, 1};
    engine::Tween spring;
    std::vector<Floating> infoBubbles;
    bool isShortOfPositions = false;
};

}  // namespace ZQ::Town
