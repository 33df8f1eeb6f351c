/*
 * Shares a batch of jobs between the calling thread and helpers that stay alive between batches.
 * Run publishes the batch under the lock, wakes helpers and works along as member 0, while all
 * draw job numbers from one atomic counter. The batch lives in shared fields, so only one Run may
 * be under way at a time.
 */
#include "engine/core/Crew.h"

#include <algorithm>
#include <sched.h>

namespace engine {

int Crew::Cores() {
    cpu_set_t allowed;
    return sched_getaffinity(0, sizeof allowed, &allowed) == 0 ? std::clamp(CPU_COUNT(&allowed), 1, 4) : 1;
}

Crew::~Crew() {
    {
        std::lock_guard guard(lock);
        ending = true;
    }
    wanted.notify_all();
    for (auto& thread : threads) thread.join();
}

void Crew::Run(std::size_t count, std::size_t worthWaking, const std::function<void(std::size_t, int)>& call) {
    // 100 jobs at 30 per member make 3, the caller included, so 2 helpers if size allows.
    // worthWaking must not be 0.
    const int helpers = std::min(size, int(count / worthWaking)) - 1;
    if (helpers <= 0) {
        for (std::size_t job = 0; job < count; ++job) call(job, 0);
        return;
    }
    while (int(threads.size()) + 1 < size) threads.emplace_back(&Crew::Serve, this, int(threads.size()) + 1);
    {
        std::lock_guard guard(lock);
        work = &call;
        jobs = count;
        next = 0;
        openPlaces = helpers;
    }
    for (int i = 0; i < helpers; ++i) wanted.notify_one();
    Work(0);
    std::unique_lock guard(lock);
    openPlaces = 0;  // nobody waits for a member that has not woken up yet
    // A member may still be busy with its last job, and work points to the caller's function,
    // which has to outlive it.
    finished.wait(guard, [this] { return working == 0; });
}

void Crew::Work(int member) {
    for (std::size_t job = next++; job < jobs; job = next++) (*work)(job, member);
}

void Crew::Serve(int member) {
    std::unique_lock guard(lock);
    for (;;) {
        wanted.wait(guard, [this] { return ending || openPlaces > 0; });
        if (ending) return;
        // Both counts change under one lock, so Run cannot see a taken place without a working
        // member.
        --openPlaces;
        ++working;
        guard.unlock();
        Work(member);
        guard.lock();
        if (--working == 0) finished.notify_one();
    }
}

}  // namespace engine
