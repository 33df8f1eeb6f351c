// The player's options.
#pragma once
#include "frame/records/SJson.h"

namespace ZQ {

struct PersistentUserOptionSetting : SJson<PersistentUserOptionSetting> {
    static constexpr int MaxVolume = 100;

    int BgmVolume = 50, SeVolume = 50, VoiceVolume = 50;
    // Which notifications the player wants.
    bool CraftEndNotice = true, ProductionEndNotice = true, InfomationNotice = true, DeckCoolTimeEndotice = true;
    // Stories go on by themselves; only until the game ends.
    bool AutoStory = false;
    DESCRIBED
};

}  // namespace ZQ
