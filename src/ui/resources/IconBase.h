// Base of all icons of things that the player can own: a picture on a frame, an amount, and a shade when it cannot be
// used.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "ui/widgets/UIMaskDisable.h"

namespace ZQ {

// How an icon is shown.
struct BaseResIconParam {
    bool IsAmount = true, IsFrame = true;
    bool IsDisable = false;   // greyed out, and deaf to taps
    bool IsSelected = false;  // with a mark
    bool IsFinish = false;    // with the effect of something that has just been finished
    std::function<void()> callBack;
};

class IconBase : public Nuvo::UI::UIComponent {
  public:
    virtual bool Interactable() const { return !uiMaskDisable || uiMaskDisable->Interactable(); }
    virtual void SetInteractable(bool on);
    virtual void OnClick() {}
    void SetIconActive(bool isActive);
    // Its picture can be drawn with an outline.
    bool CanSetMaterial() const { return m_CanSetMaterial; }
    DESCRIBED

  protected:
    // The picture comes later and is hidden until then; an empty path shows none.
    void LoadIcon(const std::string& path);
    Task<> LoadFrame(std::string path);
    // Everything but the pictures.
    void ShowParam(const BaseResIconParam& param, std::string amount);

    Ref<engine::Image> m_IconImg, m_FrameImg;
    Ref<engine::Label> m_NumTxt;
    bool m_CanSetMaterial = true, m_NativeSize = false;
    Ref<UIMaskDisable> uiMaskDisable;

  private:
    void ShowFrame();
    bool isFrame = true;
    std::string framePath;
    int framesComing = 0;  // others than the one before
};

}  // namespace ZQ
