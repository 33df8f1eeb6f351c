// After a while of meddling, life goes on by itself at ten times the speed: for ten minutes, and for an hour in a long
// run.
#include <malloc.h>
#include <map>

#include "Place.h"
#include "engine/navigation/NavMesh.h"
#include "master/GoodsRows.h"
#include "master/IMasterDataManager.h"
#include "townsfolk/actions/MeetActions.h"
#include "townsfolk/actions/SleepActions.h"

extern "C" [[gnu::weak]] std::size_t __sanitizer_get_current_allocated_bytes();

namespace {

double MemoryInUse() {
    return double(__sanitizer_get_current_allocated_bytes ? __sanitizer_get_current_allocated_bytes()
                                                          : mallinfo2().uordblks);
}

struct Tally {
    int meetings = 0, sittings = 0, sleeps = 0;
    double longestStand = 0;
};

Tally Live(Place& place) {
    const char* isLong = std::getenv("HOUSE_LONG");
    const int frames = (isLong && *isLong ? 60 : 10) * 6 * 60;
    struct Watch {
        Vec3 at;
        double movedAt = 0;
        int crowdedFrames = 0;
        bool wasBusy = false;
    };
    const auto everybody = place.Everybody();
    std::vector<Watch> watches(everybody.size());
    Tally tally;
    double settledMemory = 0;
    The<engine::Clock>().SetTimeScale(10);
    for (int frame = 0; frame < frames && !testing::Test::HasFailure(); ++frame) {
        place.Frames();
        if (frame == frames / 2) settledMemory = MemoryInUse();
        const double now = The<engine::Clock>().Scaled();
        for (std::size_t i = 0; i < everybody.size(); ++i) {
            UnitCore& unit = *everybody[i];
            Watch& watch = watches[i];
            const Vec3 at = unit.node->Position();
            const bool meets = Does<JHMeetAction>(unit), sits = Does<JHSitDownMoveBackAction>(unit),
                       sleeps = Does<JHSleepAction>(unit);
            const bool isBusy = meets || sits || sleeps;
            if (!std::exchange(watch.wasBusy, isBusy))
                tally.meetings += meets, tally.sittings += sits, tally.sleeps += sleeps;
            if (isBusy || Apart(at, watch.at) > 0.3f) watch.at = at, watch.movedAt = now;
            tally.longestStand = std::max(tally.longestStand, now - watch.movedAt);
            EXPECT_LT(now - watch.movedAt, 60) << unit.unitId << " stands still";
            if (!unit.navMeshAgent->IsEnabled()) continue;
            EXPECT_LT(Apart(at, *The<engine::NavMesh>().Nearest(at)), 0.02f) << unit.unitId << " is in a wall";
            const bool isCrowded = std::ranges::any_of(everybody, [&](auto& other) {
                return other != &unit && other->navMeshAgent->IsEnabled() &&
                       Apart(unit, *other) < 0.7f * (unit.navMeshAgent->radius + other->navMeshAgent->radius);
            });
            watch.crowdedFrames = isCrowded ? watch.crowdedFrames + 1 : 0;
            EXPECT_LT(watch.crowdedFrames, 4)
                << unit.unitId << " stands in somebody at " << at.x << ", " << at.z << ": " << StateOf(unit);
        }
    }
    const double growth = MemoryInUse() - settledMemory;
    EXPECT_LT(growth, 400'000);
    std::printf("%d meetings, %d sittings, %d sleeps; the longest stand %.0f s; memory %+.0f KB in the second half\n",
                tally.meetings / 2, tally.sittings, tally.sleeps, tally.longestStand, growth / 1000);
    return tally;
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
    const Tally tally = Live(place);
    EXPECT_GT(tally.sittings, 5);
    EXPECT_GT(tally.sleeps, 0);
    EXPECT_EQ(tally.meetings, 0);
}

}  // namespace
