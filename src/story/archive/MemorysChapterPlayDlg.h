// Offers to play a chapter that the player has. Its first reading is told to the server, which pays for it.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "ui/panels/ParentPanel.h"

namespace ZQ::Memorys {

class MemorysChapterPlayDlg : public Nuvo::UI::ChildPanel {
  public:
    static void Show(int mStoryId);
    void OnShow() override;
    DESCRIBED

  private:
    Ref<engine::Image> thumbnail;
    Ref<engine::Label> storyTitleTxt, chapterNumberTxt;
};

struct MemorysChapterPlayDlgData : Nuvo::UI::ChildData<MemorysChapterPlayDlg> {
    explicit MemorysChapterPlayDlgData(int id) : mStoryId(id) {
        OverrideSize = {1112, 795};
        OverridePosition = {0, -14};
    }
    int mStoryId;
};

}  // namespace ZQ::Memorys
