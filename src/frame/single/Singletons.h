// Things that exist once, each with its own length of life. What a restart forgets is a DataController.
#pragma once
#include <memory>

#include "engine/core/App.h"
#include "engine/scene/World.h"

namespace Nuvo {

// A plain object, made on first use and kept until the process ends.
template <class T>
class Singleton {
  public:
    static T& Instance() { return engine::The<T>(); }
    static void Reset() {
        engine::App::Current().services.Take<T>();
        Instance();
    }
};

// A component on a node of its own, made on first use, that outlives scenes and restarts: the back key, the touch
// effects. One that a scene brings along never takes its place.
template <class T>
class SingletonComponent : public Component {
  public:
    static T& Instance() {
        auto& only = engine::The<Only>().instance;
        if (!only || only->IsDying()) {
            only = engine::The<engine::World>().Root().AddChild(T::Describe().name).template Add<T>();
            only->OnInit();
        }
        return *only;
    }
    // Takes its node along; the next use makes a new one.
    void Destroy() override {
        if (engine::The<Only>().instance.Get() == this)
            node->Destroy();
        else
            Component::Destroy();
    }
    virtual void OnInit() {}

  private:
    struct Only {
        Ref<T> instance;
    };
};

}  // namespace Nuvo

// A component that each scene has its own one of: the scene's controller, its camera, its grid. Whoever overrides
// OnCreate calls this one first.
template <class T>
class SimpleSingleComponent : public Component {
  public:
    // The first that was created in this scene, or any active one; none in a scene without.
    static Ref<T> Instance() {
        auto& known = engine::The<Known>().instance;
        if (!known || known->IsDying()) known = engine::The<engine::World>().Find<T>();
        return known;
    }
    void OnCreate() override {
        auto& known = engine::The<Known>().instance;
        if (!known || known->IsDying()) known = static_cast<T*>(this);
    }

  private:
    struct Known {
        Ref<T> instance;
    };
};
