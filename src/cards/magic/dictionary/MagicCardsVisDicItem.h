// One blank card of the sliding list, in a colour of its own.
#pragma once
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Pointer.h"
#include "engine/core/Tween.h"

class MagicCardsVisDicManager;

// A slot of the list.
struct MagicCardsVisDicIndexData {
    engine::Vec2 Potision;
    float Scale;
    int ViewingIndex;  // higher ones are drawn above
    float Alpha = 1;
};

class MagicCardsVisDicItem : public Component, public engine::ClickHandler {
  public:
    void OnStart() override;
    void OnPointerClick(engine::PointerEvent&) override;
    void SetManager(Ref<MagicCardsVisDicManager> owner);
    void Place(const MagicCardsVisDicIndexData& slot);
    void FadeMoveAndScale(const MagicCardsVisDicIndexData& slot, float animationTime);

    int index = 0;                        // in the list
    int currentIndex = 0, nextIndex = 0;  // its slot, and that after the move under way
    DESCRIBED

  private:
    Ref<engine::CanvasGroup> group;
    Ref<MagicCardsVisDicManager> manager;
    engine::Tween move;
};
