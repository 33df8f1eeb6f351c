/*
 * Shows the badge of a series and loads its picture in the background. A story id is followed
 * through its episode to the series and ends in the other Set, which chooses the image path and
 * starts Load.
 */
#include "ui/resources/SeriesIcon.h"

#include "content/ImagePathFactory.h"
#include "content/Res.h"
#include "frame/log/GDebug.h"
#include "master/IMasterDataManager.h"
#include "master/StoryRows.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ {

using Lumeria::IMaster::IMasterDataManager;

DESCRIBE_LAYOUT(SeriesIcon, IconBase, FIELDS(m_BookImg, m_SeriesIcon, uiMaskDisableGroup), ACTIONS())

Ref<SeriesIcon> SeriesIcon::Create(Ref<Node> parent) { return Nuvo::Res::Instantiate<SeriesIcon>(parent); }

void SeriesIcon::Set(ESeries newSeries, bool isBookIconPath, bool bookEnable, std::optional<engine::Vec3> position) {
    series = newSeries;
    // Switched off before the check for Error, so that a badge used again does not go on showing
    // the series it had before.
    node->SetActive(false);
    if (series == ESeries::Error) return;
    Go(Load(isBookIconPath ? ImagePathFactory::BookStoryIcon(series) : ImagePathFactory::SeriesIcon(series), position));
    m_BookImg->node->SetActive(bookEnable);
}

Task<> SeriesIcon::Load(std::string path, std::optional<engine::Vec3> position) {
    const auto picture = co_await Nuvo::UI::Utility::ImageUtility::LoadTask(m_SeriesIcon, path, true, true);
    // Moves the picture only once it has come. If loading yields none, the image keeps its place.
    if (picture && position) m_SeriesIcon->node->SetLocalPosition(*position);
}

void SeriesIcon::Set(int mStoryId, bool bookEnable) {
    const auto story = IMasterDataManager::Get<MStory>(mStoryId);
    // A missing row of either kind is logged and ends the call before the series or the picture is
    // touched.
    if (!story) return GDebug::Error.LogFormat("参照するIDが存在しません  `MStory.id == {0}`", mStoryId);
    const auto episode = IMasterDataManager::Get<MStoryEpisode>(story->m_story_episode_id);
    if (!episode)
        return GDebug::Error.LogFormat("参照するIDが存在しません  `MStoryEpisode.id == {0}`",
                                       story->m_story_episode_id);
    Set(episode->series, false, bookEnable);
}

void SeriesIcon::SetSeriesIconZero() { m_SeriesIcon->node->GetRect()->SetAnchoredPosition({}); }

// Without a group the badge counts as interactable, and SetInteractable changes nothing.
bool SeriesIcon::Interactable() const { return !uiMaskDisableGroup || uiMaskDisableGroup->Interactable(); }
void SeriesIcon::SetInteractable(bool on) {
    if (uiMaskDisableGroup) uiMaskDisableGroup->SetInteractable(on);
}

}  // namespace ZQ
