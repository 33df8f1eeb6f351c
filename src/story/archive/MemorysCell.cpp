/*
 * Draws one episode of the archive and, while it is unfolded, a pooled row for each of its
 * chapters. Whether an episode is open is kept in MemorysDataController, so it survives the cell
 * being filled anew. A click on an episode first changes that state and then calls back to the
 * owner, which lays out the list again; a click on a chapter goes straight to the story dialogs.
 */
#include "story/archive/MemorysCell.h"

#include "content/ImagePathFactory.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "story/StoryUtility.h"
#include "story/archive/MemorysDataController.h"
#include "ui/Hooks.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::Memorys {

using Story::StoryUtility;

DESCRIBE_LAYOUT(MemorysCell, Nuvo::UI::UIComponent,
                FIELDS(titleTxt, uiMaskDisable, openIcon, closeIcon, lockIcon, Bg, chapterCell, mPool),
                ACTIONS(OnClick))
DESCRIBE_LAYOUT(MemorysChapterCell, Nuvo::UI::UIComponent,
                FIELDS(titleTxt, descriptionTxt, clearIcon, lockIcon, uiMaskDisable), ACTIONS(OnClick))

MemorysCellData::MemorysCellData(int episodeId, std::vector<Row<MStory>> stories, Callback onClick)
    : mEpisodeId(episodeId),
      mStoryEpisode(MasterDataManage::Get<MStoryEpisode>(episodeId)),
      mStoryList(std::move(stories)),
      IsLock(StoryUtility::IsLock(mStoryEpisode)),
      callBack(std::move(onClick)) {
    // The order gives the chapters their places and makes the front story the one with the lowest
    // id. The rows are dereferenced here, so none may be missing.
    std::ranges::sort(mStoryList, {}, [](auto& story) { return story->id; });
}

bool MemorysCellData::IsOpen() const { return MemorysDataController::Instance().OpenEpisodeIds.contains(mEpisodeId); }

void MemorysCell::Set(MemorysCellData data) {
    const bool isOpen = data.IsOpen();
    uiMaskDisable->SetInteractable(!data.IsLock);
    openIcon->SetActive(!isOpen);
    closeIcon->SetActive(isOpen);
    lockIcon->SetActive(data.IsLock);
    titleTxt->text =
        Localized("MemorysCellEpisodeTitle", data.mStoryEpisode ? Localized(data.mStoryEpisode->title) : "");
    if (!cellData || cellData->mEpisodeId != data.mEpisodeId)  // or it would blink whenever a cell unfolds
        Nuvo::UI::Utility::ImageUtility::LoadAsync(Bg, ImagePathFactory::MemorysChapterCellImg(data.mEpisodeId), true,
                                                   true);

    // The rows of the last filling go back to the pool first; a closed cell then takes none,
    // because isOpen is part of the loop's condition.
    mPool->Clean<MemorysChapterCell>();
    for (std::size_t i = 0; isOpen && i < data.mStoryList.size(); ++i) {
        const auto row = mPool->Get(chapterCell, Ref<Node>(chapterCell->node->Parent()));
        row->Set(data.mStoryList[i]->id);
        // Rows hang downwards from the first: the third, with i = 2, lies at -260.
        row->rectTransform().SetAnchoredPosition({0, -MemorysCellData::ChapterPitch * float(i)});
    }
    // Stored last, because the picture test above compares with the episode that the cell showed
    // before.
    cellData = std::move(data);
}

void MemorysCell::OnClick() {
    const MemorysCellData data = *cellData;  // the callback fills this cell anew
    // Must come before the callback: IsOpen() asks the controller each time, so the owner already
    // sees the new state through the same data.
    if (!data.IsLock) MemorysDataController::Instance().OnOpenEpisode(!data.IsOpen(), data.mEpisodeId);
    data.callBack(data);
}

void MemorysChapterCell::Set(int storyId) {
    mStoryId = storyId;
    const auto mStory = MasterDataManage::Get<MStory>(storyId);
    const bool isLock = !StoryUtility::IsHave(mStory);
    titleTxt->text = Localized("MemorysChapterCellTxt", mStory ? mStory->chapter : 0);
    // A missing row is never had, so it is locked and mStory is not dereferenced.
    descriptionTxt->text = isLock ? "" : Localized(mStory->description);
    uiMaskDisable->SetInteractable(!isLock);
    lockIcon->SetActive(isLock);
    clearIcon->SetActive(StoryUtility::IsRead(mStory));
}

void MemorysChapterCell::OnClick() {
    engine::The<UiHooks>().playSound("se_common_switchingTab");
    StoryUtility::ShowStoryDialog(mStoryId);
}

}  // namespace ZQ::Memorys
