#include "production/Screens.h"

#include "master/MasterDataManage.h"
#include "production/box/MaterialBoxPanel.h"
#include "production/cooking/CookingPanel.h"
#include "production/costume/CostumeProductionPanel.h"
#include "production/craft/CraftProductionPanel.h"
#include "production/manufacture/ManufactureNewPanel.h"
#include "production/manufacture/ManufacturePanel.h"
#include "protocol/tutorial/TutorialManager.h"
#include "ui/panels/PanelController.h"

namespace ZQ {

using MaterialBox::MaterialBoxPanel;
using Nuvo::UI::panelOf;

Task<> ShowWorkshop(EProductionCategory category) {
    co_await PanelController::ShowTask(category == EProductionCategory::Cooking     ? &panelOf<CookingPanel>
                                       : category == EProductionCategory::Furniture ? &panelOf<CraftProductionPanel>
                                                                                    : &panelOf<CostumeProductionPanel>);
}

Task<> ShowManufacture(EProductionCategory category) {
    ManufacturePanelDC::Instance().Category = category;
    co_await PanelController::ShowTask(Tutorial::TutorialManager::IsEndAllStep() ? &panelOf<ManufactureNewPanel>
                                                                                 : &panelOf<ManufacturePanel>);
}

void ShowMaterialBox(EProductionCategory tab, bool isGoods) {
    PanelController::Show<MaterialBoxPanel>([=](Ref<MaterialBoxPanel> box) {
        if (box) box->SelectCategory(tab, isGoods);
    });
}

template <class T>
static EProductionCategory CategoryOf(int id) {
    const auto row = MasterDataManage::Get<T>(id);
    return row ? row->category : EProductionCategory::None;
}

void ShowMaterialBox(EResourceType type, int id) {
    using enum EResourceType;
    ShowMaterialBox(type == Goods      ? CategoryOf<MGoods>(id)
                    : type == Material ? CategoryOf<MMaterial>(id)
                    : type == Recipe   ? CategoryOf<MRecipe>(id)
                                       : EProductionCategory::None,
                    type == Goods);
}

void ShowMaterialBox(std::shared_ptr<PlayerProductionInfo> production) {
    PanelController::Show<MaterialBoxPanel>([production](Ref<MaterialBoxPanel> box) {
        if (box) box->SelectPlayerProductionInfo(production);
    });
}

}  // namespace ZQ
