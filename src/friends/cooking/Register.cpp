/*
 * Makes the screens of cooking together known to the rest of the program. Components are
 * registered by type and screens by the path of their template, while production and the hub get
 * hooks through which they open these screens without naming their classes. RegisterPairCooking
 * does all of it and has to run before any of these hooks or paths is needed.
 */
#include "friends/cooking/Register.h"

#include "content/TemplatePaths.h"
#include "friends/cooking/CookingWithFriendRoomPanel.h"
#include "friends/cooking/MaterialSelectCell.h"
#include "friends/cooking/PairCookingBuySlotDialogChild.h"
#include "friends/cooking/PairCookingCheckDialog.h"
#include "friends/cooking/PairCookingDetailDialog.h"
#include "friends/cooking/PairCookingForHostPanel.h"
#include "friends/cooking/PairCookingGuestKichenDialog.h"
#include "friends/cooking/PairCookingItemBoxDetailDialog.h"
#include "friends/cooking/PairCookingItemBoxPanel.h"
#include "friends/cooking/PairCookingRecipeListDialog.h"
#include "friends/cooking/PairCookingResultSimpleChild.h"
#include "production/Hooks.h"
#include "ui/hub/Hub.h"
#include "ui/panels/PanelController.h"

using namespace ZQ;
using namespace ZQ::PairCooking;

static void RegisterScreens() {
    // These are registered by type alone, without a path of their own. A new kind of cell for one
    // of the tables belongs in this list.
    engine::The<engine::ComponentTypes>().Add<PlayerGUI, MaterialSelectCell, PairCookingRecipeListDialogCell>();
    // The paths are plain strings, so the compiler does not notice when a template is moved or
    // renamed.
    TemplatePaths::Add<KitchenGrid>("PairCooking/Common/KitchenGrid");
    TemplatePaths::Add<PairCookingCheckDialog>("PairCooking/Common/PairCookingCheckDialog");
    TemplatePaths::Add<PairCookingDetailDialog>("PairCooking/Common/PairCookingDetailDialog");
    TemplatePaths::Add<PairCookingResultSimpleChild>("PairCooking/Common/PairCookingResultSimpleChild");
    TemplatePaths::Add<PairCookingForHostPanel>("PairCooking/Host/PairCookingForHostPanel");
    TemplatePaths::Add<PairCookingItemBoxPanel>("PairCooking/Host/PairCookingItemBoxPanel");
    TemplatePaths::Add<PairCookingItemBoxDetailDialog>("PairCooking/Host/PairCookingItemBoxDetailDialog");
    TemplatePaths::Add<PairCookingBuySlotDialogChild>("PairCooking/Host/PairCookingBuySlotDialogChild");
    TemplatePaths::Add<PairCookingGuestKichenDialog>("PairCooking/Guest/PairCookingGuestKichenDialog");
    TemplatePaths::Add<PairCookingRecipeListDialog>("PairCooking/Guest/PairCookingRecipeListDialog");
    // Unlike the other paths, this one does not end in the full class name: the template lacks the
    // "Panel".
    TemplatePaths::Add<CookingWithFriendRoomPanel>("PairCooking/Guest/CookingWithFriendRoom");
}

static void TellProduction() {
    using Result = PairCookingResultChildData;
    auto& hooks = engine::The<ProductionHooks>();
    hooks.showPairCookingCheck = [](const Production& production) { PairCookingCheckDialog::Open(production); };
    // Has to come before the request, because the result compares the skills kept here with those
    // that TakeAnswer brings. The production itself is not needed for that.
    hooks.beforePairCookingCollected = [](const Production&) { Result::RememberBefore(); };
    // Passed on as it is, so that the hook's caller receives the task and can wait for the new
    // skills before it shows the result.
    hooks.afterPairCookingCollected = Result::TakeAnswer;
    // The data's constructor is a template that reads the other cook and the recipe from the
    // record itself, hence the dereference. The production must not be null.
    hooks.pairCookingResult = [](const Production& production) { return std::make_shared<Result>(*production); };
}

void RegisterPairCooking() {
    RegisterScreens();
    TellProduction();
    // Assigned under the button's key, so a later assignment for the same button would replace
    // this one.
    engine::The<HubHooks>().open[EMainMenuButton::FriendCooking] = [] {
        PanelController::Show<PairCookingForHostPanel>();
    };
}
