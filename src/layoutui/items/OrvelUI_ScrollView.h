// The list of a SCROLL item: a window, and content behind it that follows a finger up and down, runs on when it is
// thrown, and springs back from beyond its ends. The game fills it through the injector of its data id.
#pragma once
#include "layoutui/items/OrvelUI_Item.h"

namespace OrvelUI {

class OrvelUI_ScrollView : public Component {
  public:
    void Init(const OrvelUIItemScrollData& data, OrvelUI_Item& parent, int sortingOrder);
    int SortingOrder() const { return sortingOrder; }
    int ScrollViewSortingOrder() const { return sortingOrder + 1; }  // of its items

    // The offset counts from the content's upper left corner. The content ends no higher than `heightPx` below it.
    void AddScrollItem(OrvelUI_Item& item, Vec2 offsetPx = {}, float heightPx = 0);
    // How far the content has moved up.
    float Offset() const { return scrollContent->node->LocalPosition().y; }

    void OnUpdate() override;

  private:
    enum class Phase { Resting, Held, Running, SnappingBack };
    bool IsCaught() const;
    void Follow();
    float Range() const { return scrollContentHeight - scrollWindowSize.y; }
    float OverscrollFactor() const;
    void Push(float delta);

    Ref<OrvelUI_Item> scrollView, scrollContent;
    int sortingOrder = 0;
    float scrollContentHeight = 0, inertia = 0;
    Vec2 scrollWindowSize, previous;
    Phase phase = Phase::Resting;
};

}  // namespace OrvelUI
