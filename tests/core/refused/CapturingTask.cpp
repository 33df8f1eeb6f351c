#include "engine/core/Task.h"

// The closure may be gone before the task goes on.
void Dangle(int captured) {
    engine::Go([captured]() -> engine::Task<> {
        co_await engine::Finished();
        static_cast<void>(captured);
    }());
}
