/*
 * Places the town's characters by its configuration and adapts the drag to the town's view. Each
 * override that extends a drag step calls the base first and then changes what the base has set.
 */
#include "townsfolk/control/TownCharacterController.h"

#include "engine/scene/World.h"
#include "townsfolk/config/InGameConfig.h"
#include "townsfolk/config/TownConfig.h"
#include "townsfolk/unit/UnitAsset.h"

namespace ZQ::Character {

using Config::TownConfig;

static constexpr float Radius = 0.3f;

void TownCharacterController::AddToCanvas(Node& object) {
    // The scene must contain TownCanvas, as the result is used unchecked.
    object.SetParent(*engine::The<engine::World>().FindNamed("TownCanvas"), false);
    object.SetLocalPosition({});
    object.SetLocalScale({1, 1, 1});
}

void TownCharacterController::InitMainCharacter() {
    const auto& main = TownConfig::Single().characters.mainCharacter;
    const auto unit = Equip(mUnitSpawnService.CreateTownUnit(main.charaId, main.transform), Radius);
    if (!unit) return;
    // Comes after Equip, which has already written the speeds from MoveConfig.
    unit->SetSpeed(main.speed);
    mMainCharacter = unit->node;
}

void TownCharacterController::InitOtherCharacter(int id) {
    // The id picks the place by remainder: with three places, id 7 begins at place 1, and so does
    // id 4. Without places nobody is made.
    const auto& places = TownConfig::Single().characters.otherCharacters;
    if (places.empty()) return;
    AddOtherCharacter(
        Equip(mUnitSpawnService.CreateTownUnit(id, places[std::size_t(id) % places.size()].transform), Radius));
}

void TownCharacterController::InitCharacterPinch() {
    CharacterController::InitCharacterPinch();
    // Replaces the 90 degrees set by the base.
    mGameObjectDragService.targetEulerAngle = {0, -90, 0};
    dragOffset = {-0.8f, 0, -0.9f};
}

void TownCharacterController::DragBegin(UnitCore& unit) {
    CharacterController::DragBegin(unit);
    unit.unitAsset->Glide({0.2f, Config::InGameConfig::Single().dragOffsetHeight + 0.5f, 0});
}

}  // namespace ZQ::Character
