// One layer of the panel root: its panels, at most one of each class, and the mask behind the one in front.
#pragma once
#include <map>

#include "ui/panels/BaseViewPanel.h"

namespace Nuvo::UI {

class BaseParentData;
class ParentPanel;

class LayerController : public UIComponent {
  public:
    void Initialize(EPanelLayerType layer);
    EPanelLayerType Layer() const { return layer; }

    // Creates the panel when it is not there yet. None when it could not be shown. A frame is there as soon as its
    // content begins to load. `record` is its place in the return list, 0 for none.
    Task<Ref<BaseViewPanel>> Show(PanelId type, bool isReturn, int record = 0);
    Task<Ref<BaseViewPanel>> Show(std::shared_ptr<BaseParentData> data, int record = 0);
    Task<> Hide(PanelId type, bool isTransition);
    // Switches off one that another screen covers. The header is that one's, and stays as it is.
    void Dismiss(PanelId type);
    // The one in front is about to return to it: the mask goes behind it at once, and nothing lights up in between.
    void Uncover(PanelId type);
    // Shows or hides beside the queue. One that fails costs its panel, and leaves nothing over the others.
    Task<Ref<BaseViewPanel>> Toggle(PanelId type, bool value);
    // After a show or hide that failed: the panel is destroyed. A master panel goes on, and is given back when it is
    // seen.
    Ref<BaseViewPanel> Abandon(PanelId type, bool isTransition);
    // All that are there, and those of a class with what derives from it.
    void HideAll() {
        HideAll([](BaseViewPanel&) { return true; });
    }
    template <class TPanel>
    void HideEach() {
        HideAll([](BaseViewPanel& panel) { return dynamic_cast<TPanel*>(&panel) != nullptr; });
    }
    Ref<BaseViewPanel> Get(PanelId type) const;
    template <class TPanel>
    std::vector<Ref<TPanel>> GetEach() const {
        std::vector<Ref<TPanel>> all;
        for (auto& [type, there] : panels)
            if (auto* panel = dynamic_cast<TPanel*>(there.Get())) all.push_back(panel);
        return all;
    }

    // Destroys the panels that were last shown long ago, except those that a return leads back to; with isForce all.
    void Clean(const std::vector<PanelId>& recorded, bool isForce);

    // The header follows the panels of other layers.
    std::function<void(BaseViewPanel&)> before, after;
    // Another screen comes right after the one that leaves, and it stays dark behind it.
    std::function<bool()> hasComer = [] { return false; };
    DESCRIBED

  private:
    Task<Ref<BaseViewPanel>> GetOrCreate(PanelId type);
    Task<> Hide(Ref<BaseViewPanel> panel, bool isTransition);
    void HideAll(const std::function<bool(BaseViewPanel&)>& fits);
    void Place(BaseViewPanel& panel);
    void ShowMask(BaseViewPanel& panel);
    void HideMask();
    void FadeMask(float alpha, float seconds, std::function<void()> then);

    EPanelLayerType layer = EPanelLayerType::None;
    std::map<PanelId, Ref<BaseViewPanel>> panels;
    Ref<Node> mask, veil;
    Ref<BaseViewPanel> masked;  // what it lies behind
    engine::Tween maskTween;
};

}  // namespace Nuvo::UI
