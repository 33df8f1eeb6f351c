// A rectangle in which a resource is shown, as large as the rectangle is wide. The icon is made when it is first
// needed. Touches go through it to the cell or slot around it, unless it has a tap of its own.
#pragma once
#include "ui/resources/ResIcon.h"

namespace ZQ {

struct IconLook {
    std::optional<int> amount;  // none is not shown
    bool isFrame = true, isDisable = false, isFinish = false;
    std::function<void()> onTap;
};

class IconPlace final : public Nuvo::UI::UIComponent {
  public:
    void Show(EResourceType type, int id, IconLook look = {});
    void Show(ResIcon::Data data);
    // A tap tells more about it.
    void ShowWithDetail(EResourceType type, int id, IconLook look = {});
    void Hide();
    // None before the first show.
    const Ref<ResIcon>& Icon() const { return icon; }
    DESCRIBED

  private:
    Ref<ResIcon> icon;
};

}  // namespace ZQ
