// Two widgets on the canvas that follow a character: its balloon, and the arrow that points to it when it is out of
// view.
#pragma once
#include "engine/core/Signal.h"
#include "engine/scene/Node.h"

namespace Graywick::AI {

class UnitCore;

class UnitHeadUI : public Component {
  public:
    void SetUnitCore(Ref<UnitCore> unitCore) { mUnitCore = unitCore; }
    // Takes the place of what it says now.
    void ShowTextDialog(const std::string& text, float hideDelay);

    void OnCreate() override;
    DESCRIBED

  private:
    Ref<UnitCore> mUnitCore;
    engine::Connection hiding;
};

class UnitArrowUI : public Component {
  public:
    void SetUnit(Ref<UnitCore> townUnit) { mUnitCore = townUnit; }

    void OnCreate() override;
    DESCRIBED

  private:
    void Follow();
    Ref<UnitCore> mUnitCore;
};

}  // namespace Graywick::AI
