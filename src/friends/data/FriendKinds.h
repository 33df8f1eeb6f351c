// The enumerations that the friend screens share.
#pragma once

namespace ZQ::Friend {

// The tabs of the friend dialog, in the order of their buttons.
enum class EFriendDialogTabEnum { Friend, Approval, Visitor, Search, Ranking };

// What another player is to this one, named by what their profile offers.
enum class TypeProfile {
    Friend,
    Approval,  // a stranger, who can be asked
    Cansel,    // the player has asked them
    Block,
    Agree,  // they have asked the player
};

// What a question about another player is about.
enum class EFriendDlgType { Apply, Cansel, Agree, Delete, Refuse, Block, Release };

}  // namespace ZQ::Friend
