// The way to the player's productions, for the screens and the town. The records themselves are the model's; this adds
// views of them, tells when one has finished, and collects the materials whose bubbles were popped, many in one
// request.
#pragma once
#include "frame/single/DataController.h"
#include "protocol/ProductionRecords.h"

namespace ZQ {

using Production = std::shared_ptr<PlayerProductionInfo>;
using Productions = std::vector<Production>;

class ProductionService : public Nuvo::DataController<ProductionService> {
  public:
    static constexpr double BatchDelay = 2;  // seconds after the last claim

    // From now on claims are sent. Once is enough.
    void Init();

    // ---- views ----
    Productions CurrentProductionList(EProductionCategory category, bool materials) const;
    Production FindProductionByShareUUid(const std::string& shareUUid) const;
    // The server still lists it.
    static bool IsListed(const Production& production);
    const std::vector<EUIGoodsCategory>& UICategories(EProductionCategory category);
    static std::vector<int> CostumeProductionCategories();
    static std::vector<int> CostumeSetsInCategory(int categoryId);
    // Those that are open to the player now.
    static std::vector<Row<MCostumeRecipe>> CostumeRecipesInSet(int mCostumeRecipeCategoryId);

    // ---- finishing ----
    // Tells of all that are finished now, and then of each whose countdown ends or is stopped.
    template <class O>
    engine::Connection FinishedProduction(const O& owner, std::function<void(const Production&)> call) {
        for (auto& production : Finished()) call(production);
        return finishedProduction.Connect(owner, std::move(call));
    }
    void DidFinishProduction(const Production& info) { finishedProduction.Emit(info); }

    // ---- collecting materials ----
    // Whether it still fits, on top of those that are claimed already.
    bool CanClaimMaterial(const Production& productionInfo) const;
    // Hands it in for the next batch. False when it was refused.
    bool ClaimProduction(const Production& productionInfo);
    // It waits for its batch, or for the batch's answer.
    bool IsClaimed(const Production& productionInfo) const;
    // Sends what has been claimed without waiting for more.
    void SendClaims();
    Signal<const Production&> ClaimedProduction;  // each of a batch, before it is sent

    // Every request for materials goes through here, one after another: the queue refuses a second one of a kind, and
    // the server all of them for one that is gone.
    enum class Collection { Done, BoxFull, Failed, Gone };
    Task<Collection> CollectMaterials(Productions productions, bool isShowWaitUI);
    // `full`: whose box it is.
    void OpenUpperLimitDialog(EProductionCategory full);

    // ---- the town's buildings ----
    // In place of the one before, and for as long as the building's scope lasts.
    void RegistTownBuilding(EProductionCategory category, const Scope& building, std::function<void()> refreshBubble);
    void RefreshBubble();
    void RefreshBubble(EProductionCategory category);

    // ---- how often each material was made, as the server last said ----
    Records<PlayerMaterialProductionLimitInfo> ProductionLimitDaily = NoItems, ProductionLimitWeek = NoItems;
    void UpdateProductionData();

  private:
    struct Building {
        Signal<> refresh;
        engine::Connection registered;
    };
    static Productions Finished();
    void AwaitMoreClaims();
    Task<> SendBatch(Productions batch);

    std::map<EProductionCategory, std::vector<EUIGoodsCategory>> uiCategories;
    Productions claimQueue, claimsUnderWay;
    engine::Connection throttle;
    bool isBatching = false, isCollecting = false;
    // A claim was refused while others waited: the dialog about its box follows their answer.
    std::optional<EProductionCategory> IsUpperLimit;
    std::map<EProductionCategory, Building> townBuildingList;
    Signal<const Production&> finishedProduction;
};

}  // namespace ZQ
