// What the home room needs until the main menu stands in it: the player's name plate, which opens the profile, and the
// question for a newcomer's name.
#pragma once
#include "ui/widgets/UIComponent.h"

namespace ZQ {

class HomeEntrance : public Nuvo::UI::UIComponent {
  public:
    // From now on it stands in the home room whenever that opens.
    static void Open();
    void OnStart() override { Go(Welcome()); }
    DESCRIBED

  private:
    void OnProfile();
    Task<> Welcome();
};

}  // namespace ZQ
