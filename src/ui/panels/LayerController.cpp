/*
 * Keeps the panels of one layer, creates each on first demand, and shades what lies behind the one
 * in front. A show finds or makes the panel, moves mask and panel to the front, and then lets the
 * panel run its own show; a hide lets the mask go first and then waits for the panel. `masked`
 * ties the two halves together: ShowMask sets it, HideMask and Uncover clear it, and a hide
 * touches the mask only when it names the panel that leaves. Two covers share the shade, so that
 * it can move from one place in the order to another without a jump.
 */
#include "ui/panels/LayerController.h"

#include "content/Res.h"
#include "engine/canvas/Image.h"
#include "frame/log/GDebug.h"
#include "ui/panels/InTime.h"
#include "ui/panels/PanelAnimation.h"
#include "ui/panels/ParentPanel.h"
#include "ui/widgets/Display.h"

namespace Nuvo::UI {

DESCRIBE_LAYOUT(LayerController, UIComponent, FIELDS(), ACTIONS())

void LayerController::Initialize(EPanelLayerType which) {
    layer = which;
    const auto add = [this](const char* name) {
        Node& cover = node->AddChild(name);
        cover.layer = node->layer;
        cover.Add<engine::Rect>();
        cover.Add<engine::Image>()->color = EPanelMaskTypeUtility::GetColor(EPanelMaskType::MaskBlack, 0);
        // The layer covers the safe area, the mask whatever is seen around it.
        cover.GetRect()->Stretch();
        cover.GetRect()->SetOffsets({-2000, -2000}, {2000, 2000});
        cover.SetActive(false);
        return Ref<Node>(&cover);
    };
    veil = add("veil");
    // Only the mask stops touches. The veil is mere shade and may lie over a panel that is already
    // in use.
    veil->Get<engine::Image>()->raycastTarget = false;
    mask = add("mask");
}

// ---- showing ----

Task<Ref<BaseViewPanel>> LayerController::GetOrCreate(PanelId type) {
    // One that is being destroyed counts as gone, and a new one takes its entry.
    if (const auto there = panels[type]; there && !there->IsDying()) co_return there;
    Ref<Node> made = co_await Nuvo::Res::InstantiateTask(type->component, node);
    if (!made) {
        GDebug::Error.LogFormat("生成したオブジェクトがNULLです Type : {0}", type->Name());
        co_return nullptr;
    }
    // Puts every step into its hidden pose, from which the first way in starts.
    if (auto animation = made->Get<PanelAnimationController>()) animation->Init();
    auto panel = made->Get<BaseViewPanel>();
    if (!panel) {
        GDebug::Error.LogFormat("{0} はBaseViewPanelを継承していません", made->name);
        made->Destroy();
        co_return nullptr;
    }
    // Set only now, so Kind() is null while the panel is being created.
    panel->panelClass = type;
    panels[type] = panel;
    co_return panel;
}

// Brings mask and panel to the front, in this order, so that the mask ends up right behind the
// panel. Whether the mask already belonged to this panel has to be read first, as ShowMask changes
// `masked`. In that case ShowMask does nothing, and moving the panel alone would lift it over the
// veil and end its shade at once.
void LayerController::Place(BaseViewPanel& panel) {
    const bool isUncovered = masked == &panel;
    ShowMask(panel);
    panel.node->SetAsLast();
    if (isUncovered) veil->SetAsLast();  // it may still light up
    panel.node->SetActive(true);
}

// The record is set before the panel's own show, so its hooks can read it. The panel may be
// destroyed while it is shown, hence the second check before `after`.
Task<Ref<BaseViewPanel>> LayerController::Show(PanelId type, bool isReturn, int record) {
    Ref<BaseViewPanel> panel = co_await GetOrCreate(type);
    if (!panel) co_return nullptr;
    if (before) before(*panel);
    Place(*panel);
    panel->record = record;
    co_await panel->Show({.isReturn = isReturn});
    if (panel && after) after(*panel);
    co_return panel;
}

// Here `after` runs before the content opens, and the task ends without waiting for that content.
Task<Ref<BaseViewPanel>> LayerController::Show(std::shared_ptr<BaseParentData> data, int record) {
    Ref<BaseViewPanel> panel = co_await GetOrCreate(data->parentType());
    if (!panel) co_return nullptr;
    // Null when the class is no frame: the panel is still placed and returned, but nothing opens
    // in it. A frame that already has this data is not animated out, and one that the mask does
    // not lie behind goes without animation.
    const Ref<ParentPanel> frame = dynamic_cast<ParentPanel*>(panel.Get());
    // Dialogs share a frame: another one that is still seen in it goes first.
    if (frame && !frame->Has(data)) co_await panel->Animate(false, masked == panel);
    if (before) before(*panel);
    Place(*panel);
    if (after) after(*panel);
    panel->record = record;
    if (frame)
        frame->Open(data);
    else
        GDebug::Error.Log("ParentPanelではありません");
    co_return panel;
}

// ---- hiding ----

Task<> LayerController::Hide(PanelId type, bool isTransition) {
    // Even with no panel to hide the mask is lifted, or the layer would stay dark and closed to
    // touches.
    const auto panel = Get(type);
    if (!panel) {
        GDebug::Error.Log(std::string("閉じることができません  -  ") + type->Name());
        HideMask();
        return engine::Finished<>();
    }
    return Hide(panel, isTransition);
}

// The mask starts to go before the panel does, so both leave together. It stays for a transition
// away from a panel that remains to be seen, until the next ShowMask moves it. The panel may have
// destroyed itself by the end of its hide, so it is checked again.
Task<> LayerController::Hide(Ref<BaseViewPanel> panel, bool isTransition) {
    if (masked == panel && !(isTransition && panel->IsStay())) HideMask();
    if (before) before(*panel);
    co_await panel->Hide(isTransition);
    if (panel && after) after(*panel);
}

// Goes straight to the panel instead of through Hide, so `before` and `after` are not called.
// Nobody waits for the end.
void LayerController::Dismiss(PanelId type) {
    const auto panel = Get(type);
    if (!panel) return;
    if (masked == panel) HideMask();
    Go(panel->Hide(false));
}

// With `masked` cleared, the hide of the one in front leaves the mask alone. If the panel behind
// is still active, the order from back to front becomes mask, panel, veil, the one in front: the
// panel keeps its shade from the veil, which then fades. If it is switched off, or is the same
// frame, the mask waits where it is until Place.
void LayerController::Uncover(PanelId type) {
    const auto panel = Get(type), inFront = masked;
    if (!panel || !inFront || panel->maskType() == EPanelMaskType::None) return;
    masked = nullptr;  // it stands until that one is shown
    if (panel == inFront || !panel->node->IsActiveSelf()) return;
    ShowMask(*panel);
    panel->node->SetAsLast();
    veil->SetAsLast();
    inFront->node->SetAsLast();
}

// `panel` is a reference into the map, so setting it to null clears the entry as well.
Ref<BaseViewPanel> LayerController::Abandon(PanelId type, bool isTransition) {
    auto& panel = panels[type];
    if (panel && panel->IsDying()) panel = nullptr;
    if (!panel) {
        HideMask();
        return nullptr;
    }
    if (type->isMaster) {
        // The failed step may have left the flag either way, so it is set outright: hidden after a
        // transition, shown in every other case, even after a plain hide that failed.
        panel->m_IsHide = isTransition;
        if (!isTransition) Go(panel->Animate(true, true));  // the fault may have come before it
        return panel;
    }
    panel->node->Destroy();
    panel = nullptr;
    HideMask();
    return nullptr;
}

// Takes in panels that are already hidden, if they fit. The classes are gathered first, because a
// toggle that fails writes to `panels`.
void LayerController::HideAll(const std::function<bool(BaseViewPanel&)>& fits) {
    std::vector<PanelId> types;
    for (auto& [type, panel] : panels)
        if (panel && fits(*panel)) types.push_back(type);
    for (auto type : types) Go(Toggle(type, false));
}

// InTime turns a step that hangs into a fault, so both end in Abandon. After a failed hide of a
// master panel the result is that panel, not null, since it is still to be seen.
Task<Ref<BaseViewPanel>> LayerController::Toggle(PanelId type, bool value) {
    try {
        if (value) co_return co_await InTime(Show(type, false));
        co_await InTime(Hide(type, false));
        co_return nullptr;
    } catch (...) {
        engine::ReportFault(std::string(value ? "showing " : "hiding ") + type->Name(), std::current_exception());
    }
    co_return Abandon(type, false);
}

// Looks up without adding an entry. An entry can hold null, as destroyed panels are cleared and
// not erased.
Ref<BaseViewPanel> LayerController::Get(PanelId type) const {
    const auto found = panels.find(type);
    return found != panels.end() ? found->second : nullptr;
}

// ---- the mask: while it stands, touches do not pass it ----

// How much light they let through.
static float Light(const Node& cover) { return 1 - cover.Get<engine::Image>()->color.a; }
static void SetLight(const Node& cover, float light) { cover.Get<engine::Image>()->color.a = 1 - light; }
// Light through two covers multiplies, so where both lie the picture does not change: with 0.5 and
// 0.4 the first becomes 0.2 and the second 1, fully clear.
static void TakeOver(const Node& cover, const Node& from) {
    SetLight(cover, Light(cover) * Light(from));
    SetLight(from, 1);
}

void LayerController::ShowMask(BaseViewPanel& panel) {
    if (panel.maskType() == EPanelMaskType::None) return;  // it may lie over one that has stayed, with its mask
    if (masked == &panel) return;                          // the one over it lay in another layer
    masked = panel;
    // What lies between its old place and the new one changes bit by bit: the veil keeps the shade there for a moment.
    veil->SetSibling(mask->Sibling());
    // The veil now stands where the mask stood and has its shade; the mask goes to the front clear
    // and darkens from there.
    veil->SetActive(true);
    TakeOver(*veil, *mask);
    mask->SetAsLast();
    mask->SetActive(true);
    // Other kinds get a clear mask that stays active, as it still has to stop touches.
    if (panel.maskType() != EPanelMaskType::MaskBlack) return FadeMask(0, 0.5f, nullptr);
    // A mask that leaves another layer may lie in front: this one takes over its shade, or the new screen would be dim.
    for (auto& area : node->Parent()->Children()) {
        // This layer passes over itself, since its `masked` has just been set. Of the others only
        // those count whose mask is fading out. Their tween is stopped first, or its next step
        // would write the shade back.
        const auto other = area->Get<LayerController>();
        if (!other || other->masked || !other->maskTween.IsActive()) continue;
        other->maskTween.Kill();
        for (auto& cover : {other->mask, other->veil}) {
            TakeOver(*mask, *cover);
            cover->SetActive(false);
        }
    }
    FadeMask(0.6f, 0.5f, nullptr);
}

// What lies behind does not light up between two screens: one mask goes as the next one comes.
void LayerController::HideMask() {
    masked = nullptr;
    // When another screen follows, the shade holds for 0.4 seconds before it fades, which leaves
    // time for the next ShowMask to take it over. Until the fade completes the mask stays active
    // and stops touches.
    const bool isFollowed = hasComer();
    FadeMask(0, isFollowed ? 0.5f : 0.2f, [this] { mask->SetActive(false); });
    if (isFollowed) maskTween.SetDelay(0.4);
}

// Starts from the shade as it is now, so a fade can break into another one. Where both covers lie,
// their product runs evenly from the old light to the new. With veil 0.4, mask 1 and alpha 0.6 it
// stays at 0.4: a quarter of the way both stand near 0.63, and from half way on the veil is clear
// and the mask alone has 0.4.
void LayerController::FadeMask(float alpha, float seconds, std::function<void()> then) {
    maskTween.Kill();
    const float back = Light(*veil), all = Light(*mask) * back;
    maskTween = engine::Tween::Of(*this, seconds, [=, this](float t) {
        const float behind = std::pow(back, std::max(1 - 2 * t, 0.0f));  // the veil goes in half of the time
        SetLight(*veil, behind);
        SetLight(*mask, std::min(engine::Mix(all, 1 - alpha, t) / behind, 1.0f));
        veil->SetActive(behind < 1);
    });
    if (then) maskTween.OnComplete(std::move(then));
}

// ---- cleaning up ----

void LayerController::Clean(const std::vector<PanelId>& recorded, bool isForce) {
    constexpr double IdleSeconds = 8;
    bool any = false;
    for (auto& [type, panel] : panels) {
        if (!panel) continue;
        const bool isRecorded = std::find(recorded.begin(), recorded.end(), type) != recorded.end();
        // Is 0 for a panel that must stay, so only `isForce` destroys that one. Any other goes
        // from 8 seconds on, unless a return leads back to it.
        const double idle = panel->showElapsedTime();
        if (isForce || (!isRecorded && idle >= IdleSeconds)) {
            GDebug::Editor.LogFormat("<color=red>Panelを破棄します - Name: {0}, ElapsedTime: {1}, IsForce: {2}</color>",
                                     panel->node->name, idle, isForce);
            panel->node->Destroy();
            // Cleared and not erased, so the loop over the map can go on.
            panel = nullptr;
        } else {
            GDebug::Editor.LogFormat(
                "<color=green>Panelを破棄しません - Name: {0}, ElapsedTime: {1}, IsForce: {2}</color>",
                panel->node->name, idle, isForce);
            any = true;
        }
    }
    // A mask on its way out finishes by itself. Otherwise, once no panel is left, both covers are
    // cleared at once so that nothing stands over an empty layer.
    const bool isMaskLeaving = !masked && maskTween.IsActive();
    if (any || isMaskLeaving) return;
    maskTween.Kill();
    for (auto& cover : {mask, veil}) {
        SetLight(*cover, 1);
        cover->SetActive(false);
    }
}

}  // namespace Nuvo::UI
