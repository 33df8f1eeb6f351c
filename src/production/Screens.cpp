#include "production/Screens.h"

namespace ZQ {

Task<> ShowWorkshop(EProductionCategory) { co_return; }
Task<> ShowManufacture(EProductionCategory, std::function<void()>) { co_return; }
void ShowMaterialBox(EProductionCategory) {}
void ShowMaterialBox(std::shared_ptr<PlayerProductionInfo>) {}

}  // namespace ZQ
