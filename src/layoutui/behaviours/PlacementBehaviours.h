// The behaviours that change an item's size, turn or place once.
#pragma once
#include "layoutui/behaviours/OrvelUI_Behaviour.h"

namespace OrvelUI {

// By fractions: the item, or its touch box alone.
class OrvelUI_ScaleBehaviour : public BehaviourOf<OrvelUI_ScaleBitstamp> {
  public:
    void Init() override;
};

// By whole numbers.
class OrvelUI_MagnifyBehaviour : public BehaviourOf<OrvelUI_MagnifyBitstamp> {
  public:
    void Init() override;
};

class OrvelUI_RotateBehaviour : public BehaviourOf<OrvelUI_RotateBitstamp> {
  public:
    void Init() override;
};

// Brings it nearer and changes its sorting order: at once, or when its panel starts.
class OrvelUI_ZadjustBehaviour : public BehaviourOf<OrvelUI_ZadjustBitstamp> {
  public:
    void Init() override;
    Task<> StartStream() override;

  private:
    void Adjust();
};

// Anchors an item of a dialog to the screen instead of the dialog's box.
class OrvelUI_DlgdecorationBehaviour : public BehaviourOf<OrvelUI_DlgdecorationBitstamp> {
  public:
    Task<> StartStream() override;
};

}  // namespace OrvelUI
