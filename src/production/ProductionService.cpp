/*
 * Answers questions about the player's productions and recipes, and collects finished materials in
 * batches. A claim is checked against the box, queued and sent once no further claim has come for
 * BatchDelay; while its request runs it counts as under way. Queue and claims under way are both
 * reckoned into the room for the next claim. After the answer the batch leaves that state, and
 * either a dialog about the full box opens or the town's bubbles are refreshed where something was
 * not collected.
 */
#include "production/ProductionService.h"

#include "content/PlayerState.h"
#include "engine/core/Raised.h"
#include "frame/log/GDebug.h"
#include "frame/texts/StringUtility.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "production/BoxRoom.h"
#include "production/Screens.h"
#include "protocol/APIErrorCode.h"
#include "protocol/TimeUtility.h"
#include "protocol/requests/Requests.h"
#include "ui/dialogs/DialogController.h"
#include "ui/panels/PanelController.h"

namespace ZQ {

namespace {

template <class T>
std::vector<T> Ascending(const std::set<T>& values) {
    // The set has already sorted the values and dropped duplicates.
    return {values.begin(), values.end()};
}

bool Contains(const Productions& list, const Production& production) {
    return std::find(list.begin(), list.end(), production) != list.end();
}

// Whose box the last answer has called full.
std::optional<EProductionCategory> FullBox() {
    switch (APIErrorCode(API::ZQGameModel::GetInstance()->ApiInfo->ErrorCode)) {
        case APIErrorCode::ErrorCodeClothesMaterialCapLack:
            return EProductionCategory::Costume;
        case APIErrorCode::ErrorCodeCookingMaterialCapLack:
            return EProductionCategory::Cooking;
        case APIErrorCode::ErrorCodeBuildingMaterialCapLack:
            return EProductionCategory::Furniture;
        default:
            // Codes other than these three mean that the box was not the reason, and
            // CollectMaterials then reports Failed.
            return std::nullopt;
    }
}

}  // namespace

void ProductionService::Init() {
    isBatching = true;
    // Claims queued before batching was switched on have no timer yet; this starts one for them.
    AwaitMoreClaims();
}

// ---- views ----

Productions ProductionService::CurrentProductionList(EProductionCategory category, bool materials) const {
    auto* model = API::ZQGameModel::GetInstance();
    if (!model || !model->UpdateInfo) {
        GDebug::Warning.Log("CurrentProductionList called before UpdateInfo initialized.");
        return {};
    }
    if (!model->UpdateInfo->PlayerProductionInfo)
        GDebug::Warning.Log("CurrentProductionList called with no UpdateInfo.PlayerProductionInfo not initialized.");
    Productions list;
    // Materials and recipes share categories, so a material id above 0 tells them apart.
    for (auto& production : model->UpdateInfo->PlayerProductionInfo)
        if (production->Category == category && (production->MMaterialId > 0) == materials) list.push_back(production);
    return list;
}

Production ProductionService::FindProductionByShareUUid(const std::string& shareUUid) const {
    for (auto& production : PlayerState().PlayerProductionInfo)
        if (production->ShareUUid == shareUUid) return production;
    return nullptr;
}

bool ProductionService::IsListed(const Production& production) {
    return Contains(*PlayerState().PlayerProductionInfo, production);
}

Productions ProductionService::Finished() {
    // Works on a copy, so that erasing the unfinished ones leaves the player's own list alone.
    Productions finished = *PlayerState().PlayerProductionInfo;
    std::erase_if(finished, [](auto& production) { return !production->IsFinished(); });
    return finished;
}

const std::vector<EUIGoodsCategory>& ProductionService::UICategories(EProductionCategory category) {
    // Worked out once per category and then kept; an empty result is kept too.
    if (const auto known = uiCategories.find(category); known != uiCategories.end()) return known->second;
    std::set<EUIGoodsCategory> tabs;
    for (auto& goods : MasterDataManage::GetList<MGoods>())
        if (goods->category == category) tabs.insert(goods->ui_category);
    return uiCategories[category] = Ascending(tabs);
}

std::vector<int> ProductionService::CostumeProductionCategories() {
    std::set<int> categories;
    // Going by the recipes leaves out categories that no recipe uses. Recipes whose category row
    // is missing are skipped.
    for (auto& recipe : MasterDataManage::GetList<MCostumeRecipe>())
        if (const auto set = MasterDataManage::Get<MCostumeRecipeCategory>(recipe->m_costume_recipe_category_id))
            categories.insert(set->category);
    return Ascending(categories);
}

std::vector<int> ProductionService::CostumeSetsInCategory(int categoryId) {
    std::set<int> sets;
    for (auto& set : MasterDataManage::GetList<MCostumeRecipeCategory>())
        if (set->category == categoryId) sets.insert(set->sub_group);
    return Ascending(sets);
}

std::vector<Row<MCostumeRecipe>> ProductionService::CostumeRecipesInSet(int mCostumeRecipeCategoryId) {
    // An unknown category gives an empty list before the recipes are searched. Otherwise only
    // recipes within the player's rank and their time range remain.
    if (!MasterDataManage::Get<MCostumeRecipeCategory>(mCostumeRecipeCategoryId)) return {};
    auto recipes = MasterDataManage::GetList<MCostumeRecipe>([&](const MCostumeRecipe& row) {
        return row.m_costume_recipe_category_id == mCostumeRecipeCategoryId &&
               row.unlock_at_rank <= PlayerProfile().Rank && TimeUtility::IsRange(row.start_at, row.end_at);
    });
    // The id settles equal order indexes, so (1, 7) comes before (1, 9) and both before (2, 3).
    std::ranges::sort(recipes, {}, [](auto& row) { return std::pair(row->order_index, row->id); });
    return recipes;
}

// ---- claims ----

bool ProductionService::IsClaimed(const Production& productionInfo) const {
    return Contains(claimQueue, productionInfo) || Contains(claimsUnderWay, productionInfo);
}

bool ProductionService::CanClaimMaterial(const Production& productionInfo) const {
    if (productionInfo->MMaterialId < 1) {
        GDebug::Error.Log("Can't use CanClaimMaterial with non-material PlayerProductionInfo");
        return false;
    }
    // Claimed materials are not in the box yet but will need room. With 3 and 2 of a material
    // claimed, a new production of 4 must fit as 9.
    BoxRoom room;
    for (auto* claims : {&claimsUnderWay, &claimQueue})
        for (auto& claim : *claims) room.Add(*claim);
    return room.Fits(*productionInfo);
}

bool ProductionService::ClaimProduction(const Production& productionInfo) {
    if (IsClaimed(productionInfo)) {
        GDebug::Error.Log("PlayerProductionInfo is already in claim list.");
        return false;
    }
    if (!IsListed(productionInfo)) return false;
    if (!CanClaimMaterial(productionInfo)) {
        // With nothing pending the player is told at once. Otherwise the category is only
        // remembered, and SendBatch opens the dialog when the running claims are through; a later
        // refusal replaces an earlier one.
        if (claimQueue.empty() && claimsUnderWay.empty())
            OpenUpperLimitDialog(productionInfo->Category);
        else
            IsUpperLimit = productionInfo->Category;
        return false;
    }
    claimQueue.push_back(productionInfo);
    productionInfo->OnApiRemove();
    AwaitMoreClaims();
    return true;
}

void ProductionService::AwaitMoreClaims() {
    // Each new claim restarts the delay, so claims that follow one another closely go out in one
    // request.
    throttle.Disconnect();
    if (isBatching && !claimQueue.empty()) throttle = engine::After(*this, BatchDelay, [this] { SendClaims(); });
}

void ProductionService::SendClaims() {
    throttle.Disconnect();
    // The queue is emptied before sending, so claims made during the request form the next batch.
    if (!claimQueue.empty()) Go(SendBatch(std::exchange(claimQueue, {})));
}

Task<> ProductionService::SendBatch(Productions batch) {
    // Entered before the signal goes out, so that IsClaimed is already true for whoever listens,
    // although the queue has been emptied.
    claimsUnderWay.insert(claimsUnderWay.end(), batch.begin(), batch.end());
    for (auto& production : batch) ClaimedProduction.Emit(production);
    const Collection result = co_await CollectMaterials(batch, false);
    // Removes only this batch, since another may have been sent while this one waited.
    std::erase_if(claimsUnderWay, [&](auto& production) { return Contains(batch, production); });

    // The remembered refusal is cleared whatever the result, so it cannot turn up after a later
    // batch. It is used only after Done; for BoxFull the server's error code names the category.
    const auto refused = std::exchange(IsUpperLimit, std::nullopt);
    if (const auto full = result == Collection::BoxFull ? FullBox()
                          : result == Collection::Done  ? refused
                                                        : std::nullopt)
        OpenUpperLimitDialog(*full);
    else if (result != Collection::Done)
        RefreshBubble();  // what was not collected floats up again
}

Task<ProductionService::Collection> ProductionService::CollectMaterials(Productions productions, bool isShowWaitUI) {
    while (isCollecting) co_await engine::Frames{1};
    std::vector<int> ids;
    for (auto& production : productions)
        if (IsListed(production)) ids.push_back(production->ID);
    // Nothing is sent when none is left; SendBatch treats this like other failures and refreshes
    // the bubbles.
    if (ids.empty()) co_return Collection::Gone;

    const engine::Raised collecting(isCollecting);
    // Ids 3, 8 and 12 are sent as "3,8,12".
    const std::string text = Nuvo::StringUtility::Join(ids, ",");
    const auto status = co_await (isShowWaitUI ? API::Send<API::GetMaterialApiLogic>(text)
                                               : API::Send<API::GetMaterialApiLogicHideWaitUI>(text));
    if (status == API::EResponseStatus::OK) co_return Collection::Done;
    // BoxFull needs both an Error status and one of the box codes; any other failure is Failed.
    co_return status == API::EResponseStatus::Error&& FullBox() ? Collection::BoxFull : Collection::Failed;
}

void ProductionService::OpenUpperLimitDialog(EProductionCategory full) {
    DialogController::Simple::Show(
        Localized("ProductionLimitOverDialog"),
        {ParentBtn(EBtnSprite::CLOSE), ParentBtn(EBtnSprite::PINK, Localized("ManufacturePanelGetItemBox"), [full] {
             PanelController::Return();
             ShowMaterialBox(full);
         })});
    // Refreshes here, which is why SendBatch does not do so itself when it opens this dialog.
    RefreshBubble();
}

// ---- the town's buildings ----

void ProductionService::RegistTownBuilding(EProductionCategory category, const Scope& building,
                                           std::function<void()> refreshBubble) {
    auto& entry = townBuildingList[category];
    // A category has one callback at a time: registering again drops the former one, so a rebuilt
    // building is not refreshed twice.
    entry.registered.Disconnect();
    entry.registered = entry.refresh.Connect(building, std::move(refreshBubble));
}

void ProductionService::RefreshBubble() {
    for (auto& [category, building] : townBuildingList) building.refresh.Emit();
}

void ProductionService::RefreshBubble(EProductionCategory category) {
    // Looked up with find, so that asking for a category without a building adds no entry.
    if (const auto found = townBuildingList.find(category); found != townBuildingList.end())
        found->second.refresh.Emit();
}

void ProductionService::UpdateProductionData() {
    auto* model = API::ZQGameModel::GetInstance();
    if (!model || !model->ApiInfo) return;
    // An answer without one of these limits leaves the last known value in place.
    if (auto& daily = model->ApiInfo->MaterialProductionLimitDaily) ProductionLimitDaily = daily;
    if (auto& weekly = model->ApiInfo->MaterialProductionLimitWeek) ProductionLimitWeek = weekly;
}

}  // namespace ZQ
