/*
 * Loads the three scene configurations from JSON resources and hands out shared read-only
 * references to them. The field lists tell the JSON reader what each type contains. Each Single
 * goes through Loaded, which reads its file on the first call and returns the kept object
 * afterwards.
 */
#include "engine/core/Files.h"
#include "frame/json/Json.h"
#include "townsfolk/config/InGameConfig.h"
#include "townsfolk/config/RoomConfig.h"
#include "townsfolk/config/TownConfig.h"

namespace ZQ::Config {

// The nested types need their own lists too, because the configurations at the end contain them.
DESCRIBE(TransformEntity, position, eulerAngles, scale)
DESCRIBE(CharacterEntity, id, charaId, goodsId, speed, fsmId, transform)
DESCRIBE(CharacterForSceneConfig, mainCharacter, otherCharacters)
DESCRIBE(FunctionTownBuildingEntity, objectName, buildingName, category, isSelectable)
DESCRIBE(WayPointEntity, id, position, description)
DESCRIBE(RoomConfig, sceneTransform, floorRendererPath, wallRendererPaths, characters)
DESCRIBE(TownConfig, buildings, characters, wayPoints)
DESCRIBE(InGameConfig, defaultMoveArePoisition, defaultMoveAreEulerAngles, defaultMoveAreScale, defaultCameraPosition,
         defaultCameraEulerAngles, editModeMoveArePosition, editModeMoveAreEulerAngles, editModeMoveAreScale,
         beforeFittingEulerAngles, editModeCameraPosition, editModeCameraEulerAngles, beforeFittingOrthographicSize,
         beforeFittingYOffset, beforeFittingXOffset, beforeFittingDuration, beforeFittingCameraEulerAngles,
         orthographicSizeByViewMode, minOrthographicSizeByViewMode, maxOrthographicSizeByViewMode,
         orthographicSizeByEditMode, minOrthographicSizeByEditMode, maxOrthographicSizeByEditMode, roomCameraMoveSpeed,
         orthographicSizeByTown, minOrthographicSizeByTown, maxOrthographicSizeByTown, townCameraMoveSpeed,
         dragOffsetHeight, dragOffsetHeightForTown, roomStartSize, roomHeight, roomNodeSize, roomGrowPerStep,
         roomMaxGrowStep, charaIdForNelia, defaultSpringBoneRadius, charaSpeed, meetInterval, meetCheckInterval,
         meetCheckMinDistance, meetCheckMaxDistance, unitNavCalculateInterval, roomWalkAnRunSpacesRate, charaWalkSpeed,
         charaRunSpeed, charaWalkTimeRange, charaRunTimeRange, roomWalkWeight, roomRunWeight, townWalkWeight,
         townRunWeight, roomCharaEulerAngle, townCharaEulerAngle, sitDownTimeRange)

template <class T>
static const T& Loaded(const char* name) {
    // There is one slot for each type, not for each name, so a type must always be asked for with
    // the same name; a second name would get the object that is already there.
    auto& config = engine::The<std::optional<T>>();
    if (!config) {
        // Reads into a local first, so the slot is filled only once reading is done. If reading
        // throws, the slot stays empty and the next call tries again.
        T read;
        GameEngine::GameJson::Json::FromJsonOverwrite(
            engine::ReadResource(engine::Format("configs/normals/{0}.json", name)).text, &read);
        config = std::move(read);
    }
    return *config;
}

// The name becomes part of the path, here configs/normals/j_in_game_config.json.
const InGameConfig& InGameConfig::Single() { return Loaded<InGameConfig>("j_in_game_config"); }
const RoomConfig& RoomConfig::Single() { return Loaded<RoomConfig>("j_room_config"); }
const TownConfig& TownConfig::Single() { return Loaded<TownConfig>("j_town_config"); }

const FunctionTownBuildingEntity* TownConfig::GetFunctionBuilding(std::string_view objectName) const {
    // Compares the whole name, and the first match wins. The pointer leads into the buildings
    // vector, so it is good only as long as that vector stays unchanged; callers must expect null
    // for an unknown name.
    const auto found = std::ranges::find(buildings, objectName, &FunctionTownBuildingEntity::objectName);
    return found == buildings.end() ? nullptr : &*found;
}

}  // namespace ZQ::Config
