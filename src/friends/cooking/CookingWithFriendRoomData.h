// A dish that a guest is about to begin: who pays how much of each ingredient, and what the two cooks will learn by it.
#pragma once
#include <functional>

#include "master/IMasterDataManager.h"
#include "protocol/BoxRecords.h"
#include "protocol/FriendRecords.h"
#include "ui/lists/CellGrid.h"

namespace ZQ::PairCooking {

// One ingredient. The guest pays what they choose, and the host's share box the rest.
struct MaterialSelectCellData final : Nuvo::UI::ITableViewCellData {
    Row<MPartyRecipeIngredient> mRecipeIngredient;
    int PlayerAmount = 0, OtherAmount = 0;  // what the two hold
    int PlayerSelectAmount = 0;
    bool IsLast = false;
    std::function<void()> UpdateAmountCallback;

    int ResAmount() const { return mRecipeIngredient->res_amount; }
    int Shortfall() const { return std::max(0, ResAmount() - PlayerAmount - OtherAmount); }
    int OtherSelectAmount() const { return std::min(OtherAmount, ResAmount() - PlayerSelectAmount); }
    // What the guest can choose, when nothing is short.
    int Least() const { return std::max(0, ResAmount() - OtherAmount); }
    int Most() const { return std::min(PlayerAmount, ResAmount()); }
    void SetPlayerSelected(int amount);
};

class CookingWithFriendRoomData {
  public:
    CookingWithFriendRoomData(Friend::IFriendInfo host, int mPartyRecipeId, const Records<PlayerShareBoxInfo>& box);
    // Counts anew what the two hold. Each choice stays as near to what it was as it can.
    void SetShareBox(const Records<PlayerShareBoxInfo>& box);

    bool HasRecipe() const;
    bool HasIngredients() const;
    int SkillPoints(bool isPlayer) const;
    // The host's part as the request carries it; empty when the guest pays all.
    std::string FriendCost() const;

    Friend::IFriendInfo Other;
    Row<MPartyRecipe> mPartyRecipe;  // none for an id that the tables don't know
    std::vector<std::shared_ptr<MaterialSelectCellData>> Ingredients;
    // Told when the panel is left.
    std::function<void(bool isMade)> ReturnCallback;

  private:
    void GetPlayerMasters();
    int GetUseItemBonusRate(bool isPlayer) const;

    int playerRate = 0, otherRate = 0;  // for ranks and friendship
    Rows<MPartyDiffBonusUseItem> mDiffBonusUseItemList;
};

}  // namespace ZQ::PairCooking
