// The stories before an event. Each is asked of the server, noted as read, told, and followed by what it has paid.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "master/EventRows.h"
#include "master/Row.h"
#include "ui/panels/ParentPanel.h"

namespace ZQ::Event {

enum class EEventPrologueTriggerType { ChooseToRead = 0, ForceToRead = 1 };

struct EventPrologues {
    // Those that the player is entitled to and has not read, by their ids.
    static EventPrologues DueFor(const MEvent& event);

    int mEventId = 0;
    std::vector<Row<MEventPrologue>> queue;
    bool isForceHowToUse = false;  // the event's very first prologue is among them
};

// A request that fails costs its prologue or its story, for this showing.
Task<> Tell(EventPrologues prologues);

// Asks whether to watch a story now.
class MemorysChapterPlayDlg_Event : public Nuvo::UI::ChildPanel {
  public:
    // Ends with the player's answer; with none when the story's rows are missing.
    static Task<std::optional<bool>> Ask(int mStoryId);
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::Image> thumbnail;
    Ref<engine::Label> chapterText;
};

struct MemorysChapterPlayDlg_EventData : Nuvo::UI::ChildData<MemorysChapterPlayDlg_Event> {
    explicit MemorysChapterPlayDlg_EventData(int id) : mStoryId(id) {
        OverrideSize = {1112, 795};
        OverridePosition = {0, -14};
    }
    int mStoryId;
};

}  // namespace ZQ::Event
