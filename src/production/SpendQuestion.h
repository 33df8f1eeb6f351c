// The question before glass is spent, as all production screens ask it. It stays open while the accepted task runs, and
// takes no other answer meanwhile.
#pragma once
#include "ui/resources/UseDiamondDialog.h"

namespace ZQ {

class SpendQuestion {
  public:
    using Screens = std::vector<Ref<Nuvo::UI::BaseViewPanel>>;

    // `leftForShop`: what closes with it when the player goes to the shop, the foremost first.
    static void Ask(UseDiamondDialogParameters parameters, std::function<Task<>(SpendQuestion)> onAccept,
                    Screens leftForShop = {});
    // Closes those screens, and last the question. Ends when the one below them stands.
    static Task<> Close(Screens below = {});

    // What was asked about has begun: if the player accepts again, this goes on with it.
    void Begun(std::function<Task<>()> goOn) const;
    // It has been paid: if the player is asked again, accepting costs nothing.
    void Paid() const;

  private:
    std::weak_ptr<UseDiamondDialog::Opening> opening;
};

}  // namespace ZQ
