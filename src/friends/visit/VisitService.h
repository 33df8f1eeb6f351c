// Takes the player into another player's room or into the NPC friend's, and home again. While a visit lasts the
// visiting menu stands in the hub's place; when that menu is lost, the visit ends.
#pragma once
#include "engine/core/Task.h"
#include "frame/SceneName.h"
#include "frame/single/DataController.h"
#include "protocol/FriendRecords.h"

namespace ZQ::Room {
struct RoomVisit;
}

namespace ZQ::Friend {

class VisitService : public Nuvo::DataController<VisitService> {
  public:
    // `isRanking`: the record is a row of the ranking, which the host's profile has to know.
    static void SetHangOutDlg(const IFriendInfo& host, bool isRanking = false, bool isRandomJump = false);
    // The same for somebody of whom only the id is known.
    static void OnFriendMyRoom(const std::string& friendId);
    static void OnHongOutNPC();
    // The door: back to where the first visit began, with the friend dialog open.
    static void SetBackOutDlg();
    // To the town instead, wherever the visit began.
    static void onBackMyTown();
    // Shows what a friend is cooking, to help with it.
    static void OnKitchen(const IFriendInfo& host);

    // Whose room was visited last.
    IFriendInfo FriendInfo;
    bool isRanking = false;

    // Recommended players who have not been dropped in on yet.
    std::vector<IFriendInfo> RoomJumpDataList;
    // Asks for new ones when none is left, once in each room.
    Task<> RefillRoomJumps();

  private:
    class Journey;
    Task<> Search(std::string friendId);
    Task<> OnHongOut(IFriendInfo host, bool isRankingRow, bool isRandomJump);
    Task<> Enter(Room::RoomVisit visit, bool isRandomJump);
    Task<> Stay();
    Task<> GoHome(ESceneName scene, bool isByDoor);
    bool CanSetOut() const;

    ESceneName SceneName = ESceneName::NELIA_ROOM;  // to return to
    bool isOnTheWay = false, hasAskedForJumps = false;
    int journeys = 0;
};

}  // namespace ZQ::Friend
