// The game's button and toggle. All of them share one throttle, so that two quick taps never do two things.
#pragma once
#include "engine/canvas/Button.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/Toggle.h"
#include "frame/single/DataController.h"

namespace Nuvo::UI {

class ButtonController : public Nuvo::DataController<ButtonController> {
  public:
    static constexpr double BtnDelay = 0.25;  // seconds between two accepted clicks

    bool NextLongDelay = false;  // the next click waits as long as a long press in the room
    bool CanClick = true;
    // Since the last accepted click more than the delay has passed.
    bool CanBtnDelayOver() const;
    bool CanBtnDelayOver(double btnDelay) const;
    void SetBtnClickCache();
    // Whether a click counts now; then it is recorded. `mayClick` is what the button itself says.
    bool Accept(bool mayClick);

  private:
    double btnClickTime = -1e9;
};

class Nuvo_Button : public engine::Button {
  public:
    void OnPointerClick(engine::PointerEvent& event) override;
    virtual bool CanClick() const;
    virtual void OnPress() {}
    DESCRIBED
};

class Nuvo_Toggle : public engine::Toggle {
  public:
    void OnPointerClick(engine::PointerEvent& event) override;
    virtual bool CanChange() const;
    virtual void OnPress() {}
    DESCRIBED
};

}  // namespace Nuvo::UI

// A button with a text on it.
class LabelButton : public Nuvo::UI::Nuvo_Button {
  public:
    std::string text() const { return m_Text ? m_Text->text : std::string(); }
    void SetText(std::string t) {
        if (m_Text) m_Text->text = std::move(t);
    }
    Ref<engine::Label> Text() const { return m_Text; }
    Ref<engine::Graphic> image() const { return mImage ? mImage : targetGraphic; }
    DESCRIBED

  protected:
    Ref<engine::Label> m_Text;
    Ref<engine::Graphic> mImage;
};
