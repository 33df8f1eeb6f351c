// The pull-down with a list's orders: a button that names the order in force, an arrow, and the list of the others.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/scene/Node.h"

namespace ZQ {

class SortCommonParts : public Component {
  public:
    // An empty text leaves the button as it is.
    void ShowSortPullDown(bool isOpen, const std::string& text = {});
    // Opens a closed list and closes an open one; whether it is open now.
    bool SwitchShowPullDown();
    void HideSortPullDown() { ShowSortPullDown(false); }

  private:
    Ref<engine::Label> sortMainButtonText;
    Ref<Node> sortPullDownParent;
    Ref<engine::Image> pullDownStateImage;
    DESCRIBED
};

}  // namespace ZQ
