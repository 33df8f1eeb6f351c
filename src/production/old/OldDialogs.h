// What the dialogs of the screen for one category hold.
#pragma once
#include "production/ProductionService.h"
#include "production/icons/IconPlace.h"
#include "protocol/ResourceRecords.h"
#include "ui/panels/ParentPanel.h"

namespace ZQ {

template <class TDialog>
struct ProductionDialogData : Nuvo::UI::ChildData<TDialog> {
    explicit ProductionDialogData(Production info) : productionInfo(std::move(info)) {
        this->OverrideSize = {1150, 702};
        this->OverridePosition = {0, 1};
    }
    Production productionInfo;
};

// What the last answer has brought of a production.
class ProductionCompleteDialog final : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::Label> message;
};
using ProductionCompleteDialogData = ProductionDialogData<ProductionCompleteDialog>;

// A running production, and what it costs to hurry it.
class ProductionDetailDialog final : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    void ShowPrice(int price);

    Ref<IconPlace> recipeIcon;
    Ref<engine::Label> message, countdown;
};
using ProductionDetailDialogData = ProductionDialogData<ProductionDetailDialog>;

// The same with its recipe and the purse.
class ProductionQuickFinishSimpleDialog final : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<IconPlace> iconPosition;
    Ref<engine::Label> message, recipeName, countdown, haveDiamondAmount, afterPurchaseDiamondAmount;
};
using ProductionQuickFinishSimpleDialogData = ProductionDialogData<ProductionQuickFinishSimpleDialog>;

}  // namespace ZQ
