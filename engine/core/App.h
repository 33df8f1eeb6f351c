// All that exists once in a process hangs on one App, so that a test can build a whole game and drop it.
#pragma once
#include <functional>
#include <memory>
#include <vector>

namespace engine {

// One object of each type, made on first use, destroyed in reverse order. What has a scope sees it end while everything
// is still whole.
class Services {
  public:
    Services() = default;
    Services(const Services&) = delete;
    ~Services() { Clear(); }

    template <class T>
    T& Get() {
        const std::size_t id = IdOf<T>();
        if (id < places.size() && places[id]) return *static_cast<T*>(places[id]);
        auto made = std::make_unique<T>();
        return Put(std::move(made));
    }
    template <class T>
    T* Find() const {
        const std::size_t id = IdOf<T>();
        return id < places.size() ? static_cast<T*>(places[id]) : nullptr;
    }
    // A test or a platform puts its own form in place, before the first use.
    template <class T, class Made>
    T& Put(std::unique_ptr<Made> made) {
        T* object = made.get();
        const std::size_t id = IdOf<T>();
        if (id >= places.size()) places.resize(id + 1);
        places[id] = object;
        order.push_back({id, std::shared_ptr<void>(std::move(made)), &EndScope<Made>});
        return *object;
    }
    template <class T>
    T& Put(std::unique_ptr<T> made) {
        return Put<T, T>(std::move(made));
    }
    // Ends T early; the next Get makes a new one. It is destroyed with what is returned here.
    template <class T>
    std::shared_ptr<void> Take() {
        return Take(IdOf<T>());
    }
    void Clear();

  private:
    struct Made {
        std::size_t id;
        std::shared_ptr<void> object;
        void (*endScope)(void* object);
    };
    template <class T>
    static void EndScope(void* object) {
        if constexpr (requires(T& t) { t.scope.End(); }) static_cast<T*>(object)->scope.End();
    }
    std::shared_ptr<void> Take(std::size_t id);
    static std::size_t NextId();
    template <class T>
    static std::size_t IdOf() {
        static const std::size_t id = NextId();
        return id;
    }
    std::vector<void*> places;
    std::vector<Made> order;
};

class App {
  public:
    App();
    App(const App&) = delete;
    ~App();
    static App& Current();
    static bool Exists();

    // Runs when the app ends, while all services are still there. The last one added comes first.
    void AtEnd(std::function<void()> call) { farewells.push_back(std::move(call)); }

    Services services;

  private:
    std::vector<std::function<void()>> farewells;
    App* before;
};

// The one T of the running app: The<Clock>(), The<Random>().
template <class T>
T& The() {
    return App::Current().services.Get<T>();
}

}  // namespace engine
