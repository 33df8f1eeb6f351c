// The kinds of panels. Every panel derives from one of them, which decides its layer and how it behaves there.
#pragma once
#include "ui/panels/BaseViewPanel.h"

namespace Nuvo::UI {

// Full screens.
class ViewPanel : public BaseViewPanel {
  public:
    static constexpr EPanelLayerType Layer = EPanelLayerType::View;
    DESCRIBED
};

// The header bar. It follows the screens and is never a place to return to.
class NavigationPanel : public BaseViewPanel {
  public:
    static constexpr EPanelLayerType Layer = EPanelLayerType::Navigation;
    EPanelLayerType LayerType() const override { return Layer; }
    bool IsTransition() const override { return false; }
    // A panel that wants this header has been shown or hidden.
    void NavUpdate(EHeaderType type) { OnNavUpdate(type); }
    virtual void OnNavUpdate(EHeaderType type) {}
    DESCRIBED
};

class DialogPanel : public BaseViewPanel {
  public:
    static constexpr EPanelLayerType Layer = EPanelLayerType::Dialog;
    EPanelLayerType LayerType() const override { return Layer; }
    DESCRIBED
};

class EffectPanel : public BaseViewPanel {
  public:
    static constexpr EPanelLayerType Layer = EPanelLayerType::Effect;
    EPanelLayerType LayerType() const override { return Layer; }
    DESCRIBED
};

class BaseKyaragekiPanel : public BaseViewPanel {
  public:
    static constexpr EPanelLayerType Layer = EPanelLayerType::Kyarageki;
    EPanelLayerType LayerType() const override { return Layer; }
    DESCRIBED
};

// Never waits for the requests that it covers.
class LoadingPanel : public BaseViewPanel {
  public:
    static constexpr EPanelLayerType Layer = EPanelLayerType::Loading;
    EPanelLayerType LayerType() const override { return Layer; }
    bool IsTransition() const override { return false; }
    bool IsSendApi() const override { return false; }
    DESCRIBED
};

// Covers a request.
class ShortLoadingPanel : public LoadingPanel {
  public:
    bool IsHideActiveSelf() const override { return true; }
    DESCRIBED
};

// Covers the change of a scene.
class LongLoadingPanel : public LoadingPanel {
  public:
    bool IsHideActiveSelf() const override { return true; }
    DESCRIBED
};

class DebugPanel : public BaseViewPanel {
  public:
    static constexpr EPanelLayerType Layer = EPanelLayerType::Debug;
    EPanelLayerType LayerType() const override { return Layer; }
    bool IsTransition() const override { return false; }
    DESCRIBED
};

}  // namespace Nuvo::UI
