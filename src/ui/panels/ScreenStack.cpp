#include "ui/panels/ScreenStack.h"

#include <ranges>

#include "content/TemplatePaths.h"
#include "engine/scene/Templates.h"
#include "frame/log/GDebug.h"
#include "ui/panels/InTime.h"
#include "ui/panels/PanelController.h"
#include "ui/panels/PanelRoot.h"

namespace Nuvo::UI {

using EPlayType = ScreenStackInfo::EPlayType;
DESCRIBE_ENUM(ScreenStackInfo::EPlayType, Show, Return, TopUpdate, CleanPanel)

static constexpr int MasterTries = 4;

static bool IsScreen(PanelId type) { return type && type->layer != EPanelLayerType::None && int(type->layer) < 90; }

// Full screens cover all that lies behind them, and some notices leave it in its light.
static bool IsDarkBehind(PanelId type) {
    if (!IsScreen(type) || type->layer == EPanelLayerType::View || !ZQ::TemplatePaths::HasPath(*type->component))
        return false;
    const auto design =
        engine::The<engine::Templates>().Get(ZQ::TemplatePaths::GetPath(*type->component), type->component);
    const auto panel = design ? design->Get<BaseViewPanel>() : nullptr;
    return panel && panel->maskType() == EPanelMaskType::MaskBlack;
}

ScreenStack::ScreenStack(PanelRoot& r) : scope(r.scope), root(r) {}

// ---- requests ----

void ScreenStack::Add(Info info, bool first) {
    if (first)
        actions.push_front(std::move(info));
    else
        actions.push_back(std::move(info));
    Wake();
}

void ScreenStack::Show(PanelId type, std::shared_ptr<BaseParentData> data, Info::Callback callback) {
    Info show{.panelType = type, .parentData = std::move(data), .callback = std::move(callback)};
    GDebug::Trace.LogFormat("mShowAsync : {0}", show.Target()->Name());
    Add(std::move(show));
}

void ScreenStack::Return(Info info, bool isFirst) {
    info.playType = EPlayType::Return;
    info.isUrgent = isFirst || info.record || info.isFull || IsHeld();
    Add(std::move(info), isFirst);
}

void ScreenStack::UpdateTop(Info::Callback callback) {
    GDebug::Trace.LogFormat("mUpdateTopPanelAsync : IsNull-{0}", !callback);
    Add({.playType = EPlayType::TopUpdate, .callback = std::move(callback)});
}

void ScreenStack::Tend() {
    const bool isWaiting = !actions.empty() && !IsHeld() && PanelController::IsActiveLayer();
    if (isWaiting || root.questions.IsOpen()) Wake();
    if (isSending || records.empty()) return;
    const auto& top = records.back();
    const auto panel = root.Layer(top.m_Type->layer).Get(top.m_Type);
    if (panel && !panel->IsDying()) return;
    GDebug::Error.LogFormat("{0} is lost", top.m_Type->Name());
    root.wayHome.ScreenWasLost();
    if (top.m_Type->isMaster)
        Add({.panelType = top.m_Type, .record = top.id}, true);
    else
        Return({.record = top.id}, true);
}

// ---- the list ----

int ScreenStack::OpenDialogs() const {
    return int(std::ranges::count_if(records, [](auto& r) { return r.m_ParentData != nullptr; }));
}

bool ScreenStack::HasComer() const {
    return comers > 0 || std::ranges::any_of(actions, [](auto& info) {
               return info.playType == EPlayType::Show && IsDarkBehind(info.Target());
           });
}

bool ScreenStack::IsHeld() const { return std::ranges::any_of(records, &ScreenTransitionInfo::holdsQueue); }

ScreenTransitionInfo* ScreenStack::Find(int record) {
    const auto found = std::ranges::find(records, record, &ScreenTransitionInfo::id);
    return found != records.end() ? &*found : nullptr;
}

void ScreenStack::Forget(int record) {
    std::erase_if(records, [record](auto& r) { return r.id == record; });
}

// ---- the pump ----

void ScreenStack::Wake() {
    if (!std::exchange(isSending, true)) Go(Pump());
}

// A screen that begins while the layers are off would stand still for ever. Loading screens lie above them.
static bool NeedsLayers(const ScreenStackInfo& info) {
    return info.playType == EPlayType::Show ? IsScreen(info.Target()) : info.playType != EPlayType::CleanPanel;
}

std::optional<ScreenStackInfo> ScreenStack::TakeNext() {
    const bool isHeld = IsHeld(), areLayersOn = PanelController::IsActiveLayer();
    const auto next = std::ranges::find_if(
        actions, [&](auto& info) { return (!isHeld || info.isUrgent) && (areLayersOn || !NeedsLayers(info)); });
    if (next == actions.end()) return std::nullopt;
    // A screen that is on its way out need not wait for the end of a question.
    if (root.questions.IsOpen() && !(next->playType == EPlayType::Return && next->record)) return std::nullopt;
    GDebug::Editor.LogFormat("mStackPopSend : {0}", actions.size());
    Info info = std::move(*next);
    actions.erase(next);
    return info;
}

Task<> ScreenStack::Pump() {
    for (;;) {
        co_await engine::Frames{1};  // never inside the call that asked
        if (blocks > 0) continue;
        if (auto info = TakeNext()) {
            InputGuard guard(InputGuard::System);
            co_await Run(std::move(*info));
        } else if (root.questions.IsUnanswered()) {
            InputGuard guard(InputGuard::System);
            co_await MakeWay();
        } else if (!root.questions.IsOpen()) {
            break;  // nothing waits, or only what a return or the layers will set going
        }
    }
    isSending = false;
}

void ScreenStack::Answer(const Info& info, Panel panel) {
    if (info.callback)
        engine::Guarded("panel callback", engine::ScopeState::Current()->shared_from_this(),
                        [&] { info.callback(panel); });
}

Task<> ScreenStack::Run(Info info) {
    GDebug::Editor.LogFormat("<color=yellow>mSendInfo : {0} : {1} : {2}</color>", engine::NameOf(info.playType),
                             info.panelType ? info.panelType->Name() : "", info.isForceHide);
    switch (info.playType) {
        case EPlayType::Show:
            return RunShow(std::move(info));
        case EPlayType::Return:
            return RunReturn(std::move(info));
        case EPlayType::TopUpdate:
            return RunUpdate(std::move(info));
        case EPlayType::CleanPanel:
            return RunClean(std::move(info));
    }
    return engine::Finished<>();
}

// To the screen on top a question is a dialog like others: it is hidden for it, and shown again with what a second try
// has brought.
Task<> ScreenStack::MakeWay() {
    co_await HideTop(true);
    while (root.questions.IsOpen()) co_await engine::Frames{1};
    root.currentPanel.Emit(co_await ShowTop());
}

// ---- returning and hiding ----

Task<> ScreenStack::RunReturn(Info info) {
    if (info.record && (records.empty() || records.back().id != info.record)) {
        LeaveCovered(info.record, info.isForceHide);
        Answer(info, nullptr);
        co_return;
    }
    if (info.isFull)
        for (auto left = records.size(); left > 1; --left) co_await LeaveTop(false);
    const Panel shown = co_await LeaveTop(info.isForceHide);
    Answer(info, shown);
}

Task<ScreenStack::Panel> ScreenStack::LeaveTop(bool isForceHide) {
    if (records.size() < 2) {
        co_await HideTop(false, isForceHide);
        co_return nullptr;
    }
    auto before = records[records.size() - 2];
    const int top = records.back().id;
    root.Layer(before.m_Type->layer).Uncover(before.m_Type);
    co_await HideTop(false, isForceHide);
    if (Find(top)) {  // a master panel stays, and the screen before it comes over it
        before.id = nextRecord++;
        records.push_back(before);
    }
    co_return co_await ShowTop();
}

// Another one has come over it meanwhile: it goes now, and does not come back when that one goes.
void ScreenStack::LeaveCovered(int record, bool isForceHide) {
    const auto* covered = Find(record);
    if (!covered || (covered->m_Type->isMaster && !isForceHide)) return;
    const PanelId type = covered->m_Type;
    Forget(record);
    if (std::ranges::find(records, type, &ScreenTransitionInfo::m_Type) == records.end())  // dialogs share a frame
        root.Layer(type->layer).Dismiss(type);
}

Task<> ScreenStack::HideTop(bool isTransition, bool isForceHide) {
    if (records.empty()) co_return;
    const ScreenTransitionInfo top = records.back();
    const PanelId type = top.m_Type;
    GDebug::Editor.LogFormat("閉じます - Name: {0} isMaster: {1}, isForceHide : {2}, isTransition: {3}", type->Name(),
                             type->isMaster, isForceHide, isTransition);
    if (type->isMaster && !isTransition && !isForceHide) co_return;
    if (!isTransition) records.pop_back();
    auto& layer = root.Layer(type->layer);
    try {
        co_await InTime(layer.Hide(type, isTransition));
        co_return;
    } catch (...) {
        engine::ReportFault(std::string("hiding ") + type->Name(), std::current_exception());
    }
    root.wayHome.ScreenWasLost();
    // What a panel was set up with goes with it, so no return leads to it. A dialog is made anew from its data.
    if (!layer.Abandon(type, isTransition) && !type->isMaster && !top.m_ParentData) Forget(top.id);
}

// ---- showing ----

Task<> ScreenStack::RunShow(Info info) {
    const PanelId type = info.Target();
    Panel panel;
    if (type->layer == EPanelLayerType::None) {
        GDebug::Error.Log("Not Find Layer");
    } else if (!IsScreen(type)) {
        panel = co_await Present({type, info.parentData}, false);
    } else if (info.record) {  // a master panel that was lost
        panel = co_await ShowTop();
    } else {
        co_await HideTop(true);
        MakeRoom(type->layer);
        if (records.empty() || records.back().m_Type != type || records.back().m_ParentData != info.parentData)
            records.push_back({type, info.parentData, nextRecord++});
        panel = co_await Present(records.back(), false);
    }
    Answer(info, panel);
    if (!panel && IsScreen(type) && !info.record) co_await ShowTop();
}

// Dialogs that have stayed to be seen would lie in front of a full screen.
void ScreenStack::MakeRoom(EPanelLayerType layer) {
    if (layer != EPanelLayerType::View) return;
    for (auto& record : records)
        if (record.m_Type->layer == EPanelLayerType::Dialog) root.Layer(EPanelLayerType::Dialog).Dismiss(record.m_Type);
}

// A screen that leaves the header as it is gets back the one with which it was opened: that of a screen before it.
void ScreenStack::RestoreHeader() {
    for (auto& record : std::views::reverse(records)) {
        const auto panel = root.Layer(record.m_Type->layer).Get(record.m_Type);
        if (!panel || panel->headerType() == EHeaderType::Stay) continue;
        if (&record != &records.back()) root.ShowHeader(*panel);
        return;
    }
}

// The last screen of the list that can be shown.
Task<ScreenStack::Panel> ScreenStack::ShowTop() {
    RestoreHeader();
    while (!records.empty())
        if (const Panel panel = co_await Present(records.back(), true)) co_return panel;
    co_return nullptr;
}

// Shows it, and brings the list in line with what came of that.
Task<ScreenStack::Panel> ScreenStack::Present(ScreenTransitionInfo screen, bool isReturn) {
    if (PanelController::IsAutoClean()) Add({.playType = EPlayType::CleanPanel}, true);
    Panel panel = co_await TryToShow(screen, isReturn);
    for (int tries = 1; !panel && screen.m_Type->isMaster && Find(screen.id) && tries < MasterTries; ++tries)
        panel = co_await TryToShow(screen, isReturn);
    Forget(screen.id);
    if (panel && screen.id && panel->IsTransition()) {  // also when the list was emptied while it was being made
        screen.holdsQueue = panel->IsNextPanelStay();
        records.push_back(screen);
    }
    co_return panel;
}

Task<ScreenStack::Panel> ScreenStack::TryToShow(ScreenTransitionInfo screen, bool isReturn) {
    auto& layer = root.Layer(screen.m_Type->layer);
    try {
        const Panel panel = co_await InTime(screen.m_ParentData ? layer.Show(screen.m_ParentData, screen.id)
                                                                : layer.Show(screen.m_Type, isReturn, screen.id));
        if (panel && panel->IsDying()) throw engine::GoneError("the panel destroyed itself");
        if (panel) co_return panel;
    } catch (...) {
        if (!screen.id || Find(screen.id))  // else a clean-up has taken it away
            engine::ReportFault(std::string("showing ") + screen.m_Type->Name(), std::current_exception());
    }
    if (Find(screen.id)) root.wayHome.ScreenWasLost();
    co_return layer.Abandon(screen.m_Type, false);  // the hub stays although a hook of it failed
}

Task<> ScreenStack::RunUpdate(Info info) {
    Panel panel;
    if (records.empty()) {
        GDebug::Editor.Log("遷移が存在しません  -- TopUpdate");
    } else {
        for (auto& record : records) {
            panel = root.Layer(record.m_Type->layer).Get(record.m_Type);
            if (panel) panel->SetOutdated();
        }
        panel ? Go(panel->Refresh()) : GDebug::Editor.Log("PanelがNullです");
    }
    Answer(info, panel);
    return engine::Finished<>();
}

// ---- cleaning up ----

Task<> ScreenStack::RunClean(Info info) {
    Clean(false);
    co_await engine::Seconds{0.1};
    Answer(info, nullptr);
}

void ScreenStack::Clean(bool isForce) {
    if (isForce) records.clear();
    std::vector<PanelId> recorded;
    for (auto& record : records) recorded.push_back(record.m_Type);
    for (auto type : {EPanelLayerType::View, EPanelLayerType::Navigation, EPanelLayerType::Dialog,
                      EPanelLayerType::FrontNavigation, EPanelLayerType::Effect})
        root.Layer(type).Clean(recorded, isForce);
    if (!actions.empty()) Wake();  // whoever held them back may be gone
}

}  // namespace Nuvo::UI
