// Nine cards on a ring of nine slots, of which the two at the ends are hidden. It turns slot by slot.
#pragma once
#include "cards/magic/dictionary/MagicCardsVisDicItem.h"

class MagicCardsVisDicItemList : public Component {
  public:
    void SetMagicCardsVisDicItemList(Ref<MagicCardsVisDicManager> manager);
    // A drag of that speed: one step, or a run for a fast one.
    void RightSlideMagicCards(float slideValue);
    void LeftSlideMagicCards(float slideValue);
    // A finger rests there: one slow step towards its half of the screen.
    void StationarySlideMagicCards(float StationaryPosX);

    bool IsMoving() const { return isMoving; }
    const std::vector<Ref<MagicCardsVisDicItem>>& Items() const { return items; }
    DESCRIBED

  private:
    Task<> Move(int direction, float seconds, int runCycles = 0);
    void StartStep(int direction, float seconds);
    void SetMoveAfterMagicCards();
    void OrderItems();

    std::vector<Ref<MagicCardsVisDicItem>> items;
    bool isMoving = false;
};
