// Records of the characters whom the player knows, of the player's room, of stories, and of where things stand.
#pragma once
#include "master/AffectionRows.h"
#include "master/CharacterRows.h"
#include "master/GoodsRows.h"
#include "master/Row.h"
#include "protocol/Records.h"

namespace ZQ {

// How much one character likes the player.
struct PlayerCharacter {
    int ID = 0, MCharacterId = 0, MLovingCharacterRankId = 0, TotalPoint = 0;
    std::int64_t CreatedAt = 0;

    Row<ZQ::MCharacter> MCharacter() const;
    Row<ZQ::MLovingCharacterRank> MLovingCharacterRank() const;
    DESCRIBED
};

// What one character wears.
struct PlayerCostumeInfo {
    int MCharacterId = 0, MGoodsId = 0;

    Row<ZQ::MCharacter> MCharacter() const;
    Row<ZQ::MGoods> MGoods() const;
    DESCRIBED
};

}  // namespace ZQ

// One piece of furniture that stands in a room.
class RoomFurniture {
  public:
    int PlayerFloorId = 0, ID = 0, MGoodsId = 0, MGoodsType = 0;
    int PosX = 0, PosY = 0, PosZ = 0;  // hundredths
    int RotateAngle = 0;               // quarter turns
    int DbParentId = 0;                // the piece that it stands on; 0 for the floor

    const ZQ::Row<ZQ::MGoods>& MGoods() const;  // looked up once
    DESCRIBED

  private:
    mutable ZQ::Row<ZQ::MGoods> mGoods;
};

// A room, with the tiles of its floor and walls as JSON texts.
struct RoomFloor {
    int CreatedAt = 0, Height = 0, ID = 0, Length = 0;
    std::string MGoodsFloorId, MGoodsWallpaperId;
    int MRoomFloorId = 0;
    DESCRIBED
};

// Where something stands.
struct BaseLayoutInfo {
    int X = 0, Y = 0;
    DESCRIBED
};
struct TownLayoutInfo : BaseLayoutInfo {
    DESCRIBED
};
struct RoomLayoutInfo : BaseLayoutInfo {
    DESCRIBED
};
struct UserLayoutInfo {
    Records<TownLayoutInfo> TownObjectList;
    Records<RoomLayoutInfo> RoomObjectList;
    DESCRIBED
};

// Which stories the player has read, and which are open, as lists of ids with commas between them.
struct PlayerStoryMemoryInfo {
    std::string ReadMainMStoryIds, ReadSubMStoryIds, ReadCardMStoryIds;
    std::string OpenMainMStoryIds, OpenSubMStoryIds, OpenCardMStoryIds;
    DESCRIBED
};

// How far a part of the tutorial is.
struct TutorialStateInfo {
    int Id = 0, MTutorialId = 0, Progress = 0;
    DESCRIBED
};
