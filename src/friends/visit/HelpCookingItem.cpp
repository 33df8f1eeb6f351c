/*
 * Shows one dish, and shows the effect of a help before the server has told the new end time. Set
 * accepts a dish only if its recipe is known and otherwise locks the place; Shorten changes the
 * dish that is already there.
 */
#include "friends/visit/HelpCookingItem.h"

#include "frame/log/GDebug.h"
#include "frame/time/GameTime.h"
#include "master/IConfig.h"
#include "master/MasterDataManage.h"

namespace ZQ::Friend {

DESCRIBE_LAYOUT(HelpCookingItem, SlotWidget, FIELDS(Frame, ProductionCategoryWatermark), ACTIONS())

static constexpr int sparaReduceTime = 300;  // seconds

// The key is in use with a blank at its end, and without.
static int ReduceTime() {
    // The key with the blank wins, the other is its fallback, and 0 from both leads to the 300
    // seconds above.
    const int seconds =
        ClientConfig("FriendHelpCookingReduceTime ").ToInt(ClientConfig("FriendHelpCookingReduceTime").ToInt(0));
    if (seconds > 0) return seconds;
    GDebug::Error.Log("Error Null FriendHelpCookingReduceTime");
    return sparaReduceTime;
}

void HelpCookingItem::Set(const Production& production) {
    if (MasterDataManage::Get<MGoodsRecipe>(production->MGoodsRecipeId)) {
        SetProductionInfo(production);
    } else {
        GDebug::Error.LogFormat("Error! Null info.MGoodsRecipeId {0}", production->MGoodsRecipeId);
        SetState(ProductionSlotState::Locked);
    }
}

void HelpCookingItem::Shorten() {
    const std::int64_t now = GameEngine::GameTime::Timestamp();
    // With a reduction of 300 seconds, a dish with 200 left is shown as done, and one with 400
    // left is not touched here.
    if (!productionInfo || productionInfo->EndAt - now > ReduceTime()) return;
    productionInfo->EndAt = now - 1;
    SetProductionInfo(productionInfo);
}

void HelpCookingItem::ShowState() {
    Frame->SetActive(!productionInfo);
    ProductionCategoryWatermark->SetActive(!productionInfo);
}

}  // namespace ZQ::Friend
