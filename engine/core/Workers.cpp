/*
 * Runs jobs on a few threads and posts their endings to the loop when a frame ends. A job stands
 * in two queues under one lock: `waiting`, from which a thread takes it, and `jobs`, which keeps
 * the order of asking. The work itself runs unlocked.
 */
#include "engine/core/Workers.h"

#include <algorithm>

#include "engine/core/Log.h"

namespace engine {

Workers::Workers() {
    The<Loop>().end.Connect(scope, [this] { Deliver(); });
    // One to four threads: 8 processors give 4, and an unknown number, told as 0, gives 1.
    const unsigned count = std::clamp(std::thread::hardware_concurrency(), 2u, 5u) - 1;
    for (unsigned i = 0; i < count; ++i) threads.emplace_back([this] { Serve(); });
}

Workers::~Workers() {
    {
        std::lock_guard hold(lock);
        ending = true;
    }
    wanted.notify_all();
    for (auto& thread : threads) thread.join();
}

void Workers::Run(std::function<void()> work, std::function<void()> then) {
    auto job = std::make_shared<Job>(Job{std::move(work), std::move(then)});
    {
        std::lock_guard hold(lock);
        waiting.push_back(job);
        jobs.push_back(std::move(job));
    }
    wanted.notify_one();
}

void Workers::Serve() {
    std::unique_lock hold(lock);
    while (true) {
        wanted.wait(hold, [this] { return ending || !waiting.empty(); });
        if (ending) return;
        const auto job = std::move(waiting.front());
        waiting.pop_front();
        hold.unlock();
        try {
            job->work();
        } catch (...) {
            // Thrown out of the thread it would end the program, so Deliver reports it.
            job->fault = std::current_exception();
        }
        hold.lock();
        job->done = true;
        finished.notify_all();
    }
}

void Workers::Deliver() {
    std::unique_lock hold(lock);
    if (The<Clock>().IsStepped())
        finished.wait(hold, [this] { return std::ranges::all_of(jobs, [](auto& job) { return job->done; }); });
    // Stops at the first unfinished job: if the second is done before the first, it waits here.
    for (; !jobs.empty() && jobs.front()->done; jobs.pop_front()) {
        auto& job = *jobs.front();
        if (job.fault) ReportFault("work beside the main thread", job.fault);
        The<Loop>().Post(std::move(job.then));
    }
}

Task<> Beside(std::function<void()> work) {
    return FromCallback<>([&](Callback<> done) { The<Workers>().Run(std::move(work), done); });
}

}  // namespace engine
