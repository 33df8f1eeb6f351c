// One mark in a row of limit breaks, lit or not.
#pragma once
#include "ui/widgets/UIComponent.h"

namespace ZQ {

class LimitBreakIcon : public Nuvo::UI::UIComponent {
  public:
    void Init(bool isOn);
    // Fills the parent with a mark for each level after the first, those up to the upper level lit.
    void MakeRow(Node& parent, int upperLevel, int maxUpperLevel) const;
    DESCRIBED

  private:
    Ref<Node> onImg, offImg;
};

}  // namespace ZQ
