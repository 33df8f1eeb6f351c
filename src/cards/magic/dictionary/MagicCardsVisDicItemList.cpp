/*
 * Turns the ring by giving each card the neighbouring slot and letting it glide there. The public
 * slides choose direction, time and length, and Move carries them out as a task: StartStep sets
 * nextIndex and starts the tweens, and currentIndex follows once the step is settled. isMoving
 * admits one Move at a time, and the manager reads it before it passes on a touch.
 * SetMagicCardsVisDicItemList has to fill the list first, and only once, as it adds nine cards per
 * call.
 */
#include "cards/magic/dictionary/MagicCardsVisDicItemList.h"

#include "content/Res.h"
#include "engine/canvas/Screen.h"
#include "frame/lists/BaseExtensions.h"

DESCRIBE_LAYOUT(MagicCardsVisDicItemList, Component, FIELDS(), ACTIONS())

constexpr int SlotCount = 9;
// The end slots have alpha 0, so a card that wraps from x 760 to -760 crosses the screen unseen.
// The drawing orders all differ and are highest in the middle, so each card overlaps its outer
// neighbour.
constexpr MagicCardsVisDicIndexData Slots[SlotCount] = {
    {{-760, 0}, 0.75f, 0, 0}, {{-620, 0}, 0.8f, 2}, {{-460, 0}, 0.85f, 4}, {{-260, 0}, 0.92f, 6},  {{0, 0}, 1, 8},
    {{260, 0}, 0.92f, 7},     {{460, 0}, 0.85f, 5}, {{620, 0}, 0.8f, 3},   {{760, 0}, 0.75f, 1, 0}};

// Seconds for a step.
constexpr float LOOP_SLIDE_VALUE = 0.4f, STRAIGHT_SLIDE_VALUE = 0.15f, ONCE_SLIDE_VALUE = 0.2f;
constexpr float GO_TO_SLIDE_VALUE = 25;  // a faster drag starts a run
constexpr int RunCycles = 3;

void MagicCardsVisDicItemList::SetMagicCardsVisDicItemList(Ref<MagicCardsVisDicManager> manager) {
    for (int slot = 0; slot < SlotCount; ++slot) {
        const auto item = items.emplace_back(Nuvo::Res::Instantiate<MagicCardsVisDicItem>(node));
        item->SetManager(manager);
        item->index = item->currentIndex = item->nextIndex = slot;
    }
    SetMoveAfterMagicCards();
}

void MagicCardsVisDicItemList::RightSlideMagicCards(float slideValue) {
    GDebug::Important.LogFormat("RightSlideMagicCards( {0} )", slideValue);
    // A value of 30 starts a run; exactly 25 is still a single step.
    Go(slideValue > GO_TO_SLIDE_VALUE ? Move(1, STRAIGHT_SLIDE_VALUE, RunCycles) : Move(1, ONCE_SLIDE_VALUE));
}

void MagicCardsVisDicItemList::LeftSlideMagicCards(float slideValue) {
    GDebug::Important.LogFormat("LeftSlideMagicCards( {0} )", slideValue);
    Go(slideValue < -GO_TO_SLIDE_VALUE ? Move(-1, STRAIGHT_SLIDE_VALUE, RunCycles) : Move(-1, ONCE_SLIDE_VALUE));
}

void MagicCardsVisDicItemList::StationarySlideMagicCards(float StationaryPosX) {
    const float middle = engine::The<engine::Screen>().Size().x / 2;
    // A finger exactly in the middle belongs to neither half and moves nothing.
    if (StationaryPosX != middle) Go(Move(StationaryPosX > middle ? 1 : -1, LOOP_SLIDE_VALUE));
}

// Each cycle of a run ends by beginning the next step, so a run goes one slot further than it has cycles.
Task<> MagicCardsVisDicItemList::Move(int direction, float seconds, int runCycles) {
    GDebug::Important.LogFormat(runCycles ? "move{0}MagicCardsLoop( {1})" : "move{0}MagicCards()",
                                direction > 0 ? "Right" : "Left", runCycles);
    // A slide asked for during another one is dropped, not queued.
    if (std::exchange(isMoving, true)) co_return;
    StartStep(direction, seconds);
    if (runCycles == 0) co_await engine::Seconds{seconds};
    // With 3 cycles to the right, a card at slot 4 goes to 5, 6, 7 and 8. The last step is not
    // waited for: its indices are settled while the tween still plays.
    for (int cycle = 0; cycle < runCycles; ++cycle) {
        co_await engine::Seconds{seconds};
        SetMoveAfterMagicCards();
        StartStep(direction, seconds);
    }
    for (auto& item : items) item->currentIndex = item->nextIndex;
    isMoving = false;
}

void MagicCardsVisDicItemList::StartStep(int direction, float seconds) {
    for (auto& item : items) {
        item->nextIndex = BaseExtensions::Wrap(item->currentIndex + direction, 0, SlotCount - 1);
        item->FadeMoveAndScale(Slots[item->nextIndex], seconds);
    }
    // Comes after nextIndex is set, so the cards take the drawing order of the slots they are
    // heading for.
    OrderItems();
}

void MagicCardsVisDicItemList::SetMoveAfterMagicCards() {
    for (auto& item : items) {
        item->currentIndex = item->nextIndex;
        item->Place(Slots[item->currentIndex]);
    }
    OrderItems();
}

void MagicCardsVisDicItemList::OrderItems() {
    // Sorts a copy, so that Items() keeps its order. Moving each node to the end, lowest first,
    // leaves the highest on top.
    auto ordered = items;
    std::ranges::sort(ordered, {}, [](auto& item) { return Slots[item->nextIndex].ViewingIndex; });
    for (auto& item : ordered) item->node->SetAsLast();
}
