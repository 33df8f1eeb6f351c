// One thing that a recipe takes: its icon, and how many are held of how many are needed. A tap tells more about it.
#pragma once
#include "content/ZQResource.h"
#include "production/icons/IconPlace.h"

namespace ZQ {

class MaterialDisplay final : public Nuvo::UI::UIComponent {
  public:
    MaterialDisplay& SetMaterial(const ZQResource& resource, int haveAmount);
    void OnClick();
    DESCRIBED

  private:
    Ref<engine::Label> amountText;
    Ref<IconPlace> iconPosition;
    ZQResource shown;
};

}  // namespace ZQ
