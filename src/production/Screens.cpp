/*
 * Opens the production screens through PanelController. A panel gets no arguments when it is
 * shown, so what it has to know is first left in its data controller: a category for manufacture,
 * a selecting callback for the material box. The workshop and manufacture functions are tasks that
 * can be awaited, while those for the box return at once.
 */
#include "production/Screens.h"

#include "content/ResUtility.h"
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

// Whatever is neither Cooking nor Furniture, None included, leads to the costume panel.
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

// The selection is a callback because the panel is not at hand yet. It is stored before the panel
// is shown, and replaces the one from an earlier call.
static void ShowMaterialBox(std::function<void(MaterialBoxPanel&)> select) {
    MaterialBox::MaterialBoxPanelDC::Instance().Select = std::move(select);
    PanelController::Show<MaterialBoxPanel>();
}

// The values are captured by copy, since the callback may run after this function has returned.
void ShowMaterialBox(EProductionCategory tab, bool isGoods) {
    ShowMaterialBox([=](MaterialBoxPanel& box) { box.SelectCategory(tab, isGoods); });
}

void ShowMaterialBox(EResourceType type, int id) {
    ShowMaterialBox(ResUtility::CategoryOf(type, id), type == EResourceType::Goods);
}

// The captured pointer keeps the record alive for as long as the callback is stored.
void ShowMaterialBox(std::shared_ptr<PlayerProductionInfo> production) {
    ShowMaterialBox([production](MaterialBoxPanel& box) { box.SelectPlayerProductionInfo(production); });
}

}  // namespace ZQ
