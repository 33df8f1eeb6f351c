// After a while of meddling, life goes on by itself at ten times the speed: for ten minutes, and for an hour in a long
// run.
#include "Place.h"
#include "engine/scene/Scenes.h"
#include "master/GoodsRows.h"
#include "master/IMasterDataManager.h"
#include "support/Life.h"
#include "support/LongRun.h"
#include "townsfolk/control/UnitSpawnService.h"
#include "townsfolk/fsm/RoomUnitAI.h"

namespace {

Life Live(Place& place) {
    // Life is given the length and a way to run the frames, and gathers the counters the tests
    // read afterwards. A fault it found is reported here, so the callers need only look at the
    // numbers.
    const Life life(IsLongRun() ? 60 : 10, [&] { place.Frames(); });
    EXPECT_EQ(life.fault, "");
    return life;
}

// Taps, long presses, drags, hiding and dressing in any order, at whatever the figures are doing.
void Meddle(Place& place) {
    auto& random = The<engine::Random>();
    auto& input = The<engine::Input>();
    // The list is made once. None of the rounds below calls the others away, so the picks stay
    // within it.
    const auto everybody = place.Everybody();
    for (int i = 0; i < 150; ++i) {
        const UnitCore& unit = *everybody[std::size_t(random.Range(0, int(everybody.size())))];
        const engine::Vec2 anywhere =
            engine::Camera::Main()->PixelSize() * engine::Vec2{float(random.Unit()), float(random.Unit())};
        // The upper bound is left out, so 0 to 9 are drawn and three in ten fall to the default, a
        // press. Pressing, moving and releasing are separate draws: a finger may stay down for
        // several rounds, and that is how long presses and drags arise.
        switch (random.Range(0, 10)) {
            case 0:
                // The number serves as a bool: 0 hides, 1 and 2 show, so they are shown twice as
                // often as hidden.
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
    // Lifts a finger that may still be down and shows everybody, so that what follows starts with
    // nobody held or hidden.
    input.Release({});
    place.Characters().SetCharactersActive(true);
    place.Wait(1);
}

// Of those who live by a state machine, in half an hour; in a long run it is half a day.
double LongestStand(Place& place) {
    // "at" is where the figure stood when its count last began anew. Only a distance of more than
    // 0.3 from there resets the count, so pacing to and fro within that circle still counts as
    // standing.
    struct Watched {
        Ref<UnitCore> unit;
        Vec3 at;
        double seconds = 0;
    };
    std::vector<Watched> all;
    for (const auto& unit : place.Everybody())
        if (unit->node->Get<Graywick::AI::FSM::UnitBaseAI>()) all.push_back({unit, unit->node->Position()});
    EXPECT_GT(all.size(), 2u);
    double longest = 0;
    // Half an hour is 0.5 * 3600 * 20 = 36000 steps of a twentieth of a second.
    for (int i = 0; i < (IsLongRun() ? 12 : 0.5) * 3600 * 20; ++i) {
        place.Wait(0.05);
        for (auto& [unit, at, seconds] : all) {
            seconds += 0.05;
            if (Apart(unit->node->Position(), at) > 0.3f) at = unit->node->Position(), seconds = 0;
            longest = std::max(longest, seconds);
        }
    }
    return longest;
}

TEST(LongRun, ByTheBrookNobodyIsLeftOverOrHeldOnTheBridge) {
    Place place("Green");
    // LongestStand looks for units in the whole world and not in place.place, so it watches those
    // of the scene loaded here.
    Go(The<engine::Scenes>().Load("Brook"));
    place.Until([] { return The<engine::Scenes>().ActiveName() == "Brook"; });
    place.Wait(1);
    EXPECT_LT(LongestStand(place), 120);
}

TEST(LongRun, WhoWalksToTheSamePieceOfFurnitureDoesNotPushForEver) {
    Place place("Parlour");
    place.Empty();
    for (const int id : {3, 4, 5}) {
        // Three figures with a will of their own share the furniture of one room. Whoever is
        // blocked has to give way or choose anew within two minutes.
        const auto unit = UnitSpawnService::CreateRoomCharacter(id)->Get<UnitCore>();
        unit->walkSpeed = 2, unit->runSpeed = 4;
    }
    EXPECT_LT(LongestStand(place), 120);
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
