// Copies of nodes with all that is below them. A copy holds what the classes have described of themselves; references
// to what was copied too lead into the copy. A copy of an inactive node runs no callback until it is switched on.
#pragma once
#include <memory>

#include "engine/scene/Node.h"

namespace engine {

// Hangs nowhere yet: for a caller who changes something before the first callback runs.
std::unique_ptr<Node> Copy(const Node& original);

// The copy keeps its local place below the new parent.
Ref<Node> Instantiate(const Node& original, Node& parent);

// A copy of the component's node; gives the same component there.
template <class T>
Ref<T> Instantiate(const Ref<T>& original, Node& parent) {
    return Instantiate(*original->node, parent)->template Get<T>();
}

// The same for a template that is still being made: nothing is told to the components.
std::unique_ptr<Node> CopySilently(const Node& original);

}  // namespace engine
