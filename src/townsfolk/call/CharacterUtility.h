// Who may be called into room and town.
#pragma once

namespace ZQ {

struct CharacterUtility {
    // Only one who can be called at all, and is fond enough of the player.
    static bool CanCall(int m_character_id);
};

}  // namespace ZQ
