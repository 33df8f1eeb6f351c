// On or off. The mark is shown while it is on; among the toggles of one group at most one is.
#pragma once
#include "engine/canvas/Control.h"

namespace engine {

class Toggle : public Control, public ClickHandler {
  public:
    bool IsOn() const { return isOn; }
    void SetIsOn(bool on) { Set(on, true); }
    virtual void Set(bool on, bool tell);
    void Flip() { Set(!isOn, true); }

    Ref<Node> mark;
    // A node above, whose toggles exclude each other. One of them stays on unless all may be off.
    Ref<Node> group;
    bool allowSwitchOff = false;
    Event<bool> onValueChanged;

    void OnCreate() override;
    void OnPointerClick(PointerEvent& event) override;
    DESCRIBED

  private:
    void Show();
    bool isOn = false;
};

}  // namespace engine
