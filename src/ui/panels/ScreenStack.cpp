#include "ui/panels/ScreenStack.h"

#include "frame/GDebug.h"
#include "ui/panels/InTime.h"
#include "ui/panels/PanelController.h"
#include "ui/panels/PanelRoot.h"

namespace Nuvo::UI {

using EPlayType = ScreenStackInfo::EPlayType;
DESCRIBE_ENUM(ScreenStackInfo::EPlayType, Show, TopHide, Hide, Return, TopUpdate, CleanPanel)

static constexpr int MasterTries = 3;

static bool IsScreen(PanelId type) { return type && type->layer != EPanelLayerType::None && int(type->layer) < 90; }

ScreenStack::ScreenStack(PanelRoot& r) : scope(r.scope), root(r) {}

// ---- requests ----

void ScreenStack::Add(Info info, bool first) {
    if (first)
        actions.push_front(std::move(info));
    else
        actions.push_back(std::move(info));
    if (!std::exchange(isSending, true)) Go(Pump());
}

void ScreenStack::Show(PanelId type, std::shared_ptr<BaseParentData> data, Info::Callback callback) {
    Info show{.panelType = type, .parentData = std::move(data), .callback = std::move(callback)};
    GDebug::Trace.LogFormat("mShowAsync : {0}", show.Target()->Name());
    const bool urgent = show.isUrgent = show.parentData && show.parentData->isUrgent;
    Info hide{.playType = EPlayType::TopHide, .isTransition = true, .isUrgent = urgent};
    const bool hides = IsScreen(show.Target());
    if (urgent) {
        Add(std::move(show), true);
        if (hides) Add(std::move(hide), true);
    } else {
        if (hides) Add(std::move(hide));
        Add(std::move(show));
    }
}

void ScreenStack::Return(Info info, bool isFirst) {
    info.playType = EPlayType::Return;
    info.isUrgent = isFirst || holder;
    const bool first = info.isUrgent;
    Add(std::move(info), first);
}

void ScreenStack::UpdateTop(Info::Callback callback) {
    Add({.playType = EPlayType::TopUpdate, .callback = std::move(callback)});
}

int ScreenStack::OpenDialogs() const {
    return int(std::count_if(records.begin(), records.end(), [](auto& r) { return r.m_ParentData != nullptr; }));
}

// ---- the pump ----

Task<> ScreenStack::Pump() {
    for (;;) {
        co_await engine::Frames{1};  // never inside the call that asked
        while (blocks > 0 || (holder && !actions.empty() && !actions.front().isUrgent)) co_await engine::Frames{1};
        if (actions.empty()) break;
        Info info = std::move(actions.front());
        actions.pop_front();
        InputGuard guard(InputGuard::System);
        co_await Run(std::move(info));
    }
    isSending = false;
}

void ScreenStack::Answer(const Info& info, Ref<BaseViewPanel> panel) {
    if (info.callback)
        engine::Guarded("panel callback", engine::ScopeState::Current()->shared_from_this(),
                        [&] { info.callback(panel); });
}

Task<> ScreenStack::Run(Info info) {
    GDebug::Editor.LogFormat("<color=yellow>mSendInfo : {0} : {1} : {2}</color>", engine::NameOf(info.playType),
                             info.panelType ? info.panelType->Name() : "", info.isForceHide);
    switch (info.playType) {
        case EPlayType::Show:
            if (PanelController::IsAutoClean()) Add({.playType = EPlayType::CleanPanel}, true);
            return RunShow(std::move(info));
        case EPlayType::Hide:
            return RunHide(std::move(info));
        case EPlayType::TopHide:
            return RunTopHide(std::move(info));
        case EPlayType::Return:
            return RunReturn(std::move(info));
        case EPlayType::TopUpdate:
            return RunUpdate(std::move(info));
        case EPlayType::CleanPanel:
            return RunClean(std::move(info));
    }
    return engine::Finished<>();
}

// ---- returning and hiding ----

Task<> ScreenStack::RunReturn(Info info) {
    if (info.record && (records.empty() || records.back().id != info.record)) {
        // Another one has come over it meanwhile: then it does not come back when that one goes.
        const auto under = std::find_if(records.begin(), records.end(), [&](auto& r) { return r.id == info.record; });
        if (under != records.end() && (!under->m_Type->isMaster || info.isForceHide)) Forget(info.record);
        Answer(info, nullptr);
        co_return;
    }
    Info hide{.playType = EPlayType::TopHide, .isForceHide = info.isForceHide};
    if (records.size() >= 2) {
        auto& before = records[records.size() - 2];
        Add(ShowAgain(before, std::move(info.callback)), true);
    } else {
        hide.callback = std::move(info.callback);
    }
    co_await RunTopHide(std::move(hide));
}

Task<> ScreenStack::RunTopHide(Info info) {
    if (records.empty()) {
        Answer(info, nullptr);
        co_return;
    }
    const auto top = records.back();
    if (!info.isTransition && (!top.m_Type->isMaster || info.isForceHide)) Forget(top.id);
    info.panelType = top.m_Type;
    co_await RunHide(std::move(info));
}

Task<> ScreenStack::RunHide(Info info) {
    const PanelId type = info.Target();
    if (type->layer == EPanelLayerType::None) {
        GDebug::Error.LogFormat("閉じるパネルのLayerが不正です - {0} : None", type->Name());
    } else if (!type->isMaster || info.isForceHide || info.isTransition) {
        auto& layer = root.Layer(type->layer);
        bool done = false;
        try {
            co_await InTime(layer.Hide(type, info.isTransition));
            done = true;
        } catch (...) {
            engine::ReportFault(std::string("hiding ") + type->Name(), std::current_exception());
        }
        if (!done) layer.Abandon(type, info.isTransition);
    }
    Answer(info, nullptr);
}

// ---- showing ----

Task<> ScreenStack::RunShow(Info info) {
    const PanelId type = info.Target();
    if (type->layer == EPanelLayerType::None) {
        GDebug::Error.Log("Not Find Layer");
        Answer(info, nullptr);
        ShowTop();
        co_return;
    }
    const bool isTop =
        !records.empty() && (info.parentData ? records.back().m_ParentData == info.parentData
                                             : records.back().m_Type == type && !records.back().m_ParentData);
    if (IsScreen(type) && !isTop) records.push_back({type, info.parentData, nextRecord++});
    const int record = IsScreen(type) ? records.back().id : 0;

    auto& layer = root.Layer(type->layer);
    Ref<BaseViewPanel> panel;
    try {
        panel = co_await InTime(info.parentData ? layer.Show(info.parentData, record)
                                                : layer.Show(type, info.isTransition, record));
        if (panel && panel->IsDying()) throw engine::GoneError("the panel destroyed itself");
    } catch (...) {
        engine::ReportFault(std::string("showing ") + type->Name(), std::current_exception());
        panel = nullptr;
    }
    if (!panel) panel = layer.Abandon(type, false);  // the hub stays although a hook of it failed
    if (!panel && type->isMaster && info.tries < MasterTries) {
        ++info.tries;
        Add(std::move(info), true);
        co_return;
    }
    if (!panel || !panel->IsTransition()) Forget(record);
    if (panel && panel->IsNextPanelStay()) holder = record;
    Answer(info, panel);
    if (!panel && IsScreen(type)) ShowTop();
}

void ScreenStack::Tend() {
    if (isSending || records.empty()) return;
    const auto top = records.back();
    const auto panel = root.Layer(top.m_Type->layer).Get(top.m_Type);
    if (panel && !panel->IsDying()) return;
    GDebug::Error.LogFormat("{0} is lost", top.m_Type->Name());
    if (top.m_Type->isMaster)
        ShowTop();
    else
        Return({.record = top.id}, true);
}

// After a show that failed: the screen that was there before.
void ScreenStack::ShowTop() {
    if (!records.empty()) Add(ShowAgain(records.back(), nullptr), true);
}

ScreenStackInfo ScreenStack::ShowAgain(const ScreenTransitionInfo& record, Info::Callback callback) {
    return {.panelType = record.m_ParentData ? nullptr : record.m_Type,
            .parentData = record.m_ParentData,
            .callback = std::move(callback),
            .isTransition = true,
            .isUrgent = true};
}

void ScreenStack::Forget(int record) {
    std::erase_if(records, [record](auto& r) { return r.id == record; });
    if (holder == record) holder = 0;
}

Task<> ScreenStack::RunUpdate(Info info) {
    Ref<BaseViewPanel> panel;
    if (records.empty()) {
        GDebug::Editor.Log("遷移が存在しません  -- TopUpdate");
    } else {
        auto* type = records.back().m_Type;
        panel = root.Layer(type->layer).Get(type);
        if (panel) Go(panel->Refresh());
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
}

}  // namespace Nuvo::UI
