// Something that happens, and those who listen. A listener belongs to a scope and ends with it.
#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "engine/core/Scope.h"

namespace engine {

// Ends one subscription early. Dropping it changes nothing.
class Connection {
  public:
    Connection() = default;
    explicit Connection(std::weak_ptr<Bound> b) : listener(std::move(b)) {}
    void Disconnect() {
        if (auto l = listener.lock()) l->Leave();
        listener.reset();
    }
    explicit operator bool() const {
        auto l = listener.lock();
        return l && l->IsBound();
    }

  private:
    std::weak_ptr<Bound> listener;
};

template <class... A>
class Signal {
  public:
    Signal() = default;
    Signal(const Signal&) = delete;
    ~Signal() {
        for (auto& l : listeners) l->Leave();
    }

    // The owner is a scope or anything that has one. Whoever connects during an emission hears the next one; whoever
    // leaves hears nothing more.
    template <class O>
    engine::Connection Connect(const O& owner, std::function<void(A...)> call) {
        return Add(StateOf(owner), std::move(call), false);
    }
    template <class O>
    engine::Connection Once(const O& owner, std::function<void(A...)> call) {
        return Add(StateOf(owner), std::move(call), true);
    }

    void Emit(A... args) {
        Prune();
        auto now = listeners;  // a listener may destroy this signal
        for (auto& l : now) {
            if (!l->IsBound()) continue;
            auto state = l->InWhich();
            if (l->once) l->Leave();
            Guarded("listener", state, [&] { l->call(args...); });
        }
    }
    bool HasListeners() {
        Prune();
        return !listeners.empty();
    }

  private:
    struct Listener : Bound {
        std::function<void(A...)> call;
        bool once = false;
    };
    engine::Connection Add(const std::shared_ptr<ScopeState>& state, std::function<void(A...)> call, bool once) {
        Prune();
        auto l = std::make_shared<Listener>();
        l->call = std::move(call);
        l->once = once;
        if (!state->Take(l)) return {};
        listeners.push_back(l);
        return engine::Connection(l);
    }
    void Prune() {
        std::erase_if(listeners, [](auto& l) { return !l->IsBound(); });
    }
    std::vector<std::shared_ptr<Listener>> listeners;
};

// A value that tells when it changes. Whoever observes it gets the current value at once, then every real change.
template <class T>
class Observable {
  public:
    Observable() = default;
    explicit Observable(T v) : value(std::move(v)) {}

    const T& Value() const { return value; }
    void Set(T v) {
        if (value == v) return;
        value = std::move(v);
        changed.Emit(value);
    }
    // Tells the observers although the value is the same.
    void Touch() { changed.Emit(value); }
    template <class O>
    Connection Observe(const O& owner, std::function<void(const T&)> call) const {
        auto connection = changed.Connect(owner, call);
        if (connection) {
            const T now = value;
            Guarded("observer", StateOf(owner), [&] { call(now); });
        }
        return connection;
    }

    mutable Signal<const T&> changed;  // whoever may look may also listen

  private:
    T value{};
};

}  // namespace engine
