#include "frame/Run.h"

namespace {
struct Runs {
    // What waits in the run holds guards and blocks of the app's own services, so it ends before any of them does.
    Runs() {
        engine::App::Current().AtEnd([this] {
            now->scope.End();
            now->services.Clear();
        });
    }
    std::unique_ptr<Run> now = std::make_unique<Run>();
};
}  // namespace

Run& Run::Current() { return *engine::The<Runs>().now; }

Run::~Run() {
    scope.End();
    services.Clear();
}

void Run::Restart() {
    auto& now = engine::The<Runs>().now;
    now->scope.End();
    now->services.Clear();  // still the current run: what ends may ask for others
    now = std::make_unique<Run>();
}
