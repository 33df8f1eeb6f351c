/*
 * Works out how guest and host split the ingredients of a dish and what skill points each gets.
 * The constructor loads the ingredient rows, then the rates for rank and friendship, and last
 * counts what both hold through SetShareBox. Each choice passes through SetPlayerSelected, which
 * keeps it payable; FriendCost and SkillPoints are then computed from the choices on demand. An
 * unknown recipe id stops the constructor early, and the methods that read mPartyRecipe must not
 * be called then.
 */
#include "friends/cooking/CookingWithFriendRoomData.h"

#include "content/PlayerState.h"
#include "content/ResEnable.h"
#include "frame/json/Json.h"
#include "friends/cooking/PartyRecipes.h"
#include "friends/data/FriendAPIService.h"
#include "master/AffectionRows.h"
#include "master/MasterDataManage.h"
#include "master/RowsBy.h"

namespace ZQ::PairCooking {

struct RequestFriendCost {
    int ResType = 0, MId = 0, Count = 0;
    DESCRIBED
};
DESCRIBE(RequestFriendCost, ResType, MId, Count)

static constexpr int Whole = 10'000;  // rates and shares are parts of it

void MaterialSelectCellData::SetPlayerSelected(int amount) {
    // For a need of 10 with 7 held and 5 in the box, the range is 5 to 7, so a wish for 3 becomes
    // 5. With only 3 held, Least would be 5 and Most 3, which std::clamp does not allow, hence the
    // test for a shortfall first.
    PlayerSelectAmount = Shortfall() > 0 ? 0 : std::clamp(amount, Least(), Most());
    if (UpdateAmountCallback) UpdateAmountCallback();
}

CookingWithFriendRoomData::CookingWithFriendRoomData(Friend::IFriendInfo host, int mPartyRecipeId,
                                                     const Records<PlayerShareBoxInfo>& box)
    : Other(std::move(host)), mPartyRecipe(MasterDataManage::Get<MPartyRecipe>(mPartyRecipeId)) {
    if (!mPartyRecipe) return;
    for (auto& row : RowsBy<MPartyRecipeIngredient>(mPartyRecipe->m_party_recipe_ingredient_group_id))
        Ingredients.emplace_back(std::make_shared<MaterialSelectCellData>())->mRecipeIngredient = row;
    if (!Ingredients.empty()) Ingredients.back()->IsLast = true;
    GetPlayerMasters();
    SetShareBox(box);
}

// Every choice is made here and not by its slider, which a row that is never scrolled to does not have.
void CookingWithFriendRoomData::SetShareBox(const Records<PlayerShareBoxInfo>& box) {
    for (auto& ingredient : Ingredients) {
        const auto& row = *ingredient->mRecipeIngredient;
        const auto held =
            std::dynamic_pointer_cast<const ResUsedReceipt>(ResEnable::Receipt(row.res_type, row.res_id, 0));
        // A receipt of another kind counts as nothing held.
        ingredient->PlayerAmount = held ? held->amount : 0;
        ingredient->OtherAmount = CountIn(box, EResourceType(row.res_type), row.res_id);
        // Passing the old choice back in fits it to the new counts. The first time it is 0, so the
        // guest starts with the least they can pay: 6, if 10 are needed and the box has 4.
        ingredient->SetPlayerSelected(ingredient->PlayerSelectAmount);
    }
}

bool CookingWithFriendRoomData::HasRecipe() const {
    return ResEnable::IsRecipe(mPartyRecipe->m_recipe_id, mPartyRecipe->recipe_amount);
}

bool CookingWithFriendRoomData::HasIngredients() const {
    return std::ranges::none_of(Ingredients, [](auto& ingredient) { return ingredient->Shortfall() > 0; });
}

std::string CookingWithFriendRoomData::FriendCost() const {
    std::vector<RequestFriendCost> costs;
    for (auto& ingredient : Ingredients)
        if (const auto& row = *ingredient->mRecipeIngredient; ingredient->OtherSelectAmount() > 0)
            costs.push_back({int(row.res_type), row.res_id, ingredient->OtherSelectAmount()});
    return costs.empty() ? "" : GameEngine::GameJson::Json::ToJson(costs);
}

// ---- skill points ----

// Beyond the last row that one still counts.
static int RateOfFriendship(const Friend::IFriendInfo& host) {
    int rate = 0;
    for (auto& row : Sorted(MasterDataManage::GetList<MLovingFriend>(), &MLovingFriend::total_point)) {
        rate = row->skill_point_rate;
        // The search stops at the first row that reaches both the points and the player's rank.
        // With rows for 100 and 300 points, 150 points pass the first and stop at the second,
        // unless its unlock_at_rank is below that rank.
        if (row->total_point >= host.FriendPoint && row->unlock_at_rank >= PlayerProfile().Rank) break;
    }
    return rate;
}

static int RateOfRanks(int group, int difference) {
    // Both bounds belong to the range, and a difference that no row covers gives 0.
    for (auto& row : RowsBy<MPartyDiffBonusPlayerRank>(group))
        if (row->diff_level_min <= difference && difference <= row->diff_level_max) return row->skill_point_rate;
    return 0;
}

// Between friends one number names both groups.
void CookingWithFriendRoomData::GetPlayerMasters() {
    const auto* asFriend = Friend::FriendAPIService::FindFriend(Other.FriendId);
    const int friends = mPartyRecipe->friend_m_party_diff_bonus_use_item_group_id;
    const int rankGroup = asFriend ? friends : mPartyRecipe->other_m_party_diff_bonus_player_rank_group_id;
    const int useItemGroup = asFriend ? friends : mPartyRecipe->other_m_party_diff_bonus_use_item_group_id;
    // The sign matters: with the host at rank 30 and the guest at 20, the guest's rate is looked
    // up for 10 and the host's for -10. Friendship adds the same to both, and nothing between
    // strangers.
    const int friendship = asFriend ? RateOfFriendship(*asFriend) : 0, ahead = Other.Rank - PlayerProfile().Rank;
    playerRate = friendship + RateOfRanks(rankGroup, ahead);
    otherRate = friendship + RateOfRanks(rankGroup, -ahead);
    mDiffBonusUseItemList = RowsBy<MPartyDiffBonusUseItem>(useItemGroup);
}

// Each cook's share is weighted. With weights 2 and 1 and needs of 5 and 10 the total is 20; a
// guest who pays 5 and 2 has 12 of it, a share of 6,000, and the host has 4,000. The 64-bit sums
// leave room for the multiplication by Whole.
int CookingWithFriendRoomData::GetUseItemBonusRate(bool isPlayer) const {
    if (Ingredients.empty()) return 0;
    std::int64_t total = 0, mine = 0;
    for (auto& ingredient : Ingredients) {
        const std::int64_t weight = ingredient->mRecipeIngredient->weight;
        total += weight * ingredient->ResAmount();
        mine += weight * ingredient->PlayerSelectAmount;
    }
    // With no weight at all both cooks get the full share, which also avoids a division by zero.
    const std::int64_t share = total < 1 ? Whole : (isPlayer ? mine : total - mine) * Whole / total;
    for (auto& row : mDiffBonusUseItemList)
        if (row->diff_min <= share && share <= row->diff_max) return row->skill_point_rate;
    return 0;
}

// A bonus counts in whole multiples only.
int CookingWithFriendRoomData::SkillPoints(bool isPlayer) const {
    const int rate = (isPlayer ? playerRate : otherRate) + GetUseItemBonusRate(isPlayer);
    // The integer division drops the remainder: 10 points at a rate of 25,000 give 30, just as at
    // 20,000.
    return mPartyRecipe->skill_point * (1 + rate / Whole);
}

}  // namespace ZQ::PairCooking
