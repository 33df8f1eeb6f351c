// Shows that a control cannot be used now: a shade over its picture, and its button switched off.
#pragma once
#include "engine/canvas/Control.h"
#include "engine/canvas/Image.h"
#include "ui/widgets/UIComponent.h"

namespace ZQ {

class UIMaskDisable : public Nuvo::UI::UIComponent {
  public:
    bool Interactable() const { return mInteractable; }
    void SetInteractable(bool on);
    void InteractableON() { SetInteractable(true); }
    void InteractableOFF() { SetInteractable(false); }
    void Refresh();
    DESCRIBED

  private:
    bool Create();
    Ref<engine::Image> mCopyImg, mMaskImg;  // the picture that is shaded; the shade
    Ref<Node> mParent;
    Ref<engine::Control> mBtn;
    bool mIsBtnDisable = true, mInteractable = true;
    engine::Color mMaskColor{0, 0, 0, 0.3f};
};

// Switches all shades below it together.
class UIMaskDisableGroup : public Nuvo::UI::UIComponent {
  public:
    void OnCreate() override;
    bool Interactable() const { return m_Interactable; }
    void SetInteractable(bool on);
    DESCRIBED

  private:
    std::vector<Ref<UIMaskDisable>> m_UIMasks;
    bool m_Interactable = true;
};

}  // namespace ZQ
