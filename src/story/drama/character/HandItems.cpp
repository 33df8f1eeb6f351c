/*
 * Makes the things that the cast holds and hangs them on a hand. An item from Create stays hidden
 * until Attach has put it on the node that FindHand looked up by the name from AttachName.
 */
#include "story/drama/character/HandItems.h"

#include "content/OtherPathFactory.h"
#include "content/Res.h"
#include "frame/log/GDebug.h"

namespace ZQ::Story::HandItems {

std::string AttachName(EStoryHoldItemLocation location) {
    if (location == EStoryHoldItemLocation::LEFT_HAND) return "L_Hand_Attach";
    if (location == EStoryHoldItemLocation::RIGHT_HAND) return "R_Hand_Attach";
    GDebug::Warning.LogFormat("Unhandled EStoryHoldItemLocation: {0}", int(location));
    return {};
}

Ref<Node> FindHand(const Node& character, EStoryHoldItemLocation location) {
    const std::string name = AttachName(location);
    return name.empty() ? nullptr : character.FindDeep(name);
}

Ref<Node> Create(EStoryItem item) {
    const std::string path = OtherPathFactory::StoryItemPath(item);
    const auto made = path.empty() ? nullptr : Nuvo::Res::Instantiate(path);
    if (made) made->SetActive(false);
    return made;
}

void Attach(const Ref<Node>& item, Node& hand) {
    if (!item) return;
    // The local pose is cleared after the change of parent, so the item sits exactly on the hand's
    // node, whatever pose its template had. It is shown last, once it is in place.
    item->SetParent(hand, false);
    item->SetLocalPosition({});
    item->SetLocalRotation({});
    item->SetLocalScale({1, 1, 1});
    item->SetActive(true);
}

}  // namespace ZQ::Story::HandItems
