// The cells of the lists of materials that can be ordered.
#pragma once
#include "production/icons/IconPlace.h"
#include "production/icons/ProductionIcons.h"
#include "ui/lists/CellGrid.h"

namespace ZQ {

class ManufactureOptionIcon;

struct ManufactureOptionIconData final : Nuvo::UI::ITableViewCellData {
    using Handler = std::function<void(ManufactureOptionIcon&)>;
    Row<ZQ::MMaterial> MMaterial;
    Handler TapHandler, DragHandler;
};

// A material with its marks: locked until some rank, or limited in a day or a week.
class ManufactureOptionIcon : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int index, const Nuvo::UI::CellData& cellData) override;
    // Neither does anything while it is locked.
    void OnTap() { Tell(&ManufactureOptionIconData::TapHandler); }
    void OnDrag() { Tell(&ManufactureOptionIconData::DragHandler); }

    Row<ZQ::MMaterial> MMaterial() const { return data ? data->MMaterial : nullptr; }
    Ref<ZQ::MaterialIcon> MaterialIcon() const { return iconPosition->Icon()->GetIcon<ZQ::MaterialIcon>(); }
    bool isLock() const;
    DESCRIBED

  private:
    void Tell(ManufactureOptionIconData::Handler ManufactureOptionIconData::*handler);

    Ref<IconPlace> iconPosition;
    Ref<Node> lockObject, limitIcon;
    Ref<engine::Label> lockText;
    std::shared_ptr<ManufactureOptionIconData> data;
};

// The same with its name, its time, and how many the player has.
class OrderMaterialCellIcon final : public ManufactureOptionIcon {
  public:
    void tableViewCell(int index, const Nuvo::UI::CellData& cellData) override;
    DESCRIBED

  private:
    Ref<Node> ProductionTimeObject, OwnAmountObject;
    Ref<engine::Label> nameText, ProductionTimeText, OwnAmountText;
};

}  // namespace ZQ
