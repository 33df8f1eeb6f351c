/*
 * Fills the title card from the story that StoryController currently holds, then fades it in and
 * later out. OnShowTask starts loading the pictures and sets the texts before it makes the node
 * active, and OnHideTask turns the node off once the fade is done. The base class does the work
 * and asks the two derived ones just for picture paths, so their cards differ by art alone.
 */
#include "story/title/StoryTitle.h"

#include "content/ImagePathFactory.h"
#include "master/Localized.h"
#include "master/MasterDataManage.h"
#include "story/StoryController.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::Story {

using Nuvo::UI::Utility::ImageUtility;
using Paths = ImagePathFactory;

DESCRIBE_LAYOUT(BaseStoryTitle, Nuvo::UI::LongLoadingPanel,
                FIELDS(seriesIcon, seriesTitle, episodeTitle, magicCircle, seriesText, episodeText, chapterNumber,
                       chapterRT, canvasGroup),
                ACTIONS())
DESCRIBE_LAYOUT(StoryTitle, BaseStoryTitle, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(IfStoryTitle, BaseStoryTitle, FIELDS(), ACTIONS())

Task<> BaseStoryTitle::OnShowTask() {
    const auto mStory = MasterDataManage::Get<MStory>(StoryController::Instance().mStoryId);
    LoadArt(mStory);
    ShowChapter(mStory ? mStory->chapter : 0);
    node->SetActive(true);
    if (canvasGroup) {
        // Cleared in the same step that activates the node, before the first wait, so that the
        // full card is not seen for a moment ahead of the fade.
        canvasGroup->alpha = 0;
        co_await FadeTo(1).SetEase(engine::Ease::OutQuad);
    }
    co_await engine::Seconds{0.3};
}

Task<> BaseStoryTitle::OnHideTask() {
    if (canvasGroup) co_await FadeTo(0).SetEase(engine::Ease::Linear);
    co_await engine::Seconds{0.2};
    node->SetActive(false);
}

// Starts from the present alpha, so a fade out takes over wherever the fade in has got to. It
// needs a canvasGroup; both callers check for one.
engine::Tween BaseStoryTitle::FadeTo(float alpha) {
    return engine::Tween::Of<BaseStoryTitle, float>(*this, 0.6, canvasGroup->alpha, alpha,
                                                    [group = canvasGroup](float value) { group->alpha = value; });
}

static std::string SeriesName(const MStoryEpisode& episode) {
    const std::string name = Localized(engine::Format("SeriesName_{0}", int(episode.series)));
    return episode.is_original ? Localized("SeriesName_If", name) : name;
}

void BaseStoryTitle::LoadArt(const Row<MStory>& mStory) {
    // Either row may be missing: without the story no episode is looked up, and the pictures that
    // depend on a missing row get empty paths.
    const auto episode = mStory ? MasterDataManage::Get<MStoryEpisode>(mStory->m_story_episode_id) : nullptr;
    auto load = [](const Ref<engine::Image>& image, const std::string& path) {
        ImageUtility::LoadAsync(image, path, true, true);
    };
    load(magicCircle, mStory ? Paths::MagicCircle(mStory->magic_circle_series) : "");
    load(seriesIcon, episode ? GetSeriesIconPath(episode->series) : "");

    // The pictures of the names are lettered in Japanese; other languages get texts in their place.
    const bool isDrawn = episode && ZQLanguageManager::Language() == EZQLanguage::JP, isWritten = episode && !isDrawn;
    load(seriesTitle, isDrawn ? GetSeriesNameIconPath(episode->series) : "");
    load(episodeTitle, isDrawn ? Paths::StoryTitleEpisodeName(episode->id) : "");
    seriesText->text = isWritten ? SeriesName(*episode) : "";
    episodeText->text = isWritten ? Localized(episode->title) : "";
}

// Digits for which the card has no room are left out.
void BaseStoryTitle::ShowChapter(int chapter) {
    chapterRT->SetActive(chapter > 0);
    // The units come first, and the rest is divided by ten each time. Chapter 10 gives the first
    // slot 0, since the test looks at the 10 that is left, and the second slot 1; a third finds 0
    // left and is hidden.
    for (auto& digit : chapterNumber) {
        digit->node->SetActive(chapter > 0);
        if (chapter > 0) ImageUtility::LoadAsync(digit, GetChapterNumIconPath(chapter % 10), false, true);
        chapter /= 10;
    }
}

std::string StoryTitle::GetSeriesIconPath(ESeries series) const { return Paths::SeriesIcon(series); }
std::string StoryTitle::GetSeriesNameIconPath(ESeries series) const { return Paths::StorySeriesNameImg(series); }
std::string StoryTitle::GetChapterNumIconPath(int num) const {
    return engine::Format("Images/StoryTitle/Number_00/number_{0}.png", num);
}

std::string IfStoryTitle::GetSeriesIconPath(ESeries series) const { return Paths::IFStorySeriesIcon(series); }
std::string IfStoryTitle::GetSeriesNameIconPath(ESeries series) const { return Paths::IFStorySeriesNameImg(series); }
std::string IfStoryTitle::GetChapterNumIconPath(int num) const {
    return engine::Format("Images/StoryTitle/Number_01/if_number_{0}.png", num);
}

}  // namespace ZQ::Story
