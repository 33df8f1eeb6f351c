/*
 * Compares the room in the scene with the server's records, and edits it with simulated touches.
 * Difference fetches the records as JSON and holds them against the placed pieces, the tiles and
 * the blocked cells of the floor grid. EditAtRandom makes one step for each call, chosen by chance
 * among what the present state allows. The comparisons read the live scene, so they mean something
 * only while IsSettled holds, as a lifted piece or an unanswered request makes both sides differ.
 */
#include "Room.h"

#include <nlohmann/json.hpp>

#include "Seen.h"
#include "content/OtherPathFactory.h"
#include "engine/canvas/Input.h"
#include "engine/world/Camera.h"
#include "room/furniture/FurnitureController.h"
#include "room/scene/RoomController.h"
#include "room/tiles/FloorWallController.h"
#include "standin/server/Server.h"
#include "ui/panels/PanelController.h"

using engine::Format;
using engine::Vec2;
using engine::Vec3;
using Json = nlohmann::json;
using ZQ::Room::TheRoom;

static const Furniture::Furnitures& Pieces() { return TheRoom().furnitureController->placedFurnitures; }

bool SeenRoom::IsSettled() {
    // The instance is asked for first, because the conditions after it reach into the room and
    // need one that is loaded.
    return ZQ::Room::RoomController::Instance() && !TheRoom().furnitureController->currentFurniture &&
           TheRoom().floorWallController->CurrentFloorWallTileList().empty() && !PanelController::IsGuard() &&
           !PanelController::IsSendApi() && !PanelController::HasQuestion() && !PanelController::OpenDialogs();
}

int SeenRoom::Count(int goods, int on) {
    return int(std::ranges::count_if(Pieces(), [&](auto& piece) {
        // The grid that a piece stands on tells what is below: a grid that belongs to a piece has
        // that Furniture among its parents, the floor has none. A negative value of on leaves this
        // out of the count.
        const auto below = piece->mainGrid ? piece->mainGrid->node->template GetInParents<Furniture>() : nullptr;
        return piece->node->IsActive() && piece->data->id == goods && (on < 0 || (below && below->data->id == on));
    }));
}

int SeenRoom::CountTurned(int goods, int quarters) {
    const auto tiles = TheRoom().floorWallController->Surface(true).Enabled();
    // Pieces keep quarter turns and tiles keep degrees, so 3 quarters match a piece at 3 and a
    // tile at 270. Of the tiles, only those of the floor are counted.
    return int(
        std::ranges::count_if(
            Pieces(), [&](auto& piece) { return piece->data->id == goods && piece->Pose().RotateAngle == quarters; }) +
        std::ranges::count_if(tiles, [&](auto& tile) {
            return tile->CurrentGoods->id == goods && tile->CurrentRotateAngle == 90 * quarters;
        }));
}

int SeenRoom::CountTiles(int goods) {
    int count = 0;
    for (const bool isFloor : {true, false})
        for (auto& tile : TheRoom().floorWallController->Surface(isFloor).Enabled())
            count += tile->LookPath() == ZQ::OtherPathFactory::GoodsObjectPath(goods);
    return count;
}

// ---- beside the server ----

static std::string PieceDifference(const Json& held) {
    // With equal numbers and distinct ids, finding a piece for each record also proves that no
    // piece is left over.
    if (held.size() != Pieces().size()) return Format("{0} pieces are held, {1} seen", held.size(), Pieces().size());
    for (const Json& record : held) {
        const auto piece = std::ranges::find(Pieces(), record["ID"].get<int>(), [](auto& p) { return p->furnitureId; });
        if (piece == Pieces().end() || !(*piece)->node->IsActive()) return "not seen: " + record.dump();
        const RoomFurniture pose = (*piece)->Pose();
        // The search starts at the parent, so that the piece is not taken for what it stands on.
        const auto below = (*piece)->node->Parent()->GetInParents<Furniture>();
        // Positions may be off by one: a held 120 agrees with 119 to 121. Goods, angle and parent
        // have to be equal.
        const auto isNear = [&](const char* key, int seen) { return std::abs(record[key].get<int>() - seen) <= 1; };
        if (record["MGoodsId"] != pose.MGoodsId || record["RotateAngle"] != pose.RotateAngle ||
            record["DbParentId"] != (below ? below->furnitureId : 0) || !isNear("PosX", pose.PosX) ||
            !isNear("PosY", pose.PosY) || !isNear("PosZ", pose.PosZ))
            return Format("{0} is seen at {1} {2} {3}, turned {4}, on {5}", record.dump(), pose.PosX, pose.PosY,
                          pose.PosZ, pose.RotateAngle, pose.DbParentId);
    }
    return {};
}

static std::string TileDifference(const std::string& text, bool isFloor) {
    std::map<std::pair<int, int>, Json> held;
    for (const Json& entry : Json::parse(text)) held[{entry["X"], entry["Y"]}] = entry;
    for (auto& tile : TheRoom().floorWallController->Surface(isFloor).Enabled()) {
        // A tile without a record gets an empty object here, and is then expected to show the
        // default goods at angle 0. A record whose MId is 0 means the default goods too.
        const Json& entry = held.try_emplace({tile->X, tile->Y}, Json::object()).first->second;
        const int goods = entry.value("MId", 0) ? entry["MId"].get<int>() : ZQ::Room::DefaultGoods::Id(isFloor);
        if (tile->LookPath() != ZQ::OtherPathFactory::GoodsObjectPath(goods) ||
            tile->CurrentRotateAngle != entry.value("RotateAngle", 0))
            return tile->node->name + " shows " + tile->LookPath() + " for " + entry.dump();
    }
    return {};
}

// The floor is blocked under each piece that stands on it, and by nothing that has gone or moved on.
static std::string CellDifference() {
    auto& floor = *Graywick::AI::GridManager::Instance()->GetGrid(0);
    for (auto& piece : Pieces())
        if (piece->mainGrid == &floor && !floor.GetNode(piece->node->Position())->IsBlockedBy(*piece->node))
            return piece->node->name + " blocks nothing";
    for (int x = 0; x < floor.xCount(); ++x)
        for (int z = 0; z < floor.zCount(); ++z)
            for (auto& blocker : floor.GetNode(x, z)->blockGoList) {
                const Vec3 at = floor.WorldPos(*floor.GetNode(x, z));
                // A destroyed blocker is an empty reference, so that is tested before its bounds.
                // A blocker that exists may be up to 0.35 away from the cell's position: 0.3
                // passes, 0.4 is reported.
                if (!blocker ||
                    (blocker->Get<Furniture>()->GetMainCheckBounds().ClosestPoint(at) - at).Length() > 0.35f)
                    return Format("cell {0} {1} is blocked by what is not there", x, z);
            }
    return {};
}

std::string SeenRoom::Difference(standin::Server& server) {
    const Json floor = Json::parse(server.Command("show PlayerRoomFloor"))[0];
    // The size comes first, since tiles and cells of rooms of different sizes cannot be compared.
    if (floor["MRoomFloorId"] != TheRoom().roomDataManager->GetRoomFloor()->id) return "the room has another size";
    return PieceDifference(Json::parse(server.Command("show PlayerRoomBuilding"))) +
           TileDifference(floor["MGoodsFloorId"], true) + TileDifference(floor["MGoodsWallpaperId"], false) +
           CellDifference();
}

// ---- at random ----

static Vec2 PixelOf(const Furniture& piece) {
    return engine::Camera::Main()->ToScreen(piece.node->Get<engine::BoxCollider>()->WorldBounds().center);
}

static Vec2 Somewhere(engine::Random& random) {
    // The upper end of an integer Range is left out, so Range(0, 2) is 0 or 1, and half of the
    // picks hit a piece if there is one. The other picks are pixels in a fixed rectangle that does
    // not follow the screen's size.
    if (!Pieces().empty() && random.Range(0, 2)) return PixelOf(*Pieces()[random.Range(0, int(Pieces().size()))]);
    return {random.Range(350.f, 1570.f), random.Range(150.f, 1000.f)};
}

static bool TapIfThere(Client& client, const Seen::Target& target) {
    if (target.node) client.Tap(target.pixel), client.Frames(16);  // buttons take a tap each quarter of a second
    return bool(target.node);
}

// Lifts a piece that stands there, and sets it down, mostly somewhere else.
static void MoveAPiece(Client& client, engine::Random& random) {
    const Vec2 from = PixelOf(*Pieces()[random.Range(0, int(Pieces().size()))]);
    client.Tap(from), client.Frames(16);
    if (random.Range(0, 2)) TapIfThere(client, Seen::Reach("rotateButton"));
    if (random.Range(0, 4)) client.Drag(from, Somewhere(random) - from, 5, true);
    // If the button cannot be reached, the piece stays lifted and the next step goes on from
    // there.
    TapIfThere(client, Seen::Reach("confirmButton"));
}

static bool TapAnyButton(Client& client, engine::Random& random) {
    auto buttons = Seen::Tappable();
    // What empties the room or ends edit mode comes seldom.
    if (random.Range(0, 6)) std::erase_if(buttons, [](auto& b) { return b->name == "StoreAll" || b->name == "Close"; });
    // Chooses among the buttons that can be reached, so that a covered one does not use up the
    // step.
    std::vector<Seen::Target> targets;
    for (auto& button : buttons)
        if (auto target = Seen::Reach(button); target.node) targets.push_back(target);
    return !targets.empty() && TapIfThere(client, targets[random.Range(0, int(targets.size()))]);
}

bool SeenRoom::EditAtRandom(Client& client, engine::Random& random) {
    auto& input = engine::The<engine::Input>();
    // The states are handled from the outside in: an open question or dialog first, then the way
    // into the room, then the way into edit mode, and the editing itself last.
    if (PanelController::HasQuestion() || PanelController::OpenDialogs()) return TapAnyButton(client, random);
    if (!ZQ::Room::RoomController::Instance())  // after a failure, or when a banner was tapped
        return TapIfThere(client, Seen::Reach("Start")) || TapIfThere(client, Seen::Reach("スキップ"));
    if (!TheRoom().DecoratePanel()) {
        if (PanelController::TransitionPanelCount() > 1) return input.Strike(engine::Key::Back), false;
        if (random.Range(0, 2)) return TapIfThere(client, Seen::Reach("Remodeling"));
        // The other way into edit mode is a long press on a wall or floor tile; 70 frames are a
        // little more than a second.
        const Vec2 at = PixelOf(*TheRoom().floorWallController->Surface(random.Range(0, 2)).At(random.Range(0, 3), 1));
        client.Frames(60), input.Press(at), client.Frames(70), input.Release(at), client.Frames(20);
        return true;
    }
    const auto lifted = TheRoom().furnitureController->currentFurniture;
    // Of the 40 numbers, 0 is the back key and 1 to 4 are taps. 5 to 14 move a piece, unless one
    // is lifted or tiles are being edited. With a lifted piece or in drawing mode, what is left
    // below 22 drags, otherwise only 5 and 6 can. From 30 on the confirm button is tried first.
    // Whatever remains taps a button.
    const int what = random.Range(0, 40);
    if (what == 0) {
        input.Strike(engine::Key::Back), client.Frames(random.Range(1, 30));
    } else if (what < 5) {
        client.Tap(Somewhere(random));
    } else if (what < 15 && !lifted && !TheRoom().furnitureController->isFloorWallMode && !Pieces().empty()) {
        MoveAPiece(client, random);
    } else if (what < (lifted || TheRoom().furnitureController->isDrawFloorWallMode ? 22 : 7)) {
        const Vec2 from = lifted && lifted->mainGrid ? PixelOf(*lifted) : Somewhere(random);
        client.Drag(from, Somewhere(random) - from, 5, random.Range(0, 2));
    } else if (what > 29 && TapIfThere(client, Seen::Reach("confirmButton"))) {
    } else {
        return TapAnyButton(client, random);
    }
    return true;
}
