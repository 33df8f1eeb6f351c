/*
 * Fills the small panels inside the friends' dialogs from the data objects that were made along
 * with them. Each OnShow reads its data and writes labels and icons. The cooking panel does more:
 * its data object looks up the dish in the master tables beforehand, and the panel runs a
 * countdown that has to be stopped on hiding and before a new one starts.
 */
#include "friends/dialogs/FriendPopUps.h"

#include "frame/log/GDebug.h"
#include "friends/data/FriendDataController.h"
#include "master/GoodsRows.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"

namespace ZQ::Friend {

using Nuvo::UI::ChildPanel;

DESCRIBE_LAYOUT(PopUpFriendDelete, ChildPanel, FIELDS(Avatar, Name, FriendRankNum, LikeNum, Description), ACTIONS())
DESCRIBE_LAYOUT(PopUpFriendCookingHelp, ChildPanel, FIELDS(icon, title, helpLimitText), ACTIONS())
DESCRIBE_LAYOUT(PopUpFriendGetLikeNum, ChildPanel, FIELDS(LikeNumText), ACTIONS())
DESCRIBE_LAYOUT(PopUpFriendHelpedReward, ChildPanel, FIELDS(Icon, DesText), ACTIONS())

void PopUpFriendDelete::OnShow() {
    // Indexed by EFriendDlgType, so both must keep the same order: Delete is 3 and picks
    // "FriendDeleteDlgDec". A new kind needs its key at the same position.
    static constexpr const char* descriptions[] = {"FriendApplyDlgDescription",     "FriendCanselDlgDescription",
                                                   "FriendAgreeDlgDescription",     "FriendDeleteDlgDec",
                                                   "FriendRefuseDlgDescription",    "FriendBlockDlgDec",
                                                   "FriendReleaseDialogDescription"};
    const auto& data = Data<PopUpFriendDeleteData>();
    Avatar->Show(data.Other.ProfilePhoto);
    Name->text = data.Other.Name;
    FriendRankNum->text = Localized("FriendRank", data.Other.Rank);
    LikeNum->text = engine::Format("{0:N0}", data.Other.FriendPoint);
    // As an unsigned number a negative type becomes huge, so this one comparison covers both ends.
    // Outside the table the label keeps the text it had.
    if (const auto type = std::size_t(data.Type); type < std::size(descriptions))
        Description->text = Localized(descriptions[type]);
}

// Missing rows don't stop the dialog. Without the recipe there is neither icon nor title; with the
// recipe but without its goods the icon is there and the title stays empty.
PopUpFriendCookingHelpData::PopUpFriendCookingHelpData(int mGoodsRecipeId,
                                                       std::shared_ptr<PlayerProductionInfo> production)
    : Info(std::move(production)) {
    const auto recipe = MasterDataManage::Get<MGoodsRecipe>(mGoodsRecipeId);
    if (!recipe) {
        GDebug::Error.LogFormat("Error! Null info.MGoodsRecipeId {0}", mGoodsRecipeId);
        return;
    }
    resIConData = std::make_shared<ResIconData>(EResourceType::Goods, recipe->m_goods_id, 0);
    resIConData->Param.IsAmount = false;
    if (const auto goods = MasterDataManage::Get<MGoods>(recipe->m_goods_id))
        title = Localized(goods->name);
    else
        GDebug::Error.LogFormat("Error! Null MGoods {0}", recipe->m_goods_id);
}

void PopUpFriendCookingHelp::OnShow() {
    const auto& data = Data<PopUpFriendCookingHelpData>();
    icon->node->SetActive(bool(data.resIConData));
    if (data.resIConData) icon->Set(data.resIConData);
    title->text = data.title;
    // Stops a countdown left from an earlier showing; otherwise two of them would write to the
    // same label.
    OnHide();
    if (data.Info) countdown = CountDown(data.Info);
    GDebug::LogFormat("LimitHelpCount {0}", FriendDataController::Instance().SaveHelpList.Count());
}

Task<> PopUpFriendCookingHelp::CountDown(std::shared_ptr<PlayerProductionInfo> production) {
    // The callback holds the label instead of the panel and tests it at each tick, since the label
    // may be gone by then.
    co_await production->RemainingTimeDisplay([label = helpLimitText](const std::string& left) {
        if (label) label->text = left;
    });
}

void PopUpFriendCookingHelp::OnHide() {
    // The member is emptied before the task is cancelled, so calling this again, or with no
    // countdown running, does nothing.
    if (auto running = std::exchange(countdown, std::nullopt)) running->Cancel();
}

void PopUpFriendGetLikeNum::OnShow() {
    LikeNumText->text = Localized("FriendReceiveLikeNum", Data<PopUpFriendGetLikeNumData>().LikeNum);
}

void PopUpFriendHelpedReward::OnShow() {
    const auto& data = Data<PopUpFriendHelpedRewardData>();
    Icon->Set(data.resIConData);
    DesText->text = data.DesText;
}

}  // namespace ZQ::Friend
