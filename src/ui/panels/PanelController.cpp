/*
 * Takes requests for screens from anywhere and hands them to the one root of the run. Screens and
 * returns go through the root's stack, urgent dialogs through its questions, and toggles straight
 * to a layer. Results come back by callback, and after an opening or a queued return the
 * `currentPanel` signal goes out as well. Opening and returning throw when there is no root, while
 * questions such as Top or OpenDialogs then answer with null or 0.
 */
#include "ui/panels/PanelController.h"

#include "engine/canvas/Canvas.h"
#include "engine/scene/World.h"
#include "frame/OrvelUIEngine.h"
#include "frame/Run.h"
#include "frame/log/GDebug.h"
#include "master/IConfig.h"
#include "ui/Hooks.h"

namespace Nuvo::UI {

namespace {
struct RootPlace {
    Ref<PanelRoot> root;
};
constexpr int CanvasOrder = 100;    // in front of every scene
constexpr int LastSceneLayer = 89;  // the story's stage and the overlays lie above
}  // namespace

// Looked up at each call, because a reset puts another root in its place.
Ref<PanelRoot> PanelController::Root() { return OfRun<RootPlace>().root; }

// For changes of screen. In the midst of a restart there is none: whoever still asks is about to end as well.
static Ref<PanelRoot> RootForChange() {
    if (const auto root = OfRun<RootPlace>().root) return root;
    throw engine::CutOffError("the screens have gone");
}

// True when a new root was made, false when one was there and no reset was asked for.
bool PanelController::Init(bool isReset) {
    if (Root()) {
        if (!isReset) return false;
        Destroy();
        GDebug::Info.Log("`PanelController`を更新しました");
    }
    Node& node = engine::The<engine::World>().Root().AddChild("PanelController");
    node.SetActive(false);  // the order counts from the first activation on
    node.Add<engine::Rect>();
    node.Add(engine::classOf<engine::Canvas>,
             [](Component& canvas) { static_cast<engine::Canvas&>(canvas).order = CanvasOrder; });
    // Stored before the node is switched on, so that whatever runs on activation already finds the
    // root.
    OfRun<RootPlace>().root = node.Add<PanelRoot>();
    node.SetActive(true);
    OrvelUI::OrvelUIEngine::Begin();
    return true;
}

void PanelController::Destroy() {
    if (auto root = Root()) {
        root->node->Destroy();
        GDebug::Info.Log("PanelControllerの破棄を行いました");
    }
    // From here on RootForChange throws, until Init makes a new root.
    OfRun<RootPlace>().root = nullptr;
    if (auto running = OrvelUI::OrvelUIEngine::Instance()) running->node->Destroy();
}

bool PanelController::IsActive() {
    const auto root = Root();
    return root && root->node->IsActive();
}

void PanelController::IsActive(bool value) {
    if (const auto root = Root()) root->node->SetActive(value);
}

// ---- opening ----

void PanelController::Open(PanelId type, std::shared_ptr<BaseParentData> data, ScreenStackInfo::Callback callback) {
    // The caller's callback comes before the signal. It may bring the root down, so the root is
    // checked again after it. For urgent data `type` plays no part.
    auto root = RootForChange();
    auto shown = [root, callback = std::move(callback)](Ref<BaseViewPanel> panel) {
        callback(panel);
        if (root) root->currentPanel.Emit(panel);
    };
    if (data && data->isUrgent)
        root->questions.Ask(std::move(data), std::move(shown));
    else
        root->stack.Show(type, std::move(data), std::move(shown));
}

// The task ends when the queue calls back, with null if no panel came of it.
Task<Ref<BaseViewPanel>> PanelController::ShowTask(PanelId type) {
    return engine::FromCallback<Ref<BaseViewPanel>>([&](engine::Callback<Ref<BaseViewPanel>> end) {
        Open(type, nullptr, [end](Ref<BaseViewPanel> panel) { end(panel); });
    });
}

// No class is passed, as the data names its own frame.
void PanelController::Show(std::shared_ptr<BaseParentData> data, std::function<void(Ref<ParentPanel>)> callback) {
    Open(nullptr, std::move(data), [callback = std::move(callback)](Ref<BaseViewPanel> panel) {
        if (callback) callback(As<ParentPanel>(panel));
    });
}

Task<Ref<ParentPanel>> PanelController::ShowTask(std::shared_ptr<BaseParentData> data) {
    return engine::FromCallback<Ref<ParentPanel>>([&](engine::Callback<Ref<ParentPanel>> end) {
        Open(nullptr, std::move(data), [end](Ref<BaseViewPanel> panel) { end(As<ParentPanel>(panel)); });
    });
}

// ---- returning ----

void PanelController::Return(ReturnOptions options, std::function<void(bool)> callback) {
    // The number of the record tells a question from a screen. A question is closed directly,
    // without the queue, and its callback gets false because no screen was shown for it; `isFirst`
    // and `isForceHide` have no effect there.
    if (!Questions::IsRecord(options.record))
        return QueueReturn({.isForceHide = options.isForceHide, .record = options.record}, options.isFirst,
                           std::move(callback));
    RootForChange()->questions.Close(options.record);
    if (callback) callback(false);
}

// The callback learns whether a screen was shown by this return, not whether something closed.
// When a dialog closes over the hub, `panel` is null and the callback gets false, but the signal
// still carries the hub, found through Top().
void PanelController::QueueReturn(ScreenStackInfo info, bool isFirst, std::function<void(bool)> callback) {
    auto root = RootForChange();
    info.callback = [root, callback = std::move(callback)](Ref<BaseViewPanel> panel) {
        const bool shown = bool(panel);
        if (root) root->currentPanel.Emit(panel || !Top() ? panel : Find(Top()));  // the hub was there all the time
        if (callback) callback(shown);
    };
    root->stack.Return(std::move(info), isFirst);
}

Task<bool> PanelController::ReturnTask(ReturnOptions options) {
    return engine::FromCallback<bool>(
        [&](engine::Callback<bool> end) { Return(options, [end](bool shown) { end(shown); }); });
}

void PanelController::FullReturn(std::function<void(bool)> callback) {
    QueueReturn({.isFull = true}, false, std::move(callback));
}

// True means that the key has been used up. An open question comes before the screens; if it does
// not stand yet, the key is swallowed. With nothing to go back to, the key is used up only while
// the stack is busy, and is otherwise left to the caller. A top panel that is hidden swallows it
// as well.
bool PanelController::Back() {
    auto root = Root();
    if (!root) return true;  // a restart is on its way
    Ref<BaseViewPanel> top = root->questions.Standing();
    if (!root->questions.IsOpen()) {
        const auto& records = root->stack.Records();
        if (records.empty() || (records.size() == 1 && records[0].m_Type->isMaster))  // nothing lies behind the hub
            return root->stack.IsBusy();
        top = Find(records.back().m_Type);
    }
    if (top && top->IsShow()) top->OnReturnBtn();
    return true;
}

void PanelController::UpdatePanel() { Root()->stack.UpdateTop(nullptr); }

// ---- at once ----

Ref<BaseViewPanel> PanelController::Find(PanelId type) {
    // While a question is open, its layer is asked first, as a frame of the same class may also
    // exist in the usual layer. It counts only while it is switched on.
    auto root = Root();
    if (root && root->questions.IsOpen())
        if (auto frame = root->Layer(Questions::Layer).Get(type); frame && frame->node->IsActiveSelf()) return frame;
    if (root && type->layer != EPanelLayerType::None) return root->Layer(type->layer).Get(type);
    if (root) GDebug::Error.Log("Not Find Layer");
    return nullptr;
}

// Works beside the queue, so the return list learns nothing of it.
Task<Ref<BaseViewPanel>> PanelController::ToggleLayer(PanelId type, bool value) {
    auto root = Root();
    if (root && type->layer != EPanelLayerType::None) return root->Toggle(type, value);
    GDebug::Error.Log("Not Find Layer");
    return engine::Finished<Ref<BaseViewPanel>>(nullptr);
}

// Both bounds count: a layer with the value 89 is switched, one with 90 is left alone.
void PanelController::ActiveLayer(bool value) {
    if (auto root = Root())
        for (auto& name : engine::typeOf<EPanelLayerType>.names())
            if (name.value > 0 && name.value <= LastSceneLayer)
                root->Layer(EPanelLayerType(name.value)).node->SetActive(value);
}

bool PanelController::IsActiveLayer() {
    const auto root = Root();
    return root && root->Layer(EPanelLayerType::View).node->IsActive();
}

void PanelController::Clean(bool isForce) {
    auto root = Root();
    root->stack.Clean(isForce);
    // Read anew with every clean; IsAutoClean goes by the value kept here.
    root->isAutoCleanConfig = ClientConfig("IsAutoCleanForPanel").ToBool(true);
}

// ---- questions ----

static bool HasLongLoading(const Ref<PanelRoot>& root, bool leaving) {
    // A hidden panel can stay in its layer switched off, so being there is not enough. One that is
    // still active but already counts as hidden is on its way out.
    if (!root) return false;
    auto all = root->Layer(EPanelLayerType::Loading).GetEach<LongLoadingPanel>();
    return std::any_of(all.begin(), all.end(),
                       [leaving](auto& panel) { return panel->node->IsActiveSelf() && (!leaving || panel->IsHide()); });
}

bool PanelController::IsLongLoading() { return HasLongLoading(Root(), false); }
bool PanelController::IsLongLoadingLeaving() { return HasLongLoading(Root(), true); }

void PanelController::ReActiveLongLoading() {
    if (auto root = Root())
        for (auto& panel : root->Layer(EPanelLayerType::Loading).GetEach<LongLoadingPanel>())
            if (panel->node->IsActiveSelf()) {
                // Off and on again starts anew what hangs on activation. The panel's own Show and
                // Hide are not called, so its state stays.
                panel->node->SetActive(false);
                panel->node->SetActive(true);
            }
}

int PanelController::TransitionPanelCount() {
    auto root = Root();
    return root ? int(root->stack.Records().size()) : 0;
}

// Names the class in the last record; whether its panel exists at the moment is for Find to say.
PanelId PanelController::Top() {
    auto root = Root();
    return root && !root->stack.Records().empty() ? root->stack.Records().back().m_Type : nullptr;
}

int PanelController::StackActionCount() {
    auto root = Root();
    return root ? int(root->stack.ActionCount()) : 0;
}

// An InputGuard takes this number as its place, which is 0 while there is no root.
int PanelController::OpenDialogs() {
    auto root = Root();
    return root ? root->stack.OpenDialogs() : 0;
}

// Open covers the time before the question stands as well. InputGuard needs both answers: touches
// are held while a question is open but not yet standing.
bool PanelController::HasQuestion() {
    auto root = Root();
    return root && root->questions.IsOpen();
}

bool PanelController::IsQuestionStanding() {
    auto root = Root();
    return root && root->questions.Standing();
}

// Guards call this whenever they are raised or lifted, even when there is no root to show them.
void PanelController::UpdateGuard() {
    if (auto root = Root()) root->ShowGuard();
}

// InTime does not count the time during which this is true.
bool PanelController::IsSendApi() { return engine::The<UiHooks>().requests() == RequestState::Running; }

bool PanelController::IsAutoClean() {
    auto root = Root();
    return root && root->isAutoCleanConfig && engine::The<UiHooks>().isTutorialOver();
}

// The signal lives in the root, so after a reset listeners have to ask for it again.
Signal<Ref<BaseViewPanel>>& PanelController::CurrentPanel() { return Root()->currentPanel; }

// Raises one counter of the stack for as long as the object lives; the member pointer says which.
// It keeps the root that it began with, so the count goes down in the same stack even if another
// root has come meanwhile.
PanelController::Hold::Hold(int ScreenStack::*c) : root(Root()), counter(c) {
    if (root) ++(root->stack.*counter);
}

PanelController::Hold::~Hold() {
    if (root) --(root->stack.*counter);
}

}  // namespace Nuvo::UI
