/*
 * Lays out cells from left to right and top to bottom, keeping a cursor between calls so that each
 * Inject builds one cell where the last one left off.
 */
#include "layoutui/items/ScrollViewContentInjector.h"

#include "layoutui/LayoutEngine.h"

namespace OrvelUI {

ScrollViewContentInjector::ScrollViewContentInjector(Vec2 scroll, Vec2 item, int rowSize, float height)
    : scrollPadding(scroll * ScreenSizeFactor()),
      itemPadding(item * ScreenSizeFactor()),
      maxRowSize(std::max(1, rowSize)),
      heightAdjust(height * ScreenSizeFactor()),
      xCursor(int(scrollPadding.x)),
      yCursor(-int(scrollPadding.y)) {}

void ScrollViewContentInjector::Inject(const ItemDataList& itemDataList, OrvelUI_ScrollView& scrollView, Vec2 itemSize,
                                       Ref<Node> parent) {
    const Vec2 cell = itemSize * ScreenSizeFactor();
    // From the cell's upper left corner to its middle, from which the items' anchors are counted.
    const Vec2 middle = Vec2{float(xCursor), float(yCursor)} - AnchorPoint(1, cell);
    for (auto& data : itemDataList) {
        const auto item = LayoutEngine::Current().ConsignForDialog(data, scrollView.SortingOrder());
        scrollView.AddScrollItem(*item, middle + data->Pos.Offset + AnchorPoint(data->Pos.Anchor, cell), heightAdjust);
        if (parent) item->node->SetParent(*parent);
        if (!item->Is(OrvelUIItemType::SLICE)) item->node->SetLocalScale({1, 1, 1});
    }
    // With three cells to a row, the third brings the count to 3 and starts a new row. Downwards
    // is negative: from -10, a cell of 50 and a padding of 5 lead to -65.
    if (++itemIndex % maxRowSize != 0) {
        xCursor += int(cell.x) + int(itemPadding.x);
    } else {
        xCursor = int(scrollPadding.x);
        yCursor -= int(cell.y) + int(itemPadding.y);
    }
}

}  // namespace OrvelUI
