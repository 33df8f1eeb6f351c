#include "friends/cooking/Hurry.h"

#include "frame/Run.h"
#include "master/Localized.h"
#include "production/SpendQuestion.h"

namespace ZQ::PairCooking {

static Task<> Hurry(ShareCooking dish, std::function<Task<bool>()> finish, std::function<void()> onFinished) {
    // Its time may have run out while the player was thinking.
    if (!IsOver(dish->EndAt) && !co_await finish()) co_return;
    onFinished();  // a dialog that closes must not come back from below the question
    co_await SpendQuestion::Close();
}

void AskToHurry(ShareCooking dish, std::function<Task<bool>()> finish, Ref<Nuvo::UI::BaseViewPanel> asker,
                std::function<void()> onFinished) {
    SpendQuestion::Ask({Localized("ProductionPanelQuickFinishText"), dish, Localized("ProductionPanelQuickFinish"),
                        Localized("ProductionPanelQuickFinishCancel")},
                       [=](SpendQuestion) {
                           const engine::InScope outlivesTheDialog(Run::Current().scope);
                           return Hurry(dish, finish, onFinished);
                       },
                       {asker});
}

}  // namespace ZQ::PairCooking
