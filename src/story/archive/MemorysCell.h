// An episode in the archive, and the rows of its chapters.
#pragma once
#include "engine/canvas/Label.h"
#include "master/Row.h"
#include "master/StoryRows.h"
#include "ui/widgets/PoolComponent.h"
#include "ui/widgets/UIMaskDisable.h"

namespace ZQ::Memorys {

// What the panel prepares for one episode and hands to its cell. The height it reports must match
// the rows that MemorysCell::Set lays out, as the panel places the next cell by it.
struct MemorysCellData {
    using Callback = std::function<void(const MemorysCellData&)>;
    // Both the step between chapter rows and the height that each adds: three open chapters add
    // 390.
    static constexpr float ChapterPitch = 130;

    MemorysCellData(int episodeId, std::vector<Row<MStory>> stories, Callback onClick);
    bool IsOpen() const;
    float ChaptersHeight() const { return IsOpen() ? ChapterPitch * float(mStoryList.size()) : 0; }

    int mEpisodeId;
    Row<MStoryEpisode> mStoryEpisode;
    std::vector<Row<MStory>> mStoryList;  // by their ids; never empty
    // Worked out once, when the data is made, unlike IsOpen(), which follows the controller.
    bool IsLock;
    Callback callBack;
};

class MemorysChapterCell : public Nuvo::UI::UIComponent {
  public:
    void Set(int storyId);
    DESCRIBED

  private:
    void OnClick();
    Ref<engine::Label> titleTxt, descriptionTxt;
    Ref<Node> clearIcon, lockIcon;
    Ref<UIMaskDisable> uiMaskDisable;
    int mStoryId = 0;
};

class MemorysCell : public Nuvo::UI::UIComponent {
  public:
    void Set(MemorysCellData data);
    // 0 until the cell has been filled.
    int EpisodeId() const { return cellData ? cellData->mEpisodeId : 0; }
    DESCRIBED

  private:
    void OnClick();
    Ref<engine::Label> titleTxt;
    Ref<UIMaskDisable> uiMaskDisable;
    Ref<Node> openIcon, closeIcon, lockIcon;
    Ref<engine::Image> Bg;
    Ref<MemorysChapterCell> chapterCell;
    Ref<Nuvo::UI::PoolComponent> mPool;
    // Empty until the first Set, which must come before OnClick, since that reads it.
    std::optional<MemorysCellData> cellData;
};

}  // namespace ZQ::Memorys
