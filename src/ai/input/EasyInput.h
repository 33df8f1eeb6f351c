// Hands a scene's touches to those who listen, twice in a frame. Scenes listen in the first pass and the camera in the
// late one, so a scene can switch the camera off before it sees the same touch.
#pragma once
#include "ai/input/InputService.h"
#include "frame/single/Singletons.h"

namespace Graywick {

class EasyInput : public SimpleSingleComponent<EasyInput> {
  public:
    // A listener ends with its owner: a scope, or anything that has one. Two fingers are told to global listeners only.
    template <class O>
    void AddListener(const O& owner, TouchType type, int fingerId, TouchAction action) {
        AddForFinger(update, engine::StateOf(owner), type, fingerId, std::move(action));
    }
    template <class O>
    void AddLateUpdateListener(const O& owner, TouchType type, int fingerId, TouchAction action) {
        AddForFinger(late, engine::StateOf(owner), type, fingerId, std::move(action));
    }
    template <class O>
    void AddGlobalListener(const O& owner, TouchType type, TouchAction action) {
        update.listeners.Add(engine::StateOf(owner), type, TouchListeners::AnyFinger, std::move(action));
    }
    template <class O>
    void AddGlobalLateUpdateListener(const O& owner, TouchType type, TouchAction action) {
        late.listeners.Add(engine::StateOf(owner), type, TouchListeners::AnyFinger, std::move(action));
    }
    void RemoveAllGlobalListener(TouchType type);  // of both passes
    void RemoveAllListener(int fingerId, TouchType type) { update.listeners.Remove(type, fingerId); }

    // In pixels; where the pointer was last when there is no such touch.
    static engine::Vec3 GetTouchPosition(int index);
    // Whether the first touch lies over the interface.
    static bool CheckOverGameObject();
    static bool GetTwoFingerBegin();
    static bool GetTwoFinger();
    static bool GetTwoFingerEnd();

    // No touch is delivered for that long, so that the one that pressed a button does nothing else.
    void Mute(double seconds);

    void OnCreate() override;
    void OnUpdate() override { mBaseInputService.Check(update.listeners, update.event); }
    void OnLateUpdate() override { mBaseInputService.Check(late.listeners, late.event); }
    void OnDisable() override;
    DESCRIBED

  private:
    struct Pass {
        TouchListeners listeners;
        EventData event;
    };
    static void AddForFinger(Pass& pass, std::shared_ptr<engine::ScopeState> owner, TouchType type, int fingerId,
                             TouchAction action);
    Pass update, late;
    MobileInputService mBaseInputService;
    engine::Connection muted;
};

}  // namespace Graywick
