// Tells while its button is held, so that the table below takes no finger meanwhile.
#pragma once
#include "engine/canvas/Pointer.h"

namespace ZQ {

class DivinationButton : public Component, public engine::DownHandler, public engine::UpHandler {
  public:
    void SetCallback(std::function<void(bool)> callback) { m_callback = std::move(callback); }
    void OnPointerDown(engine::PointerEvent&) override;
    void OnPointerUp(engine::PointerEvent&) override { Go(LetGo()); }
    void OnDisable() override;

    bool IsPressed = false;
    DESCRIBED

  private:
    Task<> LetGo();
    void OnPressPlaySound();

    std::string OnClickPlaySoundName;
    std::function<void(bool)> m_callback = [](bool) {};
};

}  // namespace ZQ
