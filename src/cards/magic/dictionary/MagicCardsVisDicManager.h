// A sliding list for a dictionary of magic cards, moved by drags and by a resting finger. Its cards are still blank,
// and no screen leads to it.
#pragma once
#include "cards/magic/dictionary/MagicCardsVisDicItemList.h"
#include "engine/canvas/Image.h"
#include "ui/widgets/TouchAreas.h"

class MagicCardsVisDicManager : public SwipeCanvasBase {
  public:
    void OnStart() override;
    void OnUpdate() override;
    void CardTap(const MagicCardsVisDicItem& item);
    DESCRIBED

  private:
    void OnDragStep(float pixels);
    Ref<MagicCardsVisDicItemList> magicCardsVisDicItemList;
    Ref<engine::Image> bg;
};
