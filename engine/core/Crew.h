// Shares many small jobs out over the processor's cores, and waits for them: for work that must be done within the
// frame.
#pragma once
#include <atomic>
#include <condition_variable>
#include <functional>
#include <mutex>
#include <thread>
#include <vector>

namespace engine {

class Crew {
  public:
    // As many as the process may use, but no more than are of use for a frame.
    static int Cores();
    explicit Crew(int size = Cores()) : size(size) {}
    ~Crew();

    // The caller counts as one.
    int Size() const { return size; }
    // `work(job, member)` for each job. A member is woken for every `worthWaking` jobs. The work must not throw.
    void Run(std::size_t jobs, std::size_t worthWaking, const std::function<void(std::size_t, int)>& work);

  private:
    void Serve(int member);
    void Work(int member);

    const int size;
    std::vector<std::thread> threads;
    std::mutex lock;
    std::condition_variable wanted, finished;
    const std::function<void(std::size_t, int)>* work = nullptr;
    std::size_t jobs = 0;
    std::atomic<std::size_t> next = 0;
    int openPlaces = 0, working = 0;
    bool ending = false;
};

}  // namespace engine
