// What all controls share: they can be switched off, alone or with a group above, and show whether they are pressed.
#pragma once
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Pointer.h"
#include "engine/scene/Event.h"

namespace engine {

class Control : public Component, public DownHandler, public UpHandler, public EnterHandler, public ExitHandler {
  public:
    bool interactable = true;
    void SetInteractable(bool on);
    bool IsInteractable() const { return interactable && Canvas::IsInteractable(*node); }
    // Shows the state; the first graphic on its own node unless a layout says otherwise.
    Ref<Graphic> targetGraphic;

    void OnCreate() override;
    void OnEnable() override { Refresh(); }
    void OnDisable() override;
    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnPointerEnter(PointerEvent& event) override;
    void OnPointerExit(PointerEvent& event) override;
    bool IsPressed() const { return pressed && inside; }
    DESCRIBED

  protected:
    virtual void Refresh();

  private:
    bool pressed = false, inside = false;
};

}  // namespace engine
