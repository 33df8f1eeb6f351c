/*
 * Puts a picture, a frame and an amount on an icon's nodes. Derived icons start the pictures with
 * LoadIcon and LoadFrame and pass the rest to ShowParam. Both LoadFrame and ShowParam end in
 * ShowFrame, which alone decides whether the frame is seen.
 */
#include "ui/resources/IconBase.h"

#include "ui/widgets/ImageUtility.h"

namespace ZQ {

DESCRIBE_LAYOUT(IconBase, Nuvo::UI::UIComponent,
                FIELDS(m_IconImg, m_FrameImg, m_NumTxt, m_CanSetMaterial, m_NativeSize, uiMaskDisable), ACTIONS())

void IconBase::SetInteractable(bool on) {
    if (!uiMaskDisable) return;
    if (on != Interactable()) uiMaskDisable->SetInteractable(on);  // what darkens it is made when it is first needed
}

void IconBase::SetIconActive(bool isActive) {
    if (m_IconImg) m_IconImg->node->SetActive(isActive);
}

void IconBase::LoadIcon(const std::string& path) {
    Nuvo::UI::Utility::ImageUtility::LoadAsync(m_IconImg, path, m_NativeSize, true);
}

Task<> IconBase::LoadFrame(std::string path) {
    if (!m_FrameImg) co_return;
    // Asking again for the same path does not hide the frame. If b is asked for while a is still
    // loading, the count is 2, and the frame stays hidden until both loads have ended.
    const bool isOther = std::exchange(framePath, path) != path;
    framesComing += isOther;
    ShowFrame();
    co_await Nuvo::UI::Utility::ImageUtility::LoadTask(m_FrameImg, path);
    framesComing -= isOther;
    ShowFrame();
}

void IconBase::ShowFrame() { m_FrameImg->node->SetActive(isFrame && !framesComing && m_FrameImg->Shown()); }

void IconBase::ShowParam(const BaseResIconParam& param, std::string amount) {
    isFrame = param.IsFrame;
    if (m_FrameImg) ShowFrame();
    if (m_NumTxt) {
        m_NumTxt->text = std::move(amount);
        m_NumTxt->node->SetActive(param.IsAmount);
    }
    SetInteractable(!param.IsDisable);
}

}  // namespace ZQ
