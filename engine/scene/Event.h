// What a control tells: a button its click, a slider its new value. Whatever a layout has bound stays for good; what
// code has added can be removed apart from it. All of them run, from a copied list.
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Signal.h"
#include "engine/scene/Component.h"

namespace engine {

class EventBase {
  public:
    // An action of a component, with a constant argument or the control's live value.
    struct Binding {
        Ref<Component> target;
        std::string action;
        std::optional<Argument> constant;
    };
    std::vector<Binding> bindings;

  protected:
    void CallBindings(const Argument* live) const;
};

template <class... A>
class Event : public EventBase {
  public:
    Event() = default;
    Event(const Event& o) : EventBase(o) {}
    Event& operator=(const Event& o) {
        bindings = o.bindings;
        return *this;
    }

    template <class O>
    Connection AddListener(const O& owner, std::function<void(A...)> call) {
        return added->Connect(owner, std::move(call));
    }
    void RemoveAllListeners() { added = std::make_shared<Signal<A...>>(); }

    void Invoke(A... args) {
        auto listeners = added;  // a listener may remove all, or destroy the control
        if constexpr (sizeof...(A) == 0)
            CallBindings(nullptr);
        else
            CallBindings(Live(args...));
        listeners->Emit(args...);
    }

  private:
    template <class V>
    struct Value {
        Argument argument;
        operator const Argument*() const { return &argument; }
    };
    template <class V>
    static Value<V> Live(const V& v) {
        return {{typeOf<V>.kind, WriteText(typeOf<V>, &v)}};
    }
    std::shared_ptr<Signal<A...>> added = std::make_shared<Signal<A...>>();
};

// In a description an event is a field of its own kind; `item` is the type of the live value.
template <class... A>
struct Typing<Event<A...>> {
    static constexpr const ValueType* Item() {
        if constexpr (sizeof...(A) == 1)
            return &typeOf<std::decay_t<A>...>;
        else
            return nullptr;
    }
    static constexpr ValueType value{
        .kind = Kind::Event,
        .item = Item(),
        .clear = ClearValue<Event<A...>>,
        .copy = CopyValue<Event<A...>>,
        .event = [](void* place) -> EventBase* { return static_cast<Event<A...>*>(place); }};
};

}  // namespace engine
