/*
 * Shows one shared dish with its countdown, and lets the player hurry it or visit the other cook.
 * Both Open overloads leave the dish in PairCookingCheckDialogDC, and OnShow and
 * OnQuickFinishButton read it back from there, looking at the production first. The running
 * countdown is kept in `live`, so that hiding or showing again can cancel it.
 */
#include "friends/cooking/PairCookingCheckDialog.h"

#include "content/ResName.h"
#include "friends/cooking/Hurry.h"
#include "friends/visit/VisitService.h"
#include "master/Localized.h"
#include "production/ProductionActions.h"
#include "protocol/requests/Requests.h"
#include "ui/panels/PanelController.h"

namespace ZQ::PairCooking {

DESCRIBE_LAYOUT(PairCookingCheckDialog, Nuvo::UI::DialogPanel,
                FIELDS(windowTitle, countdown, nameText, iconPosition, Avatar, quickFinishButton),
                ACTIONS(OnQuickFinishButton, OnCloseButton, OnFriendHungOut))

static PairCookingCheckDialogDC& Input() { return PairCookingCheckDialogDC::Instance(); }

// The other overload clears ProductionInfo, so the production has to be stored after that call.
// Stored before it, it would be lost.
void PairCookingCheckDialog::Open(Production production) {
    Open(nullptr, nullptr);
    Input().ProductionInfo = std::move(production);
}

void PairCookingCheckDialog::Open(ShareCooking dish, std::function<void()> onHurried) {
    // ProductionInfo is tested before ShareCookingInfo, so one left from an earlier opening would
    // be shown in place of this dish.
    Input().ProductionInfo = nullptr;
    Input().ShareCookingInfo = std::move(dish);
    PanelController::Show<PairCookingCheckDialog>([onHurried](Ref<PairCookingCheckDialog> dialog) {
        if (dialog) dialog->OnQuickFinishedProduction = onHurried;
    });
}

void PairCookingCheckDialog::OnShow() {
    // Cancels the tasks of an earlier showing first, so that two countdowns do not write to the
    // same label.
    OnHide();
    if (Input().ProductionInfo)
        ShowDish(*Input().ProductionInfo);
    else if (Input().ShareCookingInfo)
        ShowDish(*Input().ShareCookingInfo);
}

void PairCookingCheckDialog::OnHide() {
    for (auto& task : std::exchange(live, {})) task.Cancel();
}

template <class TRecord>
void PairCookingCheckDialog::ShowDish(TRecord& record) {
    friendId = record.FriendId;
    iconPosition->Show(EResourceType::Goods, GoodsOf(record));
    windowTitle->text = ResName::Goods(GoodsOf(record));
    Avatar->Show(EPlayerAvatar(record.ProfilePhoto));
    nameText->text = Localized("PairCookingCheckUserTxt", record.FriendName);
    quickFinishButton->SetActive(true);
    const engine::InScope mine(scope);
    const auto ticking = record.RemainingTimeDisplay([this](const std::string& left) { countdown->text = left; });
    // The waiting task stands first, so OnHide cancels it before the countdown it waits for.
    live = {HideHurryAfter(ticking), ticking};
}

// Once the countdown has ended there is nothing left to hurry, so the button goes.
Task<> PairCookingCheckDialog::HideHurryAfter(Task<> ticking) {
    co_await ticking;
    quickFinishButton->SetActive(false);
}

static Task<bool> FinishAsHost(int id) {
    const InputGuard guard;
    co_return co_await API::Send<API::PariCooking::FastFinishShareCooking>(id) == API::EResponseStatus::OK;
}

// `close` runs after a successful hurry. It tests the dialog, which may be gone by then, and the
// callback, which is empty when the dialog was opened for a production.
void PairCookingCheckDialog::OnQuickFinishButton() {
    const auto close = [self = Ref<PairCookingCheckDialog>(this)] {
        if (!self) return;
        self->OnReturnBtn();
        if (self->OnQuickFinishedProduction) self->OnQuickFinishedProduction();
    };
    if (const Production production = Input().ProductionInfo)
        ProductionActions::Instance().AskQuickFinish(production, {.leftForShop = {this}, .onFinished = close});
    else if (const ShareCooking dish = Input().ShareCookingInfo)
        AskToHurry(
            dish, [dish] { return FinishAsHost(dish->ID); }, this, close);
}

void PairCookingCheckDialog::OnFriendHungOut() {
    OnCloseButton();
    Friend::VisitService::OnFriendMyRoom(friendId);
}

}  // namespace ZQ::PairCooking
