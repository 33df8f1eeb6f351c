// All that the server has said about the player since the start. An answer names what changed; the rest stays.
#pragma once
#include "protocol/BoxRecords.h"
#include "protocol/CardRecords.h"
#include "protocol/EventRecords.h"
#include "protocol/FriendRecords.h"
#include "protocol/PlayerInfo.h"
#include "protocol/ProductionRecords.h"
#include "protocol/ProgressRecords.h"
#include "protocol/ResourceRecords.h"
#include "protocol/TownRecords.h"

namespace GameEngine::API::Model {

struct UpdateInformation {
    // Virtual, so that a model held through this base is destroyed as its derived type.
    virtual ~UpdateInformation() = default;
};

}  // namespace GameEngine::API::Model

namespace ZQ::API {

// The upper part holds what the server sends, the part below the divider what is made from it.
// Nothing of its own should be stored in a field of the lower part, since remaking it would
// overwrite that. The plain shared pointers start null and need a test before use.
class ZQUpdateInformation : public GameEngine::API::Model::UpdateInformation {
  public:
    ZQUpdateInformation();

    std::int64_t LastFortuneTime = 0;
    std::string FriendRequests;
    // The leading colons name the type at global scope, because the member takes the same name
    // inside the class.
    Records<::PushInfo> PushInfo = NoItems;
    Records<Friend::PlayerFriendApplies> PlayerFriendApplies = NoItems;
    Records<Friend::PlayerFriendBeApplies> PlayerFriendBeApplies = NoItems;
    Records<Friend::PlayerFriends> PlayerFriends = NoItems;
    Records<Friend::PlayerFriendBlocklist> PlayerFriendBlocklist = NoItems;
    // Two lists with one element type, so the compiler does not notice when they are swapped.
    Records<Friend::PlayerFriendBeVisitedList> PlayerFriendBeVisitedAttentionList = NoItems,
                                               PlayerFriendBeVisitedAttentionHelpList = NoItems;
    List<int> Flags;
    std::shared_ptr<::LoginBonusInfo> LoginBonusInfo;
    std::shared_ptr<UserLayoutInfo> Layout;
    Records<PlayerTaskInfo> PlayerTask = NoItems;
    Records<TutorialStateInfo> TutorialStateList;
    Records<PlayerDeckInfo> PlayerCardDeck = NoItems;
    // Null until a player has been received. UserService tests it on each state and keeps its
    // profile, wallet and slot counts as they were while it is null.
    std::shared_ptr<ZQPlayerInfo> Player;
    Records<PlayerCardInfo> PlayerCard = NoItems;
    Records<PlayerCardDivineInfo> PlayerCardDivine;
    Records<PlayerMagicCardInfo> PlayerMagicCard = NoItems;
    Records<PlayerGoodsInfo> PlayerGoodsBox;
    // UserService searches this from the front and gives out the first entry whose MId fits, as
    // the shared entry itself and not as a copy.
    Records<PlayerMaterialBoxInfo> PlayerMaterialBox;
    Records<ZQ::PlayerProductionInfo> PlayerProductionInfo = NoItems;  // each stays the same object while it runs
    Records<ZQ::PlayerCharacter> PlayerCharacter = NoItems;
    // The order counts: UserService takes the first entry for the main character and looks no
    // further.
    Records<PlayerCostumeInfo> PlayerCharacterClothes;
    Records<RoomFurniture> PlayerRoomBuilding;
    Records<RoomFloor> PlayerRoomFloor;
    std::shared_ptr<PlayerStoryMemoryInfo> PlayerStoryMemory;
    std::shared_ptr<PlayerAchievementCountInfo> PlayerAchievementCount;
    Records<PlayerAchievementDailyInfo> PlayerAchievementDaily;
    Records<PlayerAchievementWeekInfo> PlayerAchievementWeek;
    Records<PlayerAchievementStatusInfo> PlayerAchievementStatus;
    Records<PlayerSundriesBoxInfo> PlayerSundriesBox = NoItems;
    Records<PlayerPresentInfo> PlayerPresent;
    Records<LogReceivedPresentInfo> LogReceivedPresent;
    Records<SysNotificationInfo> SysNotification;
    Records<EventStepInfo> PlayerEventStep;
    Records<PlayerShareBoxInfo> PlayerShareBox;
    Records<::PlayerShareCookingInfo> PlayerShareCookingInfo;

    // ---- made of the above whenever it changes ----

    Records<PlayerDeckInfo> PlayerTownDeck = NoItems;
    std::shared_ptr<PlayerDeckInfo> PlayerAppealDeck, PlayerEventDeck;
    Records<PlayerMaterialInfo> PlayerMaterial = NoItems;
    Records<PlayerRecipeInfo> PlayerRecipe = NoItems;
    // Held by value, so it needs no null test, unlike the two single decks above.
    PlayerMaterialBoxCategoryInfo PlayerMaterialBoxAmount;
    Records<PlayerEffectItemInfo> PlayerEffectItem = NoItems;
    Records<PlayerCostumeTicketInfo> PlayerCostumeTicket = NoItems;
    Records<PlayerGachaTicketInfo> PlayerGachaTicket = NoItems;
    List<int> ReadStoryIds = NoItems, UnReadStoryIds = NoItems, HoldStoryIds = NoItems;

    DateTime LastFortuneDatetime() const;
    // The missions that the player has at hand, in the order in which they were begun.
    Records<PlayerTaskInfo> PlayerPlayTask() const;

    DESCRIBED

  private:
    // Takes the whole list by value, so a caller can move it in. The field itself is public, and a
    // direct assignment to it does not run this.
    void SetPlayerCardDeck(Records<PlayerDeckInfo> decks);
    void SetPlayerMaterialBox(Records<PlayerMaterialBoxInfo> box);
    void SetPlayerProductionInfo(Records<ZQ::PlayerProductionInfo> productions);
    void SetPlayerStoryMemory(std::shared_ptr<PlayerStoryMemoryInfo> memory);
    void SetPlayerSundriesBox(Records<PlayerSundriesBoxInfo> box);
    void DeckPartition();
    void MaterialBoxPartition();
    void RefreshStoryIds();
    void SundriesPartition();
};

}  // namespace ZQ::API
