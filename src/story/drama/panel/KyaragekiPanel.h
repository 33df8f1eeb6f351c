// What lies over the stage of a drama: balloons, stills, the caption of the place, and the buttons for skip and auto.
#pragma once
#include "story/StoryEnums.h"
#include "ui/panels/PanelKinds.h"

namespace engine {
class Canvas;
class CanvasGroup;
class Image;
class Label;
class Toggle;
}  // namespace engine

namespace ZQ {

class Bamensha;
class Fukidashi;
class LocationDisplay;

struct FukidashiInfo {
    static constexpr float AboveSpeaker = 3.5f, AbovePumo = 2;  // how high over their feet they speak
    engine::Vec3 worldPos;
    std::string text;
    engine::Vec2 offsetPx;  // canvas units
    EFukidashiStyle style = EFukidashiStyle::LEFT_CHON;
};

class KyaragekiPanel : public Nuvo::UI::BaseKyaragekiPanel {
  public:
    bool IsTransition() const override { return false; }
    bool IsSendApi() const override { return false; }
    void OnShow() override;
    void OnHide() override;
    void OnDestroy() override { RestoreCanvas(); }

    // Placed and sized for its text, which the caller then sets.
    Ref<Fukidashi> AddFukidashi(const FukidashiInfo& info);
    void ShowLocation(EStoryArea area, const std::string& locationRename);

    Ref<Bamensha> AddBamensha();
    // A row that moves the frame of the stills, and the shade behind them. The shade stays while stills are announced.
    engine::Tween BamenshaBgFade(bool isFadeIn, float animateSpeed);
    int BamenshaBgFadeCounter = 0;

    // Some time after each show the canvas is scaled by its height, as the stage is, and the buttons come.
    bool IsCanvasScalerFinish() const { return isCanvasScalerFinish; }
    DESCRIBED

  private:
    void OnTapSkip();
    void OnTapAuto(bool isOn);
    void FixCanvas();
    void ScaleCanvas();
    void RestoreCanvas();
    void FadeButtons(float from, float to);
    Ref<Fukidashi> TemplateOf(EFukidashiStyle style) const;
    engine::Vec2 PlaceOf(const FukidashiInfo& info, float textWidth) const;

    Ref<engine::Label> textSizer;
    Ref<Fukidashi> fukidashi, fukidashiScreenLeftOrigin, FukidashiScreenRightOrigin, fukidashiStageDirections;
    Ref<Bamensha> bamensha;
    Ref<Node> balloons, stills;
    Ref<LocationDisplay> locationDisplay;
    Ref<engine::Image> bamenshaBgFade, bamenshaFrame;
    Ref<Node> buttonSkip;
    Ref<engine::Toggle> toggleAuto;
    Ref<engine::CanvasGroup> canvasGroupButtons;

    Ref<engine::Canvas> ownerCanvas;  // whose scale was changed
    float scaleBefore = 0;
    bool isCanvasScalerFinish = false;
    engine::Connection timer, resizes;
    engine::Tween buttonsFade, stillsFade;
};

}  // namespace ZQ
