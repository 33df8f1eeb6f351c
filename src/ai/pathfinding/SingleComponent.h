// A component of which a scene has exactly one: where it brings none, one is made on first use.
#pragma once
#include "engine/scene/Scenes.h"
#include "frame/single/Singletons.h"

namespace Graywick::PathFinding {

template <class T>
class SingleComponent : public SimpleSingleComponent<T> {
  public:
    static T& GetInstance() {
        if (const auto known = SimpleSingleComponent<T>::Instance()) return *known;
        return *engine::The<engine::Scenes>().Active().AddChild(T::Describe().name).template Add<T>();
    }
};

}  // namespace Graywick::PathFinding
