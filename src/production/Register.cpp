/*
 * Ties the production screens to the rest of the program by filling shared tables: component
 * types, template paths by class, icon classes by resource type, and callbacks for menu buttons,
 * jumps and other layers. RegisterProduction goes through the groups one after another. The
 * callbacks are merely stored at that time; they look up ProductionService or open a panel when
 * they are called later. Since the other layers hold callbacks, they can reach these screens
 * without including their headers.
 */
#include "production/Register.h"

#include "content/TemplatePaths.h"
#include "production/Screens.h"
#include "production/SkillState.h"
#include "production/box/FilterButtons.h"
#include "production/box/MaterialBoxDialogs.h"
#include "production/box/MaterialBoxItemDetailDialog.h"
#include "production/box/MaterialBoxPanel.h"
#include "production/cooking/CookingPanel.h"
#include "production/costume/CostumeProductionPanel.h"
#include "production/costume/CostumeProductionSetIcon.h"
#include "production/costume/CostumeProductionStartDialog.h"
#include "production/costume/CostumeProductionStatusDialog.h"
#include "production/craft/CraftProductionPanel.h"
#include "production/dialogs/CommonProductionStart.h"
#include "production/dialogs/ProductionCheckDialog.h"
#include "production/dialogs/ProductionCompleteSimpleDialog.h"
#include "production/dialogs/ProductionQuitConfirmSimpleDialog.h"
#include "production/effects/CompleteEffect.h"
#include "production/manufacture/ManufactureDetailPanel.h"
#include "production/manufacture/ManufactureItemListPanel.h"
#include "production/manufacture/ManufactureNewPanel.h"
#include "production/manufacture/ManufacturePanel.h"
#include "production/old/CostumePatternSelectDialog.h"
#include "production/old/OldDialogs.h"
#include "production/old/ProductionPanel.h"
#include "production/slots/ProductionSlot.h"
#include "production/town/MaterialBubble.h"
#include "production/town/TownCreatingItemInfo.h"
#include "production/workshop/RecipeCell.h"
#include "protocol/Hooks.h"
#include "ui/Hooks.h"
#include "ui/application/AppSettingController.h"
#include "ui/hub/Hub.h"
#include "ui/notices/JumpController.h"
#include "ui/panels/PanelController.h"

using namespace ZQ;
using engine::ComponentTypes;
using engine::The;

// The three hooks are assigned, so another assignment elsewhere would replace them, while
// InitializeGame is a signal to which this adds one listener.
static void ConnectService() {
    auto& protocol = The<ProtocolHooks>();
    // The service is asked for inside the callback, so setting the hook doesn't touch it yet.
    protocol.UpdateProductionData = [] { ProductionService::Instance().UpdateProductionData(); };
    // Ends in the service's signal and so reaches those who connected through FinishedProduction.
    protocol.DidFinishProduction = [](Production info) { ProductionService::Instance().DidFinishProduction(info); };
    // Claims otherwise wait for BatchDelay, 2 seconds after the last one; this sends what has
    // gathered without that wait.
    The<UiHooks>().sendWhatWaits = [] { ProductionService::Instance().SendClaims(); };
    // The loop owns this connection, not a screen, so it doesn't end when a panel closes.
    The<AppSettingController::Life>().InitializeGame.Connect(The<engine::Loop>(),
                                                             [] { ProductionService::Instance().Init(); });
}

static void RegisterShared() {
    The<ComponentTypes>()
        .Add<IconPlace, MaterialDisplay, CompletePerticle, SlotRow, ProductionSlot, CategoryClock, CorrectedValue,
             ProductionDeckEffectInfo, ProductionDeckEffectItem, ProductionEffectExec, SkillState>();
    // The paths are plain strings: the compiler doesn't notice when a template is moved or
    // renamed, so the path here has to be changed along with it.
    TemplatePaths::Add<MaterialIcon>("Common/Icon/MaterialIcon");
    TemplatePaths::Add<RecipeIcon>("Common/Icon/RecipeIcon");
    TemplatePaths::Add<CostumeTicketIcon>("Common/Icon/CostumeTicketIcon");
    TemplatePaths::Add<MaterialBubble>("Town/MaterialBubble");
    TemplatePaths::Add<TownCreatingItemInfo>("Town/TownCreatingItemInfo");
    // Each of these icon classes also needs its template path, added above; a new kind of icon
    // takes an entry in both places.
    ResIcon::AddKind<MaterialIcon>(EResourceType::Material, true);
    ResIcon::AddKind<RecipeIcon>(EResourceType::Recipe);
    ResIcon::AddKind<CostumeTicketIcon>(EResourceType::CostumeTicket);
}

// ShowWorkshop chooses among the first three panels by category; the dialogs after them are
// registered one by one in the same way.
static void RegisterWorkshops() {
    The<ComponentTypes>().Add<RecipeCell, CostumeProductionSetIcon, CostumeProductionPatternIcon, CostumeList>();
    TemplatePaths::Add<CookingPanel>("Production/Cooking/CookingPanel");
    TemplatePaths::Add<CraftProductionPanel>("Production/Craft/CraftPanel");
    TemplatePaths::Add<CostumeProductionPanel>("Production/Costume/CostumeProduction");
    TemplatePaths::Add<CostumeProductionStartDialog>("Production/Costume/CostumeProductionStart");
    TemplatePaths::Add<CostumeProductionStatusDialog>("Production/Costume/CostumeProductionStatus");
    TemplatePaths::Add<CommonProductionStart>("Production/CommonProductionStart");
    TemplatePaths::Add<ProductionCheckDialog>("Production/ProductionCheckDialog");
    TemplatePaths::Add<ProductionQuitConfirmSimpleDialog>("Production/SimpleDialog/ProductionQuitConfirmSimpleDialog");
    TemplatePaths::Add<ProductionCompleteSimpleDialog>("Production/SimpleDialog/ProductionCompleteSimpleDialog");
}

// Both ManufactureNewPanel and ManufacturePanel are needed, because ShowManufacture decides
// between them by the progress of the tutorial.
static void RegisterManufacture() {
    The<ComponentTypes>()
        .Add<NewProductionSlot, OrderListWindow, ManufactureOptionIcon, OrderMaterialCellIcon, ManufactureBubble,
             ManufactureBubbleManager, ManufactureDragController, ManufactureDragHandler, ManufactureDragTarget,
             ManufactureLimitMark>();
    TemplatePaths::Add<ManufactureNewPanel>("Manufacture/ManufactureNewPanel");
    TemplatePaths::Add<ManufacturePanel>("Manufacture/ManufacturePanel");
    TemplatePaths::Add<ManufactureDetailPanel>("Manufacture/ManufactureDetailPanel");
    TemplatePaths::Add<ManufactureItemListPanel>("Manufacture/ManufactureItemListPanel");
    TemplatePaths::Add<ManufactureLimitSimpleChild>("Manufacture/SimpleDialog/ManufactureLimitSimpleChild");
    TemplatePaths::Add<ManufactureRecievedSimpleChild>("Manufacture/SimpleDialog/ManufactureRecievedSimpleChild");
}

static void RegisterBox() {
    using namespace MaterialBox;
    The<ComponentTypes>()
        .Add<SortCommonParts, MaterialBoxItem, MaterialBoxPanelSegmentItem, MaterialBoxPanelGoodsSegmentItem>();
    TemplatePaths::Add<MaterialBoxPanel>("MaterialBox/MaterialBoxPanel");
    TemplatePaths::Add<MaterialBoxItemDetailDialog>("MaterialBox/MaterialBoxItemDetailDialog");
    TemplatePaths::Add<MaterialBoxItemSellDialog>("MaterialBox/MaterialBoxItemSellDialog");
    TemplatePaths::Add<MaterialSellDialog>("MaterialBox/MaterialSellDialog");
    TemplatePaths::Add<MaterialSoldDialog>("MaterialBox/MaterialSoldDialog");
    TemplatePaths::Add<MaterialBoxCapacityUpdateDialog>("MaterialBox/MaterialBoxCapacityUpdateDialog");
    // Lets code that knows just the UI hooks open the detail dialog of an item.
    The<UiHooks>().openItemDetail = MaterialBoxItemDetailDialog::Open;
}

static void RegisterOld() {
    The<ComponentTypes>().Add<IngredientDisplay, RecipeScrollListItem, CostumeSetButton, CostumePatternOptionButton>();
    TemplatePaths::Add<ProductionPanel>("Production/old/ProductionPanel");
    TemplatePaths::Add<ProductionDetailDialog>("Production/old/ProductionDetailDialog");
    TemplatePaths::Add<ProductionCompleteDialog>("Production/old/ProductionCompleteDialog");
    // Here the path ends in another word than the class name, and the pattern dialog below lies
    // outside the "old" folder, so a path can't be derived from its class.
    TemplatePaths::Add<ProductionQuickFinishSimpleDialog>("Production/SimpleDialog/ProductionQuickFinishSimpleChild");
    TemplatePaths::Add<CostumePatternSelectDialog>("Production/ChooseCostumePatternDialog");
}

// Opens the new panel whatever the state of the tutorial, unlike ShowManufacture, which asks for
// it first.
static Task<> JumpToMaterials(EProductionCategory category) {
    // Set before the panel is shown, since the call that shows it carries no category.
    ManufacturePanelDC::Instance().Category = category;
    co_await PanelController::ShowTask<ManufactureNewPanel>();
}

// Each row of the table yields one menu button and two jump targets. For Cooking, the button
// ProductionCooking and the jump CreateCooking both lead to ShowWorkshop(Cooking), and
// CraftCookingMaterial leads to JumpToMaterials(Cooking). A further category needs just another
// row.
static void RegisterWays() {
    struct Ways {
        EProductionCategory category;
        EMainMenuButton button;
        EJump toWorkshop, toMaterials;
    };
    using enum EProductionCategory;
    // The callbacks below capture the row by value because they are called long after the loop; a
    // reference to it would dangle.
    for (const Ways ways :
         {Ways{Cooking, EMainMenuButton::ProductionCooking, EJump::CreateCooking, EJump::CraftCookingMaterial},
          Ways{Furniture, EMainMenuButton::ProductionFurniture, EJump::CreateFurniture, EJump::CraftFurnitureMaterial},
          Ways{Costume, EMainMenuButton::ProductionCostume, EJump::CreateCostume, EJump::CraftCostumeMaterial}}) {
        // A button has no use for the task and hands it to Go, whereas the jumps below return
        // theirs to the caller, who can wait until the panel stands.
        The<HubHooks>().open[ways.button] = [ways] { Go(ShowWorkshop(ways.category)); };
        // The two numbers of a jump are ignored, as the category is already fixed by the row.
        JumpController::Register(ways.toWorkshop, [ways](int, int) { return ShowWorkshop(ways.category); });
        JumpController::Register(ways.toMaterials, [ways](int, int) { return JumpToMaterials(ways.category); });
    }
    // The item box belongs to no single category, so it stands outside the table and opens with
    // the default arguments, tab None and no goods.
    The<HubHooks>().open[EMainMenuButton::ItemBox] = [] { ShowMaterialBox(); };
}

void RegisterProduction() {
    ConnectService();
    RegisterShared();
    RegisterWorkshops();
    RegisterManufacture();
    RegisterBox();
    RegisterOld();
    RegisterWays();
}
