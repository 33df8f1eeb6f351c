// The one queue of screen actions, and the list of screens that a return leads back to. A change of screen is one
// action, which hides the old and shows the new. One runs at a time, behind the input guard, and always ends: a hook
// that throws, loses its panel or gives no sign costs its panel, and the screen that was there before is shown again.
// Whoever leaves the list is switched off.
#pragma once
#include <deque>

#include "ui/panels/LayerController.h"
#include "ui/panels/ParentPanel.h"

namespace Nuvo::UI {

class PanelRoot;

// One queued action.
struct ScreenStackInfo {
    enum class EPlayType { Show = 0, Return = 100, TopUpdate = 120, CleanPanel = 500 };
    using Callback = std::function<void(Ref<BaseViewPanel>)>;

    EPlayType playType = EPlayType::Show;
    PanelId panelType = nullptr;                 // none for a frame
    std::shared_ptr<BaseParentData> parentData;  // of a frame
    Callback callback;                           // gets the panel that is shown at the end, or none
    bool isForceHide = false;                    // a master panel is hidden and forgotten too
    int record = 0;                              // a return: closes only this screen, or nothing
    bool isFull = false;                         // a return: through all screens
    bool isUrgent = false;                       // runs although a panel holds the queue

    PanelId Target() const { return parentData ? parentData->parentType() : panelType; }
};
DESCRIBED_ENUM(ScreenStackInfo::EPlayType)

// A screen that a return can lead to. The last one is on top.
struct ScreenTransitionInfo {
    PanelId m_Type = nullptr;
    std::shared_ptr<BaseParentData> m_ParentData;
    int id = 0;
    bool holdsQueue = false;  // no other screen comes before it returns
};

class ScreenStack {
  public:
    explicit ScreenStack(PanelRoot& root);

    void Show(PanelId type, std::shared_ptr<BaseParentData> data, ScreenStackInfo::Callback callback);
    // With isFirst the return goes ahead of all that waits.
    void Return(ScreenStackInfo info, bool isFirst);
    void UpdateTop(ScreenStackInfo::Callback callback);
    void Clean(bool isForce);
    // In every frame: the screen on top makes way for a question, and when it was destroyed from outside, the one
    // before it comes back.
    void Tend();

    const std::vector<ScreenTransitionInfo>& Records() const { return records; }
    std::size_t ActionCount() const { return actions.size(); }
    // An action runs, or is about to.
    bool IsBusy() const { return isSending; }
    // Dialogs that wait for the player.
    int OpenDialogs() const;
    // Another screen comes right after the one that leaves, and it stays dark behind it.
    bool HasComer() const;
    // While some stand, no further action begins; and further screens are announced.
    int blocks = 0, comers = 0;

    Scope& scope;  // the root's: it ends while all objects are still whole

  private:
    using Info = ScreenStackInfo;
    using Panel = Ref<BaseViewPanel>;
    void Add(Info info, bool first = false);
    void Wake();
    Task<> Pump();
    bool IsHeld() const;
    std::optional<Info> TakeNext();
    Task<> Run(Info info);
    Task<> RunShow(Info info);
    Task<> RunReturn(Info info);
    Task<> RunUpdate(Info info);
    Task<> RunClean(Info info);
    Task<> MakeWay();

    Task<> HideTop(bool isTransition, bool isForceHide = false);
    Task<Panel> LeaveTop(bool isForceHide);
    void LeaveCovered(int record, bool isForceHide);
    Task<Panel> ShowTop();
    Task<Panel> Present(ScreenTransitionInfo screen, bool isReturn);
    Task<Panel> TryToShow(ScreenTransitionInfo screen, bool isReturn);
    void MakeRoom(EPanelLayerType layer);
    void RestoreHeader();
    ScreenTransitionInfo* Find(int record);
    void Forget(int record);
    static void Answer(const Info& info, Panel panel);

    PanelRoot& root;
    std::deque<Info> actions;
    std::vector<ScreenTransitionInfo> records;
    int nextRecord = 1;
    bool isSending = false;
};

}  // namespace Nuvo::UI
