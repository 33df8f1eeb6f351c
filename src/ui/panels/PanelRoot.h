// The root of all panels: a canvas that survives every change of scene, with a layer for each kind, and in front of
// them the guard that swallows touches while a screen changes.
#pragma once
#include "ui/panels/Questions.h"
#include "ui/panels/ScreenStack.h"
#include "ui/panels/WayHome.h"

namespace Nuvo::UI {

class PanelRoot : public UIComponent {
  public:
    void OnCreate() override;
    void OnUpdate() override;

    // Of the layers above None.
    LayerController& Layer(EPanelLayerType type) { return *layers.at(type); }
    // Shows or hides beside the queue, with no place to return to.
    Task<Ref<BaseViewPanel>> Toggle(PanelId type, bool value);
    // Whether touches are kept from the panels.
    bool IsGuarded() const;
    void ShowGuard();
    // As that panel wants it.
    void ShowHeader(BaseViewPanel& panel);

    ScreenStack stack{*this};
    Questions questions{*this};
    WayHome wayHome{*this};
    Signal<Ref<BaseViewPanel>> currentPanel;  // where each show and return of the facade ends; may be none
    bool isAutoCleanConfig = false;
    DESCRIBED

  private:
    Ref<LayerController> CreateLayer(EPanelLayerType type);
    void PlaceLayers();
    void CreateGuard();
    Task<> ShowHeaderTask(Ref<LayerController> layer, PanelId header, EHeaderType type);
    void UpdateHeader(BaseViewPanel& panel);
    std::map<EPanelLayerType, Ref<LayerController>> layers;
    Ref<Node> guard;
};

}  // namespace Nuvo::UI
