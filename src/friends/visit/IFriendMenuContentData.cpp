/*
 * Writes the host's picture, rank and name into the menu and switches the parts that only a
 * player's room has; both kinds of content call ShowPlayersParts and ShowHost from SetUp.
 */
#include "friends/visit/IFriendMenuContentData.h"

namespace ZQ::Friend {

DESCRIBE_LAYOUT(BaseFriendMenuContent, Component,
                FIELDS(CharacterIcon, RankText, FriendNameText, RemaingLikeTxt, RemaingHelpTxt, FriendOnlyUI,
                       LovingState, LikeBtnMask, HelpBtnMask, TogetherBtnMask, RandomVisitMask),
                ACTIONS())

void BaseFriendMenuContent::ShowHost(EPlayerAvatar avatar, int rank, std::string name) {
    CharacterIcon->Show(avatar);
    RankText->text = std::to_string(rank);
    FriendNameText->text = std::move(name);
}

void BaseFriendMenuContent::ShowPlayersParts(bool isPlayer) {
    for (auto& part : FriendOnlyUI) part->SetActive(isPlayer);
}

}  // namespace ZQ::Friend
