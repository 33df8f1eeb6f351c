/*
 * Picks the next goal for a character, either in a room or in the town. In a room the goal is a
 * random spot of the pinch area, a piece of furniture, a seat or a bed; in the town it is the next
 * point of a path that is chosen once and kept on the unit. Seats and beds are booked here before
 * their position is returned, and the room remembers the last piece tried so that the next walk to
 * furniture picks another.
 */
#include "townsfolk/actions/MoveTarget.h"

#include "engine/core/Random.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scene/World.h"
#include "master/CharacterRows.h"
#include "master/GoodsRows.h"
#include "townsfolk/Hooks.h"
#include "townsfolk/config/InGameConfig.h"
#include "townsfolk/furniture/FurnitureChoice.h"
#include "townsfolk/furniture/UsableFurniture.h"
#include "townsfolk/navigation/PathManager.h"

namespace ZQ {

using namespace engine;
using namespace FurnitureChoice;

namespace {

struct TownRequests {
    unsigned count = 0;
};

}  // namespace

bool MoveTarget::IsSitDownable() const {
    if (!mUnitCore->Seat()) return false;
    // Height is ignored. The agent may halt anywhere within its stoppingDistance, so that is the
    // tolerance.
    const Vec3 rest = mUnitCore->Seat()->BeforeSitDownPos() - mUnitCore->node->Position();
    return std::hypot(rest.x, rest.z) <= (mUnitCore->navMeshAgent ? mUnitCore->navMeshAgent->stoppingDistance : 0.1f);
}

// ---- the room ----

MoveTargetAtRoom::MoveTargetAtRoom(UnitCore& unit)
    : MoveTarget(unit), pinchAreaGo(The<World>().FindNamed("PinchArea")) {}

Vec3 MoveTargetAtRoom::RandomPos(const Node& pinchArea) {
    const Vec3 middle = pinchArea.Position(), half = pinchArea.LocalScale() * 0.5f;
    const Vec3 drawn{middle.x + The<Random>().Range(-half.x, half.x), 0,
                     middle.z + The<Random>().Range(-half.z, half.z)};
    return The<NavMesh>().NearestRoomy(drawn).value_or(drawn);
}

MoveTarget::Target MoveTargetAtRoom::GetMoveTargetPos() {
    // With a rate of 70, draws from 70 up go to furniture and lower ones to the floor; the floor
    // also serves when no other piece is left.
    if (The<Random>().Range(0, 100) >= Config::InGameConfig::Single().roomWalkAnRunSpacesRate) {
        if (!The<TownsfolkHooks>().placedFurnitures()) return {};
        const auto others =
            Candidates([&](auto& piece, auto&, bool isOfType) { return !isOfType && furniture != &piece; });
        if (!others.empty()) return (furniture = AnyOf(others))->node->Position();
    }
    return pinchAreaGo ? Target(RandomPos(*pinchAreaGo)) : std::nullopt;
}

MoveTarget::Target MoveTargetAtRoom::GetSitDownTargetPos() {
    constexpr float Reach = 3;
    int total = 0;
    const auto near = Candidates([&](UsableFurniture& piece, auto& action, bool isOfType) {
        if (!isOfType || action->action_type != Sit || !piece.IsSeatDownable()) return false;
        if ((piece.node->Position() - mUnitCore->node->Position()).Length() >= Reach) return false;
        // The loop below reads the weight from this action.
        piece.MCharacterRoomAction = action;
        total += action->probability;
        return true;
    });
    // With weights 30 and 70, a draw of 45 leaves 15 after the first piece and -55 after the
    // second, which is then tried. If it cannot be booked, the draw stays at or below zero and the
    // following pieces are tried in turn.
    int draw = The<Random>().Range(0, total);
    for (auto& piece : near) {
        furniture = piece;
        draw -= piece->MCharacterRoomAction->probability;
        if (draw <= 0 && Book(*mUnitCore, *piece)) return mUnitCore->Seat()->BeforeSitDownPos();
    }
    return {};
}

MoveTarget::Target MoveTargetAtRoom::GetBedTargetPos() {
    const auto beds = Candidates([](UsableFurniture& piece, auto& action, bool isOfType) {
        if (!isOfType || piece.data->furniture_type != EFurnitureType::Bed) return false;
        piece.MCharacterRoomAction = action;
        return true;
    });
    for (auto& bed : beds) {
        furniture = bed;
        if (bed->MCharacterRoomAction->action_type == Sleep && bed->IsSeatDownable() && Book(*mUnitCore, *bed))
            return mUnitCore->seatTrans->Position();
    }
    return {};
}

// ---- the town ----

// Every other request of anybody reads the path backwards, which keeps the town from walking in file.
MoveTarget::Target MoveTargetAtTown::GetMoveTargetPos() {
    auto& path = mUnitCore->pathContainer;
    if (!path) {
        const auto paths = The<World>().Root().GetAllInChildren<PathManager>();
        if (paths.empty()) return {};
        path = AnyOf(paths);
    }
    auto points = path->GetPathPoints();
    if (points.empty()) return {};
    if (++The<TownRequests>().count % 2) std::ranges::reverse(points);
    // The index counts in whichever direction was read: of four points, 1 is the second forwards
    // and the third backwards.
    if (++mCurrentWayPointIndex >= points.size()) mCurrentWayPointIndex = 0;
    return points[mCurrentWayPointIndex];
}

}  // namespace ZQ
