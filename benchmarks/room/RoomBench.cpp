// A friend's room with 300 pieces, five times what the tables allow: how long it takes to open, and what a frame costs
// while its view is dragged about, and while a piece is, drawn in software at 1920 x 1080. Prints each as a share of
// what it may take: half a second, and a sixtieth.
#include <cstdio>
#include <ctime>

#include "app/Game.h"
#include "engine/canvas/Input.h"
#include "engine/canvas/Renderer.h"
#include "engine/canvas/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/world/Camera.h"
#include "master/IMasterDataManager.h"
#include "room/furniture/FurnitureController.h"
#include "room/scene/RoomController.h"

using namespace engine;
using namespace ZQ;

namespace {

struct Times {
    double wall, processor;  // milliseconds
};

template <class Work>
Times Measure(Work work) {
    const auto start = std::chrono::steady_clock::now();
    const std::clock_t used = std::clock();
    work();
    return {std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count(),
            double(std::clock() - used) * 1000 / CLOCKS_PER_SEC};
}

void Print(const char* name, Times times, double allowed) {
    std::fprintf(stderr, "%s: %.1f ms, %.1f ms of the processor\n", name, times.wall, times.processor);
    std::printf("%s %.2f\n", name, times.wall / allowed);
}

// Every kind of piece in turn, on a lattice over the largest floor and along both walls.
Room::RoomVisit CrowdedRoom(int count) {
    Room::RoomVisit visit{Room::RoomOwner::Friend};
    visit.floor.MRoomFloorId = 3;
    const auto kinds = Lumeria::IMaster::IMasterDataManager::GetList<MGoods>(
        [](const MGoods& goods) { return goods.category == EProductionCategory::Furniture && !Room::IsTile(goods); });
    for (int i = 0; i < count; ++i) {
        RoomFurniture& piece = visit.furnitures.emplace_back();
        piece.ID = i + 1;
        piece.MGoodsId = kinds[i % kinds.size()]->id;
        piece.PosX = 80 + i % 17 * 100, piece.PosZ = 80 + i / 17 * 95;
        piece.RotateAngle = i % 2;
        if (piece.MGoods()->furniture_attribute == EFurnitureAttribute::Wall)
            (i % 2 ? piece.PosX : piece.PosZ) = 0, piece.PosY = 250 + i % 3 * 70;
    }
    return visit;
}

}  // namespace

int main() {
    App app;
    The<Clock>().Step(1'700'000'000);
    Game game;
    game.Start("Blank");
    Renderer renderer(1920, 1080);
    Painter painter({});
    const auto frame = [&] {
        The<Loop>().Frame(1.0 / 60);
        painter.Start(The<Screen>().Size());
        The<Screen>().Draw(painter);
        renderer.Draw(painter);
    };
    for (int i = 0; i < 10; ++i) frame();

    Room::RoomVisit::Current() = CrowdedRoom(300);
    Print("room_opens", Measure([&] {
              for (const auto load = The<Scenes>().Load("NeliaRoom"); !load.Done();) frame();
              frame();
          }),
          500);

    // The median of the frames in which a finger circles from there.
    const auto circle = [&](Vec2 start) {
        std::vector<Times> frames;
        The<Input>().Press(start);
        for (int i = 0; i < 300; ++i) {
            const float angle = float(i) * 3 * Degree;
            The<Input>().Move(start + Vec2{std::sin(angle) * 300, (std::cos(angle) - 1) * 100});
            frames.push_back(Measure(frame));
        }
        The<Input>().Release(start);
        std::ranges::sort(frames, {}, &Times::wall);
        return frames[frames.size() / 2];
    };
    Print("room_view_dragged", circle({960, 640}), 1000.0 / 60);

    auto& furniture = *Room::TheRoom().furnitureController;
    furniture.ToggleFurnitureEdit();
    for (int i = 0; i < 90; ++i) frame();
    const auto sofa = *std::ranges::find(furniture.placedFurnitures.rbegin() + 150, furniture.placedFurnitures.rend(),
                                         EFurnitureType::Sofa, [](auto& piece) { return piece->data->furniture_type; });
    furniture.SetFurniture(sofa);
    Print("room_piece_dragged", circle(Camera::Main()->ToScreen(sofa->GetMainCheckBounds().center)), 1000.0 / 60);
}
