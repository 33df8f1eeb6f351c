/*
 * Shows the player's costumes in a scroll list under a row of tabs. BeforeInit binds the tab flags
 * and the commands and registers the function that fills the list. AfterInit then starts listening
 * and selects the first tab, and Cleanup takes the registration back before the base class cleans
 * up.
 */
#include "layoutui/dialogs/ZQDialog_DressChange.h"

#include "content/PlayerState.h"
#include "frame/log/GDebug.h"
#include "layoutui/dialogs/TemplateData.h"

namespace ZQ {

using namespace OrvelUI;
using Goods = std::shared_ptr<::PlayerGoodsInfo>;

static void showCostumeInfo(const Goods& costume) {
    GDebug::Important.LogFormat("ZQDialog_DressChange.showCostumeInfo( {0} )", costume->MId);
}

static void addCostumeItems(OrvelUI_ScrollView& scrollView) {
    std::vector<Goods> costumeList;
    // Goods whose MGoods() is null are passed over before the category is read through it.
    for (auto& goods : PlayerState().PlayerGoodsBox)
        if (goods->MGoods() && goods->MGoods()->category == EProductionCategory::Costume) costumeList.push_back(goods);
    FillList<PlayerGoodsTemplateData>(scrollView, "COSTUME_LIST_ITEM", {{0, 0}, {25, 25}, 4, 150}, costumeList,
                                      &showCostumeInfo);
}

void ZQDialog_DressChange::BeforeInit() {
    BoolMap[isSelectedTabBoolId] = PerRow(tabs, &Tab::isSelected);
    CommandMap[closeCommandId] = [this](auto&) { Close(); };
    CommandMap[selectTabCommandId] = [this](auto& cmd) { selectTab(cmd.Param); };
    LayoutEngine::Current().RegisterScrollDataInjector(costumeListScrollDataId, addCostumeItems);
}

void ZQDialog_DressChange::AfterInit() {
    ListenToCommands();
    tabs.front().isSelected->Set(true);
}

void ZQDialog_DressChange::selectTab(Uint number) {
    GDebug::Important.LogFormat("ZQDialog_DressChange.selectTab( {0} )", number);
    // Tab numbers count from 1: 2 selects tabs[1] and clears the others, while 0 or 4 leaves none
    // selected.
    for (Uint i = 0; i < tabCount; ++i) tabs[i].isSelected->Set(i + 1 == number);
}

void ZQDialog_DressChange::Cleanup() {
    LayoutEngine::Current().UnregisterScrollDataInjector(costumeListScrollDataId);
    OrvelUI_DialogWithBindings::Cleanup();
}

}  // namespace ZQ
