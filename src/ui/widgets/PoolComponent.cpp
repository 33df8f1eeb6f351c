/*
 * Hands out nodes by tag, reusing one that is switched off before it copies the original. The
 * node's own active flag is the only mark of being free, so whoever switches an item off gives it
 * back.
 */
#include "ui/widgets/PoolComponent.h"

#include "frame/log/GDebug.h"

namespace Nuvo::UI {

DESCRIBE_LAYOUT(PoolComponent, UIComponent, FIELDS(), ACTIONS())

Ref<Node> PoolComponent::Take(const std::string& tag, Ref<Node> original, Ref<Node> parent) {
    if (!original) {
        GDebug::Error.Log("original is null");
        return nullptr;
    }
    auto& items = pools[tag];
    // Destroyed or dying nodes must go first, or an inactive one could be handed out.
    std::erase_if(items, [](auto& item) { return !item || item->IsDying(); });
    auto free = std::find_if(items.begin(), items.end(), [](auto& item) { return !item->IsActiveSelf(); });
    // A reused item ignores `original`, so one tag must stand for one prototype.
    Ref<Node> item = free != items.end() ? *free : items.emplace_back(engine::Instantiate(*original, *parent));
    item->SetParent(*parent, false);
    // Puts items in the order of the calls, whichever node was free.
    item->SetAsLast();
    item->SetActive(true);
    return item;
}

void PoolComponent::Remove(Node& item, bool isDestroy) {
    item.SetActive(false);
    if (isDestroy) item.Destroy();
}

void PoolComponent::Clean(const std::string& tag, bool isDestroy) {
    auto found = pools.find(tag);
    if (found == pools.end()) return;
    for (auto& item : found->second)
        if (item) Remove(*item, isDestroy);
    if (isDestroy) found->second.clear();
}

void PoolComponent::CleanAll(bool isDestroy) {
    std::vector<std::string> tags;
    for (auto& [tag, items] : pools) tags.push_back(tag);
    for (auto& tag : tags) Clean(tag, isDestroy);
}

}  // namespace Nuvo::UI
