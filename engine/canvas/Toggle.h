// On or off. The mark is shown while it is on; among the toggles of one group at most one is.
#pragma once
#include "engine/canvas/Control.h"

namespace engine {

class Toggle : public Control, public ClickHandler {
  public:
    bool isOn = false;
    void SetIsOn(bool on) { Set(on, true); }
    virtual void Set(bool on, bool tell);
    Ref<Node> mark;
    // A node above that makes its toggles exclude each other.
    Ref<Node> group;
    bool allowSwitchOff = false;
    Event<bool> onValueChanged;

    void OnCreate() override;
    void OnPointerClick(PointerEvent& event) override;
    DESCRIBED

  protected:
    void Refresh() override;
};

}  // namespace engine
