// Another player's shared kitchen as a guest sees it. Here the guest's own dishes are begun, hurried and collected.
#pragma once
#include "friends/cooking/KitchenPanel.h"
#include "friends/cooking/PartyRecipes.h"
#include "production/ProductionService.h"
#include "protocol/FriendRecords.h"

namespace ZQ::PairCooking {

// Whose kitchen is visited.
struct PairCookingDetailDataController : Nuvo::DataController<PairCookingDetailDataController> {
    Friend::IFriendInfo Host;
};

class PairCookingGuestKichenDialog final : public KitchenPanel {
  public:
    // Opens it, unless the server keeps the player out.
    static Task<> Knock(Friend::IFriendInfo host);

    void OnShow() override;
    DESCRIBED

  private:
    void Query() override;
    void SetGrid();
    KitchenGridData CellOf(const ShareCooking& dish);

    // ---- the guest's own dishes ----
    void OnFriendCooking(ShareCooking dish);
    void showFastFinishUseDialog(ShareCooking dish);
    Task<> OnFriendCookingFinish(Production production, Ref<Node> anchor);

    // ---- a new one ----
    void OnGridAdd();
    void ShowRecipes();
    Task<> OnRecipeChosen(int mPartyRecipeId);

    Ref<engine::Label> kitchenName;
    Ref<Friend::FriendAvatar> Avatar;

    // As the server has last told them.
    int AlreadyOneDayUsedGirdNum = 0, CookingShareGrid = 0;
    Records<PlayerShareCookingInfo> dishes;
};

}  // namespace ZQ::PairCooking
