// A facility of the town: materials are dragged from its list over free slots, and swept up when they are ready.
#pragma once
#include "production/manufacture/ManufactureBubbles.h"
#include "production/manufacture/ManufactureDragController.h"
#include "production/manufacture/ManufactureScreen.h"

namespace ZQ {

class ManufactureNewPanel final : public ManufactureScreen {
  public:
    // Those that fit into the box together: of each material as many as fit, from the first on.
    static Productions Receivable(const Productions& finished);

    void OnInit() override;
    DESCRIBED

  private:
    using Slots = ManufactureDragController::Slots;

    void updateProductionSlots() override;
    Task<> claimProduction(Ref<SlotWidget> slot) override;
    void OnRefused() override { APIErrorDialog(); }

    Slots FinishedSlots() const;
    void setBubbles();
    Task<> onDraggedOptionIcon(Ref<ManufactureOptionIcon> icon);
    // `isSwept`: they have sparkled already.
    Task<> CollectAll(Slots finished, bool isSwept);
    Task<> playSlotsEffect(Slots collected);
    Task<ProductionService::Collection> Collect(Productions productions);
    static void APIErrorDialog();

    Ref<ManufactureBubbleManager> bubbleManager;
    Ref<ManufactureDragController> dragController;
    float playSlotEffectDelay = 0.15f;
};

}  // namespace ZQ
