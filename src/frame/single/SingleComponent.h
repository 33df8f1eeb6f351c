// A manager of the asset framework: a component on a node of its own, made on first use. It goes with the scene in
// which that happened, unless its class says `IsDontDestroy`.
#pragma once
#include "engine/scene/Scenes.h"

namespace GameEngine {

template <class T>
class SingleComponent : public Component {
  public:
    static constexpr bool IsDontDestroy = false;

    static T& GetInstance() {
        if (const auto living = Find()) return *living;
        auto& scenes = engine::The<engine::Scenes>();
        Node& own = scenes.Active().AddChild(T::Describe().name);
        if (T::IsDontDestroy) scenes.Keep(own);
        return *(engine::The<Only>().instance = own.Add<T>());
    }
    // None before the first use, and once it has been destroyed.
    static Ref<T> Find() {
        const auto* only = engine::App::Current().services.Find<Only>();
        return only && only->instance && !only->instance->IsDying() ? only->instance : nullptr;
    }

  private:
    struct Only {
        Ref<T> instance;
    };
};

}  // namespace GameEngine
