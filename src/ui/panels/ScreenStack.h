// The one queue of screen actions, and the list of screens that a return leads back to. One action runs at a time,
// behind the input guard, and always ends: a hook that throws, loses its panel or gives no sign costs its panel, and
// the screen that was there before is shown again.
#pragma once
#include <deque>

#include "ui/panels/LayerController.h"
#include "ui/panels/ParentPanel.h"

namespace Nuvo::UI {

class PanelRoot;

// One queued action.
struct ScreenStackInfo {
    enum class EPlayType { Show = 0, TopHide = 1, Hide = 10, Return = 100, TopUpdate = 120, CleanPanel = 500 };
    using Callback = std::function<void(Ref<BaseViewPanel>)>;

    EPlayType playType = EPlayType::Show;
    PanelId panelType = nullptr;                 // none for a frame
    std::shared_ptr<BaseParentData> parentData;  // of a frame
    Callback callback;                           // gets the panel that is shown at the end, or none
    bool isTransition = false;                   // a show: leads back; a hide: makes way for a screen on top
    bool isForceHide = false;                    // a master panel is hidden and forgotten too
    int record = 0;                              // a return: closes only this screen, or nothing
    bool isUrgent = false;                       // runs although a panel holds the queue
    int tries = 0;                               // a master panel that was lost is made again, a few times

    PanelId Target() const { return parentData ? parentData->parentType() : panelType; }
};
DESCRIBED_ENUM(ScreenStackInfo::EPlayType)

// A screen that a return can lead to. The last one is on top.
struct ScreenTransitionInfo {
    PanelId m_Type = nullptr;
    std::shared_ptr<BaseParentData> m_ParentData;
    int id = 0;
};

class ScreenStack {
  public:
    explicit ScreenStack(PanelRoot& root);

    void Show(PanelId type, std::shared_ptr<BaseParentData> data, ScreenStackInfo::Callback callback);
    // The return goes ahead of all others when isFirst is set, or when a panel holds the queue.
    void Return(ScreenStackInfo info, bool isFirst);
    void UpdateTop(ScreenStackInfo::Callback callback);
    void Clean(bool isForce);
    // In every frame: when the screen on top was destroyed from outside, the one before it comes back.
    void Tend();

    const std::vector<ScreenTransitionInfo>& Records() const { return records; }
    std::size_t ActionCount() const { return actions.size(); }
    // Dialogs that wait for the player.
    int OpenDialogs() const;
    // While it stands, no further action begins.
    int blocks = 0;

    Scope& scope;  // the root's: it ends while all objects are still whole

  private:
    using Info = ScreenStackInfo;
    void Add(Info info, bool first = false);
    Task<> Pump();
    Task<> Run(Info info);
    Task<> RunShow(Info info);
    Task<> RunHide(Info info);
    Task<> RunTopHide(Info info);
    Task<> RunReturn(Info info);
    Task<> RunUpdate(Info info);
    Task<> RunClean(Info info);
    void ShowTop();
    void Forget(int record);
    static Info ShowAgain(const ScreenTransitionInfo& record, Info::Callback callback);
    static void Answer(const Info& info, Ref<BaseViewPanel> panel);

    PanelRoot& root;
    std::deque<Info> actions;
    std::vector<ScreenTransitionInfo> records;
    int nextRecord = 1;
    bool isSending = false;
    int holder = 0;  // the record of a panel that lets no other screen come before it returns
};

}  // namespace Nuvo::UI
