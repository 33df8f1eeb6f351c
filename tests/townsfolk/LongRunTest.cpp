// After a while of meddling, life goes on by itself at ten times the speed: for ten minutes, and for an hour in a long
// run.
#include "Place.h"
#include "master/GoodsRows.h"
#include "master/IMasterDataManager.h"
#include "support/Life.h"
#include "support/LongRun.h"

namespace {

Life Live(Place& place) {
    const Life life(IsLongRun() ? 60 : 10, [&] { place.Frames(); });
    EXPECT_EQ(life.fault, "");
    return life;
}

// Taps, long presses, drags, hiding and dressing in any order, at whatever the figures are doing.
void Meddle(Place& place) {
    auto& random = The<engine::Random>();
    auto& input = The<engine::Input>();
    const auto everybody = place.Everybody();
    for (int i = 0; i < 150; ++i) {
        const UnitCore& unit = *everybody[std::size_t(random.Range(0, int(everybody.size())))];
        const engine::Vec2 anywhere =
            engine::Camera::Main()->PixelSize() * engine::Vec2{float(random.Unit()), float(random.Unit())};
        switch (random.Range(0, 10)) {
            case 0:
                place.Characters().SetCharactersActive(random.Range(0, 3));
                break;
            case 1:
                place.Characters().SetCharactersActiveWithoutNelia(random.Range(0, 3));
                break;
            case 2:
                place.Characters().SetNeliaModel(
                    *Lumeria::IMaster::IMasterDataManager::Get<MGoods>(random.Range(305, 308)));
                break;
            case 3:
                input.Move(anywhere);
                break;
            case 4:
            case 5:
                input.Release(anywhere);
                break;
            case 6:
                place.Tap(unit);
                break;
            default:
                place.Characters().GameObjectDragService().CancelDrag(), input.Press(place.OnScreen(unit));
        }
        place.Wait(random.Range(0.f, 1.6f));
    }
    input.Release({});
    place.Characters().SetCharactersActive(true);
    place.Wait(1);
}

TEST(LongRun, InTheTown) {
    Place place("Green");
    Meddle(place);
    EXPECT_GT(Live(place).meetings, 10);
}

TEST(LongRun, InTheRoom) {
    Place place("Parlour");
    Meddle(place);
    const Life life = Live(place);
    EXPECT_GT(life.sittings, 5);
    EXPECT_GT(life.sleeps, 0);
    EXPECT_EQ(life.meetings, 0);
}

}  // namespace
