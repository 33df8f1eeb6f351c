/*
 * Takes a dot from the pool for each page and lights the one at the given index; an index outside
 * the range leaves them all unlit.
 */
#include "cards/training/IllustCardEnhancePageController.h"

namespace ZQ::IllustCardAlbum {

DESCRIBE_LAYOUT(IllustCardEnhancePageController, Component, FIELDS(pool, dotOriginal), ACTIONS())

void IllustCardEnhancePageController::Init(int startIndex, int maxIndexNum) {
    pool->CleanAll(true);
    dots.clear();
    for (int i = 0; i < maxIndexNum; ++i) dots.push_back(pool->Get(dotOriginal, node));
    SetIndex(startIndex);
}

void IllustCardEnhancePageController::SetIndex(int index) {
    int page = 0;
    for (auto& dot : dots) dot->isOn(page++ == index);
}

}  // namespace ZQ::IllustCardAlbum
