// The game with no server, in a room that is made of the given records.
#pragma once
#include "app/Game.h"
#include "engine/scene/Scenes.h"
#include "frame/OrvelUIEngine.h"
#include "frame/log/GDebug.h"
#include "room/furniture/FurnitureController.h"
#include "room/scene/RoomController.h"
#include "support/TestApp.h"

// The base TestApp is built first, then the game, and then the constructor body fills the visit
// record and loads the room, so the static accessors below can be used once a RoomApp stands.
struct RoomApp : TestApp {
    enum Goods { Chair = 203, Rug = 209, Table = 211, Mug = 222, Picture = 223, Jetty = 225 };
    struct Piece {
        int id, goods, x = 605, y = 0, z = 605, turns = 0, on = 0;
    };

    explicit RoomApp(const std::vector<Piece>& pieces = {}, RoomFloor floor = {.MRoomFloorId = 1},
                     ZQ::Room::RoomOwner owner = ZQ::Room::RoomOwner::Friend) {
        game.Start("Blank");
        Frames(3);
        OrvelUI::OrvelUIEngine::Begin();
        Lumeria::ILog::LogOutput::Current().Level = int(Lumeria::ILog::EILogType::ERROR);
        // The whole record is replaced before the scene loads, and the loop then adds one
        // furniture per piece.
        auto& visit = ZQ::Room::RoomVisit::Current() = {owner, {}, std::move(floor)};
        for (const Piece& p : pieces) {
            RoomFurniture& record = visit.furnitures.emplace_back();
            record.ID = p.id, record.MGoodsId = p.goods, record.RotateAngle = p.turns, record.DbParentId = p.on;
            record.PosX = p.x, record.PosY = p.y, record.PosZ = p.z;
        }
        // The load is a task that goes on over frames, so the frames after it let the room get
        // ready before a test looks at it.
        Go(engine::The<engine::Scenes>().Load("NeliaRoom"));
        Frames(4);
    }
    // The destructor body runs before the game and the base are taken down, so a fault fails the
    // test even if its own checks pass.
    ~RoomApp() { EXPECT_EQ(engine::The<engine::Reports>().faults, 0); }

    static ZQ::Room::RoomController& Room() { return ZQ::Room::TheRoom(); }
    static ZQ::Build::FurnitureController& Pieces() { return *Room().furnitureController; }
    // Gives an empty Ref when no placed piece has this id.
    static Ref<Furniture> Get(int id) {
        for (const auto& piece : Pieces().placedFurnitures)
            if (piece->furnitureId == id) return piece;
        return nullptr;
    }
    // The result is dereferenced unchecked, so the id must belong to an existing grid.
    static Graywick::AI::Grid& Grid(int id) { return *Graywick::AI::GridManager::Instance()->GetGrid(id); }

    Game game;
};
