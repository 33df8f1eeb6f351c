#include "engine/core/App.h"

#include <atomic>
#include <stdexcept>

namespace engine {

static App* current = nullptr;

std::size_t Services::NextId() {
    static std::atomic<std::size_t> next{0};
    return next++;
}

void Services::Clear() {
    while (!order.empty()) {
        Made last = std::move(order.back());
        order.pop_back();
        last.object.reset();  // still found while it ends: its own parts may ask for it
        if (last.id < places.size()) places[last.id] = nullptr;
    }
}

App::App() : before(current) { current = this; }

App::~App() {
    services.Clear();
    current = before;
}

App& App::Current() {
    if (!current) throw std::logic_error("no app is running");
    return *current;
}

bool App::Exists() { return current != nullptr; }

}  // namespace engine
