/*
 * Carries an App and its services from start to end. Services are found by a number per type and
 * end in two rounds, first their scopes, then the objects, each from the newest to the oldest.
 * Apps may nest, as each puts back the one before it.
 */
#include "engine/core/App.h"

#include <algorithm>
#include <atomic>
#include <stdexcept>

namespace engine {

static App* current = nullptr;

std::size_t Services::NextId() {
    static std::atomic<std::size_t> next{0};
    return next++;
}

std::shared_ptr<void> Services::Take(std::size_t id) {
    const auto which = [id](const Made& m) { return m.id == id; };
    auto found = std::find_if(order.begin(), order.end(), which);
    if (found == order.end()) return nullptr;
    auto object = found->object;
    found->endScope(object.get());  // it may run any code, and make others
    // Cleared only now, so that code run by the ending scope still finds the object. The erase
    // searches anew, because that code may have changed order and left `found` invalid.
    places[id] = nullptr;
    std::erase_if(order, which);
    return object;
}

void Services::Clear() {
    // An ending scope may take other services out, so i is compared with the size again.
    for (std::size_t i = order.size(); i-- > 0;)
        if (i < order.size()) order[i].endScope(order[i].object.get());
    while (!order.empty()) {
        Made last = std::move(order.back());
        order.pop_back();
        last.object.reset();  // still found while it ends: its own parts may ask for it
        if (last.id < places.size()) places[last.id] = nullptr;
    }
}

App::App() : before(current) { current = this; }

App::~App() {
    for (; !farewells.empty(); farewells.pop_back()) farewells.back()();
    services.Clear();
    current = before;
}

App& App::Current() {
    if (!current) throw std::logic_error("no app is running");
    return *current;
}

bool App::Exists() { return current != nullptr; }

}  // namespace engine
