// The component classes that layouts can name. Each folder adds its own, one line a class.
#pragma once
#include <map>
#include <string>
#include <string_view>

#include "engine/scene/Component.h"

namespace engine {

class ComponentTypes {
  public:
    ComponentTypes();

    // The<ComponentTypes>().Add<ShopPanel>();
    template <class... T>
    void Add() {
        (Add(T::Describe().name, classOf<T>), ...);
    }
    // Under another name, where two namespaces have a class of the same one.
    void Add(std::string name, const ComponentClass& type);
    const ComponentClass* Find(std::string_view name) const;
    using All = std::map<std::string, const ComponentClass*, std::less<>>;
    const All& Types() const { return types; }

  private:
    All types;
};

}  // namespace engine
