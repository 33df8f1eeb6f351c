// Asks how many of an item go into the share box, or come out of it.
#pragma once
#include "production/icons/IconPlace.h"
#include "ui/panels/ParentPanel.h"
#include "ui/touch/PressWidgets.h"

namespace ZQ::PairCooking {

enum class ItemBoxDetailDialogType { AddBox, SubBox };

class PairCookingItemBoxDetailDialog final : public Nuvo::UI::ChildPanel {
  public:
    // `onChosen` gets a count from 1 to `most`, or is not called.
    static void Ask(ItemBoxDetailDialogType way, EResourceType type, int id, int most,
                    std::function<void(int)> onChosen);
    void OnShow() override;
    DESCRIBED

  private:
    void OnCount(bool isUp);
    void Choose(int count);

    Ref<IconPlace> iconParent;
    Ref<engine::Label> nameText, beforeText, afterText, counterText, announceText;
    Ref<HoldButton> plusButton, minusButton;
    int releaseCount = 0, stockCount = 0;
};

struct PairCookingItemBoxDetailDialogData final : Nuvo::UI::ChildData<PairCookingItemBoxDetailDialog> {
    EResourceType Type{};
    int Id = 0, Count = 0;
    ItemBoxDetailDialogType dialogType{};
    std::function<void(int)> valueChangeCallback;
};

}  // namespace ZQ::PairCooking
