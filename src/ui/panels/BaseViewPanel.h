// Base of every screen, dialog, header, loading overlay and effect. A panel derives from one of the kinds in
// PanelKinds.h, overrides the hooks that it needs, and is opened through the PanelController.
#pragma once
#include <functional>
#include <optional>

#include "engine/core/Tween.h"
#include "ui/panels/PanelTypes.h"
#include "ui/widgets/UIComponent.h"

namespace Nuvo::UI {

// A sound that a panel plays when it opens.
class UIPanelSound : public UIComponent {
  public:
    virtual void PlaySound() {}
    DESCRIBED
};

class BaseViewPanel : public UIComponent {
  public:
    static constexpr EPanelLayerType Layer = EPanelLayerType::None;
    static constexpr bool IsMasterPanel = false;

    // ---- hooks, in the order of a life ----
    virtual void OnAwake() {}
    // Requests go out here, before any wait; their answers are there in OnInit and OnShow.
    virtual void OnInitApiReq() {}  // before the first show only
    virtual void OnShowApiReq() {}
    virtual void OnInit() {}  // in the first show only
    virtual Task<> OnInitTask() { return engine::Finished<>(); }
    virtual void OnShow() {}
    virtual Task<> OnShowTask() { return engine::Finished<>(); }
    virtual void OnHide() {}
    virtual Task<> OnHideTask() { return engine::Finished<>(); }

    // ---- what the framework asks ----
    virtual EPanelLayerType LayerType() const { return EPanelLayerType::View; }
    // After a hide it is destroyed instead of switched off.
    virtual bool isHideDestroy() const { return m_IsHideDestroy; }
    // Stays to be seen when another screen opens on top.
    bool IsStay() const { return m_IsStay; }
    bool IsAnimationWait() const { return m_IsAnimationWait; }
    // A return can lead back to it.
    virtual bool IsTransition() const { return true; }
    // Fades and switches itself off.
    virtual bool IsHideActiveSelf() const { return false; }
    // Holds all other screens until it returns.
    bool IsNextPanelStay() const { return m_IsNextPanelStay; }
    // Requests run whose answers its show has to wait for.
    virtual bool IsSendApi() const;
    virtual void OnPlaySound();

    // The return button and the back key. An override ends by calling this one.
    virtual void OnReturnBtn();

    bool IsHide() const { return m_IsHide; }
    bool IsShow() const { return !m_IsHide; }
    bool isReturn() const { return mIsReturn; }  // it was there before: tab, page and choice stay
    // What it shows may be older than what the server has: it opens, or the window was put away meanwhile.
    bool IsOutdated() const { return !mIsReturn || isOutdated; }
    // The window was put away. One that lies behind another screen learns of it here, and asks when it is shown again.
    void SetOutdated() { isOutdated = true; }
    EPanelMaskType maskType() const { return m_MaskType; }
    EHeaderType headerType() const { return m_HeaderType; }
    // Its place in the return list: a return that names it closes this panel or nothing.
    int Record() const { return record; }
    // To open another one like it.
    PanelId Kind() const { return panelClass; }
    void SetIsStay(bool isStay) { m_IsStay = isStay; }
    // Seconds since the last full show; idle panels are cleaned up by it. 0 for one that must stay.
    double showElapsedTime() const;

    // ---- called by its layer ----
    struct ShowOptions {
        bool isReturn = false, isForceShow = false, isPanelAnim = true;
    };
    Task<> Show(ShowOptions options);
    // A transition makes way for a screen that opens on top.
    virtual Task<> Hide(bool isTransition);
    // Shows it anew with fresh data; tab, page and choice stay. One with unsaved input is left as it is.
    virtual Task<> Refresh();

    void OnCreate() override { OnAwake(); }
    DESCRIBED

  protected:
    // Set by the template.
    bool m_IsHideDestroy = false, m_IsStay = true, m_IsAnimationWait = true, m_IsNextPanelStay = false;
    bool m_IsForceStack = false;
    EPanelMaskType m_MaskType = EPanelMaskType::MaskBlack;
    EHeaderType m_HeaderType = EHeaderType::Stay;
    int animationDelay = 0;  // milliseconds, when nobody waits for the animation
    Ref<UIPanelSound> m_PanelSoundComponent;

    bool isInitialize = false;
    double lastShowTime = 0;

  private:
    friend class LayerController;
    PanelId panelClass = nullptr;
    int record = 0;  // its place in the return list
    Task<> Animate(bool in, bool withAnimation);
    void DisableView();
    bool m_IsHide = true, mIsReturn = false, isOutdated = false;
    bool isAsked = false;      // what was outdated has been asked for, and not been shown yet
    bool isAway = true;        // it has not been animated in since it last went out
    int shows = 0, hides = 0;  // a show ends when a hide overtakes it, and a hide when a show does
    std::optional<Task<>> hideTask;
    engine::Tween tween;
};

}  // namespace Nuvo::UI
