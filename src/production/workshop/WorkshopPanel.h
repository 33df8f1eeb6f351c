// Base of the kitchen, the sewing table and the carpenter's bench. Each has two halves: its recipes, which the single
// screens list in their own way, and its slots, which all work alike.
#pragma once
#include "production/deck/ProductionDeckEffectInfo.h"
#include "production/deck/ProductionEffectExec.h"
#include "production/slots/SlotRow.h"
#include "ui/panels/PanelKinds.h"
#include "ui/sound/SoundVariants.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ {

class StartDialog;

// What the screen's helper says; an empty name is silence.
struct WorkshopVoices {
    std::string awakeVoice, confirmVoice, startVoice, extendsFrameVoice, finishVoice;
    DESCRIBED
};

class WorkshopPanel : public Nuvo::UI::ViewPanel {
  public:
    enum class State { New = 0, Current = 1 };

    void OnInit() override;
    void OnShow() override;
    void OnHide() override;
    void OnReturnBtn() override;
    void OnItemBoxButton();
    DESCRIBED

  protected:
    virtual void CreateTabs() {}
    // A fresh show, not a return from a dialog.
    virtual void ResetRecipes() { RefreshRecipes(); }
    // The list stays where it is scrolled to.
    virtual void RefreshRecipes() {}
    virtual void OnProductionCanceled() {}
    // Gives a start dialog that has just been shown its actions.
    void Serve(Ref<StartDialog> dialog);
    // Opens the start dialog of a dish or a piece of furniture.
    void onSelectedRecipe(Row<MGoodsRecipe> recipe);

    EProductionCategory category = EProductionCategory::None;

  private:
    void setState(State state);
    void onTappedSlot(SlotWidget& slot);
    Task<> getFinishedProduction(Ref<SlotWidget> slot);
    void OnStarted();
    void popupBuySlot();
    void Say(const std::string& voice);

    Ref<SegmentController> stateToggleSegment;
    Ref<Node> NewStateContent, CurrentStateContent;
    Ref<SlotRow> slots;
    Ref<ProductionDeckEffectInfo> deckEffectInfo;
    Ref<ProductionEffectExec> effectExecInfo;
    Ref<Sound::SoundVoice> voiceComponent;
    WorkshopVoices voices;
    std::string startedKey, startedSound;
    int tipsId = 0;
};

}  // namespace ZQ
