// The button that puts the town deck in force; when it cannot, it says why.
#pragma once
#include "engine/canvas/Label.h"
#include "ui/widgets/UIMaskDisable.h"

namespace ZQ {

class ProductionEffectExec final : public Nuvo::UI::UIComponent {
  public:
    void Setup();
    void OnExecButton();
    void OnCreate() override;
    DESCRIBED

  private:
    Ref<engine::Label> effectExecBtnAnnounceTxt;
    Ref<UIMaskDisable> effectExeBtnMask;
};

}  // namespace ZQ
