// What has just been collected, and how far its experience has brought the player.
#pragma once
#include "engine/canvas/Slider.h"
#include "production/icons/IconPlace.h"
#include "protocol/ResourceRecords.h"
#include "ui/panels/ParentPanel.h"

namespace ZQ {

class ProductionCompleteSimpleDialog final : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    void FillGauge(int gained);

    Ref<IconPlace> iconPosition;
    Ref<engine::Label> message, expGain, changeTicketText, rankText;
    Ref<engine::Slider> expGauge;
    Ref<Node> changeTicketMessage;
};

struct ProductionCompleteSimpleChildData final : Nuvo::UI::ChildData<ProductionCompleteSimpleDialog> {
    ProductionCompleteSimpleChildData(ResourceInfo productionResult, int exp, bool haveItem)
        : ProductionResult(productionResult), Exp(exp), haveProductionItem(haveItem) {
        OverrideSize = {1015, 760};
    }
    ResourceInfo ProductionResult;
    int Exp;
    bool haveProductionItem;  // a costume that the player had already
};

}  // namespace ZQ
