#include "ui/panels/BaseViewPanel.h"

#include "frame/log/GDebug.h"
#include "ui/Hooks.h"
#include "ui/panels/PanelAnimation.h"
#include "ui/panels/PanelController.h"
#include "ui/panels/UnsavedInput.h"

namespace Nuvo::UI {

DESCRIBE_ENUM(EPanelLayerType, None, View, Navigation, Dialog, FrontNavigation, Effect, Kyarageki, Loading, FrontDialog,
              Debug)
DESCRIBE_ENUM(EPanelMaskType, None, MaskBlack, MaskClear)
DESCRIBE_ENUM(EHeaderType, Hide, Normal, ForceNormal, Stay)

DESCRIBE_LAYOUT(UIPanelSound, UIComponent, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(BaseViewPanel, UIComponent,
                FIELDS(m_IsHideDestroy, m_IsStay, m_IsAnimationWait, m_IsNextPanelStay, m_IsForceStack, m_MaskType,
                       m_HeaderType, animationDelay, m_PanelSoundComponent),
                ACTIONS(OnReturnBtn))

// A question about one of them may bring a second try. The question itself is shown at once.
bool BaseViewPanel::IsSendApi() const {
    return PanelController::IsSendApi() || (PanelController::HasQuestion() && !Questions::IsRecord(record));
}

void BaseViewPanel::OnPlaySound() {
    if (m_PanelSoundComponent) m_PanelSoundComponent->PlaySound();
}

void BaseViewPanel::OnReturnBtn() { PanelController::Return({.isFirst = IsNextPanelStay(), .record = record}); }

double BaseViewPanel::showElapsedTime() const {
    return m_IsForceStack ? 0 : engine::The<engine::Clock>().Real() - lastShowTime;
}

Task<> BaseViewPanel::Show(ShowOptions options) {
    GDebug::Trace.LogFormat("Show - Name: {0}, isReturn: {1}, IsShow: {2}, IsForceShow: {3}", node->name,
                            options.isReturn, IsShow(), options.isForceShow);
    const bool isMaster = panelClass && panelClass->isMaster;
    if (!isMaster && !m_IsHide && !options.isForceShow) co_return;
    ++shows;
    const auto isOvertaken = [this, before = hides] { return hides != before; };
    if (hideTask) std::exchange(hideTask, std::nullopt)->Cancel();  // some end by switching the panel off
    if (!options.isReturn) OnPlaySound();
    lastShowTime = engine::The<engine::Clock>().Real();
    mIsReturn = options.isReturn && (isInitialize || isHideDestroy());  // one that replaces a lost one begins anew
    engine::The<UiHooks>().sendWhatWaits();
    if (!isInitialize) OnInitApiReq();
    OnShowApiReq();
    isAsked |= std::exchange(isOutdated, false);  // a dialog that tells of a refusal leads back here, to ask no more
    while (IsSendApi() && !isOvertaken()) co_await engine::Frames{1};
    if (isOvertaken()) co_return;
    tween.Kill(!isAway);  // one that is shown anew on its way in does not stop half way
    if (!isInitialize) {
        OnInit();
        co_await OnInitTask();
        isInitialize = true;
        if (isOvertaken()) co_return;
    }
    m_IsHide = false;
    if (engine::The<UiHooks>().beforeHooks) co_await engine::The<UiHooks>().beforeHooks(this);
    if (isOvertaken()) co_return;
    isOutdated |= isAsked;  // also when something has hidden it while it waited for the answer
    OnShow();
    isOutdated = isAsked = false;
    co_await OnShowTask();
    if (isOvertaken()) co_return;
    // One that stayed to be seen is there already.
    if (isAway || !(options.isReturn && IsStay())) co_await Animate(true, options.isPanelAnim || isAway);
}

Task<> BaseViewPanel::Refresh() {
    if (dynamic_cast<UnsavedInput*>(this)) return engine::Finished<>();
    return Show({.isReturn = true, .isForceShow = true, .isPanelAnim = false});
}

Task<> BaseViewPanel::Hide(bool isTransition) {
    ++hides;
    const auto isOvertaken = [this, before = shows] { return shows != before; };
    if (m_IsHide && IsTransition()) {
        GDebug::Editor.Log(node->name + " : すでに閉じています");
        if (!isTransition) DisableView();  // it may have stayed to be seen
        co_return;
    }
    m_IsHide = true;
    GDebug::Trace.LogFormat("Hide - Name: {0} isTrans: {1}, IsStay: {2}", node->name, isTransition, IsStay());
    if (engine::The<UiHooks>().beforeHooks) co_await engine::The<UiHooks>().beforeHooks(this);
    if (isOvertaken()) co_return;
    OnHide();
    try {
        auto task = OnHideTask();
        hideTask = task;
        co_await task;
    } catch (const engine::GoneError&) {
        if (!isOvertaken()) throw;
    }
    if (isOvertaken() || (isTransition && IsStay()) || IsHideActiveSelf()) co_return;
    co_await Animate(false, true);
    if (!isOvertaken()) DisableView();
}

Task<> BaseViewPanel::Animate(bool in, bool withAnimation) {
    tween.Kill();
    isAway = !in;
    auto animation = node->Get<PanelAnimationController>();
    if (!animation || !withAnimation) co_return;
    if (in) animation->Init();
    tween = in ? animation->InTween() : animation->OutTween();
    if (IsAnimationWait())
        co_await tween;
    else
        co_await engine::Seconds{animationDelay / 1000.0};
}

void BaseViewPanel::DisableView() {
    isAway = true;
    if (isHideDestroy())
        node->Destroy();
    else
        node->SetActive(false);
}

}  // namespace Nuvo::UI
