/*
 * Builds a dialog from its layout data, shows it and takes it down again. Init fixes the sorting
 * level and the depths and starts the coroutine Build, which makes the background first, as its
 * picture may have to be loaded, then hangs frame and items below one content container. The
 * background stays transparent until StartStream fades it in beside the items' own animations.
 * Cleanup gives back what was borrowed and returns a lifted header to its old order and place.
 */
#include "layoutui/items/OrvelUI_Dialog.h"

#include "frame/log/GDebug.h"
#include "layoutui/LayoutEngine.h"
#include "layoutui/Utilities.h"
#include "layoutui/behaviours/OrvelUI_Animations.h"
#include "layoutui/files/FileAccess.h"
#include "layoutui/items/TouchBox.h"

namespace OrvelUI {

namespace {

constexpr Uint OpeningMs = 100;

// A layer of the background or of the frame, which keeps touches from what lies below.
void Lay(OrvelUI_Item& layer, std::string name, OrvelUI_Item& container, Vec3 at) {
    layer.node->name = std::move(name);
    layer.node->tag = TAG;
    layer.node->SetParent(*container.node, false);
    layer.node->SetLocalPosition(at);
    layer.GetOrAdd<TouchBox>();
}

}  // namespace

OrvelUI_Dialog& OrvelUI_Dialog::SetCloseCallback(std::function<void()> callback) {
    OnClose = std::move(callback);
    return *this;
}

// ---- building ----

void OrvelUI_Dialog::Init(int sortingOrder) {
    GDebug::Trace.LogFormat("OrvelUI_Dialog.Init( sortingOrder: {0} )", sortingOrder);
    SortingOrder(sortingOrder);
    const Vec3 unit = DepthOffset(5);
    // Each level takes five units of depth, and its items lie three further: level 2 stands at 10
    // units with items at 13, and level 3 begins at 15, beyond them.
    depthOffset_dialog = unit * float(5 * sortingOrder);
    depthOffset_dialogItem = depthOffset_dialog + unit * 3;
    built = Build();
}

Task<> OrvelUI_Dialog::Build() {
    BeforeInit();
    GDebug::Trace.Log("OrvelUI_Dialog.init()");
    if (!Data) throw std::runtime_error("the dialog " + Name() + " has no layout");
    MoveInWorld(depthOffset_dialog);
    co_await initOverlayBg();
    dialogContent = AddContainer("DIALOG CONTENT");
    initFrame();
    initItems();
    background->GetOrAdd<ItemSprite>()->color.a = 0;
    if (Data->ShowHeader) LiftHeader();
    AfterInit();
}

Ref<OrvelUI_Item> OrvelUI_Dialog::AddContainer(const char* name) {
    auto container = LayoutEngine::Current().Consign();
    container->node->name = name;
    container->node->SetParent(*node, false);
    return container;
}

Task<> OrvelUI_Dialog::initOverlayBg() {
    GDebug::Trace.Log("OrvelUI_Dialog.initOverlayBg()");
    overlay = AddContainer("BG CONTAINER");
    if (Data->IsOverlay) {
        background = Create::TiledSpriteObject("dlg_overlay", {}, SortingOrder() - 2);
    } else {
        const auto picture = LayoutSprite(co_await FileAccess::LoadTexture(Data->BgPath));
        if (!picture) throw std::runtime_error("the dialog " + Name() + " has no background");
        background = Create::SpriteObject(picture, engine::ImageType::Cover, {}, SortingOrder() - 2);
    }
    CoverScreen(*background, *background);
    Lay(*background, "BG", *overlay, {});
    background->OnActivate.Connect(*this, [this] { Command.Emit({.Id = Data->OverlayTapCmd}); });
}

void OrvelUI_Dialog::initFrame() {
    GDebug::Trace.Log("OrvelUI_Dialog.initFrame()");
    int counter = 0;
    for (auto& [atlas, size, type] : Data->Frame) {
        // Layers of other types count too, so names and depths follow the place in the layout:
        // with the second of three skipped, FRAME_LAYER_1 and FRAME_LAYER_3 remain. All share one
        // sorting order, and only the depth tells them apart.
        ++counter;
        if (type != OrvelUIDialogFrameType::SLICE && type != OrvelUIDialogFrameType::TILE) continue;
        const auto create =
            type == OrvelUIDialogFrameType::SLICE ? Create::SlicedSpriteObject : Create::TiledSpriteObject;
        Lay(*create(atlas, size, SortingOrder() - 1), engine::Format("FRAME_LAYER_{0}", counter), *dialogContent,
            PxToWorldOffset(Data->CoordSpace.offset) + DepthOffset(0.001f * float(counter)));
    }
}

void OrvelUI_Dialog::initItems() {
    GDebug::Trace.Log("OrvelUI_Dialog.initItems()");
    for (auto& itemData : Data->Items) {
        const auto item = Items.emplace_back(LayoutEngine::Current().ConsignForDialog(itemData, SortingOrder()));
        item->node->SetParent(*dialogContent->node, false);
        item->node->SetLocalRotation({});
        item->node->SetLocalScale({1, 1, 1});
        // Build has already moved the dialog by depthOffset_dialog, and the items move with it, so
        // only the three units between the two are added.
        item->MoveInWorld(PxToWorldOffset(Reanchor(*itemData, Data->CoordSpace)) + depthOffset_dialogItem -
                          depthOffset_dialog);
    }
}

Vec2 OrvelUI_Dialog::Reanchor(const OrvelUIItemData& itemData, const CoordSpace& coordSpace) {
    // The anchor is looked up in the room that the box leaves on the screen: 400 for a box 600
    // wide on a screen 1000 wide.
    return coordSpace.offset - AnchorPoint(itemData.Pos.Anchor, CameraSize() - coordSpace.size);
}

void OrvelUI_Dialog::LiftHeader() {
    liftedHeader = LayoutEngine::Current().HeaderPanel();
    if (!liftedHeader) return;
    liftedHeader->ApplySortOrder(SortingOrder());
    headerPanelPosCache = liftedHeader->node->LocalPosition();
    liftedHeader->MoveInWorld(PanelDepthOffset());
    // A panel that is cleaned up before the dialog sets DidFinish. Forgetting it here keeps
    // Cleanup from moving a panel that has already given up its items.
    liftedHeader->DidFinish.changed.Once(Disposables(), [this](bool) { liftedHeader = nullptr; });
}

// ---- opening and closing ----

Task<bool> OrvelUI_Dialog::Open() { return LayoutEngine::Current().OpenDialog(this); }

Task<> OrvelUI_Dialog::StartStream() {
    std::vector<Task<>> streams;
    for (auto& item : Items) streams.push_back(item->StartStream());
    {
        // The fade starts in the scope that Cleanup ends. The braces release the guard before the
        // co_await, so it is not held while this coroutine is suspended.
        const engine::InScope untilClosed(Disposables());
        streams.push_back(OrvelUI_Animations::FadeTo(background->GetOrAdd<ItemSprite>(), nullptr, 1, OpeningMs));
    }
    co_await engine::All(std::move(streams));
}

void OrvelUI_Dialog::Close() {
    GDebug::Trace.Log("OrvelUI_Dialog.Close()");
    LayoutEngine::Current().CloseDialog(*this);
}

void OrvelUI_Dialog::Cleanup() {
    auto& layouts = LayoutEngine::Current();
    EndSubscriptions();
    // The items hang below dialogContent, so they are given back before its children are
    // destroyed. Swapping the members for empty ones leaves a second call nothing to give back.
    for (auto& item : std::exchange(Items, {})) layouts.Deconsign(*item);
    for (auto& container : {std::exchange(overlay, nullptr), std::exchange(dialogContent, nullptr)}) {
        // Null when the building stopped early: a missing background picture throws after overlay
        // is made and before dialogContent is.
        if (!container) continue;
        container->node->DestroyChildren();
        layouts.Deconsign(*container);
    }
    GDebug::Trace.Log("OrvelUI_Dialog.Close() finished cleanup");
    if (const auto header = std::exchange(liftedHeader, nullptr)) {
        header->RevertSortOrder();
        header->node->SetLocalPosition(headerPanelPosCache);
    }
    OrvelUI_Item::Cleanup();
}

}  // namespace OrvelUI
