/*
 * Maps names to component classes for lookup, with Rect there from the start; the first class to
 * take a name keeps it.
 */
#include "engine/scene/ComponentTypes.h"

#include "engine/core/Log.h"
#include "engine/scene/Rect.h"

namespace engine {

ComponentTypes::ComponentTypes() { Add<Rect>(); }

void ComponentTypes::Add(std::string name, const ComponentClass& type) {
    auto [place, added] = types.try_emplace(std::move(name), &type);
    // Adding the same class twice is no error.
    if (!added && place->second != &type)
        Report(Severity::Error, "two component classes have the name " + place->first);
}

const ComponentClass* ComponentTypes::Find(std::string_view name) const {
    auto found = types.find(name);
    return found == types.end() ? nullptr : found->second;
}

}  // namespace engine
