// Small parts that show a state.
#pragma once
#include "engine/canvas/Label.h"
#include "engine/canvas/Toggle.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ {

class Checkbox : public Component {
  public:
    bool IsOn() const { return isOn; }
    void ToggleOnOff() { setOnOffState(!isOn); }
    Signal<bool> OnOffStream;
    void OnStart() override;
    DESCRIBED

  private:
    void setOnOffState(bool newState);
    std::string DescriptionText = "説明";
    bool StartTrue = false, isOn = false;
    Ref<Node> checkOn, checkOff;
    Ref<engine::Label> description;
};

}  // namespace ZQ

// Shows one of two objects, as a toggle is on or off.
class ToggleObjectChange : public Nuvo::UI::UIComponent {
  public:
    void OnCreate() override;
    void onValueChanged(bool isOn);
    DESCRIBED

  private:
    Ref<engine::Toggle> m_toggle;
    Ref<Node> m_onObject, m_offObject;
};

// What animation clips call at their marks, as streams.
class CallBackAfterAnimation : public Component {
  public:
    Signal<bool> Finish, FinishRarityCard, FinishGetCard;
    void FinishAnimation() { Finish.Emit(true); }
    void FinishCard() { FinishRarityCard.Emit(true); }
    void FinishGetCardCall() { FinishGetCard.Emit(true); }
    void GetFinishCard(const std::function<void()>& callback) { callback(); }
    DESCRIBED
};
