// What the look-ups ask of later features. A feature fills in its own answers when it starts; until
// then these hold.
#pragma once
#include <functional>

#include "master/EventRows.h"
#include "master/GachaRows.h"
#include "master/Row.h"
#include "master/StoryRows.h"

namespace ZQ {

struct ContentHooks {
    ContentHooks();

    // ---- stories ----
    std::function<bool(const MStory&)> IsHaveStory, IsReadStory, IsViewStory;
    std::function<bool(const MStoryEpisode&)> IsLockEpisode;
    // ---- missions ----
    std::function<bool(int mTaskId)> IsClearTask;
    // ---- gacha: what is in force for the player now ----
    std::function<std::vector<Row<MGachaSettings>>(const MGacha&)> CurrentGachaSettings;
    std::function<Row<MGachaSettings>(const MGacha&)> GetCurrentStepupGachaSetting;
    std::function<std::vector<Row<MGachaCost>>(const std::vector<Row<MGachaSettings>>&)> AvailableGachaCosts;
    std::function<Rows<MGachaBasicBonus>(const MGachaCost&)> GetBasicBonus;
    // ---- events ----
    // Whether the player may draw from the box once more; none where its state is not known.
    std::function<std::optional<bool>(int boxGachaId)> IsEnableDrawBoxGacha;
};

}  // namespace ZQ
