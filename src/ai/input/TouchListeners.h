// Who listens to which kind of touch in one pass of the frame: to one finger, or to all. A listener ends with its
// owner.
#pragma once
#include <functional>
#include <map>
#include <memory>
#include <vector>

#include "ai/input/EventData.h"

namespace Graywick {

using TouchAction = std::function<void(const EventData&)>;

class TouchListeners {
  public:
    static constexpr int AnyFinger = -1;

    void Add(std::shared_ptr<engine::ScopeState> owner, TouchType type, int fingerId, TouchAction action);
    void Remove(TouchType type, int fingerId);
    void RemoveGlobal();
    // First those of the finger, then those of all fingers. Who joins meanwhile hears this event too.
    void Dispatch(TouchType type, int fingerId, const EventData& event);

  private:
    struct Listener {
        std::shared_ptr<engine::ScopeState> owner;
        TouchAction action;
    };
    void Tell(TouchType type, int fingerId, const EventData& event);
    std::map<std::pair<int, TouchType>, std::vector<Listener>> lists;
};

}  // namespace Graywick
