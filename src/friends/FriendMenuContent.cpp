/*
 * Lists the fields of BaseFriendMenuContent for its layout, with no actions, so a field renamed in
 * the class must be renamed here too.
 */
#include "friends/FriendMenuContent.h"

namespace ZQ::Friend {

DESCRIBE_LAYOUT(BaseFriendMenuContent, Component,
                FIELDS(CharacterIconBase, CharacterIconPattern, CharacterIconImg, RankText, FriendNameText,
                       RemaingLikeTxt, RemaingHelpTxt, RemaingLikeIcon, RemaingHelpIcon, FriendOnlyUI, LovingState,
                       LikeBtnMask, HelpBtnMask, TogetherBtnMask, RandomVisitMask),
                ACTIONS())

}  // namespace ZQ::Friend
