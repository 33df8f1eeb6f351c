// The player's own dish in a friend's kitchen, and how long it still takes.
#pragma once
#include "friends/dialogs/FriendAvatar.h"
#include "production/icons/IconPlace.h"
#include "ui/panels/ParentPanel.h"

namespace ZQ::PairCooking {

class PairCookingDetailDialog final : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    Ref<Friend::FriendAvatar> Avatar;
    Ref<IconPlace> iconParent;
    Ref<engine::Label> nameText, counterText;
    engine::Tween countdown;
};

struct PairCookingDetailDialogData final : Nuvo::UI::ChildData<PairCookingDetailDialog> {
    PairCookingDetailDialogData(int mGoodsId, std::int64_t endAt) : MGoodsId(mGoodsId), EndAt(endAt) {}
    int MGoodsId;
    std::int64_t EndAt;
};

}  // namespace ZQ::PairCooking
