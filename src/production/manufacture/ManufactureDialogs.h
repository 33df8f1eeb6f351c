// What the dialogs of both material screens hold: a limit that has been reached, and what has been received.
#pragma once
#include "production/icons/IconPlace.h"
#include "ui/panels/ParentPanel.h"

namespace ZQ {

// How often a material was ordered in this day or week, of how often it can be. Hidden for one without a limit.
class ManufactureLimitMark final : public Nuvo::UI::UIComponent {
  public:
    void Show(const Row<MMaterial>& material);
    DESCRIBED

  private:
    Ref<engine::Label> periodText, countText;
};

class ManufactureLimitSimpleChild final : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<ManufactureLimitMark> limitIcon;
};

struct ManufactureLimitChildData final : Nuvo::UI::ChildData<ManufactureLimitSimpleChild> {
    explicit ManufactureLimitChildData(int mMaterialId) : MMaterialId(mMaterialId) {}
    int MMaterialId;
};

class ManufactureRecievedSimpleChild final : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::Label> materialNameText;
    Ref<IconPlace> materialIconPosition;
};

struct ManufactureRecievedChildData final : Nuvo::UI::ChildData<ManufactureRecievedSimpleChild> {
    ManufactureRecievedChildData(Row<ZQ::MMaterial> material, int amount)
        : MMaterial(std::move(material)), Amount(amount) {}
    Row<ZQ::MMaterial> MMaterial;
    int Amount;
};

}  // namespace ZQ
