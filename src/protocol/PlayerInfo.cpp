/*
 * Describes the members of the player's record by name, for code that handles records generically.
 */
#include "protocol/PlayerInfo.h"

namespace ZQ::API {

// A new member must be listed here too, or code that goes by the description won't see it. Uuid is
// in the list, so writing out a whole described record would also show the key to the account.
DESCRIBE(ZQPlayerInfo, Birthday, BirthdayForPay, BuildingGrid, BuildingMaterialCap, BuildingMaterialGrid, ClothesGrid,
         ClothesMaterialCap, ClothesMaterialGrid, ClothingTicket, Coin, ComebackLoginCount, Comment, CookingGrid,
         CookingShareGrid, CookingMaterialCap, CookingMaterialGrid, DailyLoginCount, Diamond, Exp,
         ExpandBuildingGridNum, ExpandBuildingMaterialGridNum, ExpandClothesGridNum, ExpandClothesMaterialGridNum,
         ExpandCookingGridNum, ExpandCookingMaterialGridNum, ExpandCookingShareGridNum, FreeDiamond, FriendPoint,
         GachaPoint, ID, IsSetMigrationPw, IsShowBirthday, LastLoginAt, LastLoginBonusAt, Name, NewcomerLoginCount,
         ProfilePhoto, Rank, FriendId, SignUpAt, SpecialLoginCount, Status, TotalLoginCount, TutorialEndTime,
         TutorialInfo, TutorialStep, Uuid, SnsId, MPlayerTitleId)

}  // namespace ZQ::API
