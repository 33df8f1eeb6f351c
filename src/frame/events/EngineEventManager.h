// A channel for events that are known by a text, for senders and listeners who must not know each other. It outlives a
// restart. Where the sender can be named, a Signal is the simpler way.
#pragma once
#include <any>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace GameEngine::Events {

struct EngineEvent {
    std::string eventType;
    std::any eventParams;
};

// A function of an object. Two are the same when both function and object are.
class EventCallback {
  public:
    // EventCallback::Of<&Shop::OnCoins>(*this)
    template <auto Method, class T>
    static EventCallback Of(T& object) {
        EventCallback made;
        made.target = &object;
        made.function = [](void* o, const EngineEvent& event) { (static_cast<T*>(o)->*Method)(event); };
        return made;
    }
    // The same, but never called once `life` has ended: not even by a dispatch that is under way.
    EventCallback While(std::weak_ptr<void> life) const;

    void operator()(const EngineEvent& event) const;
    bool operator==(const EventCallback& other) const { return target == other.target && function == other.function; }

  private:
    void* target = nullptr;
    void (*function)(void*, const EngineEvent&) = nullptr;
    std::optional<std::weak_ptr<void>> life;
};

class EngineEventManager {
  public:
    static EngineEventManager& GetInstance();

    // One that is there already moves to the end.
    static void AddEventListener(const std::string& eventType, const EventCallback& eventCallback);
    static void RemoveEventListener(const std::string& eventType, const EventCallback& eventCallback);
    static void ClearEventListener() { GetInstance().eventHashtable.clear(); }

    // Calls those who listen at this moment, in order; false when nobody does. What one throws ends the dispatch.
    static bool DispatchEvent(const EngineEvent& engineEvent);
    static bool DispatchEvent(std::string eventType, std::any eventParams) {
        return DispatchEvent({std::move(eventType), std::move(eventParams)});
    }

  private:
    std::map<std::string, std::vector<EventCallback>> eventHashtable;
};

}  // namespace GameEngine::Events
