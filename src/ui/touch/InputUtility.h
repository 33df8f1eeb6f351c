// What scenes ask of raw touches: presses, clicks and two fingers, and where a finger is in the design's units.
#pragma once
#include "engine/canvas/Input.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ {

struct InputUtility {
    double mouseDownTime = 0, mouseUpTime = 0;  // seconds since the start
    engine::Vec2 startPos, endPos;              // pixels

    static InputUtility& Instance();
    bool GetMouseButtonDown();
    bool GetMouseButtonUp();
    // A press that ends where it began. To be asked in every frame.
    bool GetMouseClick();
    static bool GetMouseButton();
    static engine::Vec2 GetMousePosition();
    static bool GetTwoFingerBegin();
    static bool GetTwoFinger();
    static bool GetTwoFingerEnd();
    void Reset() { mouseDownTime = mouseUpTime = 0; }
};

// Pixels in units of the design of 1920 x 1080, for scenes that hit-test by themselves.
class MousePosConvate : public Nuvo::UI::UIComponent {
  public:
    engine::Vec2 scaleFromBase, outlier;
    void OnCreate() override { Setup(); }
    void Setup();
    engine::Vec2 Convart() const;
    engine::Vec2 Convart(engine::Vec2 position) const;
    DESCRIBED
};

// Writes to the log when a finger rests on the scene: for finding out what a screen receives.
class LongTapPublisher : public Nuvo::UI::UIComponent {
  public:
    float longTapTime = 1;
    void OnStart() override;
    DESCRIBED

  private:
    Task<> Watch();
    std::optional<Task<>> watch;
};

}  // namespace ZQ
