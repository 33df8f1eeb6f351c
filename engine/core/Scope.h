// Whatever waits belongs to a scope: a component's, a scene's, the run's between two restarts, the process's. Its end
// cuts off tasks, timers, tweens and subscriptions.
#pragma once
#include <exception>
#include <list>
#include <memory>
#include <source_location>
#include <string_view>
#include <utility>

#include "engine/core/Names.h"

namespace engine {

class ScopeState;

// One thing that waits in a scope.
class Bound : public std::enable_shared_from_this<Bound> {
  public:
    virtual ~Bound() = default;
    // Leaves the scope. True the first time; whoever gets true ends the wait.
    bool Leave();
    bool IsBound() const { return bound; }
    // Called when what it waits for has come.
    virtual void Resume() {}
    const std::shared_ptr<ScopeState>& InWhich() const { return scope; }

  protected:
    // Called when the scope ends first. It may run any code.
    virtual void Cut() {}
    std::shared_ptr<ScopeState> scope;

  private:
    friend class ScopeState;
    std::list<std::shared_ptr<Bound>>::iterator place;
    bool bound = false;
};

class ScopeState : public std::enable_shared_from_this<ScopeState> {
  public:
    // False when the scope has already ended; the thing is then not taken.
    bool Take(const std::shared_ptr<Bound>& thing);
    void End();
    bool Ended() const { return ended; }
    static ScopeState* Current() { return current; }

  private:
    friend class Bound;
    friend class InScope;
    std::list<std::shared_ptr<Bound>> things;
    bool ended = false;
    static ScopeState* current;
};

class Scope {
  public:
    Scope() = default;
    Scope(const Scope&) = delete;
    ~Scope() { End(); }
    void End() { state->End(); }
    bool Ended() const { return state->Ended(); }

    const std::shared_ptr<ScopeState> state = std::make_shared<ScopeState>();
};

// What has a member named scope can own waiting work.
template <class T>
concept Owner = requires(T& t) { t.scope.state; };

inline const std::shared_ptr<ScopeState>& StateOf(const Scope& scope) { return scope.state; }
template <Owner T>
const std::shared_ptr<ScopeState>& StateOf(const T& owner) {
    return owner.scope.state;
}
template <class T>
auto StateOf(const T* owner) -> decltype(StateOf(*owner)) {
    return StateOf(*owner);
}

// Tasks that start while it stands live in this scope, unless they are members of an owner.
class InScope {
  public:
    explicit InScope(std::shared_ptr<ScopeState> state) : before(ScopeState::current), hold(std::move(state)) {
        ScopeState::current = hold.get();
    }
    explicit InScope(const Scope& scope) : InScope(scope.state) {}
    InScope(const InScope&) = delete;
    ~InScope() { ScopeState::current = before; }
    // A task that leaves its first run inside the caller gives the caller's scope back early.
    static ScopeState* Swap(ScopeState* state) { return std::exchange(ScopeState::current, state); }

  private:
    ScopeState* before;
    std::shared_ptr<ScopeState> hold;
};

void ReportFault(std::string_view origin, std::exception_ptr fault);

// The boundary: all game code that the engine calls runs through here. What it throws is logged with its origin, and
// the engine goes on. False when it threw.
template <class F>
bool Guarded(std::string_view origin, const std::shared_ptr<ScopeState>& state, F&& call) {
    InScope in(state);
    try {
        call();
        return true;
    } catch (...) {
        ReportFault(origin, std::current_exception());
        return false;
    }
}

}  // namespace engine
