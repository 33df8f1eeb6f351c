// Heavy work beside the main thread: pictures to be decoded, downloads to be checked. The work may touch nothing that
// the game uses at the same time.
//
//     co_await Beside([bytes, result] { *result = Decode(*bytes); });
#pragma once
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/core/Loop.h"

namespace engine {

class Workers {
  public:
    Workers();
    Workers(const Workers&) = delete;
    ~Workers();  // waits for what is being worked on; the rest is dropped

    // `work` runs on another thread, then `then` on the main thread in a later frame, in the order in which it was
    // asked for. On a stepped clock that is always the next frame.
    void Run(std::function<void()> work, std::function<void()> then);

  private:
    struct Job {
        std::function<void()> work, then;
        std::exception_ptr fault;
        bool done = false;
    };
    void Serve();
    void Deliver();

    Scope scope;
    std::mutex lock;
    std::condition_variable wanted, finished;
    std::deque<std::shared_ptr<Job>> waiting, jobs;  // those that nobody has begun, and all that are not delivered
    bool ending = false;
    std::vector<std::thread> threads;
};

Task<> Beside(std::function<void()> work);

}  // namespace engine
