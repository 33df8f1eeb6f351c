// One line in a production screen's list of effects: what all skills of one kind add up to.
#pragma once
#include "protocol/cards/MCardInfo.h"

namespace ZQ {

struct DeckEffectItemData {
    // At least one skill, all of the same kind.
    explicit DeckEffectItemData(const std::vector<MCardSkillInfo>& skillInfos);

    std::string BuffName, ValueStr, IconPath;
    int ValueType = 0;
};

}  // namespace ZQ
