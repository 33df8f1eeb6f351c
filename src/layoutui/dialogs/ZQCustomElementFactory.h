// Fills a CUSTOM item with the items of the template that its id stands for.
#pragma once
#include "layoutui/Factories.h"

namespace ZQ {

class ZQCustomElementFactory : public OrvelUI::CustomElementFactory {
  public:
    static ZQCustomElementFactory& Instance() { return engine::The<ZQCustomElementFactory>(); }
    // An unknown id leaves it empty.
    void Prepare(OrvelUI::OrvelUI_Item& item, int sortingOrder) override;
};

}  // namespace ZQ
