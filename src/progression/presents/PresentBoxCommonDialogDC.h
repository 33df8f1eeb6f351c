// What the present dialog shows next, and what follows a receipt: risen cards, new titles, copies that were too many.
#pragma once
#include "frame/single/DataController.h"
#include "progression/presents/PresentCommon.h"
#include "protocol/Records.h"
#include "ui/resources/EvoCardManager.h"
#include "ui/resources/GetPlayerTitleManager.h"

namespace ZQ::PresentBox {

class PresentBoxCommonDialogDC : public Nuvo::DataController<PresentBoxCommonDialogDC> {
  public:
    // Before a request: notes the cards that the player has.
    void Cache();
    // Right after its answer.
    Task<> PlayEffect();
    // Whether a card came in more copies than it can rise by, and was turned into something else.
    static bool IsChangeItem(const Records<ResourceChangeInfo>& granted, const CardSnapshot& before);

    DialogContent Content;
    // Of the open box.
    Ref<GetPlayerTitleManager> PlayerTitle;
    Ref<EvoCardManager> EvoCard;
};

}  // namespace ZQ::PresentBox
