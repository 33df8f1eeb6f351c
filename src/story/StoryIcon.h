// A story among rewards, presents and wares: the emblem of its series, and never an amount.
#pragma once
#include "master/Row.h"
#include "master/StoryRows.h"
#include "ui/resources/ItemIcons.h"

namespace ZQ {

struct StoryIconDataParam : BaseResIconParam {};

struct StoryIconData {
    StoryIconData() = default;
    StoryIconData(int id, int amount);

    int mId = 0, mAmount = 0;
    Row<MStory> mStory;
    StoryIconDataParam Param;
};

class StoryIcon final : public ItemIcon<StoryIcon, StoryIconData> {
  public:
    void Set(int mStoryId, int amount) { Set({mStoryId, amount}); }
    void Set(StoryIconData story);
    DESCRIBED
};

}  // namespace ZQ
