// What goods, materials and recipes are to the player: what they are made of, whether that is at hand, how many there
// are.
#pragma once
#include "content/ZQResource.h"
#include "master/GoodsRows.h"
#include "master/RecipeRows.h"
#include "master/Row.h"
#include "protocol/BoxRecords.h"

namespace ZQ::CsvClassExtensions {

// ---- recipes ----
Row<ZQ::MGoods> MGoods(const ZQ::MGoodsRecipe& self);
std::vector<ZQResource> RequiredMaterials(const ZQ::MGoodsRecipe& self);
std::vector<ZQResource> RequiredMaterials(const ZQ::MCostumeRecipe& self);
std::vector<ZQResource> Ingredients(const ZQ::MGoodsRecipe& self);  // the older name of the same
std::vector<ZQResource> Ingredients(const ZQ::MCostumeRecipe& self);
// Whether the player has the recipe and all that it takes.
bool CanProduce(const ZQ::MGoodsRecipe& self);
// The costumes that may come out of the set, in the order in which they are shown.
std::vector<Row<ZQ::MGoods>> CostumesInSet(const ZQ::MCostumeRecipe& self);
int HaveAmount(const ZQ::MRecipe& self);
std::string GetIconPath(const Row<ZQ::MRecipe>& self);

// ---- goods ----
// The player's entry for the goods, or none.
std::shared_ptr<::PlayerGoodsInfo> PlayerGoodsInfo(const ZQ::MGoods& self);
int CountInRoom(const ZQ::MGoods& self);
std::string GetIconPath(const Row<ZQ::MGoods>& self);

// ---- materials ----
std::shared_ptr<::PlayerMaterialBoxInfo> PlayerMaterialBoxInfo(const ZQ::MMaterial& self);
bool IsProductionLimit(const Row<ZQ::MMaterial>& self);
// "Daily" or "Weekly", in the player's language.
std::string LimitTypeText(const Row<ZQ::MMaterial>& self);
std::string GetIconPath(const Row<ZQ::MMaterial>& self);

// Withdrawn, for goods, materials and recipes: gives none. Show a ResIcon instead.
engine::SpritePtr Icon200(const IMData& self);

}  // namespace ZQ::CsvClassExtensions
