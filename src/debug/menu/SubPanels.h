// The small sections of the debug menu. What is typed goes to the server as it is.
#pragma once
#include "debug/DebugList.h"
#include "engine/canvas/InputField.h"
#include "engine/canvas/Slider.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ {

// Adds exactly the experience that reaches a rank.
class ZQDebugRank : public Nuvo::UI::UIComponent {
  public:
    void Set();
    DESCRIBED

  private:
    void SetRankCell();
    Ref<LabelButton> setRankButton(const std::string& rank, std::int64_t remExp);
    void OnSend();

    Ref<engine::Label> rankTxt, expTxt;
    Ref<engine::InputField> inputField;
    Ref<DebugList> list;
};

// Completes the missions that the player holds.
class ZQDebugTaskComplete : public Nuvo::UI::UIComponent {
  public:
    void Set();
    DESCRIBED

  private:
    Ref<DebugList> list;
};

// The affection of characters.
class ZQDebugCharacter : public Nuvo::UI::UIComponent {
    DESCRIBED

  private:
    void ResetReward();
    void ResetALLLovingPoint();
    void AddLovingPoint();

    Ref<engine::InputField> characterIdField, addLovingPoint;
};

// The affection of friends.
class ZQDebugFriend : public Nuvo::UI::UIComponent {
    DESCRIBED

  private:
    void ResetReward();
    void ResetALLLovingPoint();
    void AddLovingPoint();

    Ref<engine::InputField> friendIdField, addLovingPoint;
};

// Plays the effects that are rare in the game.
class ZQDebugEffectPanel : public Nuvo::UI::UIComponent {
  public:
    void Set();
    DESCRIBED

  private:
    Ref<DebugList> list;
};

// Two sliders for the look of outlines. Nothing opens it, and nothing reads its settings.
class ZQDebugOutLineSlider : public Nuvo::UI::DebugPanel {
  public:
    struct Settings {
        int mPixcel = 3;
        float mAlpha = 0.5f;
    };
    static Settings& Current() { return engine::The<Settings>(); }
    DESCRIBED

  private:
    void OnChangePixcel() {}
    void OnChangeAlpha() {}
    void SetMaterial() {}

    Ref<engine::Slider> pixcelSlider, alphaSlider;
};

}  // namespace ZQ
