/*
 * Builds a layer for each panel kind with the touch guard above them, then keeps the guard, the
 * screen queue and the header bars in step with what is shown. Each layer outside the two header
 * layers calls back here around a show or hide, and the panel's header type then decides which bar
 * is shown, hidden or told. The per-frame update is what lets the queue notice lost screens and
 * waiting actions.
 */
#include "ui/panels/PanelRoot.h"

#include "engine/canvas/Graphic.h"
#include "engine/canvas/Screen.h"
#include "frame/log/GDebug.h"
#include "ui/Hooks.h"
#include "ui/panels/PanelController.h"
#include "ui/widgets/Display.h"

namespace Nuvo::UI {

DESCRIBE_LAYOUT(PanelRoot, UIComponent, FIELDS(), ACTIONS())

static constexpr int InterfaceLayer = 5;  // the render layer of all panels

static Node& AddArea(Node& parent, std::string name) {
    Node& area = parent.AddChild(std::move(name));
    area.layer = InterfaceLayer;
    area.Add<engine::Rect>()->Stretch();
    return area;
}

// The layers keep clear of notches, also when the screen has turned.
void PanelRoot::PlaceLayers() {
    for (auto& [type, layer] : layers) {
        auto* rect = layer->node->GetRect();
        // The anchors alone set the edges, so the offsets are cleared after them.
        rect->SetAnchors(SafeArea::AnchorMin(), SafeArea::AnchorMax());
        rect->SetOffsets({}, {});
    }
}

void PanelRoot::OnCreate() {
    node->layer = InterfaceLayer;
    // None has the value 0 and gets no layer, so asking Layer for it throws.
    for (auto& name : engine::typeOf<EPanelLayerType>.names())
        if (name.value > 0) layers[EPanelLayerType(name.value)] = CreateLayer(EPanelLayerType(name.value));
    PlaceLayers();
    engine::The<engine::Screen>().changed.Connect(*this, [this] { PlaceLayers(); });
    // Added last to lie over the layers, and kept out of their map so that PlaceLayers never
    // shrinks it.
    CreateGuard();
}

Ref<LayerController> PanelRoot::CreateLayer(EPanelLayerType type) {
    auto layer = AddArea(*node, engine::NameOf(type)).Add<LayerController>();
    layer->Initialize(type);
    layer->hasComer = [this] { return stack.HasComer(); };
    // Header layers get no hooks, or showing a bar would lead back into ShowHeader.
    if (type != EPanelLayerType::Navigation && type != EPanelLayerType::FrontNavigation) {
        layer->before = [this](BaseViewPanel& panel) { ShowHeader(panel); };
        layer->after = [this](BaseViewPanel& panel) { UpdateHeader(panel); };
    }
    return layer;
}

Task<Ref<BaseViewPanel>> PanelRoot::Toggle(PanelId type, bool value) { return Layer(type->layer).Toggle(type, value); }

// ---- the guard ----

void PanelRoot::CreateGuard() {
    guard = AddArea(*node, "Guard");  // covers the edges outside the safe area too
    guard->Add<engine::HitArea>();
    guard->SetActive(false);
}

bool PanelRoot::IsGuarded() const { return InputGuard::Stands(); }

void PanelRoot::ShowGuard() { guard->SetActive(IsGuarded()); }

void PanelRoot::OnUpdate() {
    // InputGuard is polled, so the node may lag behind it until the next update or a direct
    // ShowGuard.
    ShowGuard();
    stack.Tend();
}

// ---- the header follows the panels that come and go ----

void PanelRoot::ShowHeader(BaseViewPanel& panel) {
    const auto type = panel.headerType();
    GDebug::Editor.LogFormat("mShowHeader - {0} - {1}", panel.node->name, engine::NameOf(type));
    if (type == EHeaderType::Stay) return GDebug::Editor.Log("Headerに変更はありません");
    auto &behind = Layer(EPanelLayerType::Navigation), &front = Layer(EPanelLayerType::FrontNavigation);
    const bool isView = panel.LayerType() < EPanelLayerType::Navigation;
    // A view (10) hides both bars, a dialog (30) only the front one, and an effect (85) neither,
    // as it lies above both.
    if (type == EHeaderType::Hide) {
        if (panel.LayerType() < EPanelLayerType::FrontNavigation) front.HideAll();
        if (isView) behind.HideAll();
        return;
    }
    const PanelId header = engine::The<UiHooks>().header;
    if (!header) return;
    if (isView) front.HideAll();
    // Not awaited: the bar comes in beside the panel and does not hold up its show.
    Go(ShowHeaderTask(isView ? &behind : &front, header, type));
}

Task<> PanelRoot::ShowHeaderTask(Ref<LayerController> layer, PanelId header, EHeaderType type) {
    auto panel = co_await layer->Toggle(header, true);
    if (auto* bar = dynamic_cast<NavigationPanel*>(panel.Get())) bar->NavUpdate(type);
}

void PanelRoot::UpdateHeader(BaseViewPanel& panel) {
    const auto type = panel.headerType();
    const PanelId header = engine::The<UiHooks>().header;
    if (!header || type == EHeaderType::Stay || type == EHeaderType::Hide) return;
    // Both bars are told, whichever one the panel uses; a layer without one gives a null cast and
    // is skipped.
    for (auto layer : {EPanelLayerType::Navigation, EPanelLayerType::FrontNavigation})
        if (auto* bar = dynamic_cast<NavigationPanel*>(Layer(layer).Get(header).Get())) bar->NavUpdate(type);
}

}  // namespace Nuvo::UI
