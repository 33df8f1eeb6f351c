// Nodes of one kind that are used again and again. One that has come back rests a moment before it is lent again, so
// that whoever still looks at it does not see another's.
#pragma once
#include "engine/scene/Node.h"

namespace OrvelUI {

class ObjectPool {
  public:
    static constexpr double RestSeconds = 0.3;

    // Gives a new node the components of this kind.
    std::function<void(Node&)> SourceObject = [](Node&) {};
    Ref<Node> InactivesContainer;

    // Active, upright and at the origin; the borrower gives it a parent.
    Node& Borrow();
    void Return(Node& objectToReturn);

    Scope scope;

  private:
    std::vector<Ref<Node>> inactiveInstances;
};

}  // namespace OrvelUI
