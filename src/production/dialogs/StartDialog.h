// Base of the dialogs that start a recipe: what it takes and how long, and the two ways to start it, plain and at once.
#pragma once
#include "production/ProductionActions.h"
#include "production/dialogs/Clocks.h"
#include "production/icons/MaterialDisplay.h"
#include "ui/panels/PanelKinds.h"
#include "ui/widgets/PoolComponent.h"
#include "ui/widgets/UIMaskDisable.h"

namespace ZQ {

class StartDialog : public Nuvo::UI::DialogPanel {
  public:
    // The opener sets them on the shown dialog. Without the first, a start closes the dialog.
    std::function<void()> OnStartedRecipe, OnCanceledRecipe, NoFreeSlotEvent;

    void OnConfirmButton(bool isQuick);
    void OnCancelButton();
    DESCRIBED

  protected:
    // A recipe of either table.
    struct Offer {
        ProductionOrder order;
        ZQResource product;  // what the question about hurrying shows
        ZQResource recipeItem;
        std::vector<ZQResource> materials;
        int minutes = 0, eventGroupId = 0, cluster = 0;
    };
    void ShowOffer(std::optional<Offer> shown);
    virtual void OnQuickCollected(const ProductionYield& yield) { ProductionActions::ShowCollected(yield); }

    Ref<engine::Label> windowTitle;
    Ref<Nuvo::UI::PoolComponent> pool;

  private:
    int CorrectedSeconds() const;
    // The key of what is missing; empty when all is there.
    std::string ShowIngredients();
    Task<> Start();
    void AskQuickStart();
    void NoFreeSlot();

    Ref<CorrectedValue> duration;
    Ref<CategoryClock> clock;
    Ref<Node> materialsContainer;
    Ref<MaterialDisplay> materialTemplate;
    Ref<engine::Label> confirmButtonWarningText, quickButtonWarningText;
    Ref<UIMaskDisable> confirmButtonMaskDisable, quickButtonMaskDisable;
    std::string textKeys;  // what the keys of the texts about full slots begin with
    std::optional<Offer> offer;
    bool haveSufficientResources = false;
};

}  // namespace ZQ
