// What all controls share: they can be switched off, alone or with a group above, and show whether they are pressed.
#pragma once
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Pointer.h"
#include "engine/scene/Event.h"

namespace engine {

class Control : public Component, public DownHandler, public UpHandler, public EnterHandler, public ExitHandler {
  public:
    // Its own switch, and whether it can be used: the groups above have a say too.
    bool Interactable() const { return interactable; }
    void SetInteractable(bool on);
    bool IsInteractable() const { return interactable && Canvas::IsInteractable(*node); }

    // Shows the state. The first graphic on its own node unless it is set.
    Ref<Graphic> targetGraphic;
    bool IsPressed() const { return pressed && inside; }

    void OnEnable() override { Refresh(); }
    void OnDisable() override;
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnPointerEnter(PointerEvent& event) override;
    void OnPointerExit(PointerEvent& event) override;
    DESCRIBED

  protected:
    virtual void Refresh();

  private:
    bool interactable = true, pressed = false, inside = false;
};

}  // namespace engine
