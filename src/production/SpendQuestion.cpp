#include "production/SpendQuestion.h"

#include "frame/Run.h"
#include "ui/Hooks.h"
#include "ui/panels/PanelController.h"

namespace ZQ {

static Task<> LeaveForShop(SpendQuestion::Screens screens) {
    co_await SpendQuestion::Close(screens);
    engine::The<UiHooks>().openShop(EResourceType::Diamond, 0);
}

void SpendQuestion::Ask(UseDiamondDialogParameters parameters, std::function<Task<>(SpendQuestion)> onAccept,
                        Screens leftForShop) {
    const auto opening = std::make_shared<UseDiamondDialog::Opening>(std::move(parameters));
    SpendQuestion question;
    question.opening = opening;
    opening->OnAcceptButton([onAccept, question] { return onAccept(question); });
    opening->OnShopButton([leftForShop] {
        const engine::InScope outlivesTheDialog(Run::Current().scope);
        return LeaveForShop(leftForShop);
    });
    PanelController::Show(opening);
}

// Each by its place in the return list, so that nothing else closes in its stead. The question goes last: what lies below
// it would come back with what was true before.
Task<> SpendQuestion::Close(Screens below) {
    below.push_back(PanelController::Get<UseDiamondDialog>());
    Task<bool> last = engine::Finished<bool>(false);
    for (auto& screen : below)
        if (screen) last = PanelController::ReturnTask({.record = screen->Record()});
    co_await last;
}

void SpendQuestion::Begun(std::function<Task<>()> goOn) const {
    if (const auto open = opening.lock()) open->OnAcceptButton(std::move(goOn));
}

void SpendQuestion::Paid() const {
    if (const auto open = opening.lock()) open->Settle();
}

}  // namespace ZQ
