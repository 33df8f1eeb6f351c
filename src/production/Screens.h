// Opens the screens of this folder, for those who need nothing else of them.
#pragma once
#include "master/Enums.h"

namespace ZQ {

class PlayerProductionInfo;

// The kitchen, the carpenter's bench or the sewing table. Ends when it stands.
Task<> ShowWorkshop(EProductionCategory category);
// Where the materials of a category are ordered; during the first lessons as a plain list.
Task<> ShowManufacture(EProductionCategory category);

// At its first tab, at that of a category, or where a resource or a production's yield belongs.
void ShowMaterialBox(EProductionCategory tab = EProductionCategory::None, bool isGoods = false);
void ShowMaterialBox(EResourceType type, int id);
void ShowMaterialBox(std::shared_ptr<PlayerProductionInfo> production);

}  // namespace ZQ
