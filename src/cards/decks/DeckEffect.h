// The flourish after a deck was put in force. It closes itself when its animation has ended.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/world/Animator.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ {

class DeckEffect : public Nuvo::UI::DialogPanel {
  public:
    // Shows it, and lets the town and the timers know.
    static void Announce();

    void OnShow() override;
    void OnHide() override { watch.Disconnect(); }
    DESCRIBED

  private:
    void ShowCards();

    Ref<engine::Animator> animator;
    std::vector<Ref<engine::Image>> cards;
    engine::Connection watch;
};

}  // namespace ZQ
