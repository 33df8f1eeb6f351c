/*
 * Shows the dishes of one friend and carries out a help. Open copies the host and the latest
 * answer into HelpFriendData, from which the panel draws itself. A tap passes through AskToHelp
 * and a dialog to Help, which sends the request, records the help for today, updates the slot and
 * loads the kitchen again. At the end Help runs the callback that a friend list may have left in
 * OnListHelpBtnMask.
 */
#include "friends/visit/HelpCookingPanel.h"

#include "content/picturebook/PictureBookDataController.h"
#include "friends/data/FriendAPIService.h"
#include "friends/data/FriendDataController.h"
#include "friends/dialogs/FriendDlgService.h"
#include "master/IConfig.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"

namespace ZQ::Friend {

DESCRIBE_LAYOUT(HelpCookingPanel, Nuvo::UI::DialogPanel, FIELDS(CookItemList, Avatar, Title, Hint), ACTIONS())

namespace {

// The kitchen that is shown, as the server last told it. Other answers come before the panel stands.
struct HelpFriendData {
    IFriendInfo host;
    Records<PlayerProductionInfo> dishes;
    int helpsGiven = 0;

    void TakeAnswer() {
        const auto& answer = FriendAPIService::Answer();
        const std::string& helpers = answer.FriendCookingHelpPlayerIds;
        dishes = answer.FriendCookingProductionInfo;
        // The helpers come as ids parted by commas, so "a,b,c" has two commas and counts as 3. The
        // empty text needs its own case, or it would count as 1.
        helpsGiven = helpers.empty() ? 0 : 1 + int(std::ranges::count(helpers, ','));
    }
    bool HasHadEnough() const {
        // The helps this friend has received are measured against the same setting that limits the
        // helps the player gives in a day.
        return helpsGiven >= ClientConfig("LimitDialyFriendHelpCnt").ToInt(FriendDataController::maxHelpCnt);
    }
    bool IsHelpedToday() const { return FriendDataController::Instance().SaveHelpList.Contains(host.FriendId); }
    const char* HintKey() const {
        // The order decides which reason is shown: the player's own help comes before the friend's
        // full count. With no dishes, or with finished ones only, the last hint is
        // "HelpCookingNothing".
        if (IsHelpedToday()) return "HelpCookingDone";
        if (HasHadEnough()) return "HelpCookingEnough";
        const bool isCooking =
            std::any_of(dishes.begin(), dishes.end(), [](auto& dish) { return !dish->IsFinished(); });
        return isCooking ? "HelpCookingHint" : "HelpCookingNothing";
    }
};

HelpFriendData& Kitchen() { return OfRun<HelpFriendData>(); }

}  // namespace

void HelpCookingPanel::Open(const IFriendInfo& host) {
    Kitchen().host = host;
    // The data has to be in place before Show, because OnShow reads it.
    Kitchen().TakeAnswer();
    PanelController::Show<HelpCookingPanel>();
}

void HelpCookingPanel::OnInit() {
    for (auto& item : CookItemList) item->SetTapHandler([this, item](SlotWidget&) { AskToHelp(item); });
}

void HelpCookingPanel::OnShow() {
    Avatar->Show(Kitchen().host.ProfilePhoto);
    Title->text = Localized("PairCookingFriendDlgKitchenName", Kitchen().host.Name);
    SetHelpList();
}

void HelpCookingPanel::OnHide() {
    for (auto& item : CookItemList) item->HideFinishEffect();
}

void HelpCookingPanel::OnReturnBtn() {
    // Leaving without a help withdraws the callback, so a later help from elsewhere does not run
    // it. After a successful help it has already been taken out.
    FriendDataController::Instance().OnListHelpBtnMask = nullptr;
    DialogPanel::OnReturnBtn();
}

void HelpCookingPanel::SetHelpList() {
    const auto& dishes = Kitchen().dishes;
    for (std::size_t i = 0; i < CookItemList.size(); ++i) {
        // With 2 dishes and 4 places, the places at index 2 and 3 are locked. Dishes beyond the
        // last place are not shown.
        if (i >= dishes.size()) {
            CookItemList[i]->SetState(ProductionSlotState::Locked);
            continue;
        }
        CookItemList[i]->Set(dishes[i]);
        if (MasterDataManage::Get<MGoods>(dishes[i]->MId))
            PictureBook::PictureBookDataController::Instance().SetSee(EResourceType::Goods, dishes[i]->MId);
    }
    Hint->text = Localized(Kitchen().HintKey());
    // Reload can end up here while the panel is hidden, so the finish effects are hidden once more
    // after the slots have been filled.
    if (IsHide()) OnHide();
}

void HelpCookingPanel::AskToHelp(Ref<HelpCookingItem> item) {
    if (item->State() != ProductionSlotState::Current || Kitchen().HasHadEnough()) return;
    if (Kitchen().IsHelpedToday()) return DialogController::Simple::Show(Localized("ErrorNPCCookingHelp"));
    // Held from the moment of the tap, so that the id sent belongs to the dish the player chose,
    // even if a reload fills the slot anew while the dialog is open.
    const Production dish = item->ProductionInfo();
    FriendDlgService::SetHelpCookingDlg(
        [self = Ref<HelpCookingPanel>(this), item, dish] {
            if (self) Go(self->Help(item, dish->ID));
        },
        dish->MGoodsRecipeId, dish);
}

Task<> HelpCookingPanel::Help(Ref<HelpCookingItem> item, int productionId) {
    const InputGuard guard;
    // A copy, because Open can put another host into Kitchen() while the request is under way.
    const IFriendInfo host = Kitchen().host;
    const auto reload = [self = Ref<HelpCookingPanel>(this)] {
        if (self) Go(self->Reload());
    };
    if (!co_await FriendAPIService::HelpFriendApi(host.FriendId, std::to_string(productionId),
                                                  [reload] { FriendAPIService::CheckFriendApiErrorCode(reload); }))
        co_return;
    auto& friends = FriendDataController::Instance();
    // Has to be read before reload, which sends another request and so brings another answer.
    friends.MLovingFriendIdList = FriendAPIService::Answer().MLovingFriendIds;
    friends.SaveHelpList.Add(host.FriendId);
    FriendDlgService::OnHelpCookingReward(Localized("FriendHelpCookingRewardThank", host.Name));
    item->Shorten();
    reload();
    // Emptied before the call, so the callback runs once and may itself reset the field, as the
    // friend list does.
    if (const auto maskRow = std::exchange(friends.OnListHelpBtnMask, nullptr)) maskRow();
}

Task<> HelpCookingPanel::Reload() {
    const std::string friendId = Kitchen().host.FriendId;
    // If another kitchen was opened during the wait, the answer is dropped; otherwise one friend's
    // dishes would appear under another's name.
    if (!co_await FriendAPIService::QueryCookingInfoApi(friendId) || friendId != Kitchen().host.FriendId) co_return;
    Kitchen().TakeAnswer();
    SetHelpList();
}

}  // namespace ZQ::Friend
