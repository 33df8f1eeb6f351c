/*
 * Ties the room, layout, story, tutorial and character records to the keys of the answers, and
 * finds master rows by the ids in them. The character and costume records ask the master data at
 * each call, while a piece of furniture keeps the row it found.
 */
#include "protocol/TownRecords.h"

#include "master/MasterDataManage.h"

DESCRIBE(RoomFurniture, PlayerFloorId, ID, MGoodsId, MGoodsType, PosX, PosY, PosZ, RotateAngle, DbParentId)
DESCRIBE(RoomFloor, CreatedAt, Height, ID, Length, MGoodsFloorId, MGoodsWallpaperId, MRoomFloorId)
DESCRIBE(BaseLayoutInfo, X, Y)
DESCRIBE_MORE(TownLayoutInfo, BaseLayoutInfo)
DESCRIBE_MORE(RoomLayoutInfo, BaseLayoutInfo)
DESCRIBE(UserLayoutInfo, TownObjectList, RoomObjectList)
DESCRIBE(PlayerStoryMemoryInfo, ReadMainMStoryIds, ReadSubMStoryIds, ReadCardMStoryIds, OpenMainMStoryIds,
         OpenSubMStoryIds, OpenCardMStoryIds)
DESCRIBE(TutorialStateInfo, Id, MTutorialId, Progress)

const ZQ::Row<ZQ::MGoods>& RoomFurniture::MGoods() const {
    // MGoodsId has to be set before the first call, since a row once found is kept. A lookup that
    // found nothing is tried again next time.
    if (!mGoods) mGoods = MasterDataManage::Get<ZQ::MGoods>(MGoodsId);
    return mGoods;
}

namespace ZQ {

DESCRIBE(PlayerCharacter, ID, MCharacterId, MLovingCharacterRankId, TotalPoint, CreatedAt)
DESCRIBE(PlayerCostumeInfo, MCharacterId, MGoodsId)

Row<ZQ::MCharacter> PlayerCharacter::MCharacter() const { return MasterDataManage::Get<ZQ::MCharacter>(MCharacterId); }
// The rank is the one the server sent; it is not worked out from TotalPoint.
Row<ZQ::MLovingCharacterRank> PlayerCharacter::MLovingCharacterRank() const {
    return MasterDataManage::Get<ZQ::MLovingCharacterRank>(MLovingCharacterRankId);
}
Row<ZQ::MCharacter> PlayerCostumeInfo::MCharacter() const {
    return MasterDataManage::Get<ZQ::MCharacter>(MCharacterId);
}
Row<ZQ::MGoods> PlayerCostumeInfo::MGoods() const { return MasterDataManage::Get<ZQ::MGoods>(MGoodsId); }

}  // namespace ZQ
