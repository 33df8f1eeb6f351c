/*
 * Joins the master rows of recipes, goods and materials with what the player holds. Parts of a
 * recipe are read from its ingredient group into ZQResource entries, which CanProduce then weighs
 * against the player's stock. Counts and entries are read from PlayerState at each call; only the
 * goods box is indexed, in GoodsIndex, which follows the box when it changes. Functions that take
 * a Row accept none and answer with an empty string or false.
 */
#include "content/GoodsLookups.h"

#include "content/ImagePathFactory.h"
#include "content/PlayerState.h"
#include "frame/Run.h"
#include "frame/log/GDebug.h"
#include "master/Localized.h"
#include "master/RowsBy.h"

namespace ZQ::CsvClassExtensions {

using Lumeria::IMaster::IMasterDataManager;

// ---- recipes ----

template <class Ingredient>
static std::vector<ZQResource> PartsOf(int group) {
    std::vector<ZQResource> list;
    for (auto& row : RowsBy<Ingredient>(group)) list.push_back({row->res_type, row->res_id, row->res_amount});
    return list;
}

Row<ZQ::MGoods> MGoods(const ZQ::MGoodsRecipe& self) { return IMasterDataManager::Get<ZQ::MGoods>(self.m_goods_id); }
std::vector<ZQResource> RequiredMaterials(const ZQ::MGoodsRecipe& self) {
    return PartsOf<MGoodsRecipeIngredient>(self.m_goods_recipe_ingredient_group_id);
}
std::vector<ZQResource> RequiredMaterials(const ZQ::MCostumeRecipe& self) {
    return PartsOf<MCostumeRecipeIngredient>(self.m_costume_recipe_ingredient_group_id);
}

// Recipe picks the overload of RequiredMaterials, so both kinds of recipe share this, and its
// described name fills both places of {0} in the message.
template <class Recipe>
static std::vector<ZQResource> WarnedParts(const Recipe& recipe) {
    GDebug::Warning.LogFormat("{0}.Ingredients() is deprecated, please use {0}.RequiredMaterials() instead.",
                              Recipe::Describe().name);
    return RequiredMaterials(recipe);
}
std::vector<ZQResource> Ingredients(const ZQ::MGoodsRecipe& self) { return WarnedParts(self); }
std::vector<ZQResource> Ingredients(const ZQ::MCostumeRecipe& self) { return WarnedParts(self); }

// The recipe has to be held with a count above 0, and each part has to be there in full. The count
// is tested first, so the parts are not looked up for a recipe that the player lacks. A recipe
// without ingredient rows passes the second test.
bool CanProduce(const ZQ::MGoodsRecipe& self) {
    auto& recipes = PlayerState().PlayerRecipe;
    const auto held = std::ranges::find(recipes, self.m_recipe_id, [](auto& entry) { return entry->MId; });
    return held != recipes.end() && (*held)->Count > 0 &&
           std::ranges::all_of(RequiredMaterials(self), [](auto& part) { return part.HaveAmount() >= part.amount; });
}

std::vector<Row<ZQ::MGoods>> CostumesInSet(const ZQ::MCostumeRecipe& self) {
    std::vector<Row<ZQ::MGoods>> costumes;
    // A column of 0 is an empty place and is skipped, as is an id without a row. Costumes of equal
    // order_index keep the order of the columns, since the sort is stable.
    for (int id : {self.costume_1, self.costume_2, self.costume_3, self.costume_4, self.costume_5, self.costume_6})
        if (auto row = id ? IMasterDataManager::Get<ZQ::MGoods>(id) : nullptr) costumes.push_back(row);
    std::ranges::stable_sort(costumes, {}, [](auto& row) { return row->order_index; });
    return costumes;
}

int HaveAmount(const ZQ::MRecipe& self) {
    for (auto& entry : PlayerState().PlayerRecipe)
        if (entry->MId == self.id) return entry->Count;
    return 0;
}
std::string GetIconPath(const Row<ZQ::MRecipe>& self) {
    return self ? ImagePathFactory::RecipeIcon(self->id) : std::string();
}

// ---- goods ----

namespace {

// The player's goods by their rows' ids. An answer with goods brings a new list, and with it a new index.
class GoodsIndex {
  public:
    std::shared_ptr<::PlayerGoodsInfo> Find(int mId) {
        auto& now = PlayerState().PlayerGoodsBox;
        // Rebuilt only when the box differs from the one last indexed. The clearing comes first
        // because emplace keeps an entry that is already there, so old entries would otherwise
        // outlive the change. For the same reason the first of two entries with one id holds.
        if (!(now == box)) {
            entries.clear();
            for (auto& entry : now) entries.emplace(entry->MId, entry);
            box = now;
        }
        const auto found = entries.find(mId);
        return found == entries.end() ? nullptr : found->second;
    }

  private:
    Records<::PlayerGoodsInfo> box;
    std::unordered_map<int, std::shared_ptr<::PlayerGoodsInfo>> entries;
};

}  // namespace

std::shared_ptr<::PlayerGoodsInfo> PlayerGoodsInfo(const ZQ::MGoods& self) { return OfRun<GoodsIndex>().Find(self.id); }

int CountInRoom(const ZQ::MGoods& self) {
    return int(
        std::ranges::count(PlayerState().PlayerRoomBuilding, self.id, [](auto& piece) { return piece->MGoodsId; }));
}
std::string GetIconPath(const Row<ZQ::MGoods>& self) {
    return self ? ImagePathFactory::GoodsIcon(self->id) : std::string();
}

// ---- materials ----

std::shared_ptr<::PlayerMaterialBoxInfo> PlayerMaterialBoxInfo(const ZQ::MMaterial& self) {
    // The id alone does not settle it: an entry counts only if its resource type is Material too.
    for (auto& entry : PlayerState().PlayerMaterialBox)
        if (entry->MId == self.id && entry->MResourceId == EResourceType::Material) return entry;
    return nullptr;
}
// Both columns count: a limit type with a limit of 0 is no limit, and neither is a missing row.
bool IsProductionLimit(const Row<ZQ::MMaterial>& self) {
    return self && self->production_limit_type != EProductionLimitType::None && self->production_limit > 0;
}
std::string LimitTypeText(const Row<ZQ::MMaterial>& self) {
    if (!self) return {};
    switch (self->production_limit_type) {
        case EProductionLimitType::Daily:
            return Localized("ManufacturePanelDialogLimitDaily");
        case EProductionLimitType::Weekly:
            return Localized("ManufacturePanelDialogLimitWeek");
        default:
            return {};
    }
}
std::string GetIconPath(const Row<ZQ::MMaterial>& self) {
    return self ? ImagePathFactory::MaterialIcon(self->id) : std::string();
}

engine::SpritePtr Icon200(const IMData&) {
    GDebug::Error.Log("Icon200 is deprecated");
    return nullptr;
}

}  // namespace ZQ::CsvClassExtensions
