// The places of the demo.
#pragma once
#include "ui/panels/PanelKinds.h"

namespace ZQ::Demo {

// The town, with the home screen over it. Who has no home on the game server yet moves in.
class TownScene : public Component {
  public:
    void OnStart() override;
    DESCRIBED

  private:
};

// The beach: a picture, and the way back.
class BeachScene : public Component {
  public:
    void OnStart() override;
    void OnReturn();
    DESCRIBED
};

// From here one comes everywhere.
class HomePanel : public Nuvo::UI::ViewPanel {
  public:
    static constexpr bool IsMasterPanel = true;
    void OnReturnBtn() override {}  // the way on leads through the town
    DESCRIBED

  private:
    void OnShelf();
    void OnBottles();
    void OnTravel();
    void OnRest();
    Task<> Rest();
};

}  // namespace ZQ::Demo
