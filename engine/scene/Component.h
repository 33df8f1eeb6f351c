// A part of a node that does something: a widget, a screen, a character's legs.
#pragma once
#include "engine/core/Describe.h"
#include "engine/core/Task.h"
#include "engine/scene/Object.h"

namespace engine {

class Component : public Object {
  public:
    // The node that owns it. Set before OnCreate, and for as long as the component lives.
    Node* node = nullptr;

    // In the order of a life. OnCreate comes inside the call that adds the component, or at the first activation of an
    // inactive node; OnStart before the first frame step.
    virtual void OnCreate() {}
    virtual void OnEnable() {}
    virtual void OnStart() {}
    virtual void OnFixedUpdate() {}
    virtual void OnUpdate() {}
    virtual void OnLateUpdate() {}
    virtual void OnDisable() {}
    virtual void OnDestroy() {}
    // After a layout or a copy has filled its fields, before OnCreate.
    virtual void OnFilled() {}

    bool IsEnabled() const { return enabled; }
    void SetEnabled(bool on);
    // Enabled, and its node is active with all its parents.
    bool IsActive() const { return running; }
    void Destroy() override;

    // What the class has described of itself, and where that part lies in the object.
    const ComponentClass& Class() const { return *type; }
    const Description& Type() const { return type->describe(); }
    void* Described() { return Type().fromComponent(this); }

    static const Description& Describe();

  private:
    friend class Copier;
    friend class Node;
    friend class World;
    enum Phase { Fixed, Update, Late, Phases };
    void Create();
    void Run(bool on);

    const ComponentClass* type = nullptr;
    bool enabled = true, created = false, started = false, running = false;
    int place[Phases] = {-1, -1, -1};
};

template <class T>
constexpr auto CreatorOf() -> std::unique_ptr<Component> (*)() {
    if constexpr (std::is_default_constructible_v<T>)
        return []() -> std::unique_ptr<Component> { return std::make_unique<T>(); };
    else
        return nullptr;
}

// A frame call that a class does not override costs it nothing.
#define OVERRIDES(call) (!requires { &T::call; } || !std::is_same_v<decltype(&T::call), void (Component::*)()>)
template <class T>
inline constexpr ComponentClass classOf{&T::Describe, CreatorOf<T>(), OVERRIDES(OnFixedUpdate), OVERRIDES(OnUpdate),
                                        OVERRIDES(OnLateUpdate)};
#undef OVERRIDES

template <class T>
struct ClassOf {
    static const ComponentClass* Get() {
        if constexpr (std::is_base_of_v<Component, T>)
            return &classOf<T>;
        else
            return nullptr;
    }
};

}  // namespace engine
