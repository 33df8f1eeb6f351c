/*
 * Keeps, for each event text, an ordered list of callbacks, and calls them when such an event is
 * dispatched. A listener based on AbsEventBase also records its subscriptions, and hands the
 * channel callbacks tied to its own life, so it can leave everything at its end.
 */
#include "frame/events/EngineEventManager.h"

#include "engine/core/App.h"
#include "frame/events/AbsEventBase.h"

namespace GameEngine::Events {

EventCallback EventCallback::While(std::weak_ptr<void> ownersLife) const {
    EventCallback guarded = *this;
    guarded.life = std::move(ownersLife);
    return guarded;
}

void EventCallback::operator()(const EngineEvent& event) const {
    // Without a `life` there is no check; with one, an ended owner is passed over.
    if (function && !(life && life->expired())) function(target, event);
}

EngineEventManager& EngineEventManager::GetInstance() { return engine::The<EngineEventManager>(); }

void EngineEventManager::AddEventListener(const std::string& eventType, const EventCallback& eventCallback) {
    auto& callbacks = GetInstance().eventHashtable[eventType];
    // Equality ignores `life`, so this also replaces an old guard with the new one.
    std::erase(callbacks, eventCallback);
    callbacks.push_back(eventCallback);
}

void EngineEventManager::RemoveEventListener(const std::string& eventType, const EventCallback& eventCallback) {
    // Listeners also leave while the app ends, when the channel may be gone.
    auto* manager = engine::App::Exists() ? engine::App::Current().services.Find<EngineEventManager>() : nullptr;
    if (!manager) return;
    const auto found = manager->eventHashtable.find(eventType);
    if (found == manager->eventHashtable.end()) return;
    std::erase(found->second, eventCallback);
    // An empty list would make DispatchEvent answer true with nobody listening.
    if (found->second.empty()) manager->eventHashtable.erase(found);
}

bool EngineEventManager::DispatchEvent(const EngineEvent& engineEvent) {
    const auto& table = GetInstance().eventHashtable;
    const auto found = table.find(engineEvent.eventType);
    if (found == table.end()) return false;
    // Works on a copy, as callbacks may subscribe or leave meanwhile. One that leaves midway is
    // still called unless its life has ended.
    for (auto& callback : std::vector(found->second)) callback(engineEvent);
    return true;
}

}  // namespace GameEngine::Events

namespace GameEngine {

using Events::EngineEventManager;
using Events::EventCallback;

void AbsEventBase::AddEventListener(const std::string& engineEventType, const EventCallback& eventCallback) {
    const Listener listener{engineEventType, eventCallback};
    if (std::ranges::find(eventDic, listener) == eventDic.end()) eventDic.push_back(listener);
    // Also done for a known listener, which thereby moves to the end.
    EngineEventManager::AddEventListener(engineEventType, eventCallback.While(alive));
}

void AbsEventBase::RemoveEventListener(const std::string& engineEventType, const EventCallback& eventCallback) {
    if (std::erase(eventDic, Listener{engineEventType, eventCallback}))
        EngineEventManager::RemoveEventListener(engineEventType, eventCallback);
}

void AbsEventBase::RemoveEvent() {
    // The record is emptied first, so a second call, as from OnDestroy and then the destructor,
    // finds nothing to do.
    for (auto& [type, callback] : std::exchange(eventDic, {})) EngineEventManager::RemoveEventListener(type, callback);
}

}  // namespace GameEngine
