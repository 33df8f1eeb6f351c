// What the dialogs say about a chapter that the player does not have yet: which mission opens it, or what an event
// asks.
#pragma once
#include "engine/canvas/Label.h"
#include "ui/panels/ParentPanel.h"

namespace ZQ::Memorys {

class MemorysChallangeLockDialog : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    void WidenFrame();
    Ref<engine::Label> challengeTxt, rankLockTxt;
    Ref<Node> iconRt;
};

struct MemorysChallangeLockDialogData : Nuvo::UI::ChildData<MemorysChallangeLockDialog> {
    explicit MemorysChallangeLockDialogData(int id) : mTaskId(id) {}
    int mTaskId;
};

class MemorysEventLockDialog : public Nuvo::UI::ChildPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    static constexpr float initPointTitleWidth = 224, initPointTxtPosX = 5;
    Ref<engine::Label> lockTermTxt, lockPointTitleTxt, lockPointTxt;
    Ref<Node> lockPointIconTxtRt;
};

struct MemorysEventLockDialogData : Nuvo::UI::ChildData<MemorysEventLockDialog> {
    explicit MemorysEventLockDialogData(int id) : mStoryId(id) {}
    int mStoryId;
};

}  // namespace ZQ::Memorys
