// How the engine opens and closes panels and dialogs.
#include "frame/OrvelUIEngine.h"
#include "frame/log/GDebug.h"
#include "layoutui/LayoutEngine.h"

namespace OrvelUI {

// No item hears of the pointer while it stands. Openings and closings share one switch: the first to end turns it on.
class LayoutEngine::InteractionOff {
  public:
    // The shell is already set here, since members are initialised before the constructor's body
    // runs.
    InteractionOff() { shell->canInteract(false); }
    InteractionOff(const InteractionOff&) = delete;
    ~InteractionOff() {
        // The shell may have gone while the animations ran.
        if (shell) shell->canInteract(true);
    }

  private:
    const Ref<OrvelUIEngine> shell = OrvelUIEngine::Instance();
};

// An animation that fails or is cut off must not leave its panel half open. Where the whole layout has gone, whoever
// waited ends as well.
static Task<> Ended(Task<> animations) {
    try {
        co_await animations;
    } catch (const engine::CutOffError&) {
    } catch (const std::exception& e) {
        // The failure stops here, so a panel whose animation broke still counts as opened, or goes
        // on to be cleaned up.
        GDebug::Exception.Log(e);
    }
    if (!LayoutEngine::Instance()) throw engine::CutOffError("the layout has gone");
}

// ---- opening panels ----

const std::string& LayoutEngine::NameOf(Uint panelId) const {
    // An unknown id throws, whereas an unknown name is let through and opens an empty panel.
    const auto found = panelIdToName.find(panelId);
    if (found == panelIdToName.end()) throw std::out_of_range(engine::Format("the layout has no panel {0}", panelId));
    return found->second;
}

Ref<OrvelUI_Panel> LayoutEngine::FindPanel(const std::string& panelName) const {
    const auto found = openPanels.find(panelName);
    return found == openPanels.end() ? nullptr : found->second;
}

Ref<OrvelUI_Panel> LayoutEngine::HeaderPanel() const {
    const auto header = FindPanel("HEADER");
    if (!header) GDebug::Error.Log("HEADER panel doesn't exist.");
    return header;
}

LayoutEngine::PanelTask LayoutEngine::OpenPanel(std::string panelName, CoordSpace coordSpace, std::string parentName,
                                                int sortingOrder, Ref<ITemplateAgent> templateAgent) {
    GDebug::Important.LogFormat("OrvelUIEngine.OpenPanel( {0} )", panelName);
    return openPanel({panelName, parentName, {{}, coordSpace, sortingOrder}, templateAgent});
}

LayoutEngine::PanelTask LayoutEngine::OpenPanel(std::string panelName, std::string parentName, int sortingOrder) {
    return OpenPanel(panelName, CoordSpace::Screen(), parentName, sortingOrder, nullptr);
}

LayoutEngine::PanelTask LayoutEngine::OpenPanel(Uint panelId, std::string parentName, int sortingOrder) {
    GDebug::Important.LogFormat("OrvelUIEngine.OpenPanel( {0} )", panelId);
    // Since this is a coroutine, an unknown id comes out as a failed task and is not thrown at the
    // caller directly.
    co_return co_await OpenPanel(NameOf(panelId), parentName, sortingOrder);
}

LayoutEngine::PanelTask LayoutEngine::OpenPanelWithOffset(Uint panelId, Vec2 offset, Ref<ITemplateAgent> agent,
                                                          Ref<OrvelUI_Item> logicalParent) {
    GDebug::Important.LogFormat("OrvelUIEngine.OpenPanelWithOffset( {0}, ({1:F1}, {2:F1}) )", panelId, offset.x,
                                offset.y);
    co_return co_await openPanel({NameOf(panelId), {}, {offset}, agent, logicalParent});
}

// The opening is taken by value, so its name and placement live in the coroutine for as long as it
// waits.
LayoutEngine::PanelTask LayoutEngine::openPanel(Opening opening) {
    const std::string& name = opening.name;
    // A second opening gives none at once, without waiting for the first. It returns before the
    // register is touched, so the panel stays under the parent that it was first opened with.
    if (const auto open = FindPanel(name)) {
        GDebug::Warning.LogFormat("OrvelUIEngine.openPanel() Error: A panel named {0} is already loaded.", name);
        if (!open->DidStart.Value()) {
            GDebug::Warning.Log(
                "The panel that attempted to open already exists and is not finished yet. This happens when panels are "
                "opened/closed at high speed. Resetting cancel flag.");
            open->CancelledBeforeOpen = false;
        }
        co_return nullptr;
    }
    if (!opening.parentName.empty()) {
        GDebug::Important.LogFormat("adding to subpanelRegister: {0}, {1}", name, opening.parentName);
        // The parent is not looked up, so it need not be open yet.
        subpanelRegister.emplace_back(name, opening.parentName);
    }
    const InteractionOff off;
    // The panel is entered before it is filled and animated, so that a second opening meanwhile
    // finds it and does not borrow another.
    const auto panel = openPanels[name] = panelPool.Borrow().Get<OrvelUI_Panel>();
    panel->node->name = name;
    panel->node->SetParent(*panelsContainer, false);
    panel->DidFinish.Set(false);
    panel->SetTemplateAgent(opening.templateAgent);
    try {
        Fill(*panel, opening);
    } catch (...) {
        // Undoes the steps above, the register, the map and the borrowed node, so that the name
        // can be opened afresh. The caller gets the error.
        Detach(name);
        openPanels.erase(name);
        cleanupPanel(*panel);
        throw;
    }
    GDebug::Important.Log(" (Finally) finished panel init.");
    co_await Ended(engine::All(panel->StartStreams()));
    // Set even after a failed animation, because closePanel may be waiting for it frame by frame.
    panel->DidStart.Set(true);
    co_return panel;
}

// A name that the layout does not have gives an empty panel.
void LayoutEngine::Fill(OrvelUI_Panel& panel, const Opening& opening) {
    const auto layout = std::ranges::find(uiData.Panels, opening.name, &OrvelUIPanelData::Name);
    if (layout == uiData.Panels.end()) return;
    GDebug::Trace.Log(" (Do) newPanel.Init");
    // The items are made in the order of the document, and each is injected into the panel before
    // the panel itself is initialised.
    for (auto& data : layout->Items) {
        auto& item = createItem(data, *panel.node, opening.placement);
        item.LogicalParent(opening.logicalParent);
        panel.Inject(item);
    }
    panel.Init(layout->Meta);
}

// ---- closing panels ----

Task<> LayoutEngine::ClosePanel(std::string panelName) {
    GDebug::Trace.LogFormat("async OrvelUIEngine.ClosePanel( {0} )", panelName);
    const InteractionOff off;
    co_await closePanel(panelName);
    GDebug::Trace.Log("... OrvelUIEngine.ClosePanel completed.");
}

Task<> LayoutEngine::ClosePanel(Uint panelId) { co_await ClosePanel(NameOf(panelId)); }

// Works by name, for openPanel gives the node the name of its panel.
Task<> LayoutEngine::ClosePanel(Ref<OrvelUI_Panel> panel) { co_await ClosePanel(panel->node->name); }

Task<> LayoutEngine::closePanel(std::string name) {
    GDebug::Important.LogFormat("OrvelUIEngine.closePanel( {0} )", name);
    Detach(name);  // first, for its parent may be one of its children
    // Walks a copy, since each nested closing removes its own entry from the register. Every child
    // closes its own children first: with C under B and B under A, closing A ends C, then B, then
    // A. Children that are no longer open are passed over.
    for (const auto& entry : std::vector(subpanelRegister))
        if (entry.second == name && FindPanel(entry.first)) co_await ClosePanel(entry.first);

    // Looked up only after the children are gone, as another call may have closed the panel during
    // that wait. This one then fails.
    const auto panel = FindPanel(name);
    if (!panel) throw std::out_of_range("no panel named " + name + " is open");
    // From here on FindPanel gives none, and the same name can be opened again on another node
    // while this one is still closing.
    openPanels.erase(name);
    // The closing animation must not start during the opening one. The panel is out of the map by
    // now, but openPanel holds its own reference and still sets DidStart, which ends the wait.
    if (!panel->DidStart.Value()) {
        GDebug::Warning.LogFormat(
            "Panel ( {0} ) is still opening but received a close instruction, will close automatically once it "
            "finishes.",
            panel->ToString());
        panel->CancelledBeforeOpen = true;
        while (!panel->DidStart.Value()) co_await engine::Frames{1};
    }
    co_await Ended(engine::All(panel->StopStreams()));
    cleanupPanel(*panel);
}

void LayoutEngine::Detach(const std::string& panelName) {
    // Removes only the entry in which the panel is the child. Those in which it is the parent
    // stay, so that closePanel can still find what was opened under it.
    std::erase_if(subpanelRegister, [&](auto& entry) { return entry.first == panelName; });
}

void LayoutEngine::cleanupPanel(OrvelUI_Panel& panel) {
    GDebug::Trace.LogFormat("OrvelUIEngine.cleanupPanel( {0} )", panel.ToString());
    // Cleaned before it is returned, because the pool may lend the node next under another name.
    // Both a closing and a failed opening end here.
    panel.Cleanup();
    panelPool.Return(*panel.node);
}

// ---- dialogs ----

Ref<OrvelUI_Dialog> LayoutEngine::CreateDialog(const engine::ComponentClass& dialogClass, int type) {
    GDebug::Trace.LogFormat("OrvelUIEngine.CreateDialog( {0} )", type);
    // Throws instead of giving none, as the template in the header dereferences the result at
    // once.
    if (!dialogFactory) throw engine::GoneError("OrvelUIEngine.dialogFactory is not set.");
    const auto dialog = dialogFactory->CreateFromType(dialogClass, type, dialogPool);
    dialog->node->name = dialog->Name();
    dialog->node->SetParent(*dialogsContainer, false);
    // The number is the place that the dialog would take in the stack, counted from 1: with two
    // open it gets 3.
    dialog->Init(int(openDialogs.size()) + 1);
    return dialog;
}

Task<bool> LayoutEngine::OpenDialog(Ref<OrvelUI_Dialog> dialog) {
    GDebug::Trace.LogFormat("async OrvelUIEngine.OpenDialog( {0} )", dialog->Name());
    // A dialog that is on the stack already counts as opened, and this call does not wait for its
    // animation.
    if (std::ranges::count(openDialogs, dialog)) co_return true;
    // It joins the stack before it is built, since CloseDialog accepts only the topmost one and a
    // failed building has to close it.
    openDialogs.push_back(dialog);
    OrvelUIEngine::Instance()->IsDialogOpen.Emit(true);
    const InteractionOff off;
    // The task is kept because Ended swallows its error, and Failed is asked afterwards.
    const auto built = dialog->Built();
    GDebug::Trace.Log("... OrvelUIEngine.OpenDialog returned.");
    co_await Ended(built);
    if (built.Failed()) {  // it has no button that could close it
        // The dialog may have gone while it was being built, so the reference is tested first.
        if (dialog) dialog->Close();
        co_return false;
    }
    co_await Ended(dialog->StartStream());
    GDebug::Trace.Log("... OrvelUIEngine.OpenDialog completed.");
    co_return true;
}

void LayoutEngine::CloseDialog(OrvelUI_Dialog& dialog) {
    // Only the topmost dialog may close, which is what lets pop_back below remove the right one.
    if (TopmostDialog() != &dialog)
        return GDebug::Error.Log("Can't close dialog because it is not on top of the stack. ");
    dialog.Cleanup();
    openDialogs.pop_back();
    dialog.node->Destroy();
    // The exchange empties OnClose, so the handler runs at most once. The dialog is off the stack
    // by then, and TopmostDialog gives the handler the one beneath.
    if (const auto onClose = std::exchange(dialog.OnClose, nullptr)) engine::Guarded("OnClose", scope.state, onClose);
    // Sent after the handler, so a dialog that it has put on the stack is counted. Closing one of
    // two sends true, closing the last sends false.
    OrvelUIEngine::Instance()->IsDialogOpen.Emit(!openDialogs.empty());
}

}  // namespace OrvelUI
