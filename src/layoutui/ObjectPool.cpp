/*
 * Lends nodes from a stack of idle ones, last in first out, and makes a new one when the stack is
 * empty. A returned node is hidden under the container at once but joins the stack only after its
 * rest, so a quick return and borrow makes a new node.
 */
#include "layoutui/ObjectPool.h"

#include "engine/scene/Rect.h"
#include "frame/OrvelUIEngine.h"
#include "layoutui/Measures.h"

namespace OrvelUI {

static void PutStraight(Node& node) {
    node.SetLocalScale({1, 1, 1});
    node.SetLocalRotation({});
    node.SetLocalPosition({});
    node.GetRect()->SetSize({100, 100});
}

Node& ObjectPool::Borrow() {
    if (inactiveInstances.empty()) {
        Node& made = InactivesContainer->AddChild("INACTIVE");
        made.tag = TAG;
        made.layer = OrvelUIEngine::CONSTANTS().UI_LAYER;
        made.Add<engine::Rect>();
        SourceObject(made);
        return made;
    }
    Node& idle = *inactiveInstances.back();
    inactiveInstances.pop_back();
    PutStraight(idle);
    idle.SetActive(true);
    return idle;
}

void ObjectPool::Return(Node& objectToReturn) {
    objectToReturn.name = "INACTIVE";
    objectToReturn.SetActive(false);
    objectToReturn.SetParent(*InactivesContainer, false);
    PutStraight(objectToReturn);
    // The node may be destroyed while it rests; then it is not stacked.
    engine::After(*this, RestSeconds, [this, idle = Ref<Node>(objectToReturn)] {
        if (idle) inactiveInstances.push_back(idle);
    });
}

}  // namespace OrvelUI
