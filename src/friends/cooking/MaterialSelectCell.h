// One ingredient of a dish cooked together, with the slider that divides it between guest and host.
#pragma once
#include "friends/cooking/CookingWithFriendRoomData.h"
#include "production/icons/IconPlace.h"
#include "ui/widgets/RangeSlider.h"

namespace ZQ::PairCooking {

class MaterialSelectCell final : public Nuvo::UI::UIComponent, public Nuvo::UI::ITableViewCellDelegate {
  public:
    void tableViewCell(int index, const Nuvo::UI::CellData& data) override;
    DESCRIBED

  private:
    void OnSelectedPlayerAmount(float amount);
    void ShowAmounts();

    Ref<IconPlace> iconParent;
    Ref<Nuvo::UI::RangeSlider> slider;
    Ref<engine::Label> playerAmountText, otherAmountText, playerSelectText, otherSelectText, warningText;
    Ref<Node> sliderMask, underline;
    std::shared_ptr<MaterialSelectCellData> ingredient;
};

}  // namespace ZQ::PairCooking
