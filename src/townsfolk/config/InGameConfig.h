// The numbers that tune room and town: their cameras, and how characters walk, meet and sit.
#pragma once
#include <vector>

#include "engine/core/Math.h"

namespace ZQ::Config {

struct InGameConfig {
    using Vec3 = engine::Vec3;
    using Range = std::vector<int>;  // low, high

    // Read on first use.
    static const InGameConfig& Single();

    // ---- the room's camera, and the area in which it moves ----
    Vec3 defaultMoveArePoisition, defaultMoveAreEulerAngles, defaultMoveAreScale;
    Vec3 defaultCameraPosition, defaultCameraEulerAngles;
    Vec3 editModeMoveArePosition, editModeMoveAreEulerAngles, editModeMoveAreScale;
    Vec3 editModeCameraPosition, editModeCameraEulerAngles;
    float orthographicSizeByViewMode = 0, minOrthographicSizeByViewMode = 0, maxOrthographicSizeByViewMode = 0;
    float orthographicSizeByEditMode = 0, minOrthographicSizeByEditMode = 0, maxOrthographicSizeByEditMode = 0;
    float roomCameraMoveSpeed = 0;

    // ---- fitting ----
    Vec3 beforeFittingEulerAngles, beforeFittingCameraEulerAngles;
    float beforeFittingOrthographicSize = 0, beforeFittingYOffset = 0, beforeFittingXOffset = 0;
    float beforeFittingDuration = 0;

    // ---- the town's camera ----
    float orthographicSizeByTown = 0, minOrthographicSizeByTown = 0, maxOrthographicSizeByTown = 0;
    float townCameraMoveSpeed = 0;

    // ---- the room's size ----
    int roomStartSize = 0, roomHeight = 0, roomGrowPerStep = 0, roomMaxGrowStep = 0;
    float roomNodeSize = 0;

    // ---- characters ----
    float dragOffsetHeight = 0, dragOffsetHeightForTown = 0;
    int charaIdForNelia = 0;
    float defaultSpringBoneRadius = 0;
    int charaSpeed = 0;
    int meetInterval = 0, meetCheckInterval = 0;  // fixed steps
    float meetCheckMinDistance = 0, meetCheckMaxDistance = 0;
    int unitNavCalculateInterval = 0;
    int roomWalkAnRunSpacesRate = 0;  // percent of the room's walks that go to a free spot, not to furniture
    float charaWalkSpeed = 0, charaRunSpeed = 0;
    Range charaWalkTimeRange, charaRunTimeRange, sitDownTimeRange;  // milliseconds
    int roomWalkWeight = 0, roomRunWeight = 0, townWalkWeight = 0, townRunWeight = 0;
    Range roomCharaEulerAngle, townCharaEulerAngle;  // the yaws at which a character may come to rest
    DESCRIBED
};

}  // namespace ZQ::Config
