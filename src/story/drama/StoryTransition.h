// The loading screen between the scenarios of a story: a wipe from clear to white and back.
#pragma once
#include "ui/panels/PanelKinds.h"

namespace ZQ {

class WipeImage;

class StoryTransition : public Nuvo::UI::LongLoadingPanel {
  public:
    // Whether the player of visual novels is still loading; in its scene the white stays so long.
    static std::function<bool()>& IsScenarioLoading();

    Task<> OnShowTask() override;
    Task<> OnHideTask() override;
    DESCRIBED

  private:
    Task<> Wipe(bool toWhite);

    Ref<WipeImage> rawImage;
    float speed = 1.15f;  // shares of the wipe in a second
    int wipes = 0;        // a later one ends the one before
};

}  // namespace ZQ
