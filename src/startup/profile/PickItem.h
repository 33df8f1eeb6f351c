// An entry of a list to pick from. It lights up while a pointer is over it, and as long as it is the chosen one.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/Pointer.h"
#include "ui/widgets/Buttons.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ::UserProfile {

class PickItem : public Nuvo::UI::UIComponent, public engine::EnterHandler, public engine::ExitHandler {
  public:
    // Marks the one that is chosen.
    void Highlight(bool on) { Light(isChosen = on); }
    void OnPointerEnter(engine::PointerEvent&) override { Light(true); }
    void OnPointerExit(engine::PointerEvent&) override { Light(isChosen); }
    DESCRIBED

  protected:
    Ref<LabelButton> Btn;
    Ref<engine::Image> selectedImage;

  private:
    void Light(bool on) { selectedImage->node->SetActive(on); }
    bool isChosen = false;
};

// One that stays as it was made, with a line below it unless it is the last.
class PickLine : public PickItem {
  public:
    void Set(const std::string& text, bool isShowLineImage, std::function<void()> action) {
        Highlight(false);
        Btn->SetText(text);
        lineImage->node->SetActive(isShowLineImage);
        if (action) Btn->onClick.AddListener(*this, std::move(action));
    }
    DESCRIBED

  private:
    Ref<engine::Image> lineImage;
};

}  // namespace ZQ::UserProfile
