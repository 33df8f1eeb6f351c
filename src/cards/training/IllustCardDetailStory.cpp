/*
 * Fills the stories tab from the selected card: the old rows go, each story gets a new one, and
 * the title comes from the first story's episode.
 */
#include "cards/training/IllustCardDetailStory.h"

#include "cards/training/IllustCardEnhanceDataController.h"
#include "engine/scene/Copy.h"
#include "master/Localized.h"

namespace ZQ::IllustCardAlbum {

DESCRIBE_LAYOUT(IllustCardDetailStory, Component, FIELDS(titleTxt, seriesParent, rowParent, rowOriginal), ACTIONS())

void IllustCardDetailStory::SetStoryBox() {
    const auto card = IllustCardEnhanceDataController::Instance().GetSelectingCard();
    // Without stories the tab stays untouched, and front() further down relies on the list not
    // being empty here.
    if (!card || card->Master().StoryList.empty()) return;
    const MCardInfo& master = card->Master();
    if (master.mCard->series != ESeries::Error) {
        if (!seriesIcon) seriesIcon = SeriesIcon::Create(seriesParent);
        seriesIcon->Set(master.mCard->series, false, false);
        seriesIcon->node->SetActive(true);
    }
    rowParent->DestroyChildren();
    // The rows keep the order of StoryList.
    for (auto& story : master.StoryList) {
        const auto row = engine::Instantiate(rowOriginal, *rowParent);
        row->node->SetActive(true);
        row->Init(*card, story);
    }
    const auto& episode = master.StoryList.front().mEpisode;
    titleTxt->text = episode ? Localized(episode->title) : std::string();
}

}  // namespace ZQ::IllustCardAlbum
