/*
 * Turns the JSON text of a room's floor or walls into a vector of tiles, and logs a warning when
 * the text cannot be read.
 */
#include "protocol/RoomTiles.h"

#include "frame/json/Json.h"
#include "frame/log/GDebug.h"
#include "frame/texts/StringUtility.h"

namespace ZQ {

DESCRIBE(FloorWallTileInfo, MId, X, Y, RotateAngle)

std::vector<FloorWallTileInfo> ReadTiles(std::string_view text) {
    if (Nuvo::StringUtility::IsBlank(text)) return {};
    try {
        const auto tiles = GameEngine::GameJson::Json::ToObject<std::vector<FloorWallTileInfo>>(text);
        // A result of none becomes an empty vector, so callers need no null check.
        return tiles ? *tiles : std::vector<FloorWallTileInfo>();
    } catch (const std::exception& fault) {
        GDebug::Warning.LogFormat("The room's tiles cannot be read: {0}", fault.what());
        return {};
    }
}

}  // namespace ZQ
