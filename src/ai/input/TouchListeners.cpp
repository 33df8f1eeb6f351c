/*
 * Files listeners under finger and touch type, and calls those that match when an event is
 * dispatched.
 */
#include "ai/input/TouchListeners.h"

namespace Graywick {

void TouchListeners::Add(std::shared_ptr<engine::ScopeState> owner, TouchType type, int fingerId, TouchAction action) {
    // An empty action is dropped here, since calling it would throw.
    if (action) lists[{fingerId, type}].push_back({std::move(owner), std::move(action)});
}

// Empties the list but leaves it in the map, so a Tell that is running keeps a valid reference.
void TouchListeners::Remove(TouchType type, int fingerId) { lists[{fingerId, type}].clear(); }

void TouchListeners::RemoveGlobal() {
    for (auto& [key, list] : lists)
        if (key.first == AnyFinger) list.clear();
}

void TouchListeners::Dispatch(TouchType type, int fingerId, const EventData& event) {
    if (fingerId != AnyFinger) Tell(type, fingerId, event);
    Tell(type, AnyFinger, event);
}

void TouchListeners::Tell(TouchType type, int fingerId, const EventData& event) {
    const auto found = lists.find({fingerId, type});
    if (found == lists.end()) return;
    auto& list = found->second;
    std::erase_if(list, [](const Listener& listener) { return listener.owner->Ended(); });
    // The size is read anew each time, which reaches listeners added during the loop.
    for (std::size_t i = 0; i < list.size(); ++i) {
        const Listener listener = list[i];  // the list may grow under it
        // Asked again, because an earlier listener may have ended this owner.
        if (!listener.owner->Ended()) engine::Guarded("touch", listener.owner, [&] { listener.action(event); });
    }
}

}  // namespace Graywick
