// Keeps the items that a screen shows again and again. A redraw hides them all with Clean and gets one for each entry;
// only what is missing is copied. Giving an item back means switching its node off.
#pragma once
#include <map>
#include <string>

#include "engine/scene/Copy.h"
#include "ui/widgets/UIComponent.h"

namespace Nuvo::UI {

class PoolComponent : public UIComponent {
  public:
    // One component type to a tag; its own name unless there is a tag.
    template <class T>
    Ref<T> Get(Ref<T> original, Ref<Node> parent, std::string tag = {}) {
        if (tag.empty()) tag = T::Describe().name;
        Ref<Node> item = Take(tag, original ? original->node : nullptr, parent);
        return item ? item->Get<T>() : nullptr;
    }
    template <class T>
    void Clean(bool isDestroy = false) {
        Clean(T::Describe().name, isDestroy);
    }
    void Clean(const std::string& tag, bool isDestroy = false);
    void CleanAll(bool isDestroy = false);
    // Gives one item back.
    template <class T>
    void Remove(Ref<T> obj, bool isDestroy = false) {
        Remove(*obj->node, isDestroy);
    }
    DESCRIBED

  private:
    static void Remove(Node& item, bool isDestroy);
    Ref<Node> Take(const std::string& tag, Ref<Node> original, Ref<Node> parent);
    std::map<std::string, std::vector<Ref<Node>>> pools;
};

}  // namespace Nuvo::UI
