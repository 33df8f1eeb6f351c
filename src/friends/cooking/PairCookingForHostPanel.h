// The player's own shared kitchen: the slots in which guests cook, and the fridge from which they may take.
#pragma once
#include "friends/cooking/KitchenPanel.h"
#include "friends/cooking/PartyRecipes.h"
#include "protocol/BoxRecords.h"
#include "ui/widgets/SegmentController.h"

namespace ZQ::PairCooking {

class PairCookingForHostPanel final : public KitchenPanel {
  public:
    void OnInit() override;
    void OnShow() override;
    DESCRIBED

  private:
    void Query() override;

    // ---- the kitchen ----
    void setMyCookingSlot();
    void OnDish(ShareCooking dish, Ref<Node> anchor);
    Task<> getShareCooking(ShareCooking dish, Ref<Node> anchor);
    void buyExtendsSlot(Ref<Node> anchor);
    Task<> Expand(Ref<Node> anchor);

    // ---- the fridge ----
    void setMyCookingItemBox();
    void OnAddItem();
    void backShareBoxToBag(const PlayerShareBoxInfo& item);
    template <class TRequest, class... A>
    Task<> ChangeBox(A... fields);

    Ref<SegmentController> tabs;
    Ref<Node> kitchenContent, fridgeContent, itemParent, addFrame;
    Ref<IconPlace> itemTemplate;
    Ref<engine::Label> announceText;
    int myAlreadyOneDayUsedGirdNum = 0;
};

}  // namespace ZQ::PairCooking
