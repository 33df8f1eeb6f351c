// An icon with its name and "held / needed" below it. A tap tells more about the thing.
#pragma once
#include "ui/resources/ResIcon.h"

namespace ZQ {

class ResDetailIcon : public Nuvo::UI::UIComponent {
  public:
    // With what the player holds now.
    void Set(EResourceType mType, int mId, int useAmount);
    void Set(EResourceType mType, int mId, int useAmount, int amount);
    void OnClick();
    DESCRIBED

  private:
    void ShowIcon(EResourceType mType, int mId);
    void ShowAmount(int held, int needed);

    Ref<Node> IconParent;
    Ref<engine::Label> amountText, nameText;
    Ref<ResIcon> m_ResIcon;
    EResourceType m_Type{};
    int m_Id = 0;
};

}  // namespace ZQ
