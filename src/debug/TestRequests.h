// Requests that change a player at will. Only the tools send them, and only a server that was told to carries them out.
#pragma once
#include "protocol/requests/Requests.h"

#define TEST_REQUEST(Name, Base, path, ...)                                     \
    class Name : public Base {                                                  \
      public:                                                                   \
        explicit Name(Key key) : Base(key, "game/test/" path, {__VA_ARGS__}) {} \
    };

namespace ZQ::APIDebug {

using API::ZQApiLogic;

TEST_REQUEST(DebugAddPlayerExp, ZQApiLogic, "addPlayerExp", "exp")
TEST_REQUEST(DebugCharacterResetReward, ZQApiLogic, "characterResetReward", "mCharacterIds")
TEST_REQUEST(DebugCharacterResetTotalPoint, ZQApiLogic, "characterResetTotalPoint", "mCharacterIds")
TEST_REQUEST(DebugClearGachaLimit, ZQApiLogic, "clearGachaLimit")
TEST_REQUEST(DebugCompleteTask, ZQApiLogic, "completeTask", "mTaskId")
TEST_REQUEST(DebugFriendResetLovingPoint, ZQApiLogic, "friendResetLovingPoint")
TEST_REQUEST(DebugFriendResetReward, ZQApiLogic, "friendResetReward")

// Names the player before its arguments.
class PlayerRequest : public ZQApiLogic {
  protected:
    using ZQApiLogic::ZQApiLogic;
    void InitParams(const API::ApiArgs& args) override;
    virtual std::string Uuid() const;  // the profile's
};

class AddPlayerPresent : public PlayerRequest {
  public:
    explicit AddPlayerPresent(Key key)
        : PlayerRequest(key, "game/test/addPlayerPresent", {"resType", "resIds", "resCount", "recordCount"}) {}

  protected:
    std::string Uuid() const override;  // the device's
};

TEST_REQUEST(DebugCharacterAddTotalPoint, PlayerRequest, "characterAddTotalPoint", "mCharacterIds", "addPoint")
TEST_REQUEST(DebugFriendAddLovingPoint, PlayerRequest, "friendAddLovingPoint", "friendId", "addPoint",
             "isAddFriendPoint")
TEST_REQUEST(DebugUpdatePlayer, ZQApiLogic, "updatePlayer", "playerUuid", "coin", "gacha_point", "diamond",
             "free_diamond", "rank", "exp", "last_login_bonus_at", "last_login_at", "time_offset")

// Takes the offset alone; all else stays as the profile has it.
class DebugTimeOffset : public DebugUpdatePlayer {
  public:
    using DebugUpdatePlayer::DebugUpdatePlayer;

  protected:
    void InitParams(const API::ApiArgs& args) override;
};

}  // namespace ZQ::APIDebug

#undef TEST_REQUEST
