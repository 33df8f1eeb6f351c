/*
 * Sets up the layout engine below the OrvelUIEngine and holds what a document has brought: its
 * data, its sprites and the fillers of its lists. Load reads everything before Install replaces
 * the running engine, so a failed read leaves the old one in place. Instance looks for the engine
 * below the shell, and no pointer to it is kept elsewhere. The look-ups serve the parts that build
 * items, panels and dialogs.
 */
#include "layoutui/LayoutEngine.h"

#include "engine/canvas/Build.h"
#include "frame/OrvelUIEngine.h"
#include "frame/log/GDebug.h"
#include "layoutui/files/FileAccess.h"
#include "layoutui/items/ItemStacking.h"
#include "layoutui/items/ItemText.h"

namespace OrvelUI {

using engine::Canvas;

namespace {

constexpr int CanvasOrder = 50;  // in front of the scene, and behind the game's panels with their error dialogs

void MakeItem(Node& node) { node.Add<OrvelUI_Item>(); }

// Starts as a plain item, so that Borrow finds an OrvelUI_Item on either kind of node. The text
// sits on a child of its own.
void MakeTextItem(Node& node) {
    MakeItem(node);
    Node& text = node.AddChild("Text");
    text.Add<engine::Rect>();
    text.Add<ItemText>();
}

// Goes through the list in order, so the first of two equal names wins. The message must have a
// place {0} for the name.
template <class Data>
Data Named(const std::vector<Data>& all, const std::string& name, const char* missing) {
    for (auto& data : all)
        if (data->Name == name) return data;
    GDebug::Error.LogFormat(missing, name);
    return nullptr;
}

}  // namespace

// ---- its life ----

Ref<LayoutEngine> LayoutEngine::Instance() {
    const auto shell = OrvelUIEngine::Instance();
    return shell ? shell->node->GetInChildren<LayoutEngine>() : nullptr;
}

Task<Ref<LayoutEngine>> LayoutEngine::Load(std::string document) {
    OrvelUIEngine::Begin();
    // The document names its atlas, so the two reads cannot run side by side.
    auto data = OrvelUIData::Read(co_await FileAccess::LoadJson(document));
    const auto atlas = co_await FileAccess::LoadAtlas(data.Atlas);
    co_return Install(std::move(data), atlas.CreateAllSprites());
}

Ref<LayoutEngine> LayoutEngine::Install(OrvelUIData data, SpriteMap sprites) {
    // The old engine goes before the new one is added, since Instance searches below the shell and
    // must not meet two.
    Unload();
    const auto made = OrvelUIEngine::Begin()->node->AddChild("Layouts").Add<LayoutEngine>();
    made->uiData = std::move(data);
    made->atlasSprites = std::move(sprites);
    // Where two panels share an id, emplace keeps the name of the first.
    for (auto& panel : made->uiData.Panels) made->panelIdToName.emplace(panel.Id, panel.Name);
    return made;
}

void LayoutEngine::Unload() {
    if (const auto running = Instance()) running->node->Destroy();
}

void LayoutEngine::OnCreate() {
    node->Add<Canvas>()->order = CanvasOrder;
    node->Add<ItemStacking>();
    monitor = node->Add<PointerMonitor>();
    // Needs the Canvas that was added above. The signal repeats the fitting whenever the screen
    // changes.
    FitScreen();
    engine::The<engine::Screen>().changed.Connect(*this, [this] { FitScreen(); });

    const auto container = [this](const char* name) { return engine::AddRect(*node, name).node; };
    consignedContainer = container("Consigned");
    dialogsContainer = container("Dialogs");
    panelsContainer = container("Panels");
    Node* inactives = container("Inactives");
    for (auto* pool : {&panelPool, &dialogPool, &itemPool, &tmpItemPool, &tmpMaskedItemPool})
        pool->InactivesContainer = inactives;
    // The dialogPool gets no maker here: the DialogFactory is handed that pool with each dialog
    // that it is to make.
    panelPool.SourceObject = [](Node& made) { made.Add<OrvelUI_Panel>(); };
    itemPool.SourceObject = MakeItem;
    // Both text pools make the same nodes but stay apart, so a node that was lent for masked text
    // is not lent later for unmasked text.
    tmpItemPool.SourceObject = tmpMaskedItemPool.SourceObject = MakeTextItem;
}

// The scenes must not go on waiting for what has gone with it.
void LayoutEngine::OnDestroy() {
    // The shell may be gone already when everything is torn down together.
    const auto shell = OrvelUIEngine::Instance();
    if (shell && !openDialogs.empty()) shell->IsDialogOpen.Emit(false);
}

// ---- measures ----

void LayoutEngine::FitScreen() {
    const Vec2 pixels = engine::The<engine::Screen>().Size();
    // The smaller ratio lets the whole camera area fit. An area of 1000 by 2000 in a window of
    // 1500 by 2000 gives 1.5 and 1, so the scale is 1 and the width has room to spare.
    node->Get<Canvas>()->scaleFactor = std::min(pixels.x / CameraSize().x, pixels.y / CameraSize().y);
}

// Half the camera's size moves the origin: in an area 1000 wide, a local x of -500 becomes 0 and 0
// becomes 500.
Vec2 LayoutEngine::FromScreen(Vec2 pixel) const { return Canvas::ToLocal(*node, pixel) + CameraSize() * 0.5f; }

Vec2 LayoutEngine::ScreenSize() const { return node->Get<Canvas>()->FromScreen(engine::The<engine::Screen>().Size()); }

// ---- look-ups ----

std::shared_ptr<const OrvelUIDialogData> LayoutEngine::FindDialogData(const std::string& dialogName) const {
    return Named(uiData.Dialogs, dialogName, "OrvelUIEngine.FindDialogData() failed: dialog data named {0} not found.");
}

std::shared_ptr<const OrvelUITemplateData> LayoutEngine::FindTemplateData(const std::string& templateName) const {
    return Named(uiData.Templates, templateName,
                 "OrvelUIEngine.FindTemplateData() failed: template data named {0} not found.");
}

SpritePtr LayoutEngine::GetAtlasSprite(const std::string& atlasName) const {
    if (const auto found = atlasSprites.find(atlasName); found != atlasSprites.end()) return found->second;
    GDebug::Error.LogFormat("Sprite dictionary does not contain: {0}", atlasName);
    return nullptr;
}

// ---- lists ----

void LayoutEngine::RegisterScrollDataInjector(int dataId, std::function<void(OrvelUI_ScrollView&)> injector) {
    GDebug::Trace.LogFormat("OrvelUIEngine.RegisterScrollDataInjector( {0} )", dataId);
    // A list has one filler at a time, and the later registration wins.
    if (scrollDataInjectors.contains(dataId)) {
        GDebug::Warning.LogFormat("scrollDataInjectors already contains key ( {0} ), replacing.", dataId);
        UnregisterScrollDataInjector(dataId);
    }
    scrollDataInjectors[dataId] = std::move(injector);
}

void LayoutEngine::UnregisterScrollDataInjector(int dataId) {
    GDebug::Important.LogFormat("OrvelUIEngine.UnregisterScrollDataInjector( {0} )", dataId);
    // An id that nobody has registered is passed over without an error.
    scrollDataInjectors.erase(dataId);
}

void LayoutEngine::InjectScrollData(int dataId, OrvelUI_ScrollView& scrollView) {
    GDebug::Trace.LogFormat("OrvelUIEngine.InjectScrollData( {0} )", dataId);
    const auto found = scrollDataInjectors.find(dataId);
    if (found == scrollDataInjectors.end())
        throw std::out_of_range(engine::Format("nobody fills the list {0}", dataId));
    const auto injector = found->second;  // it may unregister itself
    injector(scrollView);
}

}  // namespace OrvelUI
