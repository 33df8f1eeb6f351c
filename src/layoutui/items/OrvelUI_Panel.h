// An open panel of the layout: holds its items, so that they can start, stop and be lifted together.
#pragma once
#include "layoutui/items/OrvelUI_Item.h"

namespace OrvelUI {

class OrvelUI_Panel : public OrvelUI_Item {
  public:
    std::vector<Ref<OrvelUI_Item>> Items;
    std::vector<Ref<OrvelUI_Behaviour>> AllBehaviours;  // of its items
    bool CancelledBeforeOpen = false;                   // it is to close, and is still opening
    Observable<bool> DidStart, DidFinish;

    void Inject(OrvelUI_Item& item);
    // Both set the animations going.
    std::vector<Task<>> StartStreams();
    std::vector<Task<>> StopStreams();

    void ApplySortOrder(int sortOrder);
    void RevertSortOrder();
    // Gives its items back too.
    void Cleanup() override;
};

}  // namespace OrvelUI
