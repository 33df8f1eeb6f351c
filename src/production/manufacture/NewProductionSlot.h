// A slot of the screen on which materials are dragged: it shows what is dragged over it, and sparkles when it is
// collected.
#pragma once
#include "production/slots/SlotWidget.h"

namespace ZQ {

class NewProductionSlot final : public SlotWidget {
  public:
    void SetCategory(EProductionCategory category) override;
    // The slot counts as taken, though nothing is ordered yet.
    void CreatePreviewSlotIcon(int materialId);
    // Only for a finished one. It looks empty afterwards, and keeps its state until it is set again.
    Task<> PlaySelectingEffect();
    // Its production's id, when that effect begins.
    std::function<void(int)> onCollecting;
    DESCRIBED

  private:
    void ShowState() override;
    void ShowCategory(bool on);

    Ref<engine::Image> upperIconImage, lowerIconImage;
    std::vector<std::string> upperSprites, lowerSprites;  // cooking, furniture, costume
    Ref<IconPlace> previewIconPosition;
    Ref<Node> openGround;  // a free slot takes no tap, and would look as grey as a locked one
};

}  // namespace ZQ
