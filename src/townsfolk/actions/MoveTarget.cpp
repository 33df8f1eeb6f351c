#include "townsfolk/actions/MoveTarget.h"

#include "engine/core/Random.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scene/World.h"
#include "frame/ListUtility.h"
#include "master/CharacterRows.h"
#include "master/GoodsRows.h"
#include "master/IMasterDataManager.h"
#include "townsfolk/Hooks.h"
#include "townsfolk/config/InGameConfig.h"
#include "townsfolk/furniture/UsableFurniture.h"
#include "townsfolk/navigation/PathManager.h"

namespace ZQ {

using namespace engine;

namespace {

using Furnitures = TownsfolkHooks::Furnitures;
enum RoomAction { Sit = 1, Sleep = 2 };

template <class T>
const T& AnyOf(const std::vector<T>& all) {
    return all[std::size_t(The<Random>().Range(0, int(all.size())))];
}

// The room's furniture in a random order, once for each row of the room actions that `fits` it.
template <class Fits>
Furnitures Candidates(Fits fits) {
    auto placed = TownsfolkSlots().placedFurnitures().value_or(Furnitures());
    std::erase_if(placed, [](auto& piece) { return !piece || !piece->data; });
    Nuvo::ListUtility::DisorderList(placed);
    Furnitures found;
    for (auto& action : Lumeria::IMaster::IMasterDataManager::GetList<MCharacterRoomAction>())
        for (auto& piece : placed)
            if (fits(*piece, action, int(piece->data->furniture_type) == action->my_room_furniture_type))
                found.push_back(piece);
    return found;
}

struct TownRequests {
    unsigned count = 0;
};

}  // namespace

bool MoveTarget::IsSitDownable() const {
    if (!mUnitCore->Seat()) return false;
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
    return The<NavMesh>().Nearest(drawn).value_or(drawn);
}

MoveTarget::Target MoveTargetAtRoom::GetMoveTargetPos() {
    if (The<Random>().Range(0, 100) >= Config::InGameConfig::Single().roomWalkAnRunSpacesRate) {
        if (!TownsfolkSlots().placedFurnitures()) return {};
        const auto others =
            Candidates([&](auto& piece, auto&, bool isOfType) { return !isOfType && furniture != &piece; });
        if (!others.empty()) return (furniture = AnyOf(others))->node->Position();
    }
    return pinchAreaGo ? Target(RandomPos(*pinchAreaGo)) : std::nullopt;
}

bool MoveTargetAtRoom::Book(UsableFurniture& piece) {
    const auto seat = piece.BookingSeat(*mUnitCore->node);
    if (!seat) return false;
    if (!seat->IsSitDownable()) return seat->SitUp(), false;
    mUnitCore->SetSeat(seat);
    return true;
}

MoveTarget::Target MoveTargetAtRoom::GetSitDownTargetPos() {
    constexpr float Reach = 3;
    int total = 0;
    const auto near = Candidates([&](UsableFurniture& piece, auto& action, bool isOfType) {
        if (!isOfType || action->action_type != Sit || !piece.IsSeatDownable()) return false;
        if ((piece.node->Position() - mUnitCore->node->Position()).Length() >= Reach) return false;
        piece.MCharacterRoomAction = action;
        total += action->probability;
        return true;
    });
    int draw = The<Random>().Range(0, total);
    for (auto& piece : near) {
        furniture = piece;
        draw -= piece->MCharacterRoomAction->probability;
        if (draw <= 0 && Book(*piece)) return mUnitCore->Seat()->BeforeSitDownPos();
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
        if (bed->MCharacterRoomAction->action_type == Sleep && bed->IsSeatDownable() && Book(*bed))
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
    if (++mCurrentWayPointIndex >= points.size()) mCurrentWayPointIndex = 0;
    return points[mCurrentWayPointIndex];
}

}  // namespace ZQ
