// The things that the cast holds in its hands.
#pragma once
#include "engine/scene/Node.h"
#include "master/Enums.h"
#include "story/drama/DramaEnums.h"

namespace ZQ::Story::HandItems {

// The name of the node that stands for that hand; empty for a number that is no hand's.
std::string AttachName(EStoryHoldItemLocation location);
Ref<Node> FindHand(const Node& character, EStoryHoldItemLocation location);
// Switched off; none where its template cannot be loaded.
Ref<Node> Create(EStoryItem item);
// Does nothing without an item.
void Attach(const Ref<Node>& item, Node& hand);

}  // namespace ZQ::Story::HandItems
