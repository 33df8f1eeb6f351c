// Shown at the title when the terms of service are new to the player. Only who has opened the text can agree.
#pragma once
#include "ui/panels/ParentPanel.h"
#include "ui/widgets/Buttons.h"
#include "ui/widgets/UIMaskDisable.h"

namespace ZQ::StartUp {

class TermsOfServiceDialog : public Nuvo::UI::DialogPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    void OnTeamsOfServiceBtn();
    void OnComplete();
    Ref<LabelButton> AgreeBtn;
    Ref<UIMaskDisable> MaskAgree;
};

// The text itself, in a scrolling area.
class TermsOfServiceScrollDialog : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::Label> Description;
};
class TermsOfServiceScrollDialogData : public Nuvo::UI::ChildData<TermsOfServiceScrollDialog> {
  public:
    explicit TermsOfServiceScrollDialogData(std::string text) : Description(std::move(text)) {
        OverrideSize = {1400, 900};
    }
    std::string Description;
};

}  // namespace ZQ::StartUp
