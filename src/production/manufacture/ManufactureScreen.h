// Base of the two screens of a facility for materials: its slots, its list, the deck's help, and all that leads from a
// tap on a material to its order.
#pragma once
#include "production/ProductionActions.h"
#include "production/deck/ProductionDeckEffectInfo.h"
#include "production/deck/ProductionEffectExec.h"
#include "production/manufacture/OrderListWindow.h"
#include "production/slots/SlotRow.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ {

// Whoever opens one of the screens says first whose it is.
struct ManufacturePanelDC : Nuvo::DataController<ManufacturePanelDC> {
    EProductionCategory Category = EProductionCategory::None;
};

class ManufactureScreen : public Nuvo::UI::DialogPanel {
  public:
    // However it ends, also on the way to the shop; set by the opener on the shown screen.
    std::function<void()> OnCloseCallback;

    static void ActionOrderPlaySE(EProductionCategory category);
    void OnInit() override;
    void OnShow() override;
    void OnHide() override;
    void OnDisable() override { TellClosed(); }
    void OnReturnBtn() override { CloseButton(); }
    void CloseButton();
    DESCRIBED

  protected:
    // ---- where the screens differ ----
    virtual void onTappedOpenSlot() {}
    virtual Task<> claimProduction(Ref<SlotWidget> slot) { return engine::Finished<>(); }
    virtual void updateProductionSlots() { slots->Build(Line()); }
    // A hurry or a purchase was refused, and the player has been told why.
    virtual void OnRefused() {}
    // The screens between this one and a material's detail.
    virtual SpendQuestion::Screens Between() { return {}; }

    SlotLine Line() const { return {category, true}; }
    void onTappedOptionIcon(const Row<MMaterial>& material);
    Task<> tryStartManufacture(int materialId);
    // Says so when it does not.
    bool FitsIntoBox(const PlayerProductionInfo& production);
    // Either button closes those screens too.
    void MaxItemBox(SpendQuestion::Screens closed = {});
    void OpenGetMaterialDialog(const Production& production);

    EProductionCategory category = EProductionCategory::None;
    Ref<SlotRow> slots;
    Ref<OrderListWindow> orderListWindow;

  private:
    void TellClosed();
    void onTappedSlot(SlotWidget& slot);
    void Order(const Row<MMaterial>& material, bool isQuick);
    void ProductionAndRecive(const Row<MMaterial>& material);
    void NoFreeSlot();
    void popupBuySlot(bool isEffectExec);
    // A call that does nothing once the screen is gone.
    std::function<void()> Later(std::function<void(ManufactureScreen&)> call);

    Ref<engine::Label> windowTitle, diamonds;
    Ref<engine::Image> facilityImage;
    std::vector<std::string> facilityImages;  // cooking, furniture, costume
    Ref<ProductionDeckEffectInfo> deckEffectInfo;
    Ref<ProductionEffectExec> effectExecInfo;
};

}  // namespace ZQ
