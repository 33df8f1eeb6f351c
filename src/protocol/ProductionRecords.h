// Records of what is being made in the player's slots, and of the limits on it.
#pragma once
#include <functional>
#include <optional>

#include "engine/core/Signal.h"
#include "engine/core/Task.h"
#include "frame/time/Date.h"
#include "master/GoodsRows.h"
#include "master/RecipeRows.h"
#include "master/Row.h"
#include "protocol/Enums.h"
#include "protocol/Records.h"

namespace ZQ {

// What decides the frame of an icon.
class IIconFrame {
  public:
    virtual ~IIconFrame() = default;
    virtual EProductionCategory category() const = 0;
};

// One production. A held one stays the same object from answer to answer, so that a screen can keep it. It watches its
// own end and reports it.
class PlayerProductionInfo : public IIconFrame, public std::enable_shared_from_this<PlayerProductionInfo> {
  public:
    int ID = 0;
    std::string FriendId, FriendName;  // of the friend it is cooked with
    EPlayerAvatar ProfilePhoto{};
    int MId = 0, MRoleId = 0, Count = 0;
    bool IsSpecial = false, IsTogetherCooking = false;
    int MCostumeRecipeId = 0, MGoodsRecipeId = 0, MPartyRecipeId = 0, MMaterialId = 0;
    std::string ShareUUid;  // of the shared slot it belongs to
    int GetExp = 0, GetFriendLovingPoint = 0, MSkillId = 0, GetSkillPoint = 0;
    EProductionCategory Category{};
    std::int64_t CreatedAt = 0, EndAt = 0;

    PlayerProductionInfo() = default;
    ~PlayerProductionInfo() override;

    // The server lists it no longer, or it is being collected. May come twice.
    Signal<PlayerProductionInfo&> OnClaimed;

    EProductionCategory category() const override { return Category; }
    EProductionType Type() const;
    int Exp() const;
    // Rows of the tables; none where the production has none of that kind.
    Row<ZQ::MCostumeRecipe> MCostumeRecipe() const;
    Row<ZQ::MGoodsRecipe> MGoodsRecipe() const;
    Row<ZQ::MMaterial> MMaterial() const;
    Row<ZQ::MPartyRecipe> MPartyRecipe() const;
    Row<ZQ::MRecipe> MRecipe() const;

    DateTime EndAtDateTime() const;
    std::int64_t RemainingTime() const;  // in steps of 100 nanoseconds; negative after the end
    bool IsFinished() const { return RemainingTime() < 0; }
    int CurrentFinishCost() const;
    Task<> ObservableFinishCost(std::function<void(int)> show) const;
    // Ends with "00:00:00".
    Task<> RemainingTimeDisplay(std::function<void(const std::string&)> show);

    // Called when the server's list is merged into the held one.
    int GetId() const { return ID; }
    void CompareNew(const PlayerProductionInfo& newItem);
    void OnApiRemove();
    void OnNewFromApi();

    DESCRIBED

  private:
    static Task<> WatchEnd(PlayerProductionInfo* self);
    std::optional<Task<>> watch;
};

}  // namespace ZQ

// One slot of the kitchen that the player shares with friends.
struct PlayerShareCookingInfo : std::enable_shared_from_this<PlayerShareCookingInfo> {
    int ID = 0, FriendIdInt = 0;
    std::string FriendId, FriendName;
    int ProfilePhoto = 0, MId = 0, MPartyRecipeId = 0, Count = 0, GetExp = 0, GetFriendLovingPoint = 0, MSkillId = 0,
        GetSkillPoint = 0;
    std::int64_t EndAt = 0;
    std::string ShareUUid;  // the friend's production carries the same

    ZQ::EPlayerAvatar Avatar() const { return ZQ::EPlayerAvatar(ProfilePhoto); }
    DateTime EndAtDateTime() const;
    std::int64_t RemainingTime() const;
    Task<> ObservableFinishCost(std::function<void(int)> show) const;
    ZQ::Row<ZQ::MPartyRecipe> MPartyRecipe() const;
    // Ends with "できたよ!".
    Task<> RemainingTimeDisplay(std::function<void(const std::string&)> show);
    DESCRIBED
};

// How often a material was produced in the current day or week.
struct PlayerMaterialProductionLimitInfo {
    int MMaterialId = 0, Count = 0;
    DESCRIBED
};
