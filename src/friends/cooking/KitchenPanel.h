// What the host's and the guest's view of a shared kitchen have in common: a row of slots, asked for when the panel
// opens and after whatever may have changed them.
#pragma once
#include "friends/cooking/KitchenGrid.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/PoolComponent.h"

namespace ZQ::PairCooking {

// How many of a kitchen's empty slots can still be used today.
inline int FreeSlots(int slots, int dishes, int usedToday) { return std::max(0, slots - std::max(dishes, usedToday)); }

class KitchenPanel : public Nuvo::UI::DialogPanel {
  public:
    void OnShowApiReq() final;
    void OnHide() override;
    // Asks the server again and shows the panel as after a return: at once, or when the dialogs over the panel have
    // gone.
    void Reload();
    // The same, as an action that may outlive the panel.
    std::function<void()> Reloader();
    DESCRIBED

  protected:
    virtual void Query() = 0;
    void ReloadOnReturn() { isStale = true; }
    void ShowCells(std::vector<KitchenGridData> row);

    Ref<Nuvo::UI::PoolComponent> pool;

  private:
    Ref<Node> gridParent;
    Ref<KitchenGrid> gridTemplate;
    std::vector<Ref<KitchenGrid>> cells;
    bool isStale = false;
};

}  // namespace ZQ::PairCooking
