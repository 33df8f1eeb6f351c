// Bases of a picker that rolls through values. Who derives from them decides how it rolls.
#pragma once
#include <list>

#include "engine/canvas/Image.h"
#include "engine/canvas/ScrollView.h"
#include "ui/widgets/Buttons.h"

namespace ZQ {
// An item has rolled to another place: its index and its node.
using OnItemPositionChange = Signal<int, Ref<Node>>;
}  // namespace ZQ

class DrumRollScroll : public Component {
  public:
    enum class Direction { Vertical = 0, Horizontal = 1 };
    ZQ::OnItemPositionChange onUpdateItem;

    engine::Rect& rectTransform() const { return *node->GetRect(); }
    float anchoredPosition() const;
    float ItemScale();  // an item's length along the direction
    void SetParent(bool isActive);
    DESCRIBED

  protected:
    Ref<Node> parentObj;
    Ref<engine::Rect> itemPrototype;
    int itemCount = 3;
    Ref<engine::ScrollView> scrollRect;
    Direction direction = Direction::Vertical;

    std::list<Ref<engine::Rect>> ItemList;
    float difPreFramePosition = 0, itemScale = -1;
    int currentItemNo = 0;
};
DESCRIBED_ENUM(DrumRollScroll::Direction)

class DrumRollItem : public Component, public engine::EnterHandler, public engine::ExitHandler {
  public:
    void UpdateItem(const std::string& count);
    void OnPointerEnter(engine::PointerEvent&) override { Tint({1, 0.3f, 0.3f, 1}); }
    void OnPointerExit(engine::PointerEvent&) override { Tint({}); }
    DESCRIBED

  protected:
    Ref<engine::Label> uiText;
    Ref<engine::Image> uiBack, uiIcon;
    Ref<LabelButton> btn;

  private:
    void Tint(engine::Color color) {
        if (uiBack) uiBack->color = color;
    }
};
