// The slots of one line, as every production screen shows them, and the purchase of the next one.
#pragma once
#include "production/slots/SlotWidget.h"
#include "ui/panels/BaseViewPanel.h"

namespace ZQ {

class SlotRow final : public Nuvo::UI::UIComponent {
  public:
    std::function<void(SlotWidget&)> onTapped;
    std::function<void()> onCountdownEnd;

    // From what the server has said last.
    void Build(SlotLine shown);
    void Rebuild() { Build(line); }
    const std::vector<Ref<SlotWidget>>& Slots() const { return slots; }

    struct Purchase {
        bool isEffectExec = true;
        std::function<void()> onBought, onError;
    };
    // Asks first.
    void popupBuySlot(Purchase purchase);
    DESCRIBED

  private:
    void AddSlot();
    Task<> Buy(Purchase purchase);

    Ref<SlotWidget> slotTemplate;
    int places = 0;  // that are shown; 0: as many as can ever be bought
    SlotLine line;
    std::vector<Ref<SlotWidget>> slots;
};

}  // namespace ZQ
