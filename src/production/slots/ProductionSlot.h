// A slot of the kitchen, the sewing table, the carpenter's bench and the plain list of materials. A dish that is cooked
// with a friend shows that friend.
#pragma once
#include "production/slots/SlotWidget.h"

namespace ZQ {

class ProductionSlot final : public SlotWidget {
  public:
    void SetCategory(EProductionCategory category) override;
    DESCRIBED

  private:
    void ShowState() override;

    Ref<Node> Frame, Plus, FriendIconFrame;
    Ref<engine::Image> ProductionCategoryWatermark, FriendIconImage;
    std::vector<std::string> watermarks;  // cooking, furniture, costume
};

}  // namespace ZQ
