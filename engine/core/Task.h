// A task is a coroutine on the main thread. It starts at once and runs to its first wait inside the call; it goes on
// in the same call where what it awaits is ready. A member of an owner lives in that owner's scope, a free function in
// its caller's. A scope's end destroys what is suspended in it: destructors run, catch blocks don't. Whoever awaits it
// from a living scope gets GoneError.
#pragma once
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <stdexcept>
#include <type_traits>
#include <vector>

#include "engine/core/Ref.h"
#include "engine/core/Scope.h"

namespace engine {

// What was awaited has ended without a result: its owner went away, or nobody is left who could give one. Flows end by
// it every day, so one that nobody catches is noted, and is no fault.
struct CutOffError : GoneError {
    using GoneError::GoneError;
};

// One suspended coroutine. Whoever ends the wait calls Resume; only the first call counts.
class Wait : public Bound {
  public:
    Wait(std::coroutine_handle<> f, std::source_location w) : frame(f), where(w) {}
    void Resume() override;
    void Cut() override;
    const std::source_location& Where() const { return where; }

  private:
    std::coroutine_handle<> frame;
    std::source_location where;
};
using Waiting = std::shared_ptr<Wait>;

// What a task and those who hold it share.
class TaskStateBase {
  public:
    bool Done() const { return done; }
    void Finish();
    void Fail(std::exception_ptr e);
    void Cancel();
    // A cancelled or unwanted task fails in silence.
    void Forget() { taken = true; }

  protected:
    TaskStateBase() = default;
    ~TaskStateBase();
    void Rethrow() {
        taken = true;
        if (error) std::rethrow_exception(error);
    }

  private:
    template <class T>
    friend class engine::Task;
    template <class T>
    friend class PromiseBase;
    std::exception_ptr error;
    std::vector<Waiting> waiting;
    std::weak_ptr<Wait> at;  // where the coroutine itself waits
    bool done = false, taken = false;
};

template <class T>
class TaskState : public TaskStateBase {
  public:
    template <class... V>
    void Succeed(V&&... v) {
        if (Done()) return;
        value.emplace(std::forward<V>(v)...);
        Finish();
    }
    T Result() {
        Rethrow();
        if constexpr (std::is_copy_constructible_v<T>)
            return *value;
        else
            return std::move(*value);
    }
    std::optional<T> value;
};
template <>
class TaskState<void> : public TaskStateBase {
  public:
    void Succeed() { Finish(); }
    void Result() { Rethrow(); }
};

template <class T>
class Promise;

// A handle; copies mean the same task. Dropping it lets the task run.
template <class T>
class [[nodiscard]] Task {
  public:
    using promise_type = Promise<T>;
    Task(std::shared_ptr<TaskState<T>> s) : state(std::move(s)) {}
    bool Done() const { return state->Done(); }
    bool Failed() const { return state->Done() && state->error; }
    // Ends this one task, not its scope. Those who await it get GoneError.
    void Cancel() { state->Cancel(); }

    bool Ready() const { return state->Done(); }
    void Start(const Waiting& w) { state->waiting.push_back(w); }
    T Result() { return state->Result(); }

  private:
    std::shared_ptr<TaskState<T>> state;
};

// Lets a task run. A failure that nobody awaits is logged.
template <class T>
void Go(Task<T>&&) {}
template <class T>
void Go(const Task<T>&) {}

template <class T = void, class... V>
Task<T> Finished(V&&... v) {
    auto s = std::make_shared<TaskState<T>>();
    s->Succeed(std::forward<V>(v)...);
    return s;
}

template <class T>
class PromiseBase {
  public:
    PromiseBase() {
        if (!ScopeState::Current()) throw std::logic_error("a task outside any scope");
        scope = ScopeState::Current()->shared_from_this();
        Begin();
    }
    template <Owner Self, class... A>
    PromiseBase(Self& self, A&...) : scope(self.scope.state) {
        Begin();
    }
    ~PromiseBase() {
        Suspended();
        if (!over && !state->Done()) {
            state->Forget();
            state->Fail(std::make_exception_ptr(CutOffError("what was awaited went away")));
        }
    }

    std::suspend_never initial_suspend() { return {}; }

    // First the frame goes, with its guards and arguments; only then does anybody who waits go on.
    struct Final {
        bool await_ready() noexcept { return false; }
        void await_resume() noexcept {}
        template <class P>
        void await_suspend(std::coroutine_handle<P> h) noexcept {
            auto& promise = h.promise();
            promise.Suspended();
            auto state = promise.state;
            promise.over = true;
            h.destroy();
            state->Finish();
        }
    };
    Final final_suspend() noexcept { return {}; }
    void unhandled_exception() { state->error = std::current_exception(); }

    template <class A>
    class Awaiting {
      public:
        Awaiting(A a, PromiseBase& p, std::source_location w) : inner(std::move(a)), promise(p), where(w) {}
        bool await_ready() { return !promise.scope->Ended() && inner.Ready(); }
        void await_suspend(std::coroutine_handle<> h) {
            promise.Suspended();
            auto wait = std::make_shared<Wait>(h, where);
            // Its owner went away, or it was cancelled, while it ran: it ends here.
            if (promise.state->Done() || !promise.scope->Take(wait)) {
                h.destroy();
                return;
            }
            promise.state->at = wait;
            inner.Start(wait);  // may resume at once: nothing may be touched afterwards
        }
        decltype(auto) await_resume() { return inner.Result(); }

      private:
        A inner;
        PromiseBase& promise;
        std::source_location where;
    };
    template <class A>
    auto await_transform(A a, std::source_location w = std::source_location::current()) {
        return Awaiting<A>(std::move(a), *this, w);
    }

  protected:
    std::shared_ptr<TaskState<T>> state = std::make_shared<TaskState<T>>();

  private:
    void Begin() { before = InScope::Swap(scope.get()); }
    void Suspended() {  // the first run happens inside the caller, whose scope comes back here
        if (std::exchange(starting, false)) InScope::Swap(before);
    }
    std::shared_ptr<ScopeState> scope;
    ScopeState* before = nullptr;
    bool starting = true, over = false;
};

template <class T>
class Promise : public PromiseBase<T> {
  public:
    using PromiseBase<T>::PromiseBase;
    Task<T> get_return_object() { return this->state; }
    template <class U>
    void return_value(U&& v) {
        this->state->value.emplace(std::forward<U>(v));
    }
};
template <>
class Promise<void> : public PromiseBase<void> {
  public:
    using PromiseBase<void>::PromiseBase;
    Task<void> get_return_object() { return state; }
    void return_void() {}
};

// What would dangle is refused at compile time: reference parameters here, and captures below.
template <class A, bool First>
constexpr bool safeArgument = !std::is_reference_v<A> || (First && Owner<std::remove_reference_t<A>>);
template <class... A>
struct SafeArguments : std::true_type {};
template <class F, class... A>
struct SafeArguments<F, A...> : std::bool_constant<safeArgument<F, true> && (safeArgument<A, false> && ...)> {};

// A lambda's size is not known before its body has been read; the destructor is compiled after that.
template <class T, class Lambda>
class LambdaPromise : public Promise<T> {
  public:
    ~LambdaPromise() { static_assert(std::is_empty_v<Lambda>, "a task is no capturing lambda"); }
};

// A callback that ends a task. When it is dropped uncalled, the task fails.
template <class T = void>
class Callback {
  public:
    explicit Callback(std::shared_ptr<TaskState<T>> s) : end(std::make_shared<End>(std::move(s))) {}
    template <class... V>
    void operator()(V&&... v) const {
        auto state = end->state;
        state->Succeed(std::forward<V>(v)...);
    }
    void Fail(std::exception_ptr e) const {
        auto state = end->state;
        state->Fail(e);
    }

  private:
    struct End {
        explicit End(std::shared_ptr<TaskState<T>> s) : state(std::move(s)) {}
        ~End() { state->Fail(std::make_exception_ptr(CutOffError("the callback was dropped"))); }
        std::shared_ptr<TaskState<T>> state;
    };
    std::shared_ptr<End> end;
};
template <class T = void, class F>
Task<T> FromCallback(F start) {
    auto state = std::make_shared<TaskState<T>>();
    Task<T> task{state};
    start(Callback<T>(std::move(state)));
    return task;
}

// Ends when all have ended; then the first failure comes.
Task<> All(std::vector<Task<>> tasks);

struct TimedOut : std::runtime_error {
    TimedOut() : runtime_error("took too long") {}
};

}  // namespace engine

template <class T, class... A>
struct std::coroutine_traits<engine::Task<T>, A...> {
    static_assert(engine::SafeArguments<A...>::value,
                  "a task takes its arguments by value, and belongs to an object that has a scope");
    using promise_type = engine::Promise<T>;
};
template <class T, class Lambda, class... A>
    requires(!requires { sizeof(Lambda); })
struct std::coroutine_traits<engine::Task<T>, Lambda&, A...> {
    static_assert((engine::safeArgument<A, false> && ...), "a task takes its arguments by value");
    using promise_type = engine::LambdaPromise<T, Lambda>;
};

using engine::Go;
