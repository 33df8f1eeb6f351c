/*
 * Lays a tinted copy of an image over it while the control is off. SetInteractable stores the
 * state and calls Refresh, which makes the shade when it is first needed, copies the picture and
 * its form from the source, and then shows or hides it. The group gathers the shades below its
 * node in OnCreate and passes its own state on to them.
 */
#include "ui/widgets/UIMaskDisable.h"

#include "frame/log/GDebug.h"

namespace ZQ {

DESCRIBE_LAYOUT(UIMaskDisable, Nuvo::UI::UIComponent, FIELDS(mCopyImg, mParent, mBtn, mIsBtnDisable, mMaskColor),
                ACTIONS(InteractableON, InteractableOFF))
DESCRIBE_LAYOUT(UIMaskDisableGroup, Nuvo::UI::UIComponent, FIELDS(m_UIMasks), ACTIONS())

void UIMaskDisable::SetInteractable(bool on) {
    mInteractable = on;
    Refresh();
}

bool UIMaskDisable::Create() {
    if (mMaskImg) return true;
    if (!mCopyImg) mCopyImg = node->Get<engine::Image>();
    if (!mBtn) mBtn = node->Get<engine::Control>();
    if (!mCopyImg) {
        GDebug::Error.Log("Copyする画像が存在しません");
        return false;
    }
    Node& shade = (mParent ? *mParent : *node).AddChild("UIMaskDisable - " + node->name);
    shade.Add<engine::Rect>()->Stretch();
    mMaskImg = shade.Add<engine::Image>();
    mMaskImg->color = mMaskColor;
    // Keeps the shade from catching touches where the picture itself lets them through.
    mMaskImg->raycastTarget = mCopyImg->raycastTarget;
    return true;
}

void UIMaskDisable::Refresh() {
    if (!Create()) return;
    if (mBtn && mIsBtnDisable) mBtn->SetInteractable(mInteractable);
    mMaskImg->type = mCopyImg->type;
    mMaskImg->look = mCopyImg->look;
    mMaskImg->shape = mCopyImg->shape;
    mMaskImg->radius = mCopyImg->radius;
    // Copied on each Refresh, so a picture that has changed since reaches the shade only with the
    // next call.
    mMaskImg->SetPicture(mCopyImg->Shown());
    const bool isShown = mBtn && mIsBtnDisable && !mCopyImg->Shown();  // a drawn button greys out by itself
    mMaskImg->node->SetActive(!mInteractable && !isShown);
    // Objects added to the same parent since the last call would otherwise come after the shade.
    mMaskImg->node->SetAsLast();
    const auto scale = mCopyImg->node->LocalScale();
    if (scale.x <= 0 || scale.y <= 0) mMaskImg->node->SetLocalScale(scale);
}

void UIMaskDisableGroup::OnCreate() {
    for (auto& shade : node->GetAllInChildren<UIMaskDisable>())
        if (std::find(m_UIMasks.begin(), m_UIMasks.end(), shade) == m_UIMasks.end()) m_UIMasks.push_back(shade);
}

void UIMaskDisableGroup::SetInteractable(bool on) {
    m_Interactable = on;
    for (auto& shade : m_UIMasks)
        if (shade) shade->SetInteractable(on);
}

}  // namespace ZQ
