// The characters that the player called into the room and the town.
#pragma once
#include <vector>

#include "frame/records/SJson.h"

namespace ZQ {

struct PersistentSelectedCharacters : SJson<PersistentSelectedCharacters> {
    std::vector<int> SelectedCharacterDataList;  // by slot; 0 is an empty one
    DESCRIBED

    static bool SetSelectedCharactersDataList(const std::vector<int>& list);
};

}  // namespace ZQ
