// Watches the characters of the scene at ten times the speed: nobody may stand still for a minute, in a wall or in
// somebody else, and no memory may grow.
#pragma once
#include <malloc.h>

#include "engine/core/Clock.h"
#include "engine/navigation/NavMesh.h"
#include "engine/scene/World.h"
#include "townsfolk/actions/MeetActions.h"
#include "townsfolk/actions/SleepActions.h"

// Being weak, this function has a null address when no sanitizer is linked in, so it must be
// tested before it is called.
extern "C" [[gnu::weak]] std::size_t __sanitizer_get_current_allocated_bytes();

class Life {
  public:
    int meetings = 0, sittings = 0, sleeps = 0;  // a meeting counts for both
    std::string fault;                           // the first one ends the watch

    // `frame` plays a sixtieth of a second.
    Life(int minutes, const std::function<void()>& frame) {
        // The characters are gathered once, before the first frame, so one that joins later is not
        // watched.
        for (auto& unit : engine::The<engine::World>().Root().GetAllInChildren<ZQ::UnitCore>()) all.push_back({unit});
        // At tenfold speed a minute of the scene takes six seconds of frames: 10 minutes are 10 *
        // 6 * 60 = 3600 frames, and each moves the scene on by a sixth of a second.
        const int frames = minutes * 6 * 60;
        double settledMemory = 0;
        engine::The<engine::Clock>().SetTimeScale(10);
        for (int i = 0; i < frames && fault.empty(); ++i) {
            frame();
            // Overwritten throughout the first half, so what the scene allocates while it settles
            // does not count as growth.
            if (i <= frames / 2) settledMemory = MemoryInUse();
            for (auto& one : all) LookAt(one);
        }
        engine::The<engine::Clock>().SetTimeScale(1);
        const double growth = MemoryInUse() - settledMemory;
        if (growth > 400'000 && fault.empty()) fault = "memory grows";
        std::printf(
            "%d meetings, %d sittings, %d sleeps; the longest stand %.0f s; memory %+.0f KB in the second half\n",
            meetings / 2, sittings, sleeps, longestStand, growth / 1000);
    }

  private:
    struct Watched {
        Ref<ZQ::UnitCore> unit;
        engine::Vec3 at;
        // In scaled seconds, like the limit of 60 in LookAt.
        double movedAt = engine::The<engine::Clock>().Scaled();
        int crowdedFrames = 0;
        bool wasBusy = false;
    };

    // A sanitizer brings its own allocator, which mallinfo2 does not count, so its figure is
    // preferred where there is one.
    static double MemoryInUse() {
        return double(__sanitizer_get_current_allocated_bytes ? __sanitizer_get_current_allocated_bytes()
                                                              : mallinfo2().uordblks);
    }
    static float Apart(engine::Vec3 a, engine::Vec3 b) { return std::hypot(a.x - b.x, a.z - b.z); }

    // Not symmetric: the share depends on how the other one is placed, and a sleeper is no
    // obstacle. Two girths of 0.5 may come as near as 0.7, or 0.6 if the other's agent is off.
    static bool StandsIn(const ZQ::UnitCore& unit, const ZQ::UnitCore& other) {
        if (&unit == &other || other.node->Get<ZQ::JHSleepAction>()) return false;
        const float share = other.navMeshAgent->IsEnabled() ? 0.7f : 0.6f;  // a sitter takes less room
        return Apart(unit.node->Position(), other.node->Position()) <
               share * (unit.navMeshAgent->Girth() + other.navMeshAgent->Girth());
    }

    void LookAt(Watched& one) {
        const ZQ::UnitCore& unit = *one.unit;
        const engine::Vec3 at = unit.node->Position();
        const auto blame = [&](const char* what) {
            fault = engine::Format("character {0} {1} at {2}, {3}", unit.unitId, what, at.x, at.z);
        };
        const bool meets = bool(unit.node->Get<ZQ::JHMeetAction>()), lies = bool(unit.node->Get<ZQ::JHSleepAction>());
        const bool sits = bool(unit.node->Get<ZQ::JHSitDownMoveBackAction>()), isBusy = meets || sits || lies;
        // Counts only the step from free to busy, so an action that lasts many frames counts once.
        if (!std::exchange(one.wasBusy, isBusy)) meetings += meets, sittings += sits, sleeps += lies;

        const double now = engine::The<engine::Clock>().Scaled();
        // The old place is kept until the distance passes 0.3, so slow steps add up to a move
        // while trembling on the spot does not.
        if (isBusy || Apart(at, one.at) > 0.3f) one.at = at, one.movedAt = now;
        longestStand = std::max(longestStand, now - one.movedAt);
        if (now - one.movedAt >= 60) blame("stands still");

        if (!unit.navMeshAgent->IsEnabled()) return;
        if (Apart(at, engine::The<engine::NavMesh>().Nearest(at).value()) > 0.02f) blame("is in a wall");
        const bool isCrowded = std::ranges::any_of(all, [&](auto& other) { return StandsIn(unit, *other.unit); });
        // A single free frame starts the count again; it takes four crowded frames in a row to be
        // blamed, so passing closely is allowed.
        one.crowdedFrames = isCrowded ? one.crowdedFrames + 1 : 0;
        if (one.crowdedFrames > 3) blame("stands in somebody");
    }

    std::vector<Watched> all;
    double longestStand = 0;
};
