// What the game gives the layout engine, to make the things that only the game knows.
#pragma once
#include "layoutui/ObjectPool.h"
#include "layoutui/items/OrvelUI_Dialog.h"

namespace OrvelUI {

class DialogFactory {
  public:
    virtual ~DialogFactory() = default;
    // A dialog of this class on a node of the pool, with the layout of that kind.
    virtual Ref<OrvelUI_Dialog> CreateFromType(const engine::ComponentClass& dialogClass, int type,
                                               ObjectPool& pool) = 0;
};

class CustomElementFactory {
  public:
    virtual ~CustomElementFactory() = default;
    // Fills an item of the type CUSTOM.
    virtual void Prepare(OrvelUI_Item& item, int sortingOrder) = 0;
};

}  // namespace OrvelUI
