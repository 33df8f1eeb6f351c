// The base of whoever listens to the event channel: it remembers what it has subscribed to, and leaves all of it at its
// end. A derived class subscribes in its constructor.
#pragma once
#include "engine/scene/Component.h"
#include "frame/events/EngineEventManager.h"

namespace GameEngine {

class AbsEventBase {
  public:
    AbsEventBase() = default;
    AbsEventBase(const AbsEventBase&) = delete;
    virtual ~AbsEventBase() { RemoveEvent(); }

    void AddEventListener(const std::string& engineEventType, const Events::EventCallback& eventCallback);
    void RemoveEventListener(const std::string& engineEventType, const Events::EventCallback& eventCallback);
    void RemoveEvent();

  private:
    using Listener = std::pair<std::string, Events::EventCallback>;
    std::vector<Listener> eventDic;
    const std::shared_ptr<void> alive = std::make_shared<int>();
};

namespace Events {

// The same for a component.
class EventComponent : public Component, public AbsEventBase {
  public:
    void OnDestroy() override { RemoveEvent(); }
};

}  // namespace Events
}  // namespace GameEngine
