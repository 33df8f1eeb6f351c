// A row of dots that tells which page of several is shown.
#pragma once
#include "engine/canvas/Image.h"
#include "ui/widgets/PoolComponent.h"

namespace ZQ {

class GachaListPageController : public Nuvo::UI::UIComponent {
  public:
    void Init(int startIndex, int maxIndexNum);
    void SetIndex(int index);
    DESCRIBED

  private:
    Ref<Nuvo::UI::PoolComponent> pool;
    Ref<engine::Image> pageIcon;
    engine::Color onColor, offColor;
    std::vector<Ref<engine::Image>> pageIconList;
};

}  // namespace ZQ
