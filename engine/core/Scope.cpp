#include "engine/core/Scope.h"

namespace engine {

ScopeState* ScopeState::current = nullptr;

bool Bound::Leave() {
    if (!bound) return false;
    bound = false;
    scope->things.erase(place);  // the caller holds the thing itself
    return true;
}

bool ScopeState::Take(const std::shared_ptr<Bound>& thing) {
    if (ended) return false;
    things.push_back(thing);
    thing->place = std::prev(things.end());
    thing->scope = shared_from_this();
    thing->bound = true;
    return true;
}

void ScopeState::End() {
    auto self = weak_from_this().lock();
    ended = true;
    while (!things.empty()) {  // newest first: the inner ones before those that wait for them
        auto last = things.back();
        last->Leave();
        last->Cut();
    }
}

}  // namespace engine
