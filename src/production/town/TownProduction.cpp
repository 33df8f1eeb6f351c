/*
 * Picks the materials that fit into the box, collects them, and counts what was made against daily
 * or weekly limits. GetProductionList() makes the choice, ReqestGetMaterial() sends it through
 * Collect(), and the caller's actions hear the outcome. When space or a thing's own limit is in
 * the way, OpenUpperLimitDialog() tells the player.
 */
#include "production/town/TownProduction.h"

#include "content/GoodsLookups.h"
#include "content/ResUpperLimit.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "production/BoxRoom.h"
#include "production/Screens.h"
#include "ui/dialogs/DialogController.h"

namespace ZQ {

Productions TownProduction::GetProductionList(const Productions& productionList) {
    BoxRoom room;
    Productions fitting;
    // One that does not fit is passed over, and later ones still get their chance. With five
    // places free and one place per piece, counts of 3, 4 and 2 give the first and the third.
    for (auto& production : productionList) {
        if (production->Type() != EProductionType::Material || !room.Fits(*production)) continue;
        // Later productions have to be measured against the box with this one already in it.
        room.Add(*production);
        fitting.push_back(production);
    }
    return fitting;
}

// It is the thing's own limit that is in the way, not the size of the box.
static bool PassesOwnLimit(const PlayerProductionInfo& production) {
    if (production.Type() == EProductionType::Material)
        return ResUpperLimit::IsMaterialUpperLimit(production.MMaterialId, production.Count);
    // Other types, and goods without a recipe, count as not passing a limit of their own, so the
    // dialog speaks of the box.
    const auto recipe = production.Type() == EProductionType::Goods ? production.MGoodsRecipe() : nullptr;
    return recipe && ResUpperLimit::IsGoodsUpperLimit(recipe->m_goods_id, production.Count);
}

void TownProduction::OpenUpperLimitDialog(const Production& production) {
    // None is tested before it is dereferenced, and gets the text about the box.
    const bool isOwnLimit = production && PassesOwnLimit(*production);
    DialogController::Simple::Show(
        Localized(isOwnLimit ? "ResourceUpperLimitContent" : "ProductionLimitOverDialog"),
        {ParentBtn(EBtnSprite::CLOSE), ParentBtn(EBtnSprite::PINK, Localized("ManufacturePanelGetItemBox"),
                                                 [production] { ShowMaterialBox(production); })});
}

// The list and the actions are taken by value because the coroutine outlives the call that started
// it. The list must not be empty, since front() is used when the box is full.
static Task<> Collect(Productions productions, std::function<void()> onSuccess, std::function<void()> onError) {
    using enum ProductionService::Collection;
    const auto result = co_await ProductionService::Instance().CollectMaterials(productions, false);
    if (result == BoxFull) TownProduction::OpenUpperLimitDialog(productions.front());
    // Anything but Done counts as an error, so with a full box onError runs as well as the dialog
    // opening. An action that was not given is skipped.
    if (const auto& action = result == Done ? onSuccess : onError) action();
}

void TownProduction::ReqestGetMaterial(const Productions& productionList, std::function<void()> onSuccess,
                                       std::function<void()> onError) {
    if (productionList.empty()) return OpenUpperLimitDialog(nullptr);
    Go(Collect(productionList, std::move(onSuccess), std::move(onError)));
}

bool TownProduction::IsExceededLimit(int mMaterialId) {
    const auto material = MasterDataManage::Get<MMaterial>(mMaterialId);
    // Reaching the limit is enough: with a limit of 3, the third one made already gives true.
    return CsvClassExtensions::IsProductionLimit(material) &&
           GetProductionCount(mMaterialId) >= material->production_limit;
}

int TownProduction::GetProductionCount(int mMaterialId) {
    const auto material = MasterDataManage::Get<MMaterial>(mMaterialId);
    const auto type = material ? material->production_limit_type : EProductionLimitType::None;
    // An unknown material, or one without a daily or weekly limit, counts as 0.
    if (type != EProductionLimitType::Daily && type != EProductionLimitType::Weekly) return 0;
    const auto& service = ProductionService::Instance();
    for (auto& made : type == EProductionLimitType::Daily ? service.ProductionLimitDaily : service.ProductionLimitWeek)
        if (made->MMaterialId == mMaterialId) return made->Count;
    // No entry for the material in the running period means that none was made.
    return 0;
}

}  // namespace ZQ
