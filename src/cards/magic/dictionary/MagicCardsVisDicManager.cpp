/*
 * Turns the first touch into slides of the card list. It is looked at only while the list rests
 * and CheckCanvasInside holds: a moving finger is measured by OnDragStep, and a still one asks for
 * a slow step. Since this is asked anew in each frame, a finger held off the middle keeps the ring
 * turning step after step.
 */
#include "cards/magic/dictionary/MagicCardsVisDicManager.h"

#include "frame/log/GDebug.h"

DESCRIBE_LAYOUT(MagicCardsVisDicManager, SwipeCanvasBase, FIELDS(magicCardsVisDicItemList, bg), ACTIONS())

constexpr float CHECK_SWIPE_VALUE = 5;

void MagicCardsVisDicManager::OnStart() {
    rectTransform = node->GetRect();
    bg->color = {1, 0.7137255f, 0.75686276f, 1};
    magicCardsVisDicItemList->SetMagicCardsVisDicItemList(this);
}

void MagicCardsVisDicManager::OnUpdate() {
    const auto& touches = engine::The<engine::Input>().Touches();
    if (touches.empty() || magicCardsVisDicItemList->IsMoving() || !CheckCanvasInside()) return;
    const engine::Touch& touch = touches.front();
    if (touch.phase == engine::TouchPhase::Moved) OnDragStep(touch.delta.x);
    if (touch.phase == engine::TouchPhase::Stationary)
        magicCardsVisDicItemList->StationarySlideMagicCards(touch.position.x);
}

void MagicCardsVisDicManager::OnDragStep(float pixels) {
    // Half of the frame's pixels count: 10 give 5 and do nothing, 12 give 6 and one step, 52 give
    // 26, which the list takes as a run.
    swipeValue = pixels * 0.5f;
    if (swipeValue > CHECK_SWIPE_VALUE) magicCardsVisDicItemList->RightSlideMagicCards(swipeValue);
    if (swipeValue < -CHECK_SWIPE_VALUE) magicCardsVisDicItemList->LeftSlideMagicCards(swipeValue);
}

void MagicCardsVisDicManager::CardTap(const MagicCardsVisDicItem& item) {
    GDebug::Important.Log("MagicCardsVisDicManager.CardTap( " + item.node->name + " )");
}
