/*
 * Fills a reward icon for a story: its emblem, the frame for its resource type and a formatted
 * amount that stays switched off.
 */
#include "story/StoryIcon.h"

#include "content/ImagePathFactory.h"
#include "master/MasterDataManage.h"

namespace ZQ {

DESCRIBE_LAYOUT(StoryIcon, IconBase, FIELDS(), ACTIONS())

StoryIconData::StoryIconData(int id, int amount) : mId(id), mAmount(amount), mStory(MasterDataManage::Get<MStory>(id)) {
    Param.IsAmount = false;
}

void StoryIcon::Set(StoryIconData story) {
    data = std::move(story);
    // Cleared here too, since a default-made StoryIconData never went through the constructor that
    // clears it.
    data.Param.IsAmount = false;
    LoadIcon(data.mStory ? ImagePathFactory::StoryIcon(data.mId) : "");
    Go(LoadFrame(IconUtility::FramePath(EResourceType::Story, data.mId)));
    ShowParam(data.Param, engine::Format("{0:N0}", data.mAmount));
}

}  // namespace ZQ
