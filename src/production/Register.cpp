#include "production/Register.h"

#include "content/TemplatePaths.h"
#include "production/box/MaterialBoxItemDetailDialog.h"
#include "production/effects/CompleteEffect.h"
#include "production/icons/MaterialDisplay.h"
#include "production/icons/ProductionIcons.h"
#include "production/town/MaterialBubble.h"
#include "protocol/Hooks.h"
#include "ui/Hooks.h"
#include "ui/application/AppSettingController.h"

using namespace ZQ;

static void ConnectService() {
    auto& protocol = engine::The<ProtocolHooks>();
    protocol.UpdateProductionData = [] { ProductionService::Instance().UpdateProductionData(); };
    protocol.DidFinishProduction = [](Production info) { ProductionService::Instance().DidFinishProduction(info); };
    engine::The<AppSettingController::Life>().InitializeGame.Connect(engine::The<engine::Loop>(),
                                                                     [] { ProductionService::Instance().Init(); });
}

static void RegisterIcons() {
    engine::The<engine::ComponentTypes>().Add<IconPlace, MaterialDisplay, CompletePerticle>();
    TemplatePaths::Add<MaterialIcon>("Common/Icon/MaterialIcon");
    TemplatePaths::Add<RecipeIcon>("Common/Icon/RecipeIcon");
    TemplatePaths::Add<CostumeTicketIcon>("Common/Icon/CostumeTicketIcon");
    TemplatePaths::Add<MaterialBubble>("Town/MaterialBubble");
    TemplatePaths::Add<MaterialBoxItemDetailDialog>("MaterialBox/MaterialBoxItemDetailDialog");
    ResIcon::AddKind<MaterialIcon>(EResourceType::Material, true);
    ResIcon::AddKind<RecipeIcon>(EResourceType::Recipe);
    ResIcon::AddKind<CostumeTicketIcon>(EResourceType::CostumeTicket);
    UiSlots().openItemDetail = MaterialBoxItemDetailDialog::Open;
}

void RegisterProduction() {
    ConnectService();
    RegisterIcons();
}
