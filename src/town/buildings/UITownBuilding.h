// A building's name on the town's canvas, over its roof.
#pragma once
#include "engine/canvas/Label.h"

namespace ZQ::Town {

class TownBuilding;

class UITownBuilding final : public Component {
  public:
    void SetTownBuilding(Ref<TownBuilding> building);
    void OnLateUpdate() override;
    DESCRIBED

  private:
    Ref<TownBuilding> mTownBuilding;
    Ref<engine::Label> text;
};

}  // namespace ZQ::Town
