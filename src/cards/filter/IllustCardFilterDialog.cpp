/*
 * Shows the toggles of one place's filter and counts the cards that are left. Show builds the
 * data, and OnShow fills the controls from it and from the store. A changed toggle goes straight
 * to the store and through Filter, whose latest list OnHide gives to the callback, so closing the
 * dialog does not undo a choice.
 */
#include "cards/filter/IllustCardFilterDialog.h"

#include "cards/decks/ECardSkillExtension.h"
#include "cards/filter/IllustCardFilterDialogData.h"
#include "master/Localized.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ::IllustCard::Filter {

using Store = IllustCardFilterDataController;

DESCRIBE(FilterToggleInfo, type, toggle)
DESCRIBE_LAYOUT(IllustCardFilterDialog, Nuvo::UI::ChildPanel,
                FIELDS(toggles, expGroup, coinGroup, countGroup, amountTxt, maxAmountTxt), ACTIONS())

void IllustCardFilterDialog::Show(ECacheKey key, Store::Callback callback, bool isShowFilterNumber) {
    auto data = Store::CreateDialogData(key, std::move(callback));
    data->isShowFilterNumber = isShowFilterNumber;
    DialogController::Show(Localized("IllsutCardFilterTitle"), std::move(data));
}

void IllustCardFilterDialog::OnShow() {
    auto& data = Data<IllustCardFilterDialogData>();
    for (auto& info : toggles) Bind(info);
    expGroup->SetActive(ECardSkillExtension::IsEnable(ECardSkill::Exp));
    coinGroup->SetActive(ECardSkillExtension::IsEnable(ECardSkill::Coin));
    countGroup->SetActive(data.isShowFilterNumber);
    maxAmountTxt->text = Localized("IllsutCardFilterMaxAmount", int(data.mBaseIllustCardList.size()));
    // Filtering here also readies the list for OnHide, in case the player closes the dialog
    // without touching a toggle.
    ShowCount(float(data.Filter().size()));
}

void IllustCardFilterDialog::OnHide() {
    auto& data = Data<IllustCardFilterDialogData>();
    if (data.Callback) data.Callback(data.mFilterIllustCardIdList);
}

void IllustCardFilterDialog::Bind(const FilterToggleInfo& info) {
    const ECacheKey key = Data<IllustCardFilterDialogData>().mCacheKey;
    // The control takes its stored state before the listener is added, so this listener hears only
    // later changes.
    info.toggle->Set(Store::Get(key, info.type), false);
    info.toggle->onValueChanged.AddListener(*this, [this, key, type = info.type](bool isOn) {
        Store::Set(key, type, isOn);
        Refilter();
    });
}

void IllustCardFilterDialog::Refilter() {
    const auto count = float(Data<IllustCardFilterDialogData>().Filter().size());
    // A count still under way is stopped first, or two would write to the same label. The new one
    // starts from the number reached: a count from 80 to 20, broken off at 50, goes on from 50.
    counting.Kill();
    counting = engine::Tween::Of<IllustCardFilterDialog, float>(*this, 1, shownCount, count, [this](float now) {
                   ShowCount(now);
               }).SetEase(engine::Ease::OutQuad);
}

void IllustCardFilterDialog::ShowCount(float count) {
    // Kept unrounded as the start of the next count, while the label shows 49.6 as 50.
    shownCount = count;
    amountTxt->text = Localized("IllsutCardFilterAmount", int(std::lround(count)));
}

}  // namespace ZQ::IllustCard::Filter
