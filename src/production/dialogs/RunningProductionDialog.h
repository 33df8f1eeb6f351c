// Base of the dialogs about a production that is running: it counts down, and can be hurried or cancelled until it is
// finished.
#pragma once
#include "engine/canvas/Label.h"
#include "production/ProductionService.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ {

class RunningProductionDialog : public Nuvo::UI::DialogPanel {
  public:
    // Opens the dialog that fits the production. It closes when that has been hurried; a cancel is confirmed by a
    // notice first, and then `onCanceled` runs.
    static void Open(const Production& production, std::function<void()> onCanceled = nullptr);

    // For whoever shows the dialog in another way.
    std::function<void()> OnQuickFinishedProduction, OnQuitConfirmProduction;

    void OnShow() override;
    void OnHide() override;
    void OnQuickFinishButton();
    void OnCancelProductionButton();
    void OnCloseButton() { OnReturnBtn(); }
    DESCRIBED

  protected:
    virtual Production Input() const { return nullptr; }
    virtual void ShowProduct(const PlayerProductionInfo& production) {}

    Ref<engine::Label> windowTitle;

  private:
    Task<> CountDown();
    Task<> Cancel();
    void ShowButtons(bool on);

    Ref<engine::Label> countdown;
    Ref<Node> quickFinishButton, cancelButton;
    std::string continueKey, cancelKey;  // of the texts on the buttons of the question
    Production production;
    std::vector<Task<>> live;
};

}  // namespace ZQ
