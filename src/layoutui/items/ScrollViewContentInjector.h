// Fills a scroll view with cells, row by row, each made of a template's items. Lengths are the layout's own.
#pragma once
#include "layoutui/items/OrvelUI_ScrollView.h"

namespace OrvelUI {

class ScrollViewContentInjector {
  public:
    // `heightAdjust`: the room that the list leaves below an item's place. A row has at least one cell.
    ScrollViewContentInjector(Vec2 scrollPadding, Vec2 itemPadding, int maxRowSize, float heightAdjust);
    // Builds the next cell. Its items hang below `parent`, where there is one.
    void Inject(const ItemDataList& itemDataList, OrvelUI_ScrollView& scrollView, Vec2 itemSize, Ref<Node> parent);

  private:
    Vec2 scrollPadding, itemPadding;
    int maxRowSize;
    float heightAdjust;
    int xCursor, yCursor, itemIndex = 0;  // the upper left corner of the next cell, and its number
};

}  // namespace OrvelUI
